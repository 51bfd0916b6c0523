/*
 * Takes over a mesh, measures it once when it is set, and draws it as one tinted item.
 */
#include "Kit/Draw/MeshRenderer.h"

namespace Kit {

MEMBERS(MeshRenderer);

void MeshRenderer::SetMesh(Kit::Mesh mesh) {
    _mesh = std::move(mesh);
    _bounds = _mesh.Bounds();
}

void MeshRenderer::Draw(std::vector<DrawItem>& items) {
    items.push_back(Item(_mesh));
    items.back().Color = Color;
}

} // namespace Kit
