#pragma once

#include "Kit/Base/Time.h"

namespace Core::Client::Engine {

/// For long loops, which ask after each piece of work whether to go on in the next frame.
class FrameHelper {
public:
    static constexpr double MaxFrameTime = 0.5; // seconds, from the first question in a frame

    static bool IsFrameTooHeavy() {
        const double now = Kit::Time::Real();
        if (_frame == Kit::Time::Frame()) return now - _firstAsked >= MaxFrameTime;
        _frame = Kit::Time::Frame();
        _firstAsked = now;
        return false;
    }

private:
    static inline int _frame = -1;
    static inline double _firstAsked = 0;
};

} // namespace Core::Client::Engine
