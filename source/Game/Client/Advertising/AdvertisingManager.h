#pragma once

#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Advertising {

class AdvertisingManager : public Core::Rx::ReactiveObject, public IAdvertisingManager {
    CLASS(AdvertisingManager, Core::Rx::ReactiveObject, IAdvertisingManager)
    PROPERTY(CurrentProvider, Core::Ref<IAdvertisingProvider>);
    PROPERTY(IsAdvertisingPlaying, bool) = false;

public:
    AdvertisingManager();
    // The subscriptions' callbacks hold a bare pointer to this object, so they must be gone before
    // it is.
    ~AdvertisingManager() override { _subscriptions.Clear(); }

    void Initialize(int64_t userId, int boxId, bool isManualInit) override;
    void SetRewardedVideoRevenueLimit(double limit) override;
    void PrepareRewardedVideo() override;
    void ShowRewardedVideo(const std::string& placementName) override;
    Core::Rx::Observable<AdsWatchResult> VideoWatched() const override {
        return Core::Rx::Observable<AdsWatchResult>(_videoWatched);
    }
    bool IsDebug() const override {
        // Without developer settings the answer is false.
        return _developers && _developers->MetaSettings.AdvertisingManagerIsDebug();
    }
    void OnApplicationPause(bool isPaused) override { _provider->OnApplicationPause(isPaused); }
    void Dispose() override;

private:
    // The common end of a showing, for refusals in ShowRewardedVideo as well as for results from
    // the providers.
    void End(const AdsWatchResult& result);

    Core::Dep<IAdvertisingProvider> _provider = Core::Service;
    Core::Ref<IAdvertisingProvider> _withoutVideos;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
    Core::Ref<Core::Rx::ISubject<AdsWatchResult>> _videoWatched;
    // The boxId of Initialize as text, sent with each video as "box"; empty before that.
    std::string _boxId;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Advertising
