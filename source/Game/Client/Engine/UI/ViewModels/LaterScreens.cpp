#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(ArsenalPerkInfoPopupViewModel);
MEMBERS(CompetitionRulesViewModel);
MEMBERS(UniversalCardRewardHandlerViewModel);
MEMBERS(TreasuryAdRewardViewModel);
MEMBERS(VipPassOfferViewModel);
MEMBERS(VipPassOfferBattleViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
