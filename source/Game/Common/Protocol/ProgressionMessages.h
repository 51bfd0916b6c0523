/*
 * Messages by which a player collects rewards, reports timers that ran out, deals with special
 * offers and marks tutorials and scenarios as done. Most are RPC pairs. Claims are answered with a
 * status and the rewards, timer checks with whether something was renewed and when the timer runs
 * out next. The two messages about offers and the one about scenarios are plain, so no reply can
 * be matched to them by an id.
 */
#pragma once

#include "Game/Common/Definitions/Enums/BattlePassRewardType.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Enums::BattlePassRewardType;
using Definitions::Models::Stuff::RewardList;

// The numbers run from 0 to 2 and are sent in CheckRewardTimerC2S, so a new timer belongs at the
// end.
ENUM(RewardTimerType, int, DailyRewardRegular, DailyRewardVip, DailyLoginReward);

struct GetBattlePassRewardC2S : RpcRequestPlayerMessage<struct GetBattlePassRewardS2C> {
    VARIANT(GetBattlePassRewardC2S, RpcPlayerMessage, Type::GetBattlePassRewardC2S);

    int TierId = 0;
    // Together with TierId this picks one reward of the tier; if left alone, it means the free
    // one.
    BattlePassRewardType RewardType = BattlePassRewardType::FreeReward;
};

struct GetBattlePassRewardS2C : RpcPlayerMessage {
    VARIANT(GetBattlePassRewardS2C, RpcPlayerMessage, Type::GetBattlePassRewardS2C);

    // An untouched reply reads as a failure, so the server has to set this along with Rewards.
    StatusCode Result = StatusCode::Error;
    RewardList Rewards;
};

/// The player has seen the season.
struct UpdateShownBattlePassSeasonC2S : RpcRequestPlayerMessage<struct UpdateShownBattlePassSeasonS2C> {
    VARIANT(UpdateShownBattlePassSeasonC2S, RpcPlayerMessage, Type::UpdateShownBattlePassSeasonC2S);
};

// Has no status, unlike the claims. An empty list is how it says that nothing was left over.
struct UpdateShownBattlePassSeasonS2C : RpcPlayerMessage {
    VARIANT(UpdateShownBattlePassSeasonS2C, RpcPlayerMessage, Type::UpdateShownBattlePassSeasonS2C);

    RewardList Rewards; // left over from the season before
};

struct GetTrophyRoadRewardC2S : RpcRequestPlayerMessage<struct GetTrophyRoadRewardS2C> {
    VARIANT(GetTrophyRoadRewardC2S, RpcPlayerMessage, Type::GetTrophyRoadRewardC2S);

    int GoalId = 0;
};

struct GetTrophyRoadRewardS2C : RpcPlayerMessage {
    VARIANT(GetTrophyRoadRewardS2C, RpcPlayerMessage, Type::GetTrophyRoadRewardS2C);

    StatusCode Status = StatusCode::Error;
    RewardList Rewards;
};

// Carries neither a day nor a reward id, so the server decides which reward is due.
struct ClaimDailyLoginRewardC2S : RpcRequestPlayerMessage<struct ClaimDailyLoginRewardS2C> {
    VARIANT(ClaimDailyLoginRewardC2S, RpcPlayerMessage, Type::ClaimDailyLoginRewardC2S);
};

struct ClaimDailyLoginRewardS2C : RpcPlayerMessage {
    VARIANT(ClaimDailyLoginRewardS2C, RpcPlayerMessage, Type::ClaimDailyLoginRewardS2C);

    StatusCode Status = StatusCode::Error;
    RewardList Rewards;
};

/// For somebody's use of the player's code.
struct ClaimReferralRewardC2S : RpcRequestPlayerMessage<struct ClaimReferralRewardS2C> {
    VARIANT(ClaimReferralRewardC2S, RpcPlayerMessage, Type::ClaimReferralRewardC2S);

    // The user who used the code, not the player who claims the reward.
    int64_t UserId = 0;
};

struct ClaimReferralRewardS2C : RpcPlayerMessage {
    VARIANT(ClaimReferralRewardS2C, RpcPlayerMessage, Type::ClaimReferralRewardS2C);

    StatusCode Status = StatusCode::Error;
    RewardList Rewards;
};

/// The timer has run out on this side.
struct CheckRewardTimerC2S : RpcRequestPlayerMessage<struct CheckRewardTimerS2C> {
    VARIANT(CheckRewardTimerC2S, RpcPlayerMessage, Type::CheckRewardTimerC2S);

    // The field has the same name as its type. Within a class a name must not change its meaning,
    // so the type is written with Protocol:: in front.
    Protocol::RewardTimerType RewardTimerType = Protocol::RewardTimerType::DailyRewardRegular;
};

struct CheckRewardTimerS2C : RpcPlayerMessage {
    VARIANT(CheckRewardTimerS2C, RpcPlayerMessage, Type::CheckRewardTimerS2C);

    bool WasUpdated = false;
    // A point in time and not a remaining span, so a client whose clock differs from the server's
    // must allow for that before it counts down.
    Core::DateTime TimeUpdate; // when it runs out next
};

/// The treasury's timer has run out on this side.
struct CheckTreasuryTimerC2S : RpcRequestPlayerMessage<struct CheckTreasuryTimerS2C> {
    VARIANT(CheckTreasuryTimerC2S, RpcPlayerMessage, Type::CheckTreasuryTimerC2S);
};

// Built like CheckRewardTimerS2C. The treasury has a single timer, so the request needs no timer
// type.
struct CheckTreasuryTimerS2C : RpcPlayerMessage {
    VARIANT(CheckTreasuryTimerS2C, RpcPlayerMessage, Type::CheckTreasuryTimerS2C);

    bool WasUpdated = false;
    Core::DateTime TimeUpdate; // when it runs out next
};

// Says nothing about how many cards to convert; the server settles that, and the reply's Rewards
// show the outcome.
struct ConvertUniversalCardsC2S : RpcRequestPlayerMessage<struct ConvertUniversalCardsS2C> {
    VARIANT(ConvertUniversalCardsC2S, RpcPlayerMessage, Type::ConvertUniversalCardsC2S);

    int CharacterId = 0; // whose cards they become
};

struct ConvertUniversalCardsS2C : RpcPlayerMessage {
    VARIANT(ConvertUniversalCardsS2C, RpcPlayerMessage, Type::ConvertUniversalCardsS2C);

    StatusCode Status = StatusCode::Error;
    RewardList Rewards;
};

// Not an RPC request: an answer has to come as a message of its own, which the client can't match
// to this one by an id.
struct GetUpdateSpecialOfferC2S : PlayerMessage {
    VARIANT(GetUpdateSpecialOfferC2S, PlayerMessage, Type::GetUpdateSpecialOfferC2S);
};

/// The offers have expired, or the player turned one down.
struct SkipSpecialOfferStateC2S : PlayerMessage {
    VARIANT(SkipSpecialOfferStateC2S, PlayerMessage, Type::SkipSpecialOfferStateC2S);

    // A list, so that one message can cover several offers that expire together.
    Core::List<int> SpecialOfferIds; // the ids of their goods
};

struct SetTutorialShownC2S : RpcRequestPlayerMessage<struct SetTutorialShownS2C> {
    VARIANT(SetTutorialShownC2S, RpcPlayerMessage, Type::SetTutorialShownC2S);

    bool SkipToEndOnboarding = false;
};

// Holds only the ids of its bases; that it arrives is the confirmation.
struct SetTutorialShownS2C : RpcPlayerMessage {
    VARIANT(SetTutorialShownS2C, RpcPlayerMessage, Type::SetTutorialShownS2C);
};

struct SkipMetaTutorialC2S : RpcRequestPlayerMessage<struct SkipMetaTutorialS2C> {
    VARIANT(SkipMetaTutorialC2S, RpcPlayerMessage, Type::SkipMetaTutorialC2S);
};

struct SkipMetaTutorialS2C : RpcPlayerMessage {
    VARIANT(SkipMetaTutorialS2C, RpcPlayerMessage, Type::SkipMetaTutorialS2C);
};

// Has no reply, unlike the tutorial messages above, so the sender doesn't learn from the protocol
// whether it was saved.
struct SaveCompletedScenarioC2S : PlayerMessage {
    VARIANT(SaveCompletedScenarioC2S, PlayerMessage, Type::SaveCompletedScenarioC2S);

    // One byte: ids go up to 255, and 256 would turn into 0.
    uint8_t ScenarioId = 0;
};

} // namespace Game::Common::Protocol
