/*
 * Looks up rewards, losses and loot by a player's current place, and at the end writes team scores
 * into the profiles' results. The lookups go through AtPlace, which also answers for places that a
 * table doesn't reach.
 */
#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(PlacedGameModeLogic);

MatchLogic::RewardDescription PlacedGameModeLogic::GetRewardForKillAssist(const BattleProfile&,
                                                                          const BattleProfile& killed) {
    const auto& rewards = MatchStaticParameters()->Config->KillAssistMurbleRewards;
    return {.RewardType = MatchLogic::RewardType::Vudovaz,
            .RewardValue = AtPlace(rewards, PlaceCalculator.CalculatePlace(killed), 0)};
}

int PlacedGameModeLogic::GetDroppedVudovazOnDeath(const Actors::Player& deadPlayer) {
    const auto& shares = MatchStaticParameters()->Config->DropVudovazOnDeath;
    const float share = AtPlace(shares, PlaceCalculator.CalculatePlace(*deadPlayer.Profile()), 1.0f);
    // The cast cuts off the fraction: a share of 0.5 of 7 gives 3. Without an entry for the place
    // the share is 1, which is all he carried.
    return static_cast<int>(share * static_cast<float>(deadPlayer.Vudovaz()));
}

int PlacedGameModeLogic::GetLootTableIdOnPlayerDeath(const Actors::Player& deadPlayer) {
    const auto& tables = MatchStaticParameters()->Config->PlayerDeathLootTableIds;
    return AtPlace(tables, PlaceCalculator.CalculatePlace(*deadPlayer.Profile()), -1);
}

void PlacedGameModeLogic::CalculateFinalResults() {
    for (const auto profile : GetAll<BattleProfile>(*this))
        profile->Results()->SetTransferredVudovaz(profile->Team()->Score());
}

} // namespace Game::Server::Fight::GameModes
