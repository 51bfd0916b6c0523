/*
 * Ties the rules screen to the native back button as soon as it is initialized, using the injected
 * handler.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionRulesViewModel.h"

#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(CompetitionRulesViewModel);

void CompetitionRulesViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
