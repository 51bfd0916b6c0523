#pragma once

#include "Kit/Assets/Sprite.h"
#include "Kit/Draw/Mesh.h"

namespace Kit {

ENUM(SpriteMode, uint8_t, Simple, Tiled, Stretched);

/// Fills a rectangle with a sprite. In all modes but Simple its borders keep their size, as far as they fit;
/// what lies between them repeats or is stretched. `unit` is the length of one pixel of the sprite.
void AddSprite(Mesh& mesh, const Sprite& sprite, const Rect& place, SpriteMode mode, float unit,
               Color32 color = {255, 255, 255});

} // namespace Kit
