#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::AdButton {

MEMBERS(AdButtonModel);

using Advertising::AdsWatchResult;
using Advertising::ClientAdvertisingCode;

Core::Ref<AdButtonModel> AdButtonModel::Init(const ModelBase& screen, const AdPlace& place) {
    const auto button = screen.Create<AdButtonModel>();
    button->_place = &place;
    button->Initialize();
    screen.CompositeDisposable()->Add([button] { button->SafeDispose(); });
    return button;
}

int AdButtonModel::BonusBattlesAmount() const {
    const auto& reward = _bonusGifts->Ads().BattleReward;
    return reward ? reward->BonusCount : 0;
}

int AdButtonModel::CurrentRewardIndex() const {
    const auto rewards = _bonusGifts->AdRewards();
    const auto used = rewards ? rewards->Points.Get(_place->RewardPointCode) : nullptr;
    return used ? used->UsedCount : 0;
}

void AdButtonModel::ShowAdvertisingVideo() {
    if (!IsInteractable()) return;
    const char* obstacle = IsAdInProgress()           ? "IsAdvertisingPlaying"
                           : !IsRewardedVideoLoaded() ? "!IsRewardedVideoLoaded"
                           : AllRewardsReceived()     ? "AllRewardsReceived"
                                                      : nullptr;
    if (obstacle) return Log().Error("ShowAdvertisingVideo => {0}", obstacle);
    _ads->VideoWatched()
        .Take(1)
        .Subscribe([this](const AdsWatchResult& result) {
            if (result.Status == ClientAdvertisingCode::Success)
                Claim(result);
            else if (result.Status != ClientAdvertisingCode::ResetSubscribeVideoWatch)
                Tell(result);
        })
        .AddTo(CompositeDisposable());
    if (!IsVipPassActive()) {
        const auto& video = _ads->CurrentProvider()->VideoDebugInfo();
        Publish(Analytics::GameEventAdVideoStarted{.Placement = _place->Placement,
                                                   .ScreenId = _place->ScreenId,
                                                   .ActionName = _place->ActionName,
                                                   .Country = video.Country,
                                                   .Price = static_cast<float>(video.Revenue)});
    }
    _ads->ShowRewardedVideo(_place->Placement);
}

void AdButtonModel::Claim(const AdsWatchResult& watched) {
    _bonusGifts->GetAdvertisingVideoRewards(_place->RewardPointCode, watched.VideoId)
        .Subscribe(
            [this, id = watched.VideoId](const auto& answer) {
                if (answer.first == Contexts::AdRewardResultCode::Success && _place->IsOnce)
                    SetIsInteractable(false);
                // Both enumerations begin with the same codes.
                Tell({.Status = static_cast<ClientAdvertisingCode>(answer.first),
                      .VideoId = id,
                      .Rewards = answer.second});
            },
            [this](std::exception_ptr error) {
                Tell({.ErrorDescription = Core::Describe(error)}); // its status is that of an unknown error
            })
        .AddTo(CompositeDisposable());
}

void AdButtonModel::Tell(AdsWatchResult result) {
    if (!IsVipPassActive()) {
        const auto& video = _ads->CurrentProvider()->VideoDebugInfo();
        const auto price = static_cast<float>(video.Revenue);
        if (result.Status == ClientAdvertisingCode::Success)
            Publish(Analytics::GameEventAdVideoFinished{.Placement = _place->Placement,
                                                        .ScreenId = _place->ScreenId,
                                                        .ActionName = _place->ActionName,
                                                        .Country = video.Country,
                                                        .Price = price});
        else
            Publish(Analytics::GameEventAdVideoError{.Placement = _place->Placement,
                                                     .ScreenId = _place->ScreenId,
                                                     .Code = static_cast<int>(result.Status),
                                                     .Country = video.Country,
                                                     .Price = price});
    }
    AdvertisingVideoWatched.Invoke(result);
}

bool AdButtonModel::IsReadyToShowVipPassOffer() const {
    return _profile->GetTestGroup("vip_available") != "b" && _bonusGifts->IsReadyToShowVipPassOffer();
}

} // namespace Game::Client::UI::Models::AdButton
