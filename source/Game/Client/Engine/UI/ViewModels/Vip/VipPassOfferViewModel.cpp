#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassOfferViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Vip {

MEMBERS(VipPassOfferViewModel);

void VipPassOfferViewModel::GoToShopClickHandler() {
    if (Open<VipPassViewModel>()) Model->SafeDispose(); // the page has ended it, unless it is shown elsewhere
}

} // namespace Game::Client::Engine::UI::ViewModels::Vip
