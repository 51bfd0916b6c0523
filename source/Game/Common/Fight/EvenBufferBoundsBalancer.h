#pragma once

#include <vector>

namespace Game::Common::Fight {

/// How many of the server's messages a client should keep waiting, so that it can apply one in each tick
/// although they arrive unevenly: below `MinCount` it waits, above `MaxCount` it catches up.
class EvenBufferBoundsBalancer {
public:
    static constexpr int AverageTimeFrameUpdate = 20; // ticks between two adjustments

    int MinCount() const { return _minCount; }
    int MaxCount() const { return _maxCount; }

    /// To report what is left after the messages of a tick were applied.
    void Process(int currentBufferCount, int frameId);
    void Clean();

private:
    int _minCount = 0;
    int _maxCount = 2;
    int _lastBufferCount = 0;
    std::vector<int> _counts;
    std::vector<int> _changes;
};

} // namespace Game::Common::Fight
