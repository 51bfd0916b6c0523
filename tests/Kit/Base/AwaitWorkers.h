#pragma once

#include "Kit/Base/Workers.h"

#include <latch>
#include <memory>

namespace Kit {

/// Returns when the two workers have done all that they were asked for.
inline void AwaitWorkers() {
    const auto meeting = std::make_shared<std::latch>(3);
    for (int i = 0; i < 2; ++i) Workers::Run([meeting] { meeting->arrive_and_wait(); });
    meeting->arrive_and_wait();
}

} // namespace Kit
