#pragma once

#include "Game/Common/Base/Polygon.h"
#include "Kit/Draw/Renderer.h"
#include "Kit/Ui/Label.h"

#include <map>

namespace Game::Client::Engine::DebugTools {

using Common::Base::Vector2;
using Kit::Color;

/// Lines and texts on the map, above all that lies there. `Paint` draws them anew in each frame; when it
/// fails, what it has drawn until then is shown, and the log says why once.
class Visualizer final : public Kit::Renderer {
    CLASS(Visualizer, Kit::Renderer)
public:
    std::function<void(Visualizer& to)> Paint;
    Vector2 CurrentPlayerPosition; // texts are shown near him only

    void DrawPoly(Color color, std::span<const Vector2> corners);
    void DrawLine(Color color, Vector2 from, Vector2 to) { DrawPoly(color, std::array{from, to}); }
    void DrawRect(Color color, const Common::Base::Rect& rect);
    void DrawCircle(Color color, Vector2 middle, float radius);
    /// Drawing the same id again moves its text.
    void DrawText(Color color, int64_t id, const std::string& text, Vector2 middle);
    void DrawGrid();

    /// Outlines that were drawn for the last frame.
    int Lines() const { return _lines; }

    Kit::Rect Bounds() const override { return {{-1000, -1000}, {2000, 2000}}; }
    void Draw(std::vector<Kit::DrawItem>& items) override;

protected:
    void OnLateUpdate() override;

private:
    struct Text {
        Kit::Handle<Kit::Label> Label;
        bool IsUsed = false;
    };

    Kit::Mesh _mesh;
    std::map<int64_t, Text> _texts;
    int _lines = 0;
    bool _hasFailed = false;
};

} // namespace Game::Client::Engine::DebugTools
