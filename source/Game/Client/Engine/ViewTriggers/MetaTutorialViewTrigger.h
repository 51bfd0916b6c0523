#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"
#include "Game/Client/MetaTutorial/IMetaTutorialManager.h"
#include "Game/Client/Social/TeamManager.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

namespace Game::Client::Engine::ViewTriggers {

/// The lessons in the menus, unless somebody waits for the player in a team.
class MetaTutorialViewTrigger final : public ViewTriggerBase {
    CLASS(MetaTutorialViewTrigger, ViewTriggerBase)
public:
    MetaTutorialViewTrigger(Core::Dep<Client::MetaTutorial::IMetaTutorialManager> lessons,
                            Core::Dep<UserProfile::MetaTutorialStateModel> state,
                            Core::Dep<Social::TeamManager> team,
                            Core::Dep<Core::Client::UI::IUIManager> uiManager, Core::Dep<Core::ILogger> log)
        : ViewTriggerBase(std::move(uiManager), std::move(log))
        , _lessons(std::move(lessons))
        , _state(std::move(state))
        , _team(std::move(team)) {}

    Core::Coroutines::Coroutine ShowViewAsync() override {
        _lessons->Initialize();
        co_return;
    }

protected:
    void OnInitialize() override {
        SetIsReadyToShow(!_team->ForceTeamInviteRequired() && !_state->IsTutorialFinished());
    }

private:
    Core::Dep<Client::MetaTutorial::IMetaTutorialManager> _lessons;
    Core::Dep<UserProfile::MetaTutorialStateModel> _state;
    Core::Dep<Social::TeamManager> _team;
};

} // namespace Game::Client::Engine::ViewTriggers
