#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

namespace Game::Client::Engine::ViewTriggers {

/// The last match has brought the player's character into a higher league.
class DifficultyLevelViewTrigger final : public ViewTriggerBase {
    CLASS(DifficultyLevelViewTrigger, ViewTriggerBase)
public:
    DifficultyLevelViewTrigger(Core::Dep<UserProfile::CharDifficultyLevelCalculator> difficulty,
                               Core::Dep<Core::Client::UI::IUIManager> uiManager,
                               Core::Dep<Core::ILogger> log)
        : ViewTriggerBase(std::move(uiManager), std::move(log))
        , _difficulty(std::move(difficulty)) {}

    Core::Coroutines::Coroutine ShowViewAsync() override;

protected:
    void OnInitialize() override { SetIsReadyToShow(_difficulty->RequiredNewLeagueLevelPopup); }

private:
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty;
};

} // namespace Game::Client::Engine::ViewTriggers
