/*
 * Puts the offer of the pass on a screen and hands the answer to the model, which either goes to
 * the store or is disposed.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Fight/UI/MatchResults/VipPassOfferModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

/// The same question after a match. A yes leads to the hub, which shows the pass.
class VipPassOfferBattleViewModel final
    : public Core::Client::UI::ViewModelBase<Client::Fight::UI::MatchResults::VipPassOfferModel>,
      public App::IBackButton {
    CLASS(VipPassOfferBattleViewModel,
          Core::Client::UI::ViewModelBase<Client::Fight::UI::MatchResults::VipPassOfferModel>,
          Core::Client::UI::Screen<"prefabs_screens_vippassofferbattlescreen">)
    METHOD(GoToShopClickHandler) { Model->GoToStore(); }
    // Also the handler that IBackButton asks for, so the native back button and the click on
    // closing share one way out.
    METHOD(CloseClickHandler) override { Model->SafeDispose(); }

protected:
    // Hands this object over as the receiver of the native back button.
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
