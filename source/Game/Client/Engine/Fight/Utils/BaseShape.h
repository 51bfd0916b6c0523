#pragma once

#include "Kit/Draw/LineRenderer.h"
#include "Kit/Draw/MeshRenderer.h"

namespace Game::Client::Engine::Fight::Utils {

/// A flat shape on the map: filled, with an outline, or both, in one colour. It is built anew once in a frame
/// in which something about it has changed.
class BaseShape : public Kit::Component {
    CLASS(BaseShape, Kit::Component)
    PROPERTY(FillEnable, bool) = true;
    PROPERTY(CornerEnable, bool) = false; // the outline
    PROPERTY(CornerWidth, float) = 0.02f;
    PROPERTY(Color, Kit::Color) = Kit::Color::White;
    PROPERTY(SortingLayer, Kit::SortingLayer);
    PROPERTY(SortingOrder, int) = 0;

public:
    void SetAlpha(float alpha) { SetColor(Color().WithAlpha(alpha)); }

protected:
    /// Its corners, in order.
    virtual void CalculateShape(std::vector<Kit::Vector2>& points) const = 0;

    void OnWake() override;
    void OnLateUpdate() override;
    void OnChanged(const Core::Member& member) override { _isStale = true; }

private:
    void Build();

    Kit::Handle<Kit::MeshRenderer> _fill;
    Kit::Handle<Kit::LineRenderer> _outline;
    std::vector<Kit::Vector2> _points;
    bool _isStale = true;
};

} // namespace Game::Client::Engine::Fight::Utils
