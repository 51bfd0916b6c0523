#pragma once

#include "Core/Records/Record.h"

namespace Kit {

/// One key of a curve. Content writes it as [time, value], or [time, value, true] for a smooth one.
struct CurveKey {
    RECORD(CurveKey);
    float Time = 0;
    float Value = 0;
    bool Smooth = false; // the way to the next key is slow at both ends instead of straight

    static CurveKey ReadJson(const Core::Json& json);
};

/// A value that depends on another, which mostly is time: keys in order of time, with the way between them.
struct Curve {
    RECORD(Curve);
    Core::List<CurveKey> Keys = Core::New;

    /// Before the first key its value, after the last one the last; 0 without keys.
    float Evaluate(float time) const;
    /// The time of the last key.
    float Duration() const { return Keys.empty() ? 0 : Keys.back().Time; }

    static Curve ReadJson(const Core::Json& json);
};

} // namespace Kit
