#pragma once

#include "Core/Records/Record.h"
#include "Kit/Base/Arithmetic.h"

#include <map>
#include <optional>

namespace Kit {

/// Red, green, blue and alpha from 0 to 1, alpha not multiplied in. Content writes it as "#FF8800", "white"
/// or [1, 0.5, 0, 1].
struct Color {
    RECORD_TABLE(Color);
    float R = 0;
    float G = 0;
    float B = 0;
    float A = 1;

    static const Color White, Black, Clear;

    constexpr Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }

    /// "#RGB", "#RRGGBB", "#RRGGBBAA" or a name such as "red"; nothing for any other text.
    static std::optional<Color> Parse(std::string_view text);
    static Color ReadJson(const Core::Json& json);
    /// Names that content may use besides the usual ones.
    static void SetNames(std::map<std::string, Color, std::less<>> names);

    template <class F> static constexpr Color Each(F f, auto... v) {
        const float r = f(v.R...);
        const float g = f(v.G...);
        const float b = f(v.B...);
        return {r, g, b, f(v.A...)};
    }
    friend constexpr bool operator==(Color, Color) = default;
};

inline constexpr Color Color::White = {1, 1, 1, 1};
inline constexpr Color Color::Black = {0, 0, 0, 1};
inline constexpr Color Color::Clear = {0, 0, 0, 0};

/// The same in one byte for each, as pictures and vertices hold it.
struct Color32 {
    uint8_t R = 0;
    uint8_t G = 0;
    uint8_t B = 0;
    uint8_t A = 255;

    constexpr Color32() = default;
    constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : R(r), G(g), B(b), A(a) {}
    constexpr Color32(Color color) : R(Byte(color.R)), G(Byte(color.G)), B(Byte(color.B)), A(Byte(color.A)) {}
    constexpr operator Color() const { return {R / 255.0f, G / 255.0f, B / 255.0f, A / 255.0f}; }

    friend constexpr bool operator==(Color32, Color32) = default;

private:
    static constexpr uint8_t Byte(float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); }
};

} // namespace Kit
