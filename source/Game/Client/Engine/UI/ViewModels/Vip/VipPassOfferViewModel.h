/*
 * Backs an offer screen that leads on to the VIP pass page or is closed, which disposes its model.
 * CloseClickHandler overrides the one in IBackButton, the interface through which OnInitialize
 * subscribes the screen to the device's back button, so a change to closing belongs in that one
 * method.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::ViewModels::Vip {

/// Asks somebody who has seen many videos today whether he would rather see none.
class VipPassOfferViewModel : public Core::Client::UI::ViewModelBase<Core::Client::UI::ModelBase>,
                              public App::IBackButton {
    CLASS(VipPassOfferViewModel, Core::Client::UI::ViewModelBase<Core::Client::UI::ModelBase>,
          Core::Client::UI::Screen<"prefabs_screens_vippassofferscreen">)
    METHOD(GoToShopClickHandler);
    METHOD(CloseClickHandler) override { Model->SafeDispose(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Vip
