/*
 * Sets the bounds of a message buffer from how full it was lately and how much that changed from
 * tick to tick. Medians are used, so that a single spike hardly moves the bounds.
 */
#include "Game/Common/Fight/EvenBufferBoundsBalancer.h"

#include <algorithm>
#include <cstdlib>

namespace Game::Common::Fight {

namespace {

/// The upper one of two middle values. Empties the samples.
int TakeMedian(std::vector<int>& samples) {
    // With 20 samples this is index 10, the eleventh smallest.
    const auto middle = samples.begin() + static_cast<int>(samples.size() / 2);
    std::ranges::nth_element(samples, middle);
    const int median = *middle;
    samples.clear();
    return median;
}

} // namespace

void EvenBufferBoundsBalancer::Process(int currentBufferCount, int frameId) {
    _counts.push_back(currentBufferCount);
    _changes.push_back(std::abs(_lastBufferCount - currentBufferCount));
    _lastBufferCount = currentBufferCount;
    if (frameId % AverageTimeFrameUpdate != 0) return;

    const int count = TakeMedian(_counts);
    // A median count of 5 and a median change of 3 give half = 1, so the bounds 4 and 6.
    const int half = TakeMedian(_changes) / 2;
    _minCount = std::max(0, count - half);
    _maxCount = count + half;
}

void EvenBufferBoundsBalancer::Clean() {
    _counts.clear();
    _changes.clear();
    _minCount = 0;
    _maxCount = 2;
}

} // namespace Game::Common::Fight
