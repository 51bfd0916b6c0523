/*
 * Describes how a match ended for a player and what it earned. The reward is nested:
 * PlayerMatchRewardDto holds a received and a collected variant, each variant splits into Vudovaz
 * and Bp, and each of these lists its parts, which Total adds up. To read the amount that applies,
 * go through DetailedActual first.
 */
#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Entities::MatchResult {

using Badges::UserBadgesEntry;
using Definitions::Enums::BattleBoosterType;

struct PlayerMatchResultDto {
    RECORD(PlayerMatchResultDto);

    int64_t ProfileId = 0;
    bool IsEmbeddedBot = false;
    int Place = 0;
    int TransferredVudovaz = 0;
    int ZombiesKilled = 0;
    int KillAssists = 0;
    int Reputation = 0;
    int ReputationDiff = 0;
    int BattleCount = 0;
    int Score = 0;
    int Rank = 0;
    int MaxVudovaz = 0;
    Core::Box<UserBadgesEntry> Badges;
    int NameStyleId = 0;
    bool IsTired = false;
};

struct PlayerMatchRewardDetailedDto {
    RECORD(PlayerMatchRewardDetailedDto);

    int BaseValue = 0;
    int EnemyBonus = 0;
    int FromMultipliers = 0;
    int ToBeSubtractedFromTreasury = 0; // not part of the total
    int FromAdBonus = 0;
    int FromMmBooster = 0;
    int FromPlayAgain = 0;

    // Computed anew on each call and not registered as a field, so it can't fall out of step with
    // the parts.
    int Total() const;
};

struct PlayerMatchRewardDetailedVariant {
    RECORD(PlayerMatchRewardDetailedVariant);

    Core::Box<PlayerMatchRewardDetailedDto> Vudovaz;
    Core::Box<PlayerMatchRewardDetailedDto> Bp;
};

struct PlayerMatchRewardDto {
    RECORD(PlayerMatchRewardDto);

    // Both variants are kept side by side; IsFirstEmptied decides which one counts.
    Core::Box<PlayerMatchRewardDetailedVariant> DetailedReceived;
    Core::Box<PlayerMatchRewardDetailedVariant> DetailedCollected;
    int League = 0;
    bool IsFirstEmptied = false;
    bool IsAdBonusApplied = false;
    int AdBonusCount = 0;
    bool HasInsurance = false;
    int VudovazWithoutInsurance = 0;
    BattleBoosterType MurblePercentBooster = BattleBoosterType::Undefined;
    int PlayAgainBonusPercent = 0;

    // Returns a reference into this object, so it must not outlive it.
    const Core::Box<PlayerMatchRewardDetailedVariant>& DetailedActual() const {
        return IsFirstEmptied ? DetailedCollected : DetailedReceived;
    }
};

} // namespace Game::Common::Entities::MatchResult
