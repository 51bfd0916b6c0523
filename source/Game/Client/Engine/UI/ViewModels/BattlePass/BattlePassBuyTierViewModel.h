/*
 * Shows the price of a battle pass tier and hands the player's choice to the model, which either
 * buys the tier or is disposed. The native back button is subscribed on initialization through an
 * injected handler.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"
#include "Game/Client/UI/Models/BattlePass/BattlePassBuyTierModel.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

using Client::UI::Models::BattlePass::BattlePassBuyTierModel;

class BattlePassBuyTierViewModel : public Core::Client::UI::ViewModelBase<BattlePassBuyTierModel> {
    CLASS(BattlePassBuyTierViewModel, Core::Client::UI::ViewModelBase<BattlePassBuyTierModel>,
          Core::Client::UI::Screen<"prefabs_screens_battlepassbuytierscreen">)
    COMPUTED(PriceValue, std::string) {
        // Icon and price share one string: the icon's markup, a space, then 40 for a price of 40.
        return fmt::format("{} {}", Client::UI::Extensions::IconText("ZidaDurudud", "150%"), Model->Price());
    }
    METHOD(BuyTierClickHandler) { Model->BuyTier(); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
