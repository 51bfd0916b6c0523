/*
 * Holds the enums and plain data records of the tutorial, which have no logic of their own. Each
 * struct opens with RECORD and has a FIELDS list in the source file, so the two must be changed
 * together. By default a record has its flags off and its counts and durations at zero.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

/// What the signals of the scripted tutorial carry.
namespace Game::Common::Fight::Tutorial {

ENUM(ScenarioStepState, int, JustCreated, InProgress, Finished);
// All is one more value after the seven single hints, not a combination of their bits, so it has
// to be compared as a case of its own.
ENUM(TutorialHints, int, UpperHint, LeftStickHint, RightStickHint, RageStickHint, PerkHint, MiddleHint,
     HugeMiddleHint, All);
ENUM(FingersTooltips, int, None, Hold, MoveTooltip, AutoAttackTooltip, ManualAttackTooltip, PerkTooltip,
     RageTooltip);
// The numbers are set by hand and have gaps, such as 3, 8 and 10, so a place in the list isn't the
// value: ShootInEnemy is the eighth name but has the value 9.
ENUM(GameViewEventTutorialSteps, int, None = 0, IntroIsCompleted = 1, BeforeArenaEnter = 2,
     ShootingBegins = 4, FirstEnemyKilled = 5, ActivateRageShoot = 6, RageGroupKilled = 7, ShootInEnemy = 9,
     PerkFirstUsed = 12, PerkHasBeenUsedOnEnemy = 13, GraveCollected = 15, BusSceneActionStarted = 17,
     PlayerInBusFinal = 19);

/// The hint of each slot (none hides the slot) and the goal counter.
struct HintShowContainer {
    RECORD(HintShowContainer);

    bool IsUpperHintOnRight = false;
    Core::Text UpperHintSkinName;
    Core::Text UpperHint;
    Core::Text LeftHint;
    Core::Text RightHint;
    Core::Text RageHint;
    Core::Text MiddleHint;
    Core::Text HugeMiddleHint;
    bool IsTutorialGoalVisible = false;
    bool IsTutorialGoalReadyForComplete = false;
    Core::Text PerkHint;
    int TutorialGoalCount = 0;
};

/// Tracks that a skeleton on the map plays one after the other.
struct SkeletonAnimationStepSettings {
    RECORD(SkeletonAnimationStepSettings);

    bool IsForceStart = false;
    bool IsLastAnimationIdle = false;
    Core::Text AnimationName;
    Core::List<Core::Text> TrackNamesList;
    float FirstTrackMixDuration = 0;
};

struct SeveralSettingsContainer {
    RECORD(SeveralSettingsContainer);

    Core::List<SkeletonAnimationStepSettings> AnimationStepSettings;
};

struct SeveralAnimationToHide {
    RECORD(SeveralAnimationToHide);

    Core::List<Core::Text> AnimationToHide;
};

struct TutorialIntro {
    RECORD(TutorialIntro);

    Core::Text FirstHintKey;
    float FirstHintDuration = 0;
    float CameraStartXPosition = 0;
    float CameraTransitDuration = 0;
    float PlayerBacksAwayDuration = 0;
    Base::Vector2 BacksAwayPosition;
};

} // namespace Game::Common::Fight::Tutorial
