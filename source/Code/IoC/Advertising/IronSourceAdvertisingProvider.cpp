/*
 * Turns the events of the video service into a cycle of loading, showing and reporting rewarded
 * videos. Initialize subscribes to them and then starts the service. A failed load, a video below
 * the limit, a failed show and a close all lead back to Load, which asks MayLoad whether it may
 * try now. PlayRewardedVideo returns nothing: the outcome goes out through _videoWatched.
 * _isLoading and _isShowing keep a second load or show from starting during the first.
 */
#include "Code/IoC/Advertising/IronSourceAdvertisingProvider.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Code::IoC::Advertising {

using namespace Game::Client;
using enum Game::Client::Advertising::ClientAdvertisingCode;
using enum AsyncOperationBlocker::AsyncOperationBlockerCode;
using Kit::RewardedVideos;

MEMBERS(IronSourceApiConfig);
MEMBERS(IronSourceAdvertisingProvider);

IronSourceAdvertisingProvider::IronSourceAdvertisingProvider()
    : _videoWatched(Core::Rx::RxExtensions::CreateSubject<Result>()) {}

void IronSourceAdvertisingProvider::Initialize(bool) {
    _log->Info("{0} start", State());
    // Drops the listeners of an earlier run, or each event would be handled twice.
    _subscriptions.Clear();
    _isLoading = _isShowing = false;
    _restsUntil = {};
    SetVideoDebugInfo({});

    // Adds the listener and stores its removal. The event is held by reference, so the service
    // must still be there when the subscriptions are cleared.
    const auto follow = [this](auto& event, auto listener) {
        _subscriptions.Add([&event, token = event.Add(std::move(listener))] { event.Remove(token); });
    };
    follow(_videos->Started, [this] {
        SetInitialized(true);
        SetIsRewardedVideoAvailable(true);
    });
    follow(_videos->Ready, [this](const RewardedVideos::Video& video) { OnReady(video); });
    follow(_videos->LoadFailed, [this](const RewardedVideos::Failure& failure) { OnLoadFailed(failure); });
    follow(_videos->Opened, [this] { FreeScreen(); });
    follow(_videos->ShowFailed, [this](const RewardedVideos::Failure& failure) { OnShowFailed(failure); });
    follow(_videos->Rewarded, [this] { OnRewarded(); });
    follow(_videos->Closed, [this] { OnClosed(); });

    RewardedVideos::Setup setup{.ApiKey = _config->ApiKey, .UserId = std::to_string(_user->UserId)};
    if (setup.ApiKey.empty() && _config->IsDevEnvironment) setup.ApiKey = _config->DevApiKey;
    // Below this role the preferences for testing aren't read, and the setup keeps its defaults.
    if (_user->UserRole >= Game::Common::Entities::Account::UserRoleCode::Moderator) {
        constexpr double FloorOfDevelopers = 0.05;
        setup.IsTestSuite = _prefs->GetBool("AdvertisingManagerTestSuiteEnable");
        setup.IsDebug = _prefs->GetBool("AdvertisingManagerDebugLogEnable");
        setup.LowestPrice = _prefs->GetBool("AdvertisingManagerWaterfallEnable") ? FloorOfDevelopers : 0;
    }
    // Comes after the listeners are in place, so that no event raised during the start is missed.
    _videos->Start(setup);
    _log->Info("{0} Initialize ...", State());
}

void IronSourceAdvertisingProvider::Dispose() {
    _subscriptions.Clear();
    _log->Info("{0} Dispose", State());
}

// During a first load it reads "[IS Ltrue:Sfalse:VLfalse:Atrue:Rfalse]".
std::string IronSourceAdvertisingProvider::State() const {
    return fmt::format("[IS L{}:S{}:VL{}:A{}:R{}]", _isLoading, _isShowing, IsRewardedVideoLoaded(),
                       IsRewardedVideoAvailable(), _isRewarded);
}

void IronSourceAdvertisingProvider::FreeScreen() {
    _blocker->Free(AdvertisingManagerShowRewardedVideo);
}

// ---- Loading

void IronSourceAdvertisingProvider::Load(const std::string& reason) {
    if (_isLoading) return;
    // Cleared even if MayLoad then refuses, so a video that was turned down can't be played.
    SetIsRewardedVideoLoaded(false);
    if (!MayLoad()) return;
    _isLoading = true;
    _log->Info("{0} LoadRewardedVideo: {1}", State(), reason);
    _videos->Load();
}

bool IronSourceAdvertisingProvider::MayLoad() {
    constexpr int TryCountLimit = 5;
    const auto now = Core::PreciseDateTime::Now();
    if (_restsUntil > now) return false;
    // The first call after a rest starts afresh: the count is zero and videos pass for available
    // again.
    if (std::exchange(_hasRested, false)) {
        _attempts = 0;
        SetIsRewardedVideoAvailable(true);
    }
    // Four loads in a row may fail; the fifth call makes the count 5 and starts the rest. When
    // videos are unavailable the rest starts at once, uncounted. No timer ends it: loading resumes
    // with the next call of Load after the minute.
    if (IsRewardedVideoAvailable() && ++_attempts < TryCountLimit) return true;
    _restsUntil = now + Core::TimeSpan::FromMinutes(1);
    _hasRested = true;
    return false;
}

void IronSourceAdvertisingProvider::OnReady(const RewardedVideos::Video& video) {
    const double revenue = video.Revenue.value_or(0);
    _log->Info("{0} ready: {1}, {2}", State(), video.Country, revenue);
    SetIsRewardedVideoLoaded(true);
    SetVideoDebugInfo({.Country = video.Country, .Limit = _revenueLimit, .Revenue = revenue});
    // A video without a revenue is never good, even at a limit of 0, although it is logged as 0.
    // With a limit of 0.02, 0.02 passes and 0.01 doesn't.
    const bool isGood = video.Revenue && revenue >= _revenueLimit;
    // Needs the availability from before this video, so it must run ahead of the setter below.
    if (isGood && !IsRewardedVideoAvailable())
        Publish(Analytics::GameEventAdVideoOverheat{.Country = video.Country,
                                                    .Price = static_cast<float>(revenue)});
    SetIsRewardedVideoAvailable(isGood);
    // Must come before Load, which returns at once while this is set.
    _isLoading = false;
    if (isGood)
        _attempts = 0;
    else
        Load("Load Ready: overload");
}

void IronSourceAdvertisingProvider::OnLoadFailed(const RewardedVideos::Failure& failure) {
    _isLoading = false;
    Load("Load Failed: " + failure.Description);
}

// ---- Showing

void IronSourceAdvertisingProvider::PlayRewardedVideo(const std::string& placementName,
                                                      const std::string& videoId,
                                                      const std::map<std::string, std::string>& serverArgs) {
    if (_isShowing)
        return _log->Error("{0} PlayRewardedVideo: Video Showing placement: {1}", State(), placementName);
    // Unlike a call during a show, which is only logged, this one is answered with a result.
    if (!IsRewardedVideoLoaded()) return _videoWatched->OnNext(Result::Error(RewardedVideoNotLoaded, 0, ""));
    _blocker->IncrementBlockCount(AdvertisingManagerShowRewardedVideo);
    // Forgets the last video's outcome before Show, as the events that follow are judged by these
    // flags.
    _isRewarded = _isClosed = false;
    _isShowing = true;
    _videoId = videoId;
    _videos->Show(placementName, serverArgs);
}

void IronSourceAdvertisingProvider::OnShowFailed(const RewardedVideos::Failure& failure) {
    _log->Info("{0} can't be shown: {1} {2}", State(), failure.Code, failure.Description);
    _videoWatched->OnNext(Result::Error(RewardedVideoShowError, failure.Code, failure.Description));
    // The video never opened, so the block from PlayRewardedVideo has to be lifted here.
    FreeScreen();
    _isShowing = false;
    Load("Show Failed: " + failure.Description);
}

void IronSourceAdvertisingProvider::OnRewarded() {
    _isRewarded = true;
    // The reward may come after the close. OnClosed has then already reported VideoAdClosed, and
    // the success follows it.
    if (_isClosed) _videoWatched->OnNext(Result::Success(_videoId));
}

void IronSourceAdvertisingProvider::OnClosed() {
    // A repeated close is ignored until PlayRewardedVideo resets the flag.
    if (std::exchange(_isClosed, true)) return;
    _log->Info("{0} closed", State());
    _videoWatched->OnNext(_isRewarded ? Result::Success(_videoId)
                                      : Result::Error(VideoAdClosed, 0, "user cancel?"));
    _isShowing = false;
    Load("AdClosed");
}

} // namespace Code::IoC::Advertising
