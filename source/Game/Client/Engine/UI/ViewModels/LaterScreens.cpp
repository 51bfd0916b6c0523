#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(ProfileViewModel);
MEMBERS(QuestsViewModel);
MEMBERS(DailyRewardViewModel);
MEMBERS(ReferralBonusViewModel);
MEMBERS(TeamAndFriendViewModel);
MEMBERS(TeamCreateViewModel);
MEMBERS(CompetitionRulesViewModel);
MEMBERS(AntiModeSelectViewModel);
MEMBERS(UniversalCardRewardHandlerViewModel);
MEMBERS(TeamViewModel);
MEMBERS(ShareViewModel);
MEMBERS(VipPassOfferViewModel);
MEMBERS(VipPassOfferBattleViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
