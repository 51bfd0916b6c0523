/*
 * Holds the MEMBERS line of a view model whose methods stand in its header.
 */
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryAdRewardViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Treasury {

MEMBERS(TreasuryAdRewardViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
