/*
 * Runs one video button from the click to the reward. ShowAdvertisingVideo checks for obstacles,
 * subscribes to the result and starts the video; a watched one goes on to Claim, which asks the
 * server for the rewards. Claim's outcome and failed videos meet in Tell, which reports to
 * analytics and raises AdvertisingVideoWatched. Beside that, the model has a video prepared when
 * the provider changes, and keeps a timer for the moment when the day's count is renewed.
 */
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

#include "Core/Base/Guard.h"
#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::AdButton {

MEMBERS(AdButtonModel);

using Advertising::AdsWatchResult;
using Advertising::ClientAdvertisingCode;

Core::Ref<AdButtonModel> AdButtonModel::Init(const ModelBase& screen, const AdPlace& place) {
    const auto button = screen.Create<AdButtonModel>();
    // The place is set before Initialize, as the computed members read it without a check. Only
    // its address is kept, so it must outlive the button, as the constants of the header do.
    button->_place = &place;
    button->Initialize();
    screen.CompositeDisposable()->Add([button] { button->SafeDispose(); });
    return button;
}

void AdButtonModel::OnInitialize() {
    Core::Rx::Follow([this] { return _ads->CurrentProvider(); },
                     [this](const auto&) { _ads->PrepareRewardedVideo(); })
        .AddTo(CompositeDisposable());
    // The day ends 24 hours after UpdateTime. A default DateTime stands for an unknown moment,
    // both in what the server sent and in what this returns.
    const auto nextDay = [this]() -> Core::DateTime {
        const auto rewards = _bonusGifts->AdRewards();
        const bool isKnown = rewards && rewards->UpdateTime != Core::DateTime();
        return isKnown ? rewards->UpdateTime + Core::TimeSpan(Core::TimeSpan::TicksPerDay) : Core::DateTime();
    };
    Core::Rx::Follow(nextDay, [this](Core::DateTime moment) {
        AwaitRenewal(moment);
    }).AddTo(CompositeDisposable());
}

/// When it has come, the server counts anew, and tells how long that will last.
void AdButtonModel::AwaitRenewal(Core::DateTime moment) {
    SetRefreshTime(moment);
    // The timer arms itself again: when the moment comes, the server is asked, and its answer
    // leads back into AwaitRenewal with the next moment.
    _renewal->Set(moment, [this] {
        _bonusGifts->CheckAdTimer()
            .Subscribe(
                [this](const auto& answer) {
                    // The answer holds a remaining span, not a moment, so it is added to the
                    // server's clock: at 10:00 with two hours left, the next renewal is at 12:00.
                    AwaitRenewal(_server->TimeSync().GetServerNow() + answer->TimeUntilUpdate);
                },
                [this](const std::exception_ptr& error) {
                    Log().Warn("The videos of the day aren't renewed: {0}", Core::Describe(error));
                })
            .AddTo(CompositeDisposable());
    });
}

std::string AdButtonModel::DebugInfo() const {
    const auto& provider = *_ads->CurrentProvider();
    const auto& video = provider.VideoDebugInfo();
    return Core::Format("AM I:{0} A:{1} L:{2} V:{3}", provider.Initialized(),
                        provider.IsRewardedVideoAvailable(), provider.IsRewardedVideoLoaded(),
                        fmt::format("{} {} / {}", video.Country, video.Revenue, video.Limit));
}

void AdButtonModel::SetButtonData(int stuffId, int amount) {
    _stuffId = stuffId;
    _amount = amount;
}

int AdButtonModel::BonusBattlesAmount() const {
    const auto& reward = _bonusGifts->Ads().BattleReward;
    return reward ? reward->BonusCount : 0;
}

int AdButtonModel::CurrentRewardIndex() const {
    const auto rewards = _bonusGifts->AdRewards();
    // Without data from the server, or without an entry for this reward point, nothing counts as
    // used.
    const auto used = rewards ? rewards->Points.Get(_place->RewardPointCode) : nullptr;
    return used ? used->UsedCount : 0;
}

void AdButtonModel::ShowAdvertisingVideo() {
    if (!IsInteractable()) return;
    // The first obstacle that applies is the one logged. With 3 rewards a day and 3 used,
    // AllRewardsReceived stops the video here.
    const char* obstacle = IsAdInProgress()           ? "IsAdvertisingPlaying"
                           : !IsRewardedVideoLoaded() ? "!IsRewardedVideoLoaded"
                           : AllRewardsReceived()     ? "AllRewardsReceived"
                                                      : nullptr;
    if (obstacle) return Log().Error("ShowAdvertisingVideo => {0}", obstacle);
    // Subscribed before the video starts, so that its result can't be missed. Take(1) ties one
    // result to one click; ResetSubscribeVideoWatch uses it up too, but is passed on to nobody.
    _ads->VideoWatched()
        .Take(1)
        .Subscribe([this](const AdsWatchResult& result) {
            if (result.Status == ClientAdvertisingCode::Success)
                Claim(result);
            else if (result.Status != ClientAdvertisingCode::ResetSubscribeVideoWatch)
                Tell(result);
        })
        .AddTo(CompositeDisposable());
    if (!IsVipPassActive()) Publish(EventOf<Analytics::GameEventAdVideoStarted>());
    _ads->ShowRewardedVideo(Core::NameOf(_place->Placement));
}

void AdButtonModel::Claim(const AdsWatchResult& watched) {
    // A watched video alone isn't told as a success: listeners hear of it only when the server has
    // answered, and then with the server's code and rewards.
    _bonusGifts->GetAdvertisingVideoRewards(_place->RewardPointCode, watched.VideoId)
        .Subscribe(
            [this, id = watched.VideoId](const auto& answer) {
                // Done before Tell, so that listeners already find a button that pays once
                // switched off.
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
    // Whoever skips the videos leaves no video events in analytics, here as in
    // ShowAdvertisingVideo. The listeners are told in either case.
    if (!IsVipPassActive()) {
        if (result.Status == ClientAdvertisingCode::Success) {
            Publish(EventOf<Analytics::GameEventAdVideoFinished>());
        } else {
            auto error = EventOf<Analytics::GameEventAdVideoError>();
            error.Code = static_cast<int>(result.Status);
            Publish(error);
        }
    }
    AdvertisingVideoWatched.Invoke(result);
}

template <class Event> Event AdButtonModel::EventOf() const {
    const auto& video = _ads->CurrentProvider()->VideoDebugInfo();
    Event event;
    event.Placement = Core::NameOf(_place->Placement);
    event.ScreenId = static_cast<int>(_place->ScreenType);
    // Not each event type has an ActionName; the check at compile time lets one template fill them
    // all.
    if constexpr (requires { event.ActionName; }) event.ActionName = Core::NameOf(_place->ActionName);
    event.Country = video.Country;
    event.Price = static_cast<float>(video.Revenue);
    event.StuffId = _stuffId;
    event.Amount = _amount;
    return event;
}

bool AdButtonModel::IsReadyToShowVipPassOffer() const {
    // Group "b" is never offered the pass; for the others the gift context decides.
    return _profile->GetTestGroup("vip_available") != "b" && _bonusGifts->IsReadyToShowVipPassOffer();
}

} // namespace Game::Client::UI::Models::AdButton
