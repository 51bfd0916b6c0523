/*
 * Shows the rules of one kind of competition. Whoever opens the screen sets the rules type
 * afterwards, and the view reads it back from the model as a name.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::CompetitionRulesModel;

/// How the league, the super league or a contest goes.
class CompetitionRulesViewModel : public Core::Client::UI::ViewModelBase<CompetitionRulesModel> {
    CLASS(CompetitionRulesViewModel, Core::Client::UI::ViewModelBase<CompetitionRulesModel>,
          Core::Client::UI::Screen<"prefabs_screens_competitionrulesscreen">)
    COMPUTED(RulesType, std::string) { return Core::NameOf(Model->RulesType()); }
    // Closing means disposing of the model; nothing else has to be saved.
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    // Asks for TrophyRoadState on behalf of this screen.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
    // Needed by OnInitialize to subscribe to the back button.
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
