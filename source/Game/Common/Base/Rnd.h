#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/Random.h"
#include "Game/Common/Base/Rect.h"

#include <iterator>
#include <optional>
#include <span>
#include <utility>
#include <vector>

namespace Game::Common::Base {

/// The random source of the game rules. Everybody who draws has one of his own, so that others can't disturb
/// his sequence.
class Rnd {
public:
    Rnd() = default;
    explicit Rnd(int seed) : _random(seed) {}

    /// From 0 to 1.
    float Value() { return static_cast<float>(_random.NextDouble()); }
    /// From 0 to below `max`.
    int GetNext(int max = std::numeric_limits<int>::max()) { return _random.Next(max); }
    /// `to` is excluded.
    int InsideInterval(int from, int to) { return _random.Next(from, to); }
    float InsideInterval(float from, float to) { return from + (to - from) * Value(); }
    Vector2 InsideRect(const Rect& rect);

    template <class Collection> auto& GetAny(Collection& collection) {
        if (std::empty(collection)) Core::FailOutOfRange("collection");
        return *std::next(std::begin(collection), GetNext(static_cast<int>(std::size(collection))));
    }

    template <class List> void Shuffle(List& list) {
        using std::swap;
        for (size_t i = 1; i < std::size(list); ++i) swap(list[GetNext(static_cast<int>(i) + 1)], list[i]);
    }

    /// Throws items into buckets of limited size, each bucket as likely as it has room left, and lowers the
    /// sizes. Gives the bucket of each item and how many found a place; the entries behind those are 0.
    std::pair<std::vector<int>, int> ArrangeToBuckets(std::span<int> bucketSizes, int numberOfItems);

    /// An index, as likely as its weight; any when all weights are 0. -1 when `weightSum` exceeds the real
    /// sum and the draw falls behind the last weight.
    int GetWeighted(std::span<const int> weights, std::optional<int> weightSum = std::nullopt);

private:
    Core::Random _random;
};

} // namespace Game::Common::Base
