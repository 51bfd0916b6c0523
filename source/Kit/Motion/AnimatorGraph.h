#pragma once

#include "Core/Records/Associative.h"
#include "Kit/Motion/Clip.h"

namespace Kit {

/// A way out of a state.
struct AnimatorExit {
    RECORD(AnimatorExit);
    Core::Text To;
    Core::Text When; // a parameter, or "!" and one that must not be set; absent: when the clip is over
};

struct AnimatorState {
    RECORD(AnimatorState);
    Core::Ref<const Kit::Clip> Clip;
    bool Loop = false;
    Core::List<AnimatorExit> Next; // the first that is open is taken
};

/// What an animator plays, and what leads from one thing to the other.
class AnimatorGraph : public Asset {
    CLASS(AnimatorGraph, Asset)
    FIELD(First, std::string);
    FIELD(States, Core::Map<Core::Text, AnimatorState>);

public:
    /// A state that leads nowhere is an error.
    static Core::Ref<AnimatorGraph> FromFile(std::span<const std::byte> file, AssetFinder find);
};

} // namespace Kit
