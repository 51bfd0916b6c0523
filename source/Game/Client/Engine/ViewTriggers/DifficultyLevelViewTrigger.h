#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

namespace Game::Client::Engine::ViewTriggers {

/// The last match has brought the player's character into a higher league.
class DifficultyLevelViewTrigger final : public ViewTriggerBase {
    CLASS(DifficultyLevelViewTrigger, ViewTriggerBase)
public:
    Core::Coroutines::Coroutine ShowViewAsync() override;

protected:
    void OnInitialize() override { SetIsReadyToShow(_difficulty->RequiredNewLeagueLevelPopup); }

private:
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
};

} // namespace Game::Client::Engine::ViewTriggers
