#pragma once

#include <cstdint>

namespace Kit {

/// The steps of a frame in which components are called, in this order.
enum class FrameStep : uint8_t {
    Input,      // OnAdvance of what turns touches into events
    Start,      // OnStart
    Update,     // OnUpdate
    Animation,  // OnAdvance of animators and clips
    Skeletons,  // … of skeletons
    Followers,  // … of what follows their bones
    LateUpdate, // OnLateUpdate
    Particles,  // OnAdvance of particles
};

inline constexpr int FrameSteps = 8;

} // namespace Kit
