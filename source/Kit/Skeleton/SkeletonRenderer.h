#pragma once

#include "Kit/Draw/Renderer.h"
#include "Kit/Skeleton/SkeletonActor.h"
#include "Kit/Skeleton/SkeletonMesh.h"

namespace Kit {

/// A skeleton on the map. While it is enabled it plays its tracks.
class SkeletonRenderer : public Renderer, public SkeletonActor {
    CLASS(SkeletonRenderer, Renderer)
    FIELD(TimeScale, float) = 1;

public:
    static constexpr FrameStep AdvanceStep = FrameStep::Skeletons;

    Rect Bounds() const override { return HasData() ? Body().Bounds() : Rect(); }
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnAdvance() override { AdvanceFrame(TimeScale); }

private:
    SkeletonMesh _mesh;
};

} // namespace Kit
