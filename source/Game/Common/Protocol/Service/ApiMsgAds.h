/*
 * Requests that turn a watched video into a reward, a new name or a battle bonus, with their
 * replies. They form a family with type codes of its own. The requests that use a video share
 * AdsRequestBase, and their replies share AdsResponseBase; the timer check needs no video and
 * derives from ApiMsgAds directly. Each request names its reply as Response.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Enums/AdRewardPointCode.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Helpers/UserProfileName.h"

namespace Game::Common::Protocol::Service {

using Definitions::Enums::AdRewardPointCode;
using Definitions::Models::Stuff::RewardList;
using Helpers::ChangeProfileNameResultCode;

// UnknownError is 0, so a zeroed result counts as a failure and not as Success.
ENUM(AdRewardResultCode, int, UnknownError, Success, LimitExceeded, VideoServiceError);

/// What watched videos pay for.
struct ApiMsgAds {
    // The codes are independent of PlayerMessage::Type. A request and its reply lie side by side,
    // from ConsumeAdRewardC2S at 1 and ConsumeAdRewardS2C at 2 to ClaimBattleBonusS2C at 8, so a
    // new pair goes at the end.
    MEMBER_ENUM(Type, uint8_t, Undefined, ConsumeAdRewardC2S, ConsumeAdRewardS2C, CheckAdTimerC2S,
                CheckAdTimerS2C, ChangeNameC2S, ChangeNameS2C, ClaimBattleBonusC2S, ClaimBattleBonusS2C);
    FAMILY(ApiMsgAds, Type, 34);

    // Only declared here, because they derive from ApiMsgAds, which is complete only after its
    // closing brace.
    struct AdsRequestBase;
    struct AdsResponseBase;
    struct ConsumeAdRewardC2S;
    struct ConsumeAdRewardS2C;
    struct CheckAdTimerC2S;
    struct CheckAdTimerS2C;
    struct ChangeNameC2S;
    struct ChangeNameS2C;
    struct ClaimBattleBonusC2S;
    struct ClaimBattleBonusS2C;
};

// A base without a code, hence RECORD; only the requests derived from it are variants.
struct ApiMsgAds::AdsRequestBase : ApiMsgAds {
    RECORD(AdsRequestBase, ApiMsgAds);

    Core::Text VideoId;
};

struct ApiMsgAds::AdsResponseBase : ApiMsgAds {
    RECORD(AdsResponseBase, ApiMsgAds);

    AdRewardResultCode Result = AdRewardResultCode::UnknownError;
    RewardList Rewards;
};

struct ApiMsgAds::ConsumeAdRewardC2S : ApiMsgAds::AdsRequestBase {
    VARIANT(ConsumeAdRewardC2S, AdsRequestBase, Type::ConsumeAdRewardC2S);
    using Response = ConsumeAdRewardS2C;

    AdRewardPointCode Point = AdRewardPointCode::Unknown;
};

struct ApiMsgAds::ConsumeAdRewardS2C : ApiMsgAds::AdsResponseBase {
    VARIANT(ConsumeAdRewardS2C, AdsResponseBase, Type::ConsumeAdRewardS2C);
};

/// Asks whether the counters of watched videos were renewed.
struct ApiMsgAds::CheckAdTimerC2S : ApiMsgAds {
    VARIANT(CheckAdTimerC2S, ApiMsgAds, Type::CheckAdTimerC2S);
    using Response = CheckAdTimerS2C;
};

struct ApiMsgAds::CheckAdTimerS2C : ApiMsgAds {
    VARIANT(CheckAdTimerS2C, ApiMsgAds, Type::CheckAdTimerS2C);

    bool WasUpdated = false;
    // A remaining span, so the client can count down from the arrival without knowing the server's
    // clock.
    Core::TimeSpan TimeUntilUpdate;
};

/// Without a video the player has another right to a new name.
struct ApiMsgAds::ChangeNameC2S : ApiMsgAds::AdsRequestBase {
    VARIANT(ChangeNameC2S, AdsRequestBase, Type::ChangeNameC2S);
    using Response = ChangeNameS2C;

    Core::Text Name;
};

struct ApiMsgAds::ChangeNameS2C : ApiMsgAds::AdsResponseBase {
    VARIANT(ChangeNameS2C, AdsResponseBase, Type::ChangeNameS2C);

    // Separate from the inherited Result, which is about the video. It starts as Success, so the
    // server must set it when it refuses the name, and a reader has to check both.
    ChangeProfileNameResultCode ChangeNameResult = ChangeProfileNameResultCode::Success;
};

struct ApiMsgAds::ClaimBattleBonusC2S : ApiMsgAds::AdsRequestBase {
    VARIANT(ClaimBattleBonusC2S, AdsRequestBase, Type::ClaimBattleBonusC2S);
    using Response = ClaimBattleBonusS2C;
};

struct ApiMsgAds::ClaimBattleBonusS2C : ApiMsgAds::AdsResponseBase {
    VARIANT(ClaimBattleBonusS2C, AdsResponseBase, Type::ClaimBattleBonusS2C);

    int Vudovaz = 0;
    int Bp = 0;
    int BonusCount = 0;
};

} // namespace Game::Common::Protocol::Service
