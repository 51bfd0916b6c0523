#include "Game/Client/UI/Models/TitleScreen/TitleScreenBattlePassSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenBattlePassSubModel);

using UserProfile::ResourceType;

TitleScreenBattlePassSubModel::Place TitleScreenBattlePassSubModel::Find() const {
    const auto season = _battlePass->CurrentSeasonDef();
    const int total = _shown->GetResourceValue(ResourceType::BattlePointsSeasonTotal);
    if (!season || season->Tiers.empty()) return {};
    const auto& tiers = season->Tiers;
    const int count = static_cast<int>(tiers.size());

    Place place;
    int reached = 0;
    if (total < 1)
        place.Level = 1; // whoever has nothing yet reads that he is on the first
    else
        while (place.Level < count && reached + tiers[place.Level]->BattlePoints <= total)
            reached += tiers[place.Level++]->BattlePoints;
    place.Points = total - reached;
    place.IsDone = place.Level == count;
    if (!place.IsDone)
        place.Required = tiers[place.Level]->BattlePoints;
    else if (season->FinalTier)
        place.Required = season->FinalTier->BattlePoints;
    return place;
}

int TitleScreenBattlePassSubModel::BattlePassNotificationCount() const {
    const auto season = _battlePass->CurrentSeasonDef();
    if (!season) return 0;
    const auto states = _battlePass->TiersStates();
    const bool isBought = _battlePass->IsCurrentSeasonBought();
    return static_cast<int>(std::ranges::count_if(season->Tiers, [&](const auto& tier) {
        const auto state = states.Get(tier->Id);
        return state && ((tier->FreeReward && !state->IsFreeRewardReceived) ||
                         (isBought && tier->PaidReward && !state->IsPaidRewardReceived));
    }));
}

int TitleScreenBattlePassSubModel::ActiveUserSeasonId() const {
    const int last = _battlePass->LastShownSeasonId();
    return IsBattlePassNewSeason() && last > 0 ? last : _battlePass->CurrentSeasonId();
}

int TitleScreenBattlePassSubModel::NotReceivedFinalRewardsCount() const {
    const auto& counts = _profile->BattlePassFinalRewards();
    const auto found = counts.find(_battlePass->CurrentSeasonId());
    return found != counts.end() ? found->second : 0;
}

} // namespace Game::Client::UI::Models::TitleScreen
