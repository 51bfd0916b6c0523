#pragma once

#include "Kit/Assets/Sprite.h"
#include "Kit/Draw/Mesh.h"

namespace Kit {

/// Fills a rectangle with a sprite whose borders keep their size, as far as they fit; what is between them is
/// stretched. `unit` is the length of one of its pixels.
void AddStretched(Mesh& mesh, const Sprite& sprite, const Rect& place, float unit, Color32 color);

/// Fills a rectangle with a part of a picture that is repeated, from the lower left corner.
void AddTiles(Mesh& mesh, const Rect& uv, const Rect& place, Vector2 tile, Color32 color);

} // namespace Kit
