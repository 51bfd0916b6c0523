/*
 * Lists the fields of the profile messages. A request without data still has its entry, with the
 * name alone, and the ids are listed with the message bases.
 */
#include "Game/Common/Protocol/ProfileMessages.h"

namespace Game::Common::Protocol {

FIELDS(InitialStateC2S);
FIELDS(InitialStateS2C, ServerDatetime, LocationsByGameModes, BattlePassSeasonId, PrivacyPolicyVersion,
       WarmupCommonResource, ReferralCode, ReferralCodeMaxActivationsPerWeek, BoxTimeOffset,
       AdvertisingOverheatLimit, AppFrameRateAuto);
FIELDS(GetProfileC2S);
FIELDS(GetProfileS2C, Profile, RuntimeProfile);
FIELDS(GetAnotherUserProfileC2S, UserId);
FIELDS(GetAnotherUserProfileS2C, Status, Profile);
FIELDS(ChangeProfileS2C, Profile, RuntimeProfile, ChangeType, Diff);

} // namespace Game::Common::Protocol
