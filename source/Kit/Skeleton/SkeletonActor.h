#pragma once

#include "Kit/Skeleton/SkeletonTracks.h"

namespace Kit {

/// What components that show a skeleton have in common: the body and what it plays, once there is data.
class SkeletonActor {
public:
    /// The body is in its set-up pose then, and plays nothing.
    void SetData(Core::Ref<const SkeletonData> data);
    Skeleton& Body() const { return Needed().Body; }
    SkeletonTracks& Tracks() const { return Needed().Tracks; }
    /// Moves it by hand, whatever its time scale.
    void Advance(float seconds) { Tracks().Advance(seconds); }

protected:
    ~SkeletonActor() = default;

    bool HasData() const { return _parts != nullptr; }
    /// One frame, unless the scale stops it.
    void AdvanceFrame(float timeScale);

private:
    struct Parts {
        explicit Parts(Core::Ref<const SkeletonData> data) : Body(std::move(data)), Tracks(Body) {}
        Skeleton Body;
        SkeletonTracks Tracks;
    };
    Parts& Needed() const { return *Core::Ptr(_parts.get()); }

    std::unique_ptr<Parts> _parts;
};

} // namespace Kit
