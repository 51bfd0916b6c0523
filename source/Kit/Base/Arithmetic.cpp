/*
 * Moves a value or an angle towards its target like a damped spring, with the speed kept by the
 * caller.
 */
#include "Kit/Base/Arithmetic.h"

namespace Kit {

float SmoothDamp(float from, float to, float& speed, float time, float seconds) {
    if (seconds <= 0) return from;
    // The exact motion of a critically damped spring.
    const float stiffness = 2 / std::max(time, 0.0001f);
    const float fade = std::exp(-stiffness * seconds);
    const float distance = from - to;
    const float pull = speed + stiffness * distance;
    speed = (speed - stiffness * pull * seconds) * fade;
    return to + (distance + pull * seconds) * fade;
}

float SmoothDampAngle(float from, float to, float& speed, float time, float seconds) {
    // From 350 to 10 the remainder is 20, so the target becomes 370; results may therefore leave
    // the range of 0 to 360.
    return SmoothDamp(from, from + std::remainder(to - from, 360.0f), speed, time, seconds);
}

} // namespace Kit
