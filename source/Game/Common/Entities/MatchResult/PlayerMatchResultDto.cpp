/*
 * Registers the fields of a player's match result and of the reward in its parts, and adds those
 * parts up.
 */
#include "Game/Common/Entities/MatchResult/PlayerMatchResultDto.h"

namespace Game::Common::Entities::MatchResult {

FIELDS(PlayerMatchResultDto, ProfileId, IsEmbeddedBot, Place, TransferredVudovaz, ZombiesKilled, KillAssists,
       Reputation, ReputationDiff, BattleCount, Score, Rank, MaxVudovaz, Badges, NameStyleId, IsTired);
FIELDS(PlayerMatchRewardDetailedDto, BaseValue, EnemyBonus, FromMultipliers, ToBeSubtractedFromTreasury,
       FromAdBonus, FromMmBooster, FromPlayAgain);
FIELDS(PlayerMatchRewardDetailedVariant, Vudovaz, Bp);
FIELDS(PlayerMatchRewardDto, DetailedReceived, DetailedCollected, League, IsFirstEmptied, IsAdBonusApplied,
       AdBonusCount, HasInsurance, VudovazWithoutInsurance, MurblePercentBooster, PlayAgainBonusPercent);

// Leaves ToBeSubtractedFromTreasury out: a base of 100, an enemy bonus of 20 and 30 from
// multipliers make 150, whatever that field holds.
int PlayerMatchRewardDetailedDto::Total() const {
    return BaseValue + EnemyBonus + FromMultipliers + FromAdBonus + FromMmBooster + FromPlayAgain;
}

} // namespace Game::Common::Entities::MatchResult
