/*
 * Gathers debug outlines in one mesh and debug texts in labels, rebuilt at each late update by
 * calling `Paint`. The shape methods all end in `DrawPoly`, which appends quads that `Draw` later
 * hands to the renderer. Texts are child scene objects kept in `_texts` by id, and they live on
 * only as long as each update draws them again.
 */
#include "Game/Client/Engine/DebugTools/Visualizer.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Font.h"
#include "Kit/Scene/SceneObject.h"

#include <numbers>

namespace Game::Client::Engine::DebugTools {

using Fight::ToEngine;

MEMBERS(Visualizer);

void Visualizer::OnLateUpdate() {
    _mesh.Clear();
    _lines = 0;
    // Marks every label as unused; `DrawText` sets the mark again, and what is still unmarked
    // after painting is destroyed below.
    for (auto& [id, text] : _texts) text.IsUsed = false;
    try {
        if (Paint) Paint(*this);
    } catch (...) {
        if (!std::exchange(_hasFailed, true)) Core::ReportError("Debug drawing", std::current_exception());
    }
    std::erase_if(_texts, [](auto& entry) {
        if (!entry.second.IsUsed) entry.second.Label->Object()->Destroy();
        return !entry.second.IsUsed;
    });
}

void Visualizer::Draw(std::vector<Kit::DrawItem>& items) {
    if (!_mesh.Triangles.empty()) items.push_back(Item(_mesh));
}

void Visualizer::DrawPoly(Color color, std::span<const Vector2> corners) {
    constexpr float HalfWidth = 0.015f;
    // Fewer than two corners draw nothing. The modulo joins the last corner to the first, which
    // closes the outline.
    for (size_t i = 0; i < corners.size() && corners.size() > 1; ++i) {
        const auto from = ToEngine(corners[i]), to = ToEngine(corners[(i + 1) % corners.size()]);
        // Also lengthens the quad at both ends, so that edges overlap at corners: from (0, 0) to
        // (1, 0) it covers x from -0.015 to 1.015.
        const auto way = Normalized(to - from) * HalfWidth;
        const Kit::Vector2 side = {-way.Y, way.X};
        const Kit::Color32 opaque = color.WithAlpha(1);
        _mesh.AddQuad({Kit::Vertex{from - way + side, opaque, {}},
                       {to + way + side, opaque, {}},
                       {to + way - side, opaque, {}},
                       {from - way - side, opaque, {}}});
        ++_lines;
        // The closing edge would be the same line again, backwards.
        if (corners.size() == 2) break;
    }
}

void Visualizer::DrawRect(Color color, const Common::Base::Rect& rect) {
    const auto min = rect.Min(), max = rect.Max();
    DrawPoly(color, std::array{min, Vector2(min.x, max.y), max, Vector2(max.x, min.y)});
}

void Visualizer::DrawCircle(Color color, Vector2 middle, float radius) {
    std::array<Vector2, 16> corners;
    for (size_t i = 0; i < corners.size(); ++i) {
        const float angle = static_cast<float>(i) * std::numbers::pi_v<float> / 8;
        corners[i] = middle + Vector2(std::sin(angle), std::cos(angle)) * radius;
    }
    DrawPoly(color, corners);
}

void Visualizer::DrawText(Color color, int64_t id, const std::string& text, Vector2 middle) {
    constexpr float MaxVisibleDistance = 10; // its square
    // A text about 3.2 units away or more isn't marked as used, so its label goes away in this
    // same update.
    if ((middle - CurrentPlayerPosition).SqrMagnitude() >= MaxVisibleDistance) return;
    auto& shown = _texts[id];
    // Font, size and color are set only here; later calls with this id change just text and place.
    if (!shown.Label) {
        const auto object = Kit::SceneObject::Create("text", Object());
        shown.Label = object->Add<Kit::Label>();
        shown.Label->SetFont(Kit::Assets::Find<Kit::Font>("fonts/plain"));
        shown.Label->SetFontSize(40);
        shown.Label->SetHasMarkup(false);
        shown.Label->SetWraps(false);
        shown.Label->SetAlignment(Kit::Alignment::Center);
        shown.Label->SetColor(color);
        object->Transform().SetLocalScale({0.006f, 0.006f, 1});
    }
    shown.IsUsed = true;
    shown.Label->SetText(text);
    shown.Label->Object()->Transform().SetPosition({middle.x, middle.y, 0});
}

void Visualizer::DrawGrid() {
    constexpr Color Red = {1, 0, 0};
    constexpr int End = 20;
    for (int i = -End; i < End; ++i) {
        const auto at = static_cast<float>(i);
        DrawLine(Red, {-End, at}, {End, at});
        DrawLine(Red, {at, -End}, {at, End});
    }
}

} // namespace Game::Client::Engine::DebugTools
