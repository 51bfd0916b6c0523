#pragma once

#include "Kit/Base/Matrix.h"
#include "Kit/Draw/Material.h"
#include "Kit/Draw/Mesh.h"

namespace Kit {

class Renderer;

/// How the shapes of other items cut one.
struct Masking {
    /// It is seen only where the items of this renderer are, which come before it.
    Core::Ptr<const Renderer> By;
    /// … only where they are not.
    bool IsInverted = false;
    /// Draws nothing itself; items that keep out of holes aren't seen where it is.
    bool IsHole = false;
    bool KeepsOutOfHoles = false;

    friend bool operator==(const Masking&, const Masking&) = default;
};

/// One thing to draw, as a renderer hands it over each frame. What it points to belongs to the renderer.
struct DrawItem {
    Core::Ptr<const Renderer> Renderer;
    Matrix Place; // from the mesh to the world
    Core::Ptr<const Mesh> Mesh;
    Core::Ref<const Picture> Picture; // none is plain white
    Core::Ref<const Material> Material;
    Core::Ptr<const PropertySet> Properties; // instead of the material's, for this renderer
    Color Color = Kit::Color::White;
    std::optional<Rect> Clip; // in the world; nothing outside is drawn
    Masking Masking;

    /// The renderer's own value, or else the material's.
    const Vector4* Find(PropertyId id) const;
    float Number(PropertyId id, float otherwise) const;
    Kit::Color ColorOf(PropertyId id, Kit::Color otherwise) const;
    /// The item's colour times that of its material.
    Kit::Color Tint() const;
};

} // namespace Kit
