#pragma once

#include "Core/Records/Json.h"
#include "Kit/Base/Arithmetic.h"

#include <algorithm>

namespace Kit {

/// What content writes for a key: [time, value], or [time, value, true] for a smooth one.
struct KeyText {
    explicit KeyText(const Core::Json& json);
    float Time;
    const Core::Json& Value;
    bool Smooth; // the way to the next key is slow at both ends instead of straight
};

/// Reads a list of keys, which are wanted in order of time.
template <class Key> Core::List<Key> ReadKeys(const Core::Json& json) {
    auto keys = Core::FromJson<Core::List<Key>>(json);
    if (!std::ranges::is_sorted(keys, {}, &Key::Time))
        Core::Fail(Core::ErrorKind::InvalidData, "the keys are wanted in order of time");
    return keys;
}

/// The value at a time; there must be keys. Before the first its value, after the last one the last.
template <class Key> auto ValueBetween(const Core::List<Key>& keys, float time) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::Time);
    if (next == keys.begin()) return keys.front().Value;
    const auto& from = *std::prev(next);
    if (next == keys.end()) return from.Value;
    const float t = (time - from.Time) / (next->Time - from.Time);
    return Lerp(from.Value, next->Value, from.Smooth ? SmoothStep(t) : t);
}

template <class V> struct Keyframe {
    float Time = 0;
    V Value;
    bool Smooth = false;

    static Keyframe ReadJson(const Core::Json& json) {
        const KeyText key(json);
        return {key.Time, Core::FromJson<V>(key.Value), key.Smooth};
    }
    friend bool operator==(const Keyframe&, const Keyframe&) = default;
};

/// Values of any type that depend on the time, in its order. Numbers have a Curve.
template <class V> struct Keyframes {
    Core::List<Keyframe<V>> Keys;

    /// Of what can be in between, if there are keys.
    V Evaluate(float time) const { return ValueBetween(Keys, time); }
    /// Of what changes all at once: the last value up to that time. Null before the first.
    const V* Last(float time) const {
        const auto next = std::ranges::upper_bound(Keys, time, {}, &Keyframe<V>::Time);
        return next != Keys.begin() ? &std::prev(next)->Value : nullptr;
    }

    static Keyframes ReadJson(const Core::Json& json) { return {ReadKeys<Keyframe<V>>(json)}; }
    friend bool operator==(const Keyframes&, const Keyframes&) = default;
};

} // namespace Kit
