#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(QuestsViewModel);
MEMBERS(DailyRewardViewModel);
MEMBERS(ReferralBonusViewModel);
MEMBERS(TeamCreateViewModel);
MEMBERS(CompetitionRulesViewModel);
MEMBERS(AntiModeSelectViewModel);
MEMBERS(UniversalCardRewardHandlerViewModel);
MEMBERS(ShareViewModel);
MEMBERS(VipPassOfferViewModel);
MEMBERS(VipPassOfferBattleViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
