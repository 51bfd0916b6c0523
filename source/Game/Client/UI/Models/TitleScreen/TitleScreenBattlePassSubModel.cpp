/*
 * Turns the season's definition, the player's points and the tiers' states into what the battle
 * pass button shows. Without a current season, the results fall back to empty, false or zero
 * values.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenBattlePassSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenBattlePassSubModel);

using UserProfile::ResourceType;

SeasonPlace TitleScreenBattlePassSubModel::Place() const {
    const auto season = _battlePass->CurrentSeasonDef();
    if (!season || season->Tiers.empty()) return {};
    const int total = _shown->GetResourceValue(ResourceType::BattlePointsSeasonTotal);
    // Whoever has nothing yet reads that he is on the first.
    return total < 1 ? SeasonPlace::At(*season, 1) : SeasonPlace::Of(*season, total);
}

bool TitleScreenBattlePassSubModel::IsBattlePassDone() const {
    const auto season = _battlePass->CurrentSeasonDef();
    // Done means that the tier reached equals the number of tiers, such as 30 of 30. A season
    // without tiers is never done.
    return season && !season->Tiers.empty() && Place().Tier == std::ssize(season->Tiers);
}

int TitleScreenBattlePassSubModel::BattlePassNotificationCount() const {
    const auto season = _battlePass->CurrentSeasonDef();
    if (!season) return 0;
    const auto states = _battlePass->TiersStates();
    const bool isBought = _battlePass->IsCurrentSeasonBought();
    // Counts tiers, not rewards: a tier whose free and paid rewards both wait adds 1. Paid ones
    // count only in a bought season, and a tier without a state adds nothing.
    return static_cast<int>(std::ranges::count_if(season->Tiers, [&](const auto& tier) {
        const auto state = states.Get(tier->Id);
        return state && ((tier->FreeReward && !state->IsFreeRewardReceived) ||
                         (isBought && tier->PaidReward && !state->IsPaidRewardReceived));
    }));
}

int TitleScreenBattlePassSubModel::ActiveUserSeasonId() const {
    // With season 4 shown last and 5 running, this gives 4; if none was shown yet, it gives 5.
    const int last = _battlePass->LastShownSeasonId();
    return IsBattlePassNewSeason() && last > 0 ? last : _battlePass->CurrentSeasonId();
}

int TitleScreenBattlePassSubModel::NotReceivedFinalRewardsCount() const {
    const auto& counts = _profile->BattlePassFinalRewards();
    const auto found = counts.find(_battlePass->CurrentSeasonId());
    return found != counts.end() ? found->second : 0;
}

} // namespace Game::Client::UI::Models::TitleScreen
