/*
 * Holds the MEMBERS definitions for the screens that LATER_SCREEN declares; a screen added there
 * gets its line here.
 */
#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(ReferralBonusViewModel);
MEMBERS(TeamCreateViewModel);
MEMBERS(CompetitionRulesViewModel);
MEMBERS(ShareViewModel);
MEMBERS(TreasuryAdRewardViewModel);
MEMBERS(VipPassOfferViewModel);
MEMBERS(VipPassOfferBattleViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
