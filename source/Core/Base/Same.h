#pragma once

#include <cmath>
#include <concepts>
#include <functional>
#include <type_traits>
#include <utility>

namespace Core {

/// Whether two values are the same: by value, NaN equal to NaN, references by identity.
template <class T> bool Same(const T& a, const T& b) {
    if constexpr (std::is_floating_point_v<T>)
        return a == b || (std::isnan(a) && std::isnan(b));
    else if constexpr (requires {
                           { a.Equals(b) } -> std::convertible_to<bool>;
                       })
        return a.Equals(b);
    else if constexpr (std::equality_comparable<T>)
        return a == b;
    else
        return false;
}

template <class T> struct Hash : std::hash<T> {};

template <class A, class B> struct Hash<std::pair<A, B>> {
    size_t operator()(const std::pair<A, B>& pair) const {
        return Hash<A>()(pair.first) * 31 + Hash<B>()(pair.second);
    }
};

template <class T>
concept Hashable = requires(const T& value) { Hash<T>()(value); };

/// Agrees with Same. A type that can't be hashed gives 0.
template <class T> size_t HashOf(const T& value) {
    if constexpr (Hashable<T>)
        return Hash<T>()(value);
    else
        return 0;
}

} // namespace Core
