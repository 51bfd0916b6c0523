/*
 * Reacts to the outcome of purchases and runs the window for too little currency. PurchaseHandler
 * listens to the purchasing context: a lack of currency opens NotEnoughCurrencyViewModel with the
 * good, and a result goes to Show, which reports errors and opens the reward window. The currency
 * window tells analytics when it appears and when it is closed, and can lead the player on to the
 * competition screen.
 */
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using Rewards::RewardSeriesViewModel;
MEMBERS(PurchaseButtonSubViewModel);
MEMBERS(NotEnoughCurrencyViewModel);

// ---- What becomes of a purchase

void PurchaseHandler::Initialize() {
    // Drops earlier subscriptions first, so that a second call does not make each event open its
    // window twice.
    Dispose();
    _subscriptions.Add(_purchasing->NotEnoughCurrencyForPurchase().Subscribe(
        [this](Core::Ptr<const Client::Purchasing::GoodDef> good) {
            if (const auto window = _uiManager->ShowView<NotEnoughCurrencyViewModel>())
                window->InitializeFromData(*good);
        }));
    _subscriptions.Add(_purchasing->Rewards().Subscribe([this](const auto& result) { Show(result); }));
}

void PurchaseHandler::Show(const Client::Purchasing::PurchaseResult& result) {
    using Common::Definitions::Enums::StuffTypeCode;
    // These checks do not exclude one another: a result can be reported, raise a notification and
    // still go on to its rewards. Only a missing bundle ends the method early.
    if (!result.Operation.IsPurchased())
        Publish(Analytics::GameEventShopItemBuyError{.ItemId = result.Operation.GoodId,
                                                     .Error = Core::NameOf(result.Operation.PurchaseState)});
    if (result.HasFailed) Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*_uiManager);
    if (!result.Bundle) return;
    const auto& stuff = Common::Definitions::BaseDataFacade::Instance().StuffDefs();
    Common::Definitions::Models::Stuff::RewardList rewards = Core::New;
    for (const auto& reward : result.Bundle->Rewards) {
        // Empty entries and stuff without a definition drop out here together with the tiers.
        const auto def = reward ? stuff.Get(reward->StuffId) : nullptr;
        if (def && def->TypeId != StuffTypeCode::BattlePassTier)
            rewards.push_back(reward); // the pass shows its tiers
    }
    // A bundle of nothing but BattlePassTier opens no reward window.
    if (rewards.empty()) return;
    if (const auto shown = _uiManager->ShowView<RewardSeriesViewModel>()) shown->SetRewards(rewards);
}

// ---- Too expensive

void NotEnoughCurrencyViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    const auto tell = [](int goodId) {
        // Id 0 stands for a window without a purchase button, which is not reported.
        if (goodId) Publish(Analytics::GameViewEventNotEnoughCurrencyScreenAppear{.GoodId = goodId});
    };
    // PurchaseHandler hands over the good only after ShowView has returned, so the id is followed
    // and not read just once.
    Core::Rx::Follow([this] { return Model->PurchaseButton() ? Model->PurchaseButton()->GoodId() : 0; }, tell)
        .AddTo(CompositeDisposable());
}

void NotEnoughCurrencyViewModel::CloseClickHandler() {
    // The event takes its id from the model, so it goes out before the model is disposed.
    if (Model->PurchaseButton())
        Publish(Analytics::GameViewEventNotEnoughCurrencyScreenAction{
            .GoodId = Model->PurchaseButton()->GoodId(), .ActionName = "Close"});
    Model->SafeDispose();
}

void NotEnoughCurrencyViewModel::OpenChampionshipButtonClickHandler() {
    const auto screens = _services->Resolve<Core::Client::UI::IUIManager>(); // this window goes first
    // The order matters: the competition is opened over the main view, while the reverse would end
    // on the main view.
    screens->ToMainView();
    screens->ShowView<Competitions::CompetitionViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
