/*
 * Turns the posed skeleton into one draw item per run of its mesh; the renderer's own material
 * holds only for runs of normal blend.
 */
#include "Kit/Skeleton/SkeletonRenderer.h"

namespace Kit {

MEMBERS(SkeletonRenderer);

void SkeletonRenderer::Draw(std::vector<DrawItem>& items) {
    if (!HasData()) return;
    const auto& atlas = *Body().Data()->Atlas();
    _mesh.Build(Body());
    for (const auto& run : _mesh.Runs()) {
        auto& item = items.emplace_back(Item(run.Mesh));
        item.Picture = atlas.Picture();
        if (run.Blend != Blend::Normal || !Material) item.Material = atlas.MaterialOf(run.Blend);
    }
}

} // namespace Kit
