#pragma once

#include "Kit/Draw/Renderer.h"

namespace Kit {

/// Draws a mesh with its material's picture.
class MeshRenderer : public Renderer {
    CLASS(MeshRenderer, Renderer)
    FIELD(Color, Kit::Color) = Kit::Color::White;

public:
    const Kit::Mesh& Mesh() const { return _mesh; }
    void SetMesh(Kit::Mesh mesh);

    Rect Bounds() const override { return _bounds; }
    void Draw(std::vector<DrawItem>& items) override;

private:
    Kit::Mesh _mesh;
    Rect _bounds;
};

} // namespace Kit
