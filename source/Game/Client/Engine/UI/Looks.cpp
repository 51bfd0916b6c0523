#include "Kit/Base/Time.h"
#include "Kit/Draw/Brush.h"

#include <cmath>

/// The looks of our own screens, as programs for materials. All their values are properties.
namespace Game::Client::Engine::UI {

using namespace Kit;

namespace {

/// The mesh, larger by a factor.
const Mesh& Grown(const Mesh& mesh, float factor) {
    static Mesh grown;
    grown = mesh;
    const Vector2 middle = mesh.Bounds().Center();
    for (auto& vertex : grown.Vertices) vertex.Position = middle + (vertex.Position - middle) * factor;
    return grown;
}

/// A button that fills from below with "_PerkColor" up to "_FillAmount". "_BlinkToggle" runs from 0 to 1
/// while a light leaves it.
void PerkFill(const DrawItem& item, Brush& brush) {
    static const PropertyId amount("_FillAmount"), color("_PerkColor"), blink("_BlinkToggle");
    const Blend blend = item.Material->Blend;
    const Rect bounds = item.Mesh->Bounds();
    const float fill = Clamp01(item.Number(amount, 1)), light = item.Number(blink, 0);
    const Color full = item.Tint() * item.ColorOf(color, Color::White);
    if (light > 0 && light < 1)
        brush.Fill(item, Grown(*item.Mesh, 1 + light / 3), full.WithAlpha(full.A * (1 - light)),
                   Look::Silhouette, blend);
    static Mesh part;
    const auto draw = [&](float from, float to, Color tint, Look look) {
        if (from >= to) return;
        part.Clear();
        part.AddPart(*item.Mesh, Rect::Between(bounds.At({0, from}), bounds.At({1, to})));
        brush.Fill(item, part, tint, look, blend);
    };
    draw(0, fill, full, Look::Plain);
    draw(fill, 1, item.Tint().WithAlpha(item.Tint().A * 0.5f), Look::Grey);
}

/// A light that runs over the picture, aslant: its middle is at "_FlarePosition", where 0 is the left side
/// and 1 the right one.
void Flare(const DrawItem& item, Brush& brush) {
    static const PropertyId position("_FlarePosition"), color("_FlareColor");
    constexpr float Width = 0.16f, Slant = 0.3f;
    constexpr int Strips = 24;
    brush.Fill(item, item.Tint());
    const float middle = item.Number(position, -1);
    if (middle < -Width || middle > 1 + Width + Slant) return;
    const Color light = item.ColorOf(color, {1, 1, 1, 0.6f});
    const Rect bounds = item.Mesh->Bounds();
    static Mesh band;
    band.Clear();
    for (int strip = 0; strip < Strips; ++strip) {
        const float low = static_cast<float>(strip) / Strips, high = static_cast<float>(strip + 1) / Strips;
        const float at = middle - Slant * (1 - low);
        const size_t first = band.Vertices.size();
        for (const float side : {-Width, 0.0f}) {
            const float from = Clamp01(at + side), to = Clamp01(at + side + Width);
            if (from < to)
                band.AddPart(*item.Mesh, Rect::Between(bounds.At({from, low}), bounds.At({to, high})));
        }
        for (size_t i = first; i < band.Vertices.size(); ++i) {
            const float away = (band.Vertices[i].Position.X - bounds.Min.X) / bounds.Size.X - at;
            band.Vertices[i].Color = light.WithAlpha(light.A * Clamp01(1 - std::abs(away) / Width));
        }
    }
    brush.Fill(item, band, Color::White.WithAlpha(item.Tint().A), Look::Silhouette, item.Material->Blend);
}

/// Its shape leaves it outwards, "_Speed" times in a second and as far as "_Scale", in "_ColorBlink".
void Pulse(const DrawItem& item, Brush& brush) {
    static const PropertyId speed("_Speed"), scale("_Scale"), power("_ColorPower"), color("_ColorBlink");
    const double rounds = Time::Unscaled() * item.Number(speed, 1);
    const auto way = static_cast<float>(rounds - std::floor(rounds));
    const Color light = item.ColorOf(color, Color::White);
    const float alpha = Clamp01(item.Number(power, 0.6f) * (1 - way)) * light.A * item.Tint().A;
    brush.Fill(item, Grown(*item.Mesh, 1 + item.Number(scale, 0.3f) * way), light.WithAlpha(alpha),
               Look::Silhouette, item.Material->Blend);
    brush.Fill(item, item.Tint());
}

/// "_BlendColor" lies over the picture, as strongly as it is opaque.
void BlendOver(const DrawItem& item, Brush& brush) {
    static const PropertyId color("_BlendColor");
    brush.Fill(item, item.Tint());
    const Color over = item.ColorOf(color, Color::Clear);
    if (over.A > 0)
        brush.Fill(item, *item.Mesh, over.WithAlpha(over.A * item.Tint().A), Look::Silhouette,
                   item.Material->Blend);
}

/// A rim of "_RimColor" and "_RimWidth" around it, so that a text can be read over anything.
void Rim(const DrawItem& item, Brush& brush) {
    static const PropertyId color("_RimColor"), width("_RimWidth");
    const Color rim = item.ColorOf(color, Color::Black);
    const float reach = item.Number(width, 1.5f);
    static Mesh copy;
    copy = *item.Mesh;
    for (auto& vertex : copy.Vertices) vertex.Color = rim.WithAlpha(rim.A * Color(vertex.Color).A);
    Vector2 at;
    for (const Vector2 corner : {Vector2{-1, 1}, {1, 1}, {1, -1}, {-1, -1}, {0, -1.6f}}) {
        for (auto& vertex : copy.Vertices) vertex.Position += corner * reach - at;
        at = corner * reach;
        brush.Fill(item, copy, Color::White.WithAlpha(item.Tint().A), Look::Plain, item.Material->Blend);
    }
    brush.Fill(item, item.Tint());
}

const bool AreRegistered = [] {
    Program::Register("UI/PerkFill", &PerkFill);
    Program::Register("UI/Flare", &Flare);
    Program::Register("UI/Pulse", &Pulse);
    Program::Register("UI/Blend", &BlendOver);
    Program::Register("UI/Rim", &Rim);
    return true;
}();

} // namespace

} // namespace Game::Client::Engine::UI
