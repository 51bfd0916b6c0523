/*
 * Describes a world's animations in two forms: skeletons placed on the map and animations for the
 * interface. Small methods tell whether a map animation departs from the defaults, and build the
 * resource id of an interface one.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

/// The animations of a world.
struct MapAnimationsDef {
    RECORD(MapAnimationsDef);

    struct SkeletonMapAnimationSettings {
        RECORD(SkeletonMapAnimationSettings);

        Core::Text AnimationName;
        Base::Vector2 Position;
        float Scale = 1;
        int SortingOrder = 0;
        Core::Text IdleAnimationName = "idle";
        Core::Text SkinName; // absent for the usual one
        Core::Text SortingLayer = "Main";

        // The tolerance absorbs float rounding: 1.0005 counts as the usual scale, 1.01 as a custom
        // one.
        bool IsCustomScale() const { return std::abs(Scale - 1) > 0.001f; }
        bool IsCustomSortingOrder() const { return SortingOrder != 0; }
        // Compares with the default of the field above, so the two texts must change together.
        bool IsCustomSortingLayer() const { return SortingLayer != "Main"; }
    };

    struct UIMapAnimationSettings {
        RECORD(UIMapAnimationSettings);

        Core::Text AnimationName;
        float Scale = 0;
        Core::Text SkinName;

        // An animation named "hand" gives "spines_ui_hand".
        std::string ResourceId() const { return "spines_ui_" + AnimationName.String(); }
    };

    int Id = 0;
    Core::List<Core::Box<SkeletonMapAnimationSettings>> EnvironmentAnimations; // scenery
    Core::List<Core::Box<SkeletonMapAnimationSettings>>
        InteractiveAnimations;                                  // hidden until the tutorial shows them
    Core::List<Core::Box<UIMapAnimationSettings>> UIAnimations; // of the tutorial's hints
};

} // namespace Game::Common::Definitions::Models::Level
