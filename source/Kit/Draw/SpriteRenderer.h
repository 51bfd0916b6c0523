#pragma once

#include "Kit/Draw/Renderer.h"
#include "Kit/Draw/SpriteMesh.h"

namespace Kit {

/// Draws a sprite with its pivot on the object's place.
class SpriteRenderer : public Renderer {
    CLASS(SpriteRenderer, Renderer)
    PROPERTY(Sprite, Core::Ref<const Kit::Sprite>);
    FIELD(Color, Kit::Color) = Kit::Color::White;
    /// Tiled repeats what lies within the border to fill the size; Stretched draws it out.
    PROPERTY(Mode, SpriteMode) = SpriteMode::Simple;
    PROPERTY(Size, Vector2); // in units; for simple sprites, and while it is zero, the sprite's own
public:
    Rect Bounds() const override;
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnChanged(const Core::Member& member) override { _isChanged = true; }

private:
    Mesh _mesh;
    bool _isChanged = true;
};

} // namespace Kit
