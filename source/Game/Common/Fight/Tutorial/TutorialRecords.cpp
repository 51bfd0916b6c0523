/*
 * Gives FIELDS the members of each tutorial record, in the order in which the header declares
 * them. A member added to a struct there isn't in its list until it is named here too.
 */
#include "Game/Common/Fight/Tutorial/TutorialRecords.h"

namespace Game::Common::Fight::Tutorial {

FIELDS(HintShowContainer, IsUpperHintOnRight, UpperHintSkinName, UpperHint, LeftHint, RightHint, RageHint,
       MiddleHint, HugeMiddleHint, IsTutorialGoalVisible, IsTutorialGoalReadyForComplete, PerkHint,
       TutorialGoalCount);
FIELDS(SkeletonAnimationStepSettings, IsForceStart, IsLastAnimationIdle, AnimationName, TrackNamesList,
       FirstTrackMixDuration);
FIELDS(SeveralSettingsContainer, AnimationStepSettings);
FIELDS(SeveralAnimationToHide, AnimationToHide);
FIELDS(TutorialIntro, FirstHintKey, FirstHintDuration, CameraStartXPosition, CameraTransitDuration,
       PlayerBacksAwayDuration, BacksAwayPosition);

} // namespace Game::Common::Fight::Tutorial
