/*
 * Handles rewards for watched videos, promo codes and referrals, and works out from the
 * definitions and the profile which video points are still open. Ad requests are wrapped into one
 * common ads message, and UnwrapAds takes the specific answer out of the reply. A claim of the
 * battle bonus reports twice: to its caller, and through a shared subject to those who listen by
 * OnBattleBonusClaimed. That subject is used for one answer and then replaced.
 */
#include "Game/Client/Contexts/Rewards/BonusGiftContext.h"

#include "Game/Client/Contexts/UnwrapAds.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/StoreShop/VipPassDef.h"

namespace Game::Client::Contexts {

MEMBERS(BonusGiftContext);

using Common::Definitions::BaseDataFacade;
using Common::Protocol::ApiAdsC2S;
using Common::Protocol::Wrap;

BonusGiftContext::BonusGiftContext()
    : _battleBonus(
          Core::Rx::RxExtensions::CreateSubject<std::pair<AdRewardResultCode, BattleBonusRewards>>()) {}

const Common::Definitions::Models::Ads::AdsDef& BonusGiftContext::Ads() const {
    // The definitions must hold an ads entry by the time this is called, as the pointer is
    // dereferenced.
    return *BaseDataFacade::Instance().Ads();
}

int BonusGiftContext::GetAdvertisingPointDailyViewsCount(AdRewardPointCode point) const {
    const auto config = Ads().Points.Get(point);
    // A point without a definition gives 0 as well, which IsAdvertisingPointAvailable takes as
    // unlimited.
    return config ? config->CountPerDay : 0;
}

bool BonusGiftContext::IsAdvertisingPointAvailable(AdRewardPointCode point) const {
    const int limit = GetAdvertisingPointDailyViewsCount(point);
    if (limit == 0) return true;
    const auto& rewards = _profile->AdRewards();
    const auto used = rewards ? rewards->Points.Get(point) : nullptr;
    // No entry for the point means that nothing was used. With a limit of 3, a UsedCount of 2
    // leaves it available and 3 closes it.
    return !used || used->UsedCount < limit;
}

bool BonusGiftContext::IsReadyToShowVipPassOffer() const {
    int watched = 0;
    if (const auto& rewards = _profile->AdRewards())
        for (const auto& [code, point] : rewards->Points) watched += point->UsedCount;
    const auto vipPass = BaseDataFacade::Instance().VipPass();
    // The total over all points must match exactly. With an offer count of 5 it is ready at 5
    // watched videos, but neither at 4 nor at 6.
    return vipPass && watched == vipPass->AdsWatchCountForOffer && !_vipPass->IsVipPassActive();
}

Core::Rx::Observable<std::pair<AdRewardResultCode, RewardList>>
BonusGiftContext::GetAdvertisingVideoRewards(AdRewardPointCode point, const std::string& videoId) {
    // The bonus has its own request without a point, and its answer carries amounts that the other
    // points don't have.
    if (point == AdRewardPointCode::BattleBonus) {
        ApiMsgAds::ClaimBattleBonusC2S request;
        request.VideoId = videoId;
        return Ask(Wrap<ApiAdsC2S>(request), [this](const auto& reply) {
            const auto bonus = UnwrapAds<ApiMsgAds::ClaimBattleBonusC2S>(reply);
            // The new subject is in place before the old one is told, so a listener who calls
            // OnBattleBonusClaimed from his handler waits for the next claim and not on a finished
            // stream.
            const auto claimed = std::exchange(
                _battleBonus,
                Core::Rx::RxExtensions::CreateSubject<std::pair<AdRewardResultCode, BattleBonusRewards>>());
            claimed->OnNext({bonus->Result, {bonus->Bp, bonus->Vudovaz, bonus->BonusCount}});
            // Ends the stream after its single answer, so listeners needn't unsubscribe.
            claimed->OnCompleted();
            return std::pair(bonus->Result, bonus->Rewards);
        });
    }
    ApiMsgAds::ConsumeAdRewardC2S request;
    request.Point = point;
    request.VideoId = videoId;
    return Ask(Wrap<ApiAdsC2S>(request), [](const auto& reply) {
        const auto reward = UnwrapAds<ApiMsgAds::ConsumeAdRewardC2S>(reply);
        return std::pair(reward->Result, reward->Rewards);
    });
}

Core::Rx::Observable<std::pair<AdRewardResultCode, BattleBonusRewards>>
BonusGiftContext::OnBattleBonusClaimed() {
    // Bound to the subject of this moment: it has to be asked for before the claim is answered,
    // and again for each further claim.
    return Core::Rx::Observable<std::pair<AdRewardResultCode, BattleBonusRewards>>(_battleBonus);
}

Core::Rx::Observable<Core::Ref<const ApiMsgAds::CheckAdTimerS2C>> BonusGiftContext::CheckAdTimer() {
    return AskBeside(Wrap<ApiAdsC2S>(ApiMsgAds::CheckAdTimerC2S()),
                     [](const auto& reply) { return UnwrapAds<ApiMsgAds::CheckAdTimerC2S>(reply); });
}

Core::Rx::Observable<Core::Ref<const ActivateBonusCodeS2C>>
BonusGiftContext::ActivatePromoCode(const std::string& code) {
    Common::Protocol::ActivateBonusCodeC2S request;
    request.Code = code;
    // The reply is passed on whole, so its result is for the caller to read.
    return Ask(request, [](const auto& reply) { return reply; });
}

Core::Rx::Observable<Core::Ref<const ClaimReferralRewardS2C>>
BonusGiftContext::ClaimReferralReward(int64_t userId) {
    Common::Protocol::ClaimReferralRewardC2S request;
    request.UserId = userId;
    return Ask(request, [](const auto& reply) { return reply; });
}

} // namespace Game::Client::Contexts
