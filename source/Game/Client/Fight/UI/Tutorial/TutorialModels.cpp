/*
 * Looks up the animation that the current location defines for a tutorial screen.
 */
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"

namespace Game::Client::Fight::UI::Tutorial {

MEMBERS(LocationScreenModel);
MEMBERS(TutorialHintModel);
MEMBERS(TutorialFingerModel);
MEMBERS(TutorialHudModel);
MEMBERS(TutorialTeamCodeInputModel);
MEMBERS(VideoTutorModel);

Core::Ptr<const UiAnimation> LocationScreenModel::UiLevelAnimation(std::string_view name) const {
    const auto& locations = Common::Definitions::BaseDataFacade::Instance().Location();
    const auto animations = locations.TryGetMapAnimationsDef(_room->Id);
    // A location without definitions gives the same empty pointer as an unknown name, so one check
    // serves the caller for both.
    if (!animations) return {};
    // Names must match exactly, and the first match wins.
    for (const auto& animation : animations->UIAnimations)
        if (animation->AnimationName == name) return animation.Get();
    return {};
}

} // namespace Game::Client::Fight::UI::Tutorial
