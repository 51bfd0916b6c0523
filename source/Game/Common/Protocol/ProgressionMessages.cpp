/*
 * Lists the fields of the messages about rewards, timers, offers and tutorials. An entry with the
 * name alone adds no data to the ids of its bases; for the tutorial replies, the arrival is the
 * whole answer.
 */
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Common::Protocol {

FIELDS(GetBattlePassRewardC2S, TierId, RewardType);
// The status is called Result here, but Status in the other claims, so the two can't be read by
// one field name.
FIELDS(GetBattlePassRewardS2C, Result, Rewards);
FIELDS(UpdateShownBattlePassSeasonC2S);
FIELDS(UpdateShownBattlePassSeasonS2C, Rewards);
FIELDS(GetTrophyRoadRewardC2S, GoalId);
FIELDS(GetTrophyRoadRewardS2C, Status, Rewards);
FIELDS(ClaimDailyLoginRewardC2S);
FIELDS(ClaimDailyLoginRewardS2C, Status, Rewards);
FIELDS(ClaimReferralRewardC2S, UserId);
FIELDS(ClaimReferralRewardS2C, Status, Rewards);
FIELDS(CheckRewardTimerC2S, RewardTimerType);
FIELDS(CheckRewardTimerS2C, WasUpdated, TimeUpdate);
FIELDS(CheckTreasuryTimerC2S);
FIELDS(CheckTreasuryTimerS2C, WasUpdated, TimeUpdate);
FIELDS(ConvertUniversalCardsC2S, CharacterId);
FIELDS(ConvertUniversalCardsS2C, Status, Rewards);
FIELDS(GetUpdateSpecialOfferC2S);
FIELDS(SkipSpecialOfferStateC2S, SpecialOfferIds);
FIELDS(SetTutorialShownC2S, SkipToEndOnboarding);
FIELDS(SetTutorialShownS2C);
FIELDS(SkipMetaTutorialC2S);
FIELDS(SkipMetaTutorialS2C);
FIELDS(SaveCompletedScenarioC2S, ScenarioId);

} // namespace Game::Common::Protocol
