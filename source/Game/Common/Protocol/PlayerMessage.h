/*
 * Base records of the protocol between the client and the servers. Messages that stand alone
 * derive from PlayerMessage, replies from RpcPlayerMessage and requests from
 * RpcRequestPlayerMessage, which also names the type of the reply. The Type code tells a reader
 * which message it has, and RequestId ties a reply to its request.
 */
#pragma once

#include "Core/Records/Family.h"

namespace Game::Common::Protocol {

/// Whatever travels between the client and the servers.
struct PlayerMessage {
    // A name without a number follows the one before it: GetProfileC2S is 42, so GetProfileS2C is
    // 43 and ChangeProfileS2C 44. A name put into the middle of a run would shift the codes behind
    // it, and peers with the old numbers would misread them. Add new names at the end of a run
    // where a gap follows, such as 21 to 27, and stay within the 255 of a uint8_t.
    MEMBER_ENUM(Type, uint8_t, Undefined, PingDtoA2A, ClientIdentityC2F, ClientIdentityF2C, Events = 5, State,
                Ready, MatchResultsS2C, AuthC2S = 10, AuthS2C, UserInfoC2S, UserInfoS2C, AccountInfoS2C,
                AccountSignInC2S, AccountSignInS2C, AccountLinkC2S, AccountLinkS2C, AccountDeleteC2S,
                AccountDeleteS2C, ApiServiceConfigC2S = 28, ApiServiceConfigS2C, JoinRoomC2S, JoinRoomS2C,
                EnterRoomC2S, EnterRoomS2C, QuitRoomS2C, GetProfileC2S = 42, GetProfileS2C, ChangeProfileS2C,
                SetTutorialShownC2S, SetTutorialShownS2C, GetTrophyRoadRewardC2S, GetTrophyRoadRewardS2C,
                InitialStateC2S, InitialStateS2C, SaveCompletedScenarioC2S, GetBattlePassRewardC2S,
                GetBattlePassRewardS2C, UpdateShownBattlePassSeasonC2S, UpdateShownBattlePassSeasonS2C,
                UpdateCharacterC2S, UpdateCharacterS2C, TryCharacterC2S, TryCharacterS2C,
                CheckTreasuryTimerC2S, CheckTreasuryTimerS2C, SkipMetaTutorialC2S, SkipMetaTutorialS2C,
                SelectInventoryC2S, SelectInventoryS2C, UpgradeInventoryItemC2S, UpgradeInventoryItemS2C,
                SkipSpecialOfferStateC2S, GetUpdateSpecialOfferC2S, CheckRewardTimerC2S, CheckRewardTimerS2C,
                AcceptPrivacyPolicyC2S, AcceptPrivacyPolicyS2C, ActivateBonusCodeC2S, ActivateBonusCodeS2C,
                SetAvatarC2S, SetAvatarS2C, SetNameStyleC2S, SetNameStyleS2C, MatchMakingShowStickerC2S,
                MatchMakingShowStickerS2C, MatchMakingQueueChangedS2C, StartMatchS2C,
                BattleBoosterOperationC2S, BattleBoosterOperationS2C, QuestGetAllC2S, QuestGetAllS2C,
                QuestUpdatedS2C, QuestRewardsS2C, QuestFinishC2S, QuestFinishS2C, QuestTriggerSpecialC2S,
                ApiSocialFriendC2S, ApiSocialFriendS2C, ApiSocialFriendEvent, ApiSocialTeamC2S,
                ApiSocialTeamS2C, ApiSocialTeamEvent, ApiAdsC2S, ApiAdsS2C, ApiPlayAgainC2S, ApiPlayAgainS2C,
                ApiPlayAgainEvent, ApiPurchaseC2S, ApiPurchaseS2C, ApiPurchaseEvent, ApiCityC2S, ApiCityS2C,
                ApiCityEvent, ApiHighScoresC2S, ApiHighScoresS2C, ApiHighScoresEvent, GetChampInfoC2S = 161,
                GetChampInfoS2C, ChampPlaceChangedS2C, ChampFinishedS2C, ChampUnlockedS2C, ChangeGameModeC2S,
                ChangeGameModeS2C, RefreshGmSlotsC2S, RefreshGmSlotsS2C, ClaimGmSlotRewardC2S,
                ClaimGmSlotRewardS2C, GetAnotherUserProfileC2S, GetAnotherUserProfileS2C,
                ClaimReferralRewardC2S, ClaimReferralRewardS2C, ClaimDailyLoginRewardC2S,
                ClaimDailyLoginRewardS2C, ConvertUniversalCardsC2S, ConvertUniversalCardsS2C,
                CheatMetaGameC2S = 201, CheatDevModeCommandC2S, SetMatchStateC2S, SetMatchStateS2C,
                ServerErrorF2C = 251);
    NESTED_FAMILY(PlayerMessage, Type, 30);

    int PacketId = 0; // counts what a sender sends
};

/// A request or its reply, which carries the same id.
struct RpcPlayerMessage : PlayerMessage {
    // A RECORD and not a VARIANT, because this level has no code of its own; the messages derived
    // from it have one.
    RECORD(RpcPlayerMessage, PlayerMessage);

    int RequestId = 0;
};

// Adds no field, only the alias Response, from which a sender can learn the reply's type at
// compile time. TResponse may still be incomplete, so a request can declare its reply in the base
// clause and the reply's definition can follow later.
template <class TResponse> struct RpcRequestPlayerMessage : RpcPlayerMessage {
    using Response = TResponse;
};

} // namespace Game::Common::Protocol
