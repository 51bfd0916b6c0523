#pragma once

#include "Core/Chron/PreciseDateTime.h"

#include <algorithm>
#include <chrono>
#include <mutex>

namespace Code {

/// The program's time, faster than it is. It waits for a frame that takes long, so nothing hangs on how busy
/// the machine is: whoever has a second to answer gets a few frames in it.
class StageClock {
public:
    explicit StageClock(double pace) {
        const std::scoped_lock lock(_guard);
        _pace = pace;
        _step = {};
        _frame = Start();
        _since = std::chrono::steady_clock::now();
        Core::PreciseDateTime::SetSource([] {
            const std::scoped_lock lock(_guard);
            return Read();
        });
    }
    ~StageClock() { Core::PreciseDateTime::SetSource(nullptr); }
    StageClock(const StageClock&) = delete;
    StageClock& operator=(const StageClock&) = delete;

    /// Before each frame.
    void GoOn() {
        const std::scoped_lock lock(_guard);
        _frame = Read() + _step;
        _since = std::chrono::steady_clock::now();
    }
    /// The calendar goes there, and on from there.
    void GoTo(Core::DateTime time) {
        const std::scoped_lock lock(_guard);
        _frame = time;
        _since = std::chrono::steady_clock::now();
    }
    /// From now on each frame takes that long, and between them time stands still: days pass in minutes.
    void Step(Core::TimeSpan length) {
        const std::scoped_lock lock(_guard);
        _frame = Read();
        _since = std::chrono::steady_clock::now();
        _step = length;
    }
    Core::TimeSpan Step() const {
        const std::scoped_lock lock(_guard);
        return _step;
    }

private:
    /// A Wednesday evening, whenever the test runs: quests, modes and seasons come by the calendar.
    static Core::DateTime Start() { return Core::DateTime(2026, 9, 16, 18, 0, 0, Core::DateTimeKind::Utc); }
    static Core::DateTime Read() {
        if (_step.Ticks() > 0) return _frame;
        const double LongestFrame = _pace * 0.08;
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - _since;
        return _frame + Core::TimeSpan::FromSeconds(std::min(passed.count() * _pace, LongestFrame));
    }

    static inline std::mutex _guard;
    static inline double _pace;
    static inline Core::DateTime _frame;
    static inline std::chrono::steady_clock::time_point _since;
    static inline Core::TimeSpan _step;
};

} // namespace Code
