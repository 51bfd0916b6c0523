/*
 * Provides the macro-made members of the view model for buying a tier.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassBuyTierViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

MEMBERS(BattlePassBuyTierViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
