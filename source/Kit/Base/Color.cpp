/*
 * Turns what content writes into a Color. ReadJson takes four numbers or hands a text to Parse,
 * which splits off an alpha, looks up a name or reads hexadecimal digits. Names and digits both
 * become one number with red in the highest byte, which FromBytes takes apart.
 */
#include "Kit/Base/Color.h"

#include "Kit/Base/ReadNumbers.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace Kit {

FIELDS(Color, R, G, B, A);

namespace {

constexpr std::pair<std::string_view, uint32_t> Names[] = {
    {"aqua", 0x00FFFFFF},   {"black", 0x000000FF},     {"blue", 0x0000FFFF},    {"brown", 0xA52A2AFF},
    {"cyan", 0x00FFFFFF},   {"darkblue", 0x0000A0FF},  {"fuchsia", 0xFF00FFFF}, {"green", 0x008000FF},
    {"grey", 0x808080FF},   {"lightblue", 0xADD8E6FF}, {"lime", 0x00FF00FF},    {"magenta", 0xFF00FFFF},
    {"maroon", 0x800000FF}, {"navy", 0x000080FF},      {"olive", 0x808000FF},   {"orange", 0xFFA500FF},
    {"purple", 0x800080FF}, {"red", 0xFF0000FF},       {"silver", 0xC0C0C0FF},  {"teal", 0x008080FF},
    {"white", 0xFFFFFFFF},  {"yellow", 0xFFFF00FF},
};

Color FromBytes(uint32_t rgba) {
    return Color32(static_cast<uint8_t>(rgba >> 24), static_cast<uint8_t>(rgba >> 16),
                   static_cast<uint8_t>(rgba >> 8), static_cast<uint8_t>(rgba));
}

std::map<std::string, Color, std::less<>> ownNames;

} // namespace

// Replaces the whole set; names given before are forgotten.
void Color::SetNames(std::map<std::string, Color, std::less<>> names) {
    ownNames = std::move(names);
}

std::optional<Color> Color::Parse(std::string_view text) {
    // Before the slash stands any colour, after it the alpha as two hexadecimal digits, read as
    // the end of an eight-digit colour: "red/80" parses "red" and "#00000080", which gives red
    // with alpha 128 / 255.
    if (const auto slash = text.find('/'); slash != text.npos) {
        const auto color = Parse(text.substr(0, slash));
        const auto alpha = Parse(fmt::format("#000000{0}", text.substr(slash + 1)));
        return color && alpha ? std::optional(color->WithAlpha(alpha->A)) : std::nullopt;
    }
    if (!text.starts_with('#')) {
        // Looked up first, so an own name hides a usual one.
        if (const auto own = ownNames.find(text); own != ownNames.end()) return own->second;
        const auto found = std::ranges::find(Names, text, [](const auto& entry) { return entry.first; });
        return found != std::end(Names) ? std::optional(FromBytes(found->second)) : std::nullopt;
    }
    text.remove_prefix(1);
    uint32_t digits = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), digits, 16);
    // Reading stops at the first character that is no digit, so the end must be compared too:
    // "12G" would otherwise pass as 0x12.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    switch (text.size()) {
    case 3: // each digit stands for two
        // Times 0x11 doubles a digit: "#F80" gives FF, 88 and 00, with alpha 255.
        return FromBytes(((digits >> 8) * 0x11u) << 24 | ((digits >> 4 & 15) * 0x11u) << 16 |
                         ((digits & 15) * 0x11u) << 8 | 255);
    case 6: return FromBytes(digits << 8 | 255);
    case 8: return FromBytes(digits);
    default: return std::nullopt;
    }
}

Color Color::ReadJson(const Core::Json& json) {
    if (!json.is_string()) {
        const auto [r, g, b, a] = ReadNumbers<4>(json);
        return {r, g, b, a};
    }
    const auto color = Parse(json.get<std::string>());
    if (!color) Core::Fail(Core::ErrorKind::InvalidData, "{0} is no colour", json.dump());
    return *color;
}

} // namespace Kit
