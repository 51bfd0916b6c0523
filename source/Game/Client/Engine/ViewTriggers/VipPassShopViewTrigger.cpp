/*
 * Opens the VIP pass screen when the player wants it and holds the next screen back until it
 * closes. Follow passes the wish in VipPassInfo on to the trigger's readiness until
 * CompositeDisposable ends it.
 */
#include "Game/Client/Engine/ViewTriggers/VipPassShopViewTrigger.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

namespace Game::Client::Engine::ViewTriggers {

MEMBERS(VipPassShopViewTrigger);

void VipPassShopViewTrigger::OnInitialize() {
    Core::Rx::Follow([this] { return _vipPass->IsUserWantVipPass(); },
                     [this](bool isWanted) { SetIsReadyToShow(isWanted); })
        .AddTo(CompositeDisposable());
}

Core::Coroutines::Coroutine VipPassShopViewTrigger::ShowViewAsync() {
    // Taken back before the screen opens, so one wish counts once, even when ShowView gives
    // nothing.
    _vipPass->SetIsUserWantVipPass(false);
    const auto shown = UIManager->ShowView<UI::ViewModels::Vip::VipPassViewModel>();
    while (shown && shown->IsInitialized()) co_yield 0;
}

} // namespace Game::Client::Engine::ViewTriggers
