#pragma once

#include "Core/Chron/PreciseDateTime.h"

#include <chrono>

namespace Tools::GameService {

struct Player;

/// The program's time, for std::chrono: tests can let it run faster.
struct Clock {
    using duration = std::chrono::nanoseconds;
    using rep = duration::rep;
    using period = duration::period;
    using time_point = std::chrono::time_point<Clock>;
    static constexpr bool is_steady = true;

    static time_point now() {
        return time_point(
            duration((Core::PreciseDateTime::Now().Ticks() - Core::DateTime::UnixEpoch.Ticks()) * 100));
    }
};

/// What he began while the clock was ahead would keep him waiting until it gets there: that is over now.
void EndWhatIsTooFarAhead(Player& player, Core::DateTime now);

} // namespace Tools::GameService
