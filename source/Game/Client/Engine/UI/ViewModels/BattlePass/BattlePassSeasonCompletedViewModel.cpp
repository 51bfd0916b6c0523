/*
 * Gives the player the rewards of a finished season and then closes. TakeAll is the one way to
 * them: it is run by the free button, by the get-all button when the season is already bought, and
 * by a coroutine after a purchase. Success sets _isTaken and opens the list of rewards; when focus
 * comes back, OnFocusedChanged sees the flag and disposes the model. A first refusal leaves the
 * screen open for another try, and a second closes it.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassSeasonCompletedViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

MEMBERS(BattlePassSeasonCompletedViewModel);

constexpr size_t ShownRewardsCount = 4;

void BattlePassSeasonCompletedViewModel::OnInitialize() {
    Model->PurchaseButton()->OnPurchased.Add([this](bool isPurchased) {
        // A purchase that didn't succeed takes nothing, so the choice stays open.
        if (!isPurchased) return;
        Publish<Analytics::GameEventBattlePassBuy>();
        Run(TakeAfterPurchase());
    });
    if (Model->CanShowSeasonCompleted())
        Publish<GameViewEvents::GameViewEventBattlePassSeasonCompletedAppear>();
}

void BattlePassSeasonCompletedViewModel::OnFocusedChanged(bool isFocused) {
    if (!isFocused) return;
    _topControls->SetState(Client::UI::TopControlsState::None);
    if (_isTaken || !Model->CanShowSeasonCompleted()) Model->SafeDispose();
}

Core::Coroutines::Coroutine BattlePassSeasonCompletedViewModel::TakeAfterPurchase() {
    // The body runs before the test, so at least one step passes even if the screen still has
    // focus at that moment.
    do co_yield 0; // first come the rewards of the purchase itself
    while (!IsFocused());
    TakeAll();
}

void BattlePassSeasonCompletedViewModel::TakeAll() {
    Model->MarkSeasonAsShown()
        .Take(1) // later answers are for others
        .Subscribe(
            [this](const Contexts::RewardList& rewards) {
                _isTaken = true; // and ends when he has seen it: the new season's offer waits for that
                if (const auto shown = Open<Rewards::RewardSeriesViewModel>())
                    shown->SetRewards(rewards);
                else
                    Model->SafeDispose();
            },
            [this](const std::exception_ptr&) { // it is in the log
                Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(
                    *_services->Resolve<Core::Client::UI::IUIManager>());
                // std::exchange gives the old value: false on the first refusal, which only
                // notifies, and true on the second, which closes.
                if (std::exchange(_wasRefused, true)) Model->SafeDispose();
            })
        .AddTo(Model->CompositeDisposable());
}

bool BattlePassSeasonCompletedViewModel::IsSaleAvailable() const {
    const auto& rewards = Model->PaidRewards();
    // The empty test must stand before front(), which is undefined on an empty list.
    return IsPurchaseButtonActive() && !rewards.empty() &&
           rewards.front()->Type == Client::Stuff::ClientStuffType::Character;
}

RewardItems BattlePassSeasonCompletedViewModel::FirstOf(const RewardItems& rewards) {
    auto first = rewards;
    if (first.size() > ShownRewardsCount) first.resize(ShownRewardsCount);
    return first;
}

std::string BattlePassSeasonCompletedViewModel::ExcessOf(const RewardItems& rewards) const {
    // Six rewards give a label with 2; four or fewer give no label.
    return rewards.size() > ShownRewardsCount
               ? Core::Format(Localize("BATTLE_PASS_OTHER_REWARDS_LABEL"), rewards.size() - ShownRewardsCount)
               : "";
}

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
