#include "Game/Client/UI/Models/BattlePass/BattlePassSeasonCompletedModel.h"

namespace Game::Client::UI::Models::BattlePass {

MEMBERS(BattlePassSeasonCompletedModel);

void BattlePassSeasonCompletedModel::OnInitialize() {
    SetPurchaseButton(CreateSubModel<ShopPurchasing::PurchaseButtonSubModel>());
    SetSeason(_battlePass->GetLastSeason());
    if (!Season()) return Log().Error("Can't find last season info");
    SetFreeRewards(Shown(_battlePass->GetNotReceivedFreeRewards(Season()->Id)));
    SetPaidRewards(Shown(IsLastSeasonBought() ? _battlePass->GetNotReceivedPaidRewards(Season()->Id)
                                              : _battlePass->GetPossiblePaidRewards(Season()->Id)));
    PurchaseButton()->InitializeFromData(Season()->PremiumGoodId);
}

bool BattlePassSeasonCompletedModel::IsLastSeasonBought() const {
    const auto bought = _battlePass->SeasonPremiums();
    return Season() && std::ranges::find(bought, Season()->Id) != bought.end();
}

/// Each kind once, the finest first.
RewardItems BattlePassSeasonCompletedModel::Shown(const RewardList& rewards) const {
    using enum Stuff::ClientStuffType;
    constexpr Stuff::ClientStuffType Order[] = {Character,
                                                InventorySkin,
                                                InventoryPedestal,
                                                InventoryGrave,
                                                Resources_ZidaDurudud,
                                                Resources_Vudovaz,
                                                Resources_MurbleMultipliers,
                                                Resources_BpMultipliers,
                                                CharactersCard,
                                                UniversalCard,
                                                InventorySkinCards,
                                                InventoryPedestalCards,
                                                InventoryGraveCards};
    std::vector<std::pair<int, int>> sums; // of each thing
    for (const auto& reward : rewards) {
        const auto prize = _stuff->GetPrize(reward.Get());
        if (!prize) continue;
        const auto known = std::ranges::find(sums, prize->StuffId, &std::pair<int, int>::first);
        if (known != sums.end())
            known->second += prize->Amount;
        else
            sums.emplace_back(prize->StuffId, prize->Amount);
    }
    std::vector<Core::Ref<Stuff::StuffData>> items;
    for (const auto& [id, amount] : sums)
        if (const auto item = _stuff->GetData(id, amount)) items.push_back(item);
    std::ranges::stable_sort(items, {},
                             [&](const auto& item) { return std::ranges::find(Order, item->Type) - Order; });
    RewardItems shown = Core::New;
    for (const auto& item : items) shown.push_back(item);
    return shown;
}

} // namespace Game::Client::UI::Models::BattlePass
