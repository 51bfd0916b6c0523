#include "Kit/Skeleton/SkeletonRenderer.h"

#include "Kit/Base/Time.h"

namespace Kit {

MEMBERS(SkeletonRenderer);

void SkeletonRenderer::SetData(Core::Ref<const SkeletonData> data) {
    Material = data->Atlas()->MaterialOf(Blend::Normal);
    _actor = std::make_unique<Actor>(std::move(data));
}

Rect SkeletonRenderer::Bounds() const {
    return _actor ? _actor->Body.Bounds() : Rect();
}

void SkeletonRenderer::OnAdvance() {
    if (_actor && TimeScale != 0) Advance(Time::ScaledDelta() * TimeScale);
}

void SkeletonRenderer::Draw(std::vector<DrawItem>& items) {
    if (!_actor) return;
    _mesh.Build(_actor->Body);
    for (const auto& run : _mesh.Runs()) {
        items.push_back(Item(run.Mesh));
        if (run.Blend != Blend::Normal)
            items.back().Material = _actor->Body.Data()->Atlas()->MaterialOf(run.Blend);
    }
}

} // namespace Kit
