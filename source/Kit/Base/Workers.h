#pragma once

#include <functional>

namespace Kit {

/// Two threads for what would hold up a frame: unpacking, decoding, reading files.
class Workers {
public:
    /// In order of asking. What the job raises is reported; what it holds is let go on the main thread.
    static void Run(std::function<void()> job);
    /// All that was asked for is done.
    static bool AreIdle();
    /// Waits for the jobs under way and drops those behind them: the end of the program.
    static void Finish();
};

} // namespace Kit
