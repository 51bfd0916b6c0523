/*
 * Makes the functions that turn one Value into another on its way through a binding. Find chooses
 * by the options in content first and by the two types after that, and gives null when nothing is
 * to be converted; Named looks a maker up in the built-in table and then among the registered
 * ones. Makers read their options once and capture the results, so a missing option throws while
 * the binding is made. The functions they return can still throw for a single value, and mostly
 * leave that to their caller.
 */
#include "Kit/Scene/BindingAdapter.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/DateTime.h"
#include "Core/Extensions/StringExtensions.h"
#include "Core/Records/Json.h"
#include "Core/Records/Print.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Base/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fmt/chrono.h>
#include <map>
#include <nlohmann/json.hpp>

namespace Kit {

using Core::DateTime, Core::Json, Core::TimeSpan, Core::TypeInfo, Core::TypeKind, Core::Value;
using Function = BindingAdapter::Function;

namespace {

/// A value as content writes it. It may name an asset.
Value Read(const TypeInfo& type, const Json& json) {
    // Names of assets inside the JSON are resolved here, while the adapter is made, not when a
    // value comes.
    const auto refer = [](std::string_view name, const Core::ClassInfo& wanted) {
        return Assets::Refer(name, wanted);
    };
    return Value::Made(type, [&](void* value) { ReadValue(type, value, json, refer); });
}

// The incoming value is read as In, and the result has the type that convert returns. The wanted
// type plays no part, so a maker built on this has to suit the member it is bound to.
template <class In, class F> Function Of(F convert) {
    return [convert = std::move(convert)](const Value& value) { return Value(convert(value.Get<In>())); };
}

Function Either(const Json& from, const TypeInfo& out, const char* ifTrue, const char* ifFalse) {
    // Both results are made in advance, even if one is never shown, so a mistake in either fails
    // at once.
    return [yes = Read(out, from.at(ifTrue)), no = Read(out, from.at(ifFalse))](const Value& value) {
        return value.Get<bool>() ? yes : no;
    };
}

/// One colour of a set of them is the one that comes.
Function OneOfTheColors(const Json& from, const TypeInfo& out) {
    // The role is the name of a field in the wanted record. That field must be a Color, since its
    // bytes are written as one below.
    const auto role = from.at("OverrideColor").get<std::string>();
    const auto fields = out.Record().Fields();
    const auto found = std::ranges::find(fields, role, &Core::FieldInfo::Name);
    if (found == fields.end()) Core::Fail(Core::ErrorKind::InvalidData, "there is no color \"{0}\"", role);
    return [all = Read(out, from.at("DefaultColors")), offset = found->Offset](const Value& value) {
        return Value::Made(*all.Type(), [&](void* colors) {
            // Each result starts from a fresh copy of the defaults, so a colour that came earlier
            // leaves no trace and the captured set stays as it was read.
            all.Type()->Assign(colors, all.Data());
            *reinterpret_cast<Color*>(static_cast<std::byte*>(colors) + offset) = value.Get<Color>();
        });
    };
}

/// Dates as numbers count days from here.
constexpr DateTime FirstDay(599'264'352'000'000'000);

std::tm CalendarOf(DateTime date) {
    // Whole seconds since midnight; fractions are dropped. 13:05:09 is 47109: divided by 3600 it
    // gives 13, 47109 / 60 = 785 leaves 5 minutes, and 9 seconds remain.
    const auto seconds = date.TimeOfDay().Ticks() / TimeSpan::TicksPerSecond;
    std::tm calendar = {};
    // std::tm counts years from 1900 and months from zero: March 2024 becomes 124 and 2.
    calendar.tm_year = date.Year() - 1900;
    calendar.tm_mon = date.Month() - 1;
    calendar.tm_mday = date.Day();
    calendar.tm_hour = static_cast<int>(seconds / 3600);
    calendar.tm_min = static_cast<int>(seconds / 60 % 60);
    calendar.tm_sec = static_cast<int>(seconds % 60);
    calendar.tm_wday = date.DayOfWeek();
    return calendar;
}

float ParseFloat(const std::string& text) {
    const auto digits = Core::Trim(text);
    float number = 0;
    // from_chars ignores the locale, so the decimal sign is a dot everywhere. It stops at the
    // first character that doesn't fit, hence the test of the end: " 2.5 " gives 2.5, while "2.5x"
    // and an empty text fail.
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (error != std::errc() || end != digits.data() + digits.size())
        Core::Fail(Core::ErrorKind::InvalidData, "\"{0}\" is no number", text);
    return number;
}

/// Formats are those of the formatter: "{:.1f}" for a number, "{:%H:%M}" for a time.
constexpr std::pair<std::string_view, BindingAdapter::Make> BuiltIn[] = {
    {"BoolInversion", [](auto&, auto&) { return Of<bool>([](bool value) { return !value; }); }},
    {"BoolToColor", [](auto& from, auto& out) { return Either(from, out, "TrueColor", "FalseColor"); }},
    {"BoolToColorBlock",
     [](auto& from, auto& out) { return Either(from, out, "TrueColors", "FalseColors"); }},
    {"BoolToString",
     [](auto& from, auto& out) { return Either(from, out, "TrueValueString", "FalseValueString"); }},
    {"ColorToColorBlock", &OneOfTheColors},
    {"DateTimeToOADate",
     [](auto&, auto&) {
         return Of<DateTime>([](DateTime date) {
             // The division is done in double and narrowed last: 36 hours after the first day give
             // 1.5. Near 45,000 days a float moves in steps of 1/256 day, between five and six
             // minutes, so finer times are rounded.
             return static_cast<float>(static_cast<double>((date - FirstDay).Ticks()) /
                                       TimeSpan::TicksPerDay);
         });
     }},
    {"DateTimeToString",
     [](auto& from, auto&) {
         return Of<DateTime>([format = from.at("Format").template get<std::string>()](DateTime date) {
             // The format comes from content and can't be checked when compiling, so a bad one
             // throws when the first date is formatted.
             return fmt::format(fmt::runtime(format), CalendarOf(date));
         });
     }},
    // Names of sprites of an atlas that is loaded, as "atlas": "atlases_specifics_graves" names it; without
    // one they are whole: "atlases/specifics/graves/Grave_1". For an empty name, and for one that isn't
    // there, nothing is seen: an image without a sprite would be a white box.
    {"FromAtlas",
     [](auto& from, auto&) {
         auto folder = from.value("atlas", "");
         // Underscores turn into slashes in the folder alone; the name of the sprite keeps its
         // own.
         std::ranges::replace(folder, '_', '/');
         if (!folder.empty()) folder += '/';
         return Of<std::string>([folder](const std::string& name) -> Core::Ref<const Sprite> {
             static const Core::Ref<const Sprite> nothing = Sprite::Of(Picture::Blank(1, 1));
             if (name.empty()) return nothing;
             // This failure is caught here and not left to the binding, which would skip the
             // setting and keep the former image on the screen.
             try {
                 const auto sprite = Assets::Refer(folder + name, Core::ClassOf<Sprite>());
                 return Core::Ref<const Sprite>(std::static_pointer_cast<const Sprite>(sprite));
             } catch (...) {
                 Core::ReportError("FromAtlas", std::current_exception());
                 return nothing;
             }
         });
     }},
    {"FloatToDateTime",
     [](auto&, auto&) {
         return Of<float>([](float days) {
             // Written as a negation so that NaN, for which every comparison is false, is refused
             // along with infinities and numbers too large.
             if (!(std::abs(days) < 4'000'000)) // some ten thousand years
                 Core::Fail(Core::ErrorKind::ArgumentOutOfRange, "{0} is no date", days);
             return FirstDay + TimeSpan(std::llround(static_cast<double>(days) * TimeSpan::TicksPerDay));
         });
     }},
    {"FloatToString",
     [](auto& from, auto&) {
         return Of<float>([format = from.at("Format").template get<std::string>()](float number) {
             return fmt::format(fmt::runtime(format), number);
         });
     }},
    {"IntAndOne", [](auto&, auto&) { return Of<int>([](int number) { return number + 1; }); }},
    {"IntToString", [](auto&, auto&) { return Of<int>([](int number) { return std::to_string(number); }); }},
    {"StringEmptyToBool",
     [](auto&, auto&) { return Of<std::string>([](const std::string& text) { return !text.empty(); }); }},
    {"StringToFloat", [](auto&, auto&) { return Of<std::string>(&ParseFloat); }},
    {"StringToInt",
     [](auto&, auto&) {
         return Of<std::string>(
             [](const std::string& text) { return static_cast<int>(Core::ParseInt32(text)); });
     }},
};

std::map<std::string, BindingAdapter::Make, std::less<>>& Registered() {
    // Made at the first call, so names can be registered while other globals are still being set
    // up. The transparent std::less<> lets find take a string_view without building a string.
    static std::map<std::string, BindingAdapter::Make, std::less<>> registered;
    return registered;
}

Function Choose(const Json& from, const TypeInfo& out) {
    std::map<std::string, Value> choices;
    // Keys in JSON are texts, so a value is matched by its text: the number 3 would look for the
    // key "3".
    for (const auto& [key, value] : from["choose"].items()) choices.emplace(key, Read(out, value));
    Value otherwise;
    if (from.contains("else")) otherwise = Read(out, from["else"]);
    return [choices = std::move(choices), otherwise](const Value& value) {
        const auto text = BindingAdapter::TextOf(value);
        const auto found = choices.find(text);
        if (found != choices.end()) return found->second;
        // Without "else" an unlisted value is an error. In a binding that is reported, and the
        // part keeps its former value.
        if (otherwise.Empty())
            Core::Fail(Core::ErrorKind::KeyNotFound, "there is no choice for \"{0}\"", text);
        return otherwise;
    };
}

/// Whether it is that one, or a list of texts holds it.
Function Is(const std::string& wanted) {
    const auto has = [wanted](const auto& names) {
        return Value(std::ranges::find(names, wanted) != names.end());
    };
    return [wanted, has](const Value& value) {
        // The two kinds of list are told by the address of their type description, so another list
        // type falls through to the comparison of texts.
        if (value.Type() == &Core::TypeOf<std::vector<std::string>>)
            return has(value.Get<std::vector<std::string>>());
        if (value.Type() == &Core::TypeOf<Core::List<std::string>>)
            return has(value.Get<Core::List<std::string>>());
        return Value(BindingAdapter::TextOf(value) == wanted);
    };
}

} // namespace

std::string BindingAdapter::TextOf(const Value& value) {
    // The value must not be empty, as its type is read at once. Strings and texts give their
    // characters as they are; other types use their own Text function if they have one, and Print
    // if not.
    const auto& type = *value.Type();
    if (type.Kind == TypeKind::String) return value.Get<std::string>();
    if (type.Kind == TypeKind::Text) return value.Get<Core::Text>().String();
    return type.Text ? type.Text(value.Data()) : Core::Print(type, value.Data());
}

void BindingAdapter::Register(std::string name, Make make) {
    Registered().emplace(std::move(name), make);
}

Function BindingAdapter::Named(std::string_view name, const Json& from, const TypeInfo& out) {
    // Built-in names come first, so registering one of them again has no effect here.
    for (const auto& [known, make] : BuiltIn)
        if (known == name) return make(from, out);
    const auto found = Registered().find(name);
    if (found == Registered().end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "Adapter {0} was not found!", name);
    return found->second(from, out);
}

Function BindingAdapter::Find(const Json& from, const TypeInfo& in, const TypeInfo& out) {
    // The first option found wins: with both "by" and "choose", "by" decides. A binding that is
    // just a name has none of them and goes on to the rules for types.
    if (from.contains("by")) return Named(from["by"].get<std::string>(), from, out);
    if (from.contains("true")) return Either(from, out, "true", "false");
    if (from.contains("choose")) return Choose(from, out);
    if (from.contains("is")) return Is(from["is"].get<std::string>());
    if (out.Kind == TypeKind::Bool && in.Kind == TypeKind::Reference) // is there one?
        return [&in](const Value& value) { return Value(in.Reference->Address(value.Data()) != nullptr); };
    if (out.Kind == TypeKind::Float && in.Kind == TypeKind::Bool)
        return Of<bool>([](bool value) { return value ? 1.f : 0.f; });
    // This leans on the order of TypeKind: a kind placed before Float is read as an integer. Flags
    // have left by the rule above.
    if (out.Kind == TypeKind::Float && in.Kind < TypeKind::Float) // integers and enumerations
        return [](const Value& value) {
            return Value(static_cast<float>(Core::ReadInteger(*value.Type(), value.Data())));
        };
    if (out.Kind == TypeKind::String && in.Kind != TypeKind::String)
        return [](const Value& value) { return Value(TextOf(value)); };
    // Null tells the caller to pass the value on unchanged. It also stands for pairs of types
    // without a rule, not just for equal ones.
    return nullptr;
}

} // namespace Kit
