/*
 * Replaces the body and its tracks together, and advances them by scaled frame time unless
 * stopped.
 */
#include "Kit/Skeleton/SkeletonActor.h"

#include "Kit/Base/Time.h"

namespace Kit {

void SkeletonActor::SetData(Core::Ref<const SkeletonData> data) {
    _parts = std::make_unique<Parts>(std::move(data));
}

void SkeletonActor::AdvanceFrame(float timeScale) {
    if (HasData() && timeScale != 0) Advance(Time::ScaledDelta() * timeScale);
}

} // namespace Kit
