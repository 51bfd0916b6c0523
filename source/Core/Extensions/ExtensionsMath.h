/*
 * Limits and compares values by one ordering in which NaN has a fixed place, so that a NaN gives a
 * definite result.
 */
#pragma once

#include "Core/Base/Error.h"

#include <cmath>
#include <limits>
#include <type_traits>

namespace Core {

namespace Detail {

/// NaN sorts below every number.
template <class T> bool Less(const T& a, const T& b) {
    if constexpr (std::is_floating_point_v<T>)
        if (std::isnan(a)) return !std::isnan(b);
    return a < b;
}

template <class T> void CheckRange(const T& min, const T& max) {
    // Equal ends pass and leave a single value.
    if (Less(max, min)) FailOutOfRange("max < min");
}

} // namespace Detail

template <class T> T ClampMin(const T& value, const std::type_identity_t<T>& min) {
    return Detail::Less(min, value) ? value : min;
}

template <class T> T ClampMax(const T& value, const std::type_identity_t<T>& max) {
    return Detail::Less(value, max) ? value : max;
}

// T is deduced from the value alone, so Clamp(x, 0, 1) also compiles for a float x.
template <class T>
T Clamp(const T& value, const std::type_identity_t<T>& min, const std::type_identity_t<T>& max) {
    Detail::CheckRange<T>(min, max);
    // NaN passes ClampMax, being below max, and ClampMin then turns it into min: Clamp(NaN, 0.0,
    // 1.0) is 0.
    return ClampMin(ClampMax(value, max), min);
}

/// Both ends are included.
template <class T>
bool Between(const T& value, const std::type_identity_t<T>& min, const std::type_identity_t<T>& max) {
    Detail::CheckRange<T>(min, max);
    return !Detail::Less<T>(value, min) && !Detail::Less<T>(max, value);
}

/// Closer to zero than the step from 1 to the next number.
template <class T>
    requires std::is_floating_point_v<T>
bool IsZero(T value) {
    return std::abs(value) < std::numeric_limits<T>::epsilon();
}

} // namespace Core
