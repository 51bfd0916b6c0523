#pragma once

#include <fmt/format.h>
#include <string>
#include <utility>

namespace Core {

/// A closed range: both ends belong to it.
template <class T> struct Interval {
    T Min{};
    T Max{};

    Interval() = default;
    /// Bounds in the wrong order are swapped.
    Interval(T min, T max) : Min(std::move(min)), Max(std::move(max)) {
        if (Max < Min) std::swap(Min, Max);
    }
    explicit Interval(const T& value) : Min(value), Max(value) {}

    bool Contains(const T& value) const { return CompareTo(value) == 0; }
    bool Intersects(const Interval& other) const { return CompareTo(other) == 0; }

    /// -1 when it lies wholly before the value, 1 when wholly behind it, 0 when it contains the value.
    int CompareTo(const T& value) const { return CompareTo(Interval(value)); }
    /// The same for another interval, and 0 when the two share a point: disjoint intervals are ordered.
    int CompareTo(const Interval& other) const { return Max < other.Min ? -1 : other.Max < Min ? 1 : 0; }

    std::string ToString() const { return fmt::format("[{},{}]", Min, Max); }

    friend bool operator==(const Interval&, const Interval&) = default;
};

} // namespace Core

template <class T> struct fmt::formatter<Core::Interval<T>> : fmt::formatter<std::string_view> {
    auto format(const Core::Interval<T>& interval, format_context& context) const {
        return formatter<std::string_view>::format(interval.ToString(), context);
    }
};
