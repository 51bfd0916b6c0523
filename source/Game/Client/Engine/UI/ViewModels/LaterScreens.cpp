#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(ReferralBonusViewModel);
MEMBERS(TeamCreateViewModel);
MEMBERS(UniversalCardRewardHandlerViewModel);
MEMBERS(ShareViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
