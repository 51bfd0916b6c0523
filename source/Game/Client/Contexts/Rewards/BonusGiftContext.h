/*
 * Declares the context for ad, promo code and referral rewards. Limits and the offer of the VIP
 * pass are answered at once from definitions and profile, while claims go to the server and answer
 * through an Observable.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Contexts {

class BonusGiftContext final : public ContextBase, public IBonusGiftContext {
    CLASS(BonusGiftContext, ContextBase, IBonusGiftContext)
    COMPUTED(AdRewards, Core::Box<Common::Entities::Ads::AdRewardsEntry>) { return _profile->AdRewards(); }

public:
    BonusGiftContext();

    const Common::Definitions::Models::Ads::AdsDef& Ads() const override;
    // The daily limit from the definitions, not the number of videos already watched.
    int GetAdvertisingPointDailyViewsCount(AdRewardPointCode point) const override;
    bool IsAdvertisingPointAvailable(AdRewardPointCode point) const override;
    bool IsReadyToShowVipPassOffer() const override;

    Core::Rx::Observable<std::pair<AdRewardResultCode, RewardList>>
    GetAdvertisingVideoRewards(AdRewardPointCode point, const std::string& videoId) override;
    // Gives one answer and completes; a listener who wants the next one calls this again.
    Core::Rx::Observable<std::pair<AdRewardResultCode, BattleBonusRewards>> OnBattleBonusClaimed() override;
    Core::Rx::Observable<Core::Ref<const ApiMsgAds::CheckAdTimerS2C>> CheckAdTimer() override;
    Core::Rx::Observable<Core::Ref<const ActivateBonusCodeS2C>>
    ActivatePromoCode(const std::string& code) override;
    Core::Rx::Observable<Core::Ref<const ClaimReferralRewardS2C>>
    ClaimReferralReward(int64_t userId) override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // Asked only to hold back the offer while a VIP pass is active.
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    // Holds the listeners for the next battle bonus answer. Never null: the constructor creates
    // it, and each claim's answer swaps in a new one.
    Core::Ref<Core::Rx::ISubject<std::pair<AdRewardResultCode, BattleBonusRewards>>> _battleBonus;
};

} // namespace Game::Client::Contexts
