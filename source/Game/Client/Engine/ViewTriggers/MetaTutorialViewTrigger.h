/*
 * Decides on initialization whether the menu lessons are due, and starts them when the trigger's
 * turn comes. OnInitialize stores the answer through SetIsReadyToShow; a required team invite
 * holds the lessons back even while they are unfinished.
 */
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
    Core::Coroutines::Coroutine ShowViewAsync() override {
        // Nobody waits for the lessons here: the coroutine ends once Initialize returns, and the
        // next screen may come.
        _lessons->Initialize();
        co_return;
    }

protected:
    void OnInitialize() override {
        SetIsReadyToShow(!_team->ForceTeamInviteRequired() && !_state->IsTutorialFinished());
    }

private:
    Core::Dep<Client::MetaTutorial::IMetaTutorialManager> _lessons = Core::Service;
    Core::Dep<UserProfile::MetaTutorialStateModel> _state = Core::Service;
    Core::Dep<Social::TeamManager> _team = Core::Service;
};

} // namespace Game::Client::Engine::ViewTriggers
