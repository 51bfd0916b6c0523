/*
 * Puts localised texts together in two ways. LocalizeAndFormat takes a key between dollar signs
 * and values between hash signs out of one string, localises the key, and fills its numbered
 * places in a single pass. FormatFromDictionary replaces named places one name after another and
 * localises the values as well.
 */
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

#include "Core/Extensions/StringExtensions.h"

namespace Game::Client::UI::Extensions {

namespace {

/// Places look like {0}, or like {0:00}, which says nothing to a value that is a text already; {{ is a brace.
std::string Fill(std::string_view text, const std::vector<std::string>& values) {
    std::string filled;
    for (auto rest = text; !rest.empty();) {
        const auto plain = std::min(rest.find_first_of("{}"), rest.size());
        filled += rest.substr(0, plain);
        rest.remove_prefix(plain);
        // A doubled brace is taken before a place is looked for: "{{0}}" gives "{", then "0", then
        // "}", so the text reads "{0}" and no value is used.
        if (rest.starts_with("{{") || rest.starts_with("}}")) {
            filled += rest.front();
            rest.remove_prefix(2);
        } else if (!rest.empty()) {
            const auto end = rest.find('}');
            // For "{0:00}" the first of the three signs is at 2, so one character is taken, "0";
            // what follows the colon is skipped.
            const auto place = rest.substr(1, rest.find_first_of(",:}") - 1);
            // An end of 0 is a closing brace without an opening one, and npos an opening one that
            // is never closed. Both fail below, like a place that isn't a number.
            const auto number = end > 0 && end != rest.npos ? Core::TryParseInt32(place) : std::nullopt;
            if (!number || *number < 0 || std::cmp_greater_equal(*number, values.size()))
                Core::Fail(Core::ErrorKind::Format, "\"{0}\" can't be filled with {1} values", text,
                           values.size());
            filled += values[*number];
            rest.remove_prefix(end + 1);
        }
    }
    return filled;
}

/// The first word between two dollar signs.
std::string_view KeyOf(std::string_view text) {
    const auto isWord = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
    // A dollar sign that opens no key is passed by, and the next one is tried: in "$a b$KEY$" the
    // first word ends at a space, so the second sign opens "KEY".
    for (auto at = text.find('$'); at != std::string_view::npos; at = text.find('$', at + 1)) {
        const auto rest = text.substr(at + 1);
        const auto end = std::ranges::find_if_not(rest, isWord);
        // The word must have a letter at least and a closing sign, so "$$" and "$KEY" give no key.
        if (end != rest.begin() && end != rest.end() && *end == '$') return {rest.begin(), end};
    }
    return {};
}

/// What stands between hash signs, two by two.
std::vector<std::string> ValuesOf(std::string_view text) {
    std::vector<std::string> values;
    for (;;) {
        const auto begin = text.find('#');
        const auto end = begin == std::string_view::npos ? begin : text.find('#', begin + 1);
        // A hash sign without a partner ends the search. "#a# #b# #c" gives "a" and "b", and "##"
        // gives an empty value.
        if (end == std::string_view::npos) return values;
        values.emplace_back(text.substr(begin + 1, end - begin - 1));
        text.remove_prefix(end + 1);
    }
}

void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
    // The search goes on behind the inserted text, so a value that contains its own place isn't
    // replaced again without end.
    for (auto at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

} // namespace

std::string LocalizeAndFormat(const Core::Client::ILocalizer& localizer, std::string_view keyAndValues) {
    if (keyAndValues.empty()) return "";
    const auto key = KeyOf(keyAndValues);
    if (key.empty()) return localizer.Localize(keyAndValues);
    const auto values = ValuesOf(keyAndValues);
    const auto format = localizer.Localize(key);
    // Without values the text isn't passed through Fill, so its places and doubled braces stay as
    // they are.
    return values.empty() ? format : Fill(format, values);
}

std::string FormatFromDictionary(const Core::Client::ILocalizer& localizer, std::string_view formatStringKey,
                                 const Core::Map<Core::Text, Core::Text>& values) {
    auto text = localizer.Localize(formatStringKey);
    // A nil name or value is skipped, and its place stays in the text.
    for (const auto& [name, value] : values)
        if (!name.IsNil() && !value.IsNil())
            ReplaceAll(text, "{" + name.String() + "}", localizer.Localize(value));
    return text;
}

} // namespace Game::Client::UI::Extensions
