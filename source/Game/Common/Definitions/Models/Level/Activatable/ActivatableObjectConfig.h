#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/IdentityTag.h"
#include "Game/Common/Definitions/Models/Level/Activatable/Activator/ActivatorConfig.h"
#include "Game/Common/Definitions/Models/Level/Activatable/Logic/LogicConfig.h"

namespace Game::Common::Definitions::Models::Level::Activatable {

/// Bits.
ENUM(ActivatableSkeletonSpecialViewSettingFlags, int, None, FlipX = 1);

struct ActivatableObjectStateConfig {
    RECORD(ActivatableObjectStateConfig);
    Core::Poly<Activator::ActivatorConfigBase> Activator; // waits for something
    Core::Poly<Logic::LogicConfigBase> Logic;             // then does this
};

struct ActivatableObjectViewSkeletonConfig {
    RECORD(ActivatableObjectViewSkeletonConfig);

    Core::Text ResourceId;
    Core::Text SortingLayer;
    int InLayerOrder = 0;
    Core::Text Skin; // "%0" for the first that the skeleton has
    ActivatableSkeletonSpecialViewSettingFlags SettingsFlags =
        ActivatableSkeletonSpecialViewSettingFlags::None;
};

struct ActivatableObjectSubViewConfig {
    RECORD(ActivatableObjectSubViewConfig);
    Core::Text ActivatorKey; // of the child whose picture this is, in a compound activator
    Core::Text ResourceId;
};

struct ActivatableObjectViewStateConfig {
    RECORD(ActivatableObjectViewStateConfig);

    Core::List<Core::Text> Animations; // one after the other; the last loops
    bool PlayAnimationOnce = false;    // the last doesn't loop
    Core::List<Core::Box<ActivatableObjectSubViewConfig>> SubViews;
    bool IsHidden = false;
    Core::Text GameViewEvent; // announced when the state begins
};

struct ActivatableObjectViewConfig {
    RECORD(ActivatableObjectViewConfig);

    Core::List<Core::Box<ActivatableObjectViewSkeletonConfig>> Skeletons;
    Core::List<Core::Box<ActivatableObjectViewStateConfig>> States; // one for each of the object
    Core::Box<ActivatableObjectViewStateConfig> DeathState;

    /// The same for all views that can take each other's place in a pool.
    int GetSkeletonsHashCode() const;
};

/// An object on the map that goes through states.
struct ActivatableObjectConfig {
    RECORD(ActivatableObjectConfig);

    int Id = 0;
    Core::List<Core::Box<ActivatableObjectStateConfig>> States;
    bool RepeatStates = false; // otherwise it leaves the match after the last
    Base::Vector2 Position;
    Core::Box<ActivatableObjectViewConfig> View;
    Core::List<Enums::IdentityTag> Tags;
};

} // namespace Game::Common::Definitions::Models::Level::Activatable
