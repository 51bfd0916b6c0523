#include "Game/Client/UI/Models/BattlePass/BattlePassModel.h"

namespace Game::Client::UI::Models::BattlePass {

MEMBERS(BattlePassTierModel);
MEMBERS(BattlePassModel);

using Contexts::BattlePassRewardType;

void BattlePassTierModel::Show(int level, Core::Ptr<const BattlePassTier> def) {
    SetLevel(level);
    SetDef(def);
    SetFreeReward(_stuff->GetData(def->FreeReward.Get()));
    SetPaidReward(_stuff->GetData(def->PaidReward.Get()));
    ShowPrizes();
}

void BattlePassTierModel::ShowPrizes() {
    const auto renewed = [this](const auto& shown, const auto& reward) {
        const auto prize = _stuff->GetPrize(reward.Get());
        const bool isSame =
            shown && prize && shown->StuffId == prize->StuffId && shown->Amount == prize->Amount;
        return isSame ? shown : prize;
    };
    if (!IsFreeReceived()) SetFreeReward(renewed(FreeReward(), Def()->FreeReward));
    if (!IsPaidReceived()) SetPaidReward(renewed(PaidReward(), Def()->PaidReward));
}

Core::Rx::Observable<RewardList> BattlePassTierModel::ClaimReward(bool isFree) {
    return _battlePass->GetBattlePassReward(Def()->Id, isFree ? BattlePassRewardType::FreeReward
                                                              : BattlePassRewardType::PaidReward);
}

void BattlePassModel::OnInitialize() {
    // What a reward looks like also depends on the purse, and isn't to be made anew with each change of that.
    SetAdBattlePassButton(AdButton::AdButtonModel::Init(*this, AdButton::BattlePass));
    SetPurchaseButton(CreateSubModel<ShopPurchasing::PurchaseButtonSubModel>());
    Core::Rx::Follow([this] { return SeasonDef(); }, [this](const auto& season) { ShowSeason(season); })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return _profile->Profile(); },
                     [this](const auto&) {
                         for (const auto& tier : Tiers.Items()) tier->ShowPrizes();
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return SeasonExpiration(); }, [this](Core::DateTime end) { Await(end); })
        .AddTo(CompositeDisposable());
}

void BattlePassModel::OnDispose() {
    Tiers.Clear();
    for (const auto& timer : {SeasonEnd(), LastHours()})
        if (timer) timer->Dispose();
}

void BattlePassModel::Await(Core::DateTime seasonEnd) {
    constexpr int HighlightedHoursCount = 2;
    for (const auto& timer : {SeasonEnd(), LastHours()})
        if (timer) timer->Dispose();
    SetSeasonEnd(_timers->GetClientServerTimer(seasonEnd));
    SetLastHours(_timers->GetClientServerTimer(seasonEnd - Core::TimeSpan::FromHours(HighlightedHoursCount)));
}

void BattlePassModel::ShowSeason(Core::Ptr<const BattlePassSeasonDef> season) {
    const size_t count = season ? season->Tiers.size() : 0;
    while (Tiers.Count() > count) Tiers.Remove(Tiers.Items().back());
    Tiers.Initialize(count);
    for (size_t i = 0; i < count; ++i) Tiers.Items()[i]->Show(static_cast<int>(i), season->Tiers[i].Get());
    PurchaseButton()->InitializeFromData(season ? season->PremiumGoodId : 0);
    SetFinalReward(season && season->FinalTier ? _stuff->GetData(season->FinalTier->Reward.Get()) : nullptr);
}

int BattlePassModel::CurrentTierLevel() const {
    int level = 0;
    for (const auto& tier : Tiers.Items())
        if (tier->IsReached()) level = tier->Level() + 1;
    return level;
}

int BattlePassModel::NotClaimedFinalRewardsCount() const {
    const auto& counts = _profile->BattlePassFinalRewards();
    const auto found = counts.find(_battlePass->CurrentSeasonId());
    return found != counts.end() ? found->second : 0;
}

Core::Ref<BattlePassTierModel> BattlePassModel::ClosestMainTier() const {
    Core::Ref<BattlePassTierModel> last;
    for (const auto& tier : Tiers.Items()) {
        if (!tier->IsMainTierReward()) continue;
        last = tier;
        if (!tier->IsPaidReceived()) break;
    }
    return last;
}

int BattlePassModel::ReachTiersCount() const {
    const auto tier = ClosestMainTier();
    return tier ? std::max(tier->Level() + 1 - CurrentTierLevel(), 0) : 0;
}

Core::Rx::Observable<RewardList> BattlePassModel::ClaimReward() {
    return _battlePass->GetBattlePassReward(_battlePass->CurrentSeasonId(),
                                            BattlePassRewardType::FinalReward);
}

} // namespace Game::Client::UI::Models::BattlePass
