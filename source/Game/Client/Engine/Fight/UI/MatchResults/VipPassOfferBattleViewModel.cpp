/*
 * Holds the member definitions of the view model, whose behaviour is written in its header.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/VipPassOfferBattleViewModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(VipPassOfferBattleViewModel);

} // namespace Game::Client::Engine::Fight::UI::MatchResults
