#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Advertising/IAdvertisingProvider.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Services/RewardedVideos.h"

namespace Code::IoC::Advertising {

class IronSourceApiConfig : public Kit::DataAsset {
    CLASS(IronSourceApiConfig, Kit::DataAsset)
    FIELD(ApiKey, std::string);
    FIELD(IsDevEnvironment, bool) = false; // there the other key counts when this one is empty
    FIELD(DevApiKey, std::string);
};

/// Has the next video ready as soon as one was shown. A video that would bring less than the limit is
/// replaced by another. Loading rests for a minute when it has failed again and again, or brought such a
/// video.
class IronSourceAdvertisingProvider final : public Core::Rx::ReactiveObject,
                                            public Game::Client::Advertising::IAdvertisingProvider {
    CLASS(IronSourceAdvertisingProvider, Core::Rx::ReactiveObject, IAdvertisingProvider)
    PROPERTY(Initialized, bool) = false;
    PROPERTY(IsRewardedVideoAvailable, bool) = false; // as far as anybody knows
    PROPERTY(IsRewardedVideoLoaded, bool) = false;
    PROPERTY(VideoDebugInfo, Game::Client::Advertising::VideoInfo);

public:
    using Result = Game::Client::Advertising::AdsWatchResult;

    IronSourceAdvertisingProvider();
    ~IronSourceAdvertisingProvider() override { _subscriptions.Clear(); }

    Core::Rx::Observable<Result> VideoWatched() const override {
        return Core::Rx::Observable<Result>(_videoWatched);
    }
    void Initialize(bool isManualInit) override;
    void SetRewardedVideoRevenueLimit(double limit) override { _revenueLimit = limit; }
    void LoadRewardedVideo() override {
        if (!IsRewardedVideoLoaded()) Load("");
    }
    void PlayRewardedVideo(const std::string& placementName, const std::string& videoId,
                           const std::map<std::string, std::string>& serverArgs) override;
    void OnApplicationPause(bool isPaused) override { _videos->Pause(isPaused); }
    void LaunchTestSuite() override { _videos->OpenTestSuite(); }
    void ValidateIntegration() override { _videos->CheckIntegration(); }
    void Dispose() override;

private:
    void OnReady(const Kit::RewardedVideos::Video& video);
    void OnLoadFailed(const Kit::RewardedVideos::Failure& failure);
    void OnShowFailed(const Kit::RewardedVideos::Failure& failure);
    void OnRewarded();
    void OnClosed();
    void Load(const std::string& reason);
    bool MayLoad();
    void FreeScreen();
    std::string State() const; // for the log

    Core::Dep<IronSourceApiConfig> _config = Core::Service;
    Core::Dep<Kit::RewardedVideos> _videos = Core::Service;
    Core::Dep<Game::Client::Helpers::PrivateUserProfileData> _user = Core::Service;
    Core::Dep<Game::Client::AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;

    Core::Ref<Core::Rx::ISubject<Result>> _videoWatched;
    Core::Rx::CompositeDisposable _subscriptions;
    double _revenueLimit = 0;
    int _attempts = 0; // to load, since the last video that was good enough
    Core::DateTime _restsUntil;
    bool _hasRested = false;
    bool _isLoading = false;
    bool _isShowing = false;
    std::string _videoId; // of the one that is shown, or was the last
    bool _isRewarded = false;
    bool _isClosed = false;
};

} // namespace Code::IoC::Advertising
