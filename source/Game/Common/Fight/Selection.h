#pragma once

#include <limits>
#include <ranges>

namespace Game::Common::Fight {

/// The element with the highest score that the filter lets through; the first of several, a default value
/// when there is none.
template <std::ranges::input_range Source, class Filter, class Selector>
std::ranges::range_value_t<Source> WithMaxFiltered(Source&& source, Filter filter, Selector selector) {
    std::ranges::range_value_t<Source> best{};
    float bestScore = std::numeric_limits<float>::lowest();
    for (const auto& element : source) {
        const float score = selector(element);
        if (!filter(score) || !(score > bestScore)) continue;
        best = element;
        bestScore = score;
    }
    return best;
}

template <std::ranges::input_range Source, class Selector> auto WithMax(Source&& source, Selector selector) {
    return WithMaxFiltered(
        source, [](float) { return true; }, selector);
}

/// The element with the lowest score among those that fit the predicate; the first of several, a default
/// value when there is none.
template <std::ranges::input_range Source, class Selector, class Predicate>
std::ranges::range_value_t<Source> WithMin(Source&& source, Selector selector, Predicate predicate) {
    std::ranges::range_value_t<Source> best{};
    float bestScore = std::numeric_limits<float>::max();
    for (const auto& element : source) {
        if (!predicate(element)) continue;
        const float score = selector(element);
        if (!(score < bestScore)) continue;
        best = element;
        bestScore = score;
    }
    return best;
}

template <std::ranges::input_range Source, class Selector> auto WithMin(Source&& source, Selector selector) {
    return WithMin(source, selector, [](const auto&) { return true; });
}

} // namespace Game::Common::Fight
