#pragma once

#include <functional>

namespace Kit {

/// Two threads for what would hold up a frame: unpacking, decoding, reading files.
class Workers {
public:
    /// In order of asking. What the job raises is reported. At the program's end jobs under way are waited
    /// for, and those behind them dropped.
    static void Run(std::function<void()> job);
};

} // namespace Kit
