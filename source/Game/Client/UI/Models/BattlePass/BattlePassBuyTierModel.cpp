#include "Game/Client/UI/Models/BattlePass/BattlePassBuyTierModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Helpers/SeasonPlace.h"

namespace Game::Client::UI::Models::BattlePass {

MEMBERS(BattlePassBuyTierModel);

/// Whatever is bought while it is open, it has no more to ask.
void BattlePassBuyTierModel::OnInitialize() {
    _purchasing->Rewards()
        .Subscribe(
            [this](const Purchasing::PurchaseResult& result) {
                if (result.Operation.IsPurchased()) OnPurchased();
            },
            [this](const std::exception_ptr& error) { Log().Error("error on buy tier", error); })
        .AddTo(CompositeDisposable());
}

void BattlePassBuyTierModel::OnPurchased() {
    if (const auto season = _battlePass->CurrentSeasonDef())
        Publish(Analytics::GameViewEventBattlePassTierLevelBought{
            .SeasonId = season->Id,
            .DaysFromStart = Common::Helpers::DaysSinceStart(*season),
            .Price = static_cast<float>(_battlePass->CurrentTierPrice()),
            .AlreadyBoughtThisSeason = _battlePass->TiersBoughtCount(),
            .Level = _battlePass->TierLevel()});
    SafeDispose();
}

} // namespace Game::Client::UI::Models::BattlePass
