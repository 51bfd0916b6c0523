#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::Engine::Tween {

/// The curves by which values move. Settings store their numbers, content their names.
struct EasingFunction {
    MEMBER_ENUM(Ease, int, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic,
                EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint, EaseOutQuint, EaseInOutQuint,
                EaseInSine, EaseOutSine, EaseInOutSine, EaseInExpo, EaseOutExpo, EaseInOutExpo, EaseInCirc,
                EaseOutCirc, EaseInOutCirc, Linear, Spring, EaseInBounce, EaseOutBounce, EaseInOutBounce,
                EaseInBack, EaseOutBack, EaseInOutBack, EaseInElastic, EaseOutElastic, EaseInOutElastic);

    /// From `start` to `end` by a progress of 0 to 1; some curves leave that range on their way.
    using Function = float (*)(float start, float end, float value);

    /// None for a number that names no curve.
    static Function GetEasingFunction(Ease ease);
};

} // namespace Game::Client::Engine::Tween
