#pragma once

#include <functional>

namespace Kit {

/// Where other threads leave work for the main thread, on which everything that is seen runs.
class MainThread {
public:
    /// Runs it at the start of the next frame, in order of posting. From any thread.
    static void Post(std::function<void()> job);
    /// Runs what has been posted; whoever runs the frames calls it.
    static void RunPosted();
    /// Forgets what has been posted.
    static void Clear();
};

} // namespace Kit
