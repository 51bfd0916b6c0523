/*
 * Draws points, buckets and weighted indices from the generator of one Rnd. The weighted draws
 * share one scheme: a number below the sum of the weights is drawn, and FindWeight walks the
 * running sum to the entry it falls into. The number and order of draws decide what a seed
 * produces later, so changing either changes all that follows.
 */
#include "Game/Common/Base/Rnd.h"

namespace Game::Common::Base {

namespace {

int Sum(std::span<const int> numbers) {
    // Wide enough to pass the int range, so that the check below sees the true sum.
    int64_t sum = 0;
    for (const int number : numbers) sum += number;
    if (sum > std::numeric_limits<int>::max())
        Core::Fail(Core::ErrorKind::Overflow, "The sum {0} is too large", sum);
    return static_cast<int>(sum);
}

/// The first place at which the running sum exceeds the draw, or -1.
int FindWeight(std::span<const int> weights, int draw) {
    int64_t sum = 0;
    for (size_t i = 0; i < weights.size(); ++i) {
        sum += weights[i];
        // Weights 2, 0, 3 give index 0 for draws 0 and 1, and index 2 for draws 2 to 4. A weight
        // of 0 is passed over.
        if (draw < sum) return static_cast<int>(i);
    }
    return -1;
}

} // namespace

Vector2 Rnd::InsideRect(const Rect& rect) {
    const float across = Value(), up = Value();
    return {rect.x + across * rect.width, rect.y + up * rect.height};
}

std::pair<std::vector<int>, int> Rnd::ArrangeToBuckets(std::span<int> bucketSizes, int numberOfItems) {
    if (numberOfItems < 0) Core::FailOutOfRange("numberOfItems");
    std::vector<int> buckets(numberOfItems);
    int placed = 0;
    // Room falls together with the chosen size and so stays the sum of the sizes; otherwise a draw
    // could miss all buckets. Sizes 1 and 2 with 5 items place 3 and leave both sizes at 0.
    for (int room = Sum(bucketSizes); placed < numberOfItems && room > 0; --room) {
        const int bucket = FindWeight(bucketSizes, GetNext(room));
        --bucketSizes[bucket];
        buckets[placed++] = bucket;
    }
    return {std::move(buckets), placed};
}

int Rnd::GetWeighted(std::span<const int> weights, std::optional<int> weightSum) {
    if (weights.empty()) Core::FailOutOfRange("weights");
    const int sum = weightSum ? *weightSum : Sum(weights);
    // With a sum of 0 no draw could fall into a weight, so each index gets the same chance.
    return sum == 0 ? GetNext(static_cast<int>(weights.size())) : FindWeight(weights, GetNext(sum));
}

} // namespace Game::Common::Base
