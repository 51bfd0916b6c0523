#pragma once

#include "Core/Coroutines/Enumerator.h"
#include "Kit/Base/AsyncOp.h"
#include "Kit/Base/Time.h"

namespace Kit {

/// What a routine waits for before it goes on.
class Wait {
public:
    enum class Moment { Frame, EndOfFrame };

    static Wait NextFrame() { return Wait(Clock::None, 0); }
    static Wait EndOfFrame() { return Wait(Clock::None, 0, Moment::EndOfFrame); }
    /// Of game time, which stands still in a paused match.
    static Wait Seconds(double seconds) { return Wait(Clock::Scaled, seconds); }
    static Wait UnscaledSeconds(double seconds) { return Wait(Clock::Unscaled, seconds); }
    static Wait For(const AsyncOpBase& operation) {
        Wait wait = NextFrame();
        wait._operation = operation;
        return wait;
    }

    Moment When() const { return _when; }
    bool IsOver() const;

private:
    enum class Clock { None, Scaled, Unscaled };
    Wait(Clock clock, double seconds, Moment when = Moment::Frame)
        : _clock(clock)
        , _when(when)
        , _frame(Time::Frame())
        , _due(Now(clock) + seconds) {}
    static double Now(Clock clock);

    Clock _clock;
    Moment _when;
    int _frame; // in which the waiting began
    double _due;
    std::optional<AsyncOpBase> _operation;
};

/// Something that a component does over many frames: a function that says with `co_yield` what it waits for.
///
///     Routine Blink() {
///         for (;;) {
///             Lamp->SetEnabled(!Lamp->Enabled());
///             co_yield Wait::Seconds(0.5);
///         }
///     }
using Routine = Core::Coroutines::Enumerator<Wait>;

} // namespace Kit
