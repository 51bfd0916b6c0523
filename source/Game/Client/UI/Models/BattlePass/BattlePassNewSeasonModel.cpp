#include "Game/Client/UI/Models/BattlePass/BattlePassNewSeasonModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::BattlePass {

MEMBERS(BattlePassNewSeasonModel);

void BattlePassNewSeasonModel::OnInitialize() {
    const auto tell = [](const Purchasing::PurchaseResult& result) {
        if (result.Operation.IsPurchased())
            Publish<Analytics::GameEventBattlePassBuy>();
        else
            Publish(Analytics::GameEventBattlePassNewSeasonBuyError{
                .ItemId = result.Operation.GoodId, .Error = Core::NameOf(result.Operation.PurchaseState)});
    };
    _purchasing->Rewards().Subscribe(tell).AddTo(CompositeDisposable()); // before a button closes the window
    SetPurchaseButton(MakeButton(PurchaseButtonType::Pink));
    SetExtraPurchaseButton(MakeButton(PurchaseButtonType::Yellow));
    Core::Rx::Follow([this] { return SeasonDef(); }, [this](const auto& season) { ShowSeason(season); })
        .AddTo(CompositeDisposable());
}

Core::Ref<PurchaseButtonSubModel> BattlePassNewSeasonModel::MakeButton(PurchaseButtonType type) {
    auto button = CreateSubModel<PurchaseButtonSubModel>();
    button->SetButtonType(type);
    button->OnPurchased.Add([this](bool isPurchased) {
        if (isPurchased) SafeDispose();
    });
    return button;
}

void BattlePassNewSeasonModel::ShowSeason(Core::Ptr<const BattlePassSeasonDef> season) {
    using enum Stuff::ClientStuffType;
    constexpr Stuff::ClientStuffType Finest[] = {Character, InventorySkin, InventoryPedestal, InventoryGrave};
    PurchaseButton()->InitializeFromData(season ? season->PremiumGoodId : 0);
    ExtraPurchaseButton()->InitializeFromData(season ? season->PremiumPlusTiersGoodId : 0);
    RewardItems rewards = Core::New;
    for (const auto type : Finest)
        for (const bool isMain : {true, false})
            for (size_t i = 0; season && i < season->Tiers.size(); ++i) {
                const auto& tier = *season->Tiers[i];
                const auto reward =
                    tier.IsMainReward == isMain ? _stuff->GetPrize(tier.PaidReward.Get()) : nullptr;
                if (reward && reward->Type == type) rewards.push_back(reward);
            }
    SetRewards(std::move(rewards));
}

} // namespace Game::Client::UI::Models::BattlePass
