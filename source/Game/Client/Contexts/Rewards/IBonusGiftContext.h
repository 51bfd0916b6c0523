#pragma once

#include "Core/Rx/Observable.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Entities/Ads/AdRewardsEntry.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/Service/ApiMsgAds.h"

namespace Game::Client::Contexts {

using Common::Definitions::Enums::AdRewardPointCode;
using Common::Definitions::Models::Stuff::RewardList;
using Common::Protocol::ActivateBonusCodeS2C;
using Common::Protocol::ClaimReferralRewardS2C;
using Common::Protocol::Service::AdRewardResultCode;
using Common::Protocol::Service::ApiMsgAds;

/// What a match's bonus for a video has added.
struct BattleBonusRewards {
    int Bp = 0;
    int Vudovaz = 0;
    int BonusCount = 0;
};

/// Rewards for videos, codes and friends who have joined.
class IBonusGiftContext {
public:
    virtual ~IBonusGiftContext() = default;

    virtual const Common::Definitions::Models::Ads::AdsDef& Ads() const = 0;
    /// What the player has used of it. Whoever asks hears of changes.
    virtual Core::Box<Common::Entities::Ads::AdRewardsEntry> AdRewards() const = 0;
    /// 0 without a limit.
    virtual int GetAdvertisingPointDailyViewsCount(AdRewardPointCode point) const = 0;
    virtual bool IsAdvertisingPointAvailable(AdRewardPointCode point) const = 0;
    virtual bool IsReadyToShowVipPassOffer() const = 0;

    /// For a video that was watched.
    virtual Core::Rx::Observable<std::pair<AdRewardResultCode, RewardList>>
    GetAdvertisingVideoRewards(AdRewardPointCode point, const std::string& videoId) = 0;
    /// The next answer to a claim of a match's bonus, whatever it is.
    virtual Core::Rx::Observable<std::pair<AdRewardResultCode, BattleBonusRewards>>
    OnBattleBonusClaimed() = 0;
    /// Tells the server that the time until the next videos is over.
    virtual Core::Rx::Observable<Core::Ref<const ApiMsgAds::CheckAdTimerS2C>> CheckAdTimer() = 0;
    virtual Core::Rx::Observable<Core::Ref<const ActivateBonusCodeS2C>>
    ActivatePromoCode(const std::string& code) = 0;
    virtual Core::Rx::Observable<Core::Ref<const ClaimReferralRewardS2C>>
    ClaimReferralReward(int64_t userId) = 0;
};

} // namespace Game::Client::Contexts
