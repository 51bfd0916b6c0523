/*
 * Binds the offer screen to its model. The values it shows are computed from the model, and the
 * screen adds only services and a top bar of its own. Offer is the way in for other screens: it
 * shows the view and sets its state. The two purchase buttons are handed to sub view models, each
 * bound to its own part of the model, and closing disposes the model.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/BattlePass/BattlePassNewSeasonModel.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

using Client::UI::Models::BattlePass::BattlePassNewSeasonModel;
using Client::UI::Models::BattlePass::RewardItems;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using ShopPurchasing::PurchaseButtonSubViewModel;

/// What the pass of the season brings, and what it costs.
class BattlePassNewSeasonViewModel : public ViewModelBase<BattlePassNewSeasonModel> {
    CLASS(BattlePassNewSeasonViewModel, ViewModelBase<BattlePassNewSeasonModel>,
          Screen<"prefabs_screens_battlepassnewseasonscreen">)
    COMPUTED(ScreenState, std::string) { return Core::NameOf(Model->CurrentState()); }
    COMPUTED(Rewards, RewardItems); // the first four
    // Rewards is already cut to four, so this is true exactly when all four places are filled;
    // with three rewards it is false.
    COMPUTED(IsLightningsActive, bool) { return Rewards().size() > 3; }
    COMPUTED(SeasonBackground, std::string) {
        // The season is asked for first, since there may be none; id 12 gives "12_large".
        return Model->SeasonDef() ? fmt::format("{}_large", Model->SeasonDef()->Id) : "";
    }
    PROPERTY(PurchaseButton,
             SubViewModel<PurchaseButtonSubViewModel, &BattlePassNewSeasonModel::PurchaseButton>);
    PROPERTY(ExtraPurchaseButton,
             SubViewModel<PurchaseButtonSubViewModel, &BattlePassNewSeasonModel::ExtraPurchaseButton>);
    COMPUTED(AreExtraTiersLeft, bool); // as many as that button sells
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

public:
    /// For a player who asks for the pass.
    static void Offer(Core::Client::UI::IUIManager& screens);

protected:
    void OnInitialize() override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
