#pragma once

#include "Core/Reflection/Class.h"
#include "Core/Reflection/Properties.h"
#include "Kit/Base/Keyframes.h"

namespace Kit {

/// What a clip touches: a member of a component on the object that plays it, or on one below.
struct ClipTarget {
    std::string Object; // a path; empty for the object itself
    const Core::ClassInfo* Part = nullptr;
    const Core::BoundMember* Member = nullptr;

    friend bool operator==(const ClipTarget&, const ClipTarget&) = default;
};

/// A value of the member's type. Between two numbers, vectors or colours lies all that is between them; other
/// values change at their key.
struct ClipValue {
    Core::Value Value;

    friend ClipValue Lerp(const ClipValue& from, const ClipValue& to, float t);
    friend bool operator==(const ClipValue&, const ClipValue&) = default;
};

/// Content writes { "object": "Bar/Fill", "part": "Image", "member": "Color", "keys": [[0, "red"], [1,
/// "blue"]] }.
struct ClipCurve {
    ClipTarget Target;
    Core::List<Keyframe<ClipValue>> Keys;

    static ClipCurve ReadJson(const Core::Json& json);
    friend bool operator==(const ClipCurve&, const ClipCurve&) = default;
};

/// Calls a method: { "time": 0.5, "object": "Bar", "part": "ProgressBar", "call": "Flash", "with": 2 }.
struct ClipEvent {
    float Time = 0;
    ClipTarget Target;
    Core::Value With;

    static ClipEvent ReadJson(const Core::Json& json);
    friend bool operator==(const ClipEvent&, const ClipEvent&) = default;
};

/// A movement that content describes.
class Clip {
    CLASS(Clip)
    FIELD(Length, float) = 0;
    FIELD(Curves, Core::List<ClipCurve>);
    FIELD(Events, Core::List<ClipEvent>);

public:
    virtual ~Clip() = default;
};

} // namespace Kit
