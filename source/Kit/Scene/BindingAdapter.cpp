#include "Kit/Scene/BindingAdapter.h"

#include "Core/Records/Json.h"
#include "Core/Records/Print.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Picture.h"
#include "Kit/Assets/Sprite.h"

#include <algorithm>
#include <map>

namespace Kit {

using Core::Json;
using Core::TypeInfo;
using Core::Value;

namespace {

Value Read(const TypeInfo& type, const Json& json) {
    return Value::Made(type, [&](void* value) {
        Kit::ReadValue(type, value, json, [](std::string_view name, const Core::ClassInfo& wanted) -> std::shared_ptr<void> {
            if (&wanted == &Core::ClassOf<Picture>()) return Assets::Find<Picture>(name).Shared();
            if (&wanted == &Core::ClassOf<Sprite>()) return Assets::Find<Sprite>(name).Shared();
            Core::Fail(Core::ErrorKind::InvalidData, "{0}", wanted.Name());
        });
    });
}

std::string TextOf(const Value& value) {
    return value.Type() == &Core::TypeOf<std::string> ? value.Get<std::string>() : Core::Print(*value.Type(), value.Data());
}

struct Row {
    std::string_view Name;
    BindingAdapter::Function (*Make)(const Json& from, const TypeInfo& out);
};

constexpr Row Rows[] = {
    {"BoolInversion",
     [](const Json&, const TypeInfo&) -> BindingAdapter::Function {
         return [](const Value& value) { return Value(!value.Get<bool>()); };
     }},
    // One of two values, whatever their type.
    {"BoolTo",
     [](const Json& from, const TypeInfo& out) -> BindingAdapter::Function {
         return [yes = Read(out, from.at("true")), no = Read(out, from.at("false"))](const Value& value) {
             return value.Get<bool>() ? yes : no;
         };
     }},
};

std::map<std::string, BindingAdapter::Make>& More() { static std::map<std::string, BindingAdapter::Make> more; return more; }

BindingAdapter::Function Choose(const Json& from, const TypeInfo& out) {
    std::map<std::string, Value> choices;
    for (const auto& [key, value] : from.at("choose").items()) choices.emplace(key, Read(out, value));
    std::optional<Value> otherwise;
    if (from.contains("else")) otherwise = Read(out, from["else"]);
    return [=](const Value& value) {
        const auto found = choices.find(TextOf(value));
        return found != choices.end() ? found->second : otherwise.value();
    };
}

} // namespace

void BindingAdapter::Register(std::string name, Make make) { More()[std::move(name)] = make; }

BindingAdapter::Function BindingAdapter::Find(const Json& from, const TypeInfo& in, const TypeInfo& out) {
    std::string name = from.is_object() && from.contains("by") ? from["by"].get<std::string>() : "";
    if (name.empty() && from.is_object() && from.contains("true")) name = "BoolTo";
    if (name.empty() && from.is_object() && from.contains("choose")) return Choose(from, out);
    if (name.empty() && from.is_object() && from.contains("is"))
        return [wanted = from["is"].get<std::string>()](const Value& value) {
            if (value.Type() != &Core::TypeOf<std::vector<std::string>>) return Value(TextOf(value) == wanted);
            const auto names = value.Get<std::vector<std::string>>();
            return Value(std::ranges::find(names, wanted) != names.end());
        };
    if (name.empty()) {
        if (out.Kind == Core::TypeKind::Bool && in.Kind == Core::TypeKind::Reference) // is there one?
            return [&in](const Value& value) { return Value(in.Reference->Address(value.Data()) != nullptr); };
        if (out.Kind == Core::TypeKind::String && in.Kind != Core::TypeKind::String)
            return [&in](const Value& value) { return Value(Core::Print(in, value.Data())); };
        return nullptr;
    }
    for (const auto& row : Rows)
        if (row.Name == name) return row.Make(from, out);
    if (More().contains(name)) return More()[name](from, out);
    Core::Fail(Core::ErrorKind::KeyNotFound, "Adapter {0} was not found!", name);
}

} // namespace Kit
