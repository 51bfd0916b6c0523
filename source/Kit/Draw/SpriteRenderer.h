#pragma once

#include "Kit/Assets/Sprite.h"
#include "Kit/Draw/Renderer.h"

namespace Kit {

ENUM(SpriteMode, uint8_t, Simple,
     Tiled,      // repeated at its own size, from the lower left corner
     Stretched); // its borders keep their size, what is between them is stretched

/// Draws a sprite with its pivot on the object's place.
class SpriteRenderer : public Renderer {
    CLASS(SpriteRenderer, Renderer)
    PROPERTY(Sprite, Core::Ref<const Kit::Sprite>);
    FIELD(Color, Kit::Color) = Kit::Color::White;
    PROPERTY(Mode, SpriteMode) = SpriteMode::Simple;
    PROPERTY(Size, Vector2); // in units; for simple sprites, and while it is zero, the sprite's own
public:
    Rect Bounds() const override;
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnChanged(const Core::Member& member) override { _isChanged = true; }

private:
    void Build();

    Mesh _mesh;
    bool _isChanged = true;
};

} // namespace Kit
