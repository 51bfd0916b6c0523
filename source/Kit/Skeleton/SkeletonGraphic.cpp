/*
 * Draws a body as meshes on a canvas. Build makes the skeleton's runs anew and hands each on as a
 * mesh of its own, with the material for its blend.
 */
#include "Kit/Skeleton/SkeletonGraphic.h"

namespace Kit {

MEMBERS(SkeletonGraphic);

Rect SkeletonGraphic::MeshBounds() {
    if (!HasData()) return {};
    _mesh.Build(Body());
    return _mesh.Bounds();
}

void SkeletonGraphic::Draw(std::vector<DrawItem>& items) {
    if (!HasData()) return;
    // Build names no material for Normal runs, so the graphic's own must be there by then.
    if (!Material) Material = Body().Data()->Atlas()->MaterialOf(Blend::Normal);
    MarkMeshDirty(); // it moves all the time
    Graphic::Draw(items);
}

void SkeletonGraphic::Build() {
    _mesh.Build(Body());
    for (const auto& run : _mesh.Runs()) {
        auto& mesh = AddMesh(Body().Data()->Atlas()->Picture(), MaterialOf(run.Blend));
        mesh = run.Mesh;
        // Tinted in the copy; the run keeps the body's own colours.
        for (auto& vertex : mesh.Vertices) vertex.Color = Kit::Color(vertex.Color) * Color();
    }
}

Core::Ref<const Kit::Material> SkeletonGraphic::MaterialOf(Blend blend) const {
    if (blend == Blend::Normal) return nullptr; // the graphic's own
    const auto& own = blend == Blend::Add        ? AddMaterial
                      : blend == Blend::Multiply ? MultiplyMaterial
                                                 : ScreenMaterial;
    return own ? own : Body().Data()->Atlas()->MaterialOf(blend);
}

} // namespace Kit
