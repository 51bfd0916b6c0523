#pragma once

#include "Kit/Draw/Renderer.h"
#include "Kit/Skeleton/SkeletonMesh.h"
#include "Kit/Skeleton/SkeletonTracks.h"

namespace Kit {

/// A skeleton on the map. While it is enabled it plays its tracks.
class SkeletonRenderer : public Renderer {
    CLASS(SkeletonRenderer, Renderer)
    FIELD(TimeScale, float) = 1;

public:
    static constexpr FrameStep AdvanceStep = FrameStep::Skeletons;

    /// It is in its set-up pose then.
    void SetData(Core::Ref<const SkeletonData> data);
    /// It has these two once it has data.
    Skeleton& Body() const { return Needed().Body; }
    SkeletonTracks& Tracks() const { return Needed().Tracks; }
    /// Moves it by hand, whatever its time scale.
    void Advance(float seconds) { Tracks().Advance(seconds); }

    Rect Bounds() const override;
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnAdvance() override;

private:
    struct Actor {
        explicit Actor(Core::Ref<const SkeletonData> data) : Body(std::move(data)), Tracks(Body) {}
        Skeleton Body;
        SkeletonTracks Tracks;
    };
    Actor& Needed() const { return *Core::Ptr(_actor.get()); }

    std::unique_ptr<Actor> _actor;
    SkeletonMesh _mesh;
};

} // namespace Kit
