#pragma once

#include <chrono>
#include <thread>

namespace Core {

/// Waits for other threads and for the network, false when it was in vain. It counts its turns and not the
/// time: where the machine is busy, each of them gives the others as much of it as before.
template <class F> bool WaitUntil(F condition, int turns = 60'000) {
    for (; !condition(); --turns) {
        if (turns == 0) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return true;
}

} // namespace Core
