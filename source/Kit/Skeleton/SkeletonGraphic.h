#pragma once

#include "Kit/Skeleton/SkeletonActor.h"
#include "Kit/Skeleton/SkeletonMesh.h"
#include "Kit/Ui/Graphic.h"

namespace Kit {

/// A skeleton on a canvas: it stands on the pivot of its rectangle, whatever the size of that.
class SkeletonGraphic : public Graphic, public SkeletonActor {
    CLASS(SkeletonGraphic, Graphic)
    FIELD(TimeScale, float) = 1;
    // For slots that are blended so; none are those of the skeleton.
    FIELD(AddMaterial, Core::Ref<const Kit::Material>);
    FIELD(MultiplyMaterial, Core::Ref<const Kit::Material>);
    FIELD(ScreenMaterial, Core::Ref<const Kit::Material>);

public:
    static constexpr FrameStep AdvanceStep = FrameStep::Skeletons;

    Rect Bounds() const override { return HasData() ? Body().Bounds() : Rect(); }
    /// The smallest rectangle around what it shows now.
    Rect MeshBounds();
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnAdvance() override { AdvanceFrame(TimeScale); }
    void Build() override;

private:
    Core::Ref<const Kit::Material> MaterialOf(Blend blend) const;

    SkeletonMesh _mesh;
};

} // namespace Kit
