/*
 * Turns what the slots show into quads, gathered into runs of equal blend in drawing order; Bounds
 * tells of the last Build.
 */
#include "Kit/Skeleton/SkeletonMesh.h"

namespace Kit {

void SkeletonMesh::Build(const Skeleton& skeleton) {
    _count = 0;
    const auto& slots = skeleton.Data()->Slots();
    for (size_t i = 0; i < slots.size(); ++i) {
        const auto* shown = skeleton.Shown(i);
        if (!shown) continue;
        // Slots are drawn in order, so Normal, Add, Normal makes three runs and not two. Slots
        // that show nothing don't break a run.
        if (_count == 0 || _runs[_count - 1].Blend != slots[i].Blend) {
            // Runs left from earlier builds are used again before a new one is added.
            if (_runs.size() == _count++) _runs.emplace_back();
            _runs[_count - 1].Blend = slots[i].Blend;
            _runs[_count - 1].Mesh.Clear();
        }
        auto& mesh = _runs[_count - 1].Mesh;
        const auto place = skeleton.PlaceOf(slots[i].BoneIndex);
        const Color32 color = skeleton.Pose.Slots[i].Color * skeleton.Color;
        std::array<Vertex, 4> corners;
        for (size_t k = 0; k < corners.size(); ++k)
            corners[k] = {place.Point(shown->Corners[k].At), color, shown->Corners[k].Uv};
        mesh.AddQuad(corners);
    }
}

Rect SkeletonMesh::Bounds() const {
    if (_count == 0) return {};
    auto whole = _runs[0].Mesh.Bounds();
    for (const auto& run : Runs()) whole = whole.With(run.Mesh.Bounds());
    return whole;
}

} // namespace Kit
