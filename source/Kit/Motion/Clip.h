#pragma once

#include "Kit/Assets/Asset.h"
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

/// { "object": "Bar/Fill", "part": "Image", "member": "Color", "keys": [[0, "red"], [1, "blue"]] }
struct ClipCurve {
    ClipTarget Target;
    Core::List<Keyframe<ClipValue>> Keys;

    friend bool operator==(const ClipCurve&, const ClipCurve&) = default;
};

/// Calls a method: { "time": 0.5, "object": "Bar", "part": "ProgressBar", "call": "Flash", "with": 2 }
struct ClipEvent {
    float Time = 0;
    ClipTarget Target;
    Core::Value With;

    friend bool operator==(const ClipEvent&, const ClipEvent&) = default;
};

/// A movement that content describes: { "length": 1, "curves": [ … ], "events": [ … ] }
class Clip : public Asset {
    CLASS(Clip, Asset)
public:
    static Core::Ref<Clip> FromFile(std::span<const std::byte> file, AssetFinder find);

    float Length = 0;
    std::vector<ClipCurve> Curves;
    std::vector<ClipEvent> Events;
};

} // namespace Kit
