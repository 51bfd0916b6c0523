#pragma once

#include "Game/Client/Advertising/IAdvertisingProvider.h"

namespace Game::Client::Advertising {

/// Rewarded videos. Players who are spared advertisements get the rewards without. Whoever asks hears of
/// changes.
class IAdvertisingManager : public Core::IDisposable {
public:
    /// Once, when the player is known.
    virtual void Initialize(int64_t userId, int boxId, bool isManualInit) = 0;
    virtual void SetRewardedVideoRevenueLimit(double limit) = 0;

    virtual const Core::Ref<IAdvertisingProvider>& CurrentProvider() const = 0;
    /// Has a video ready soon.
    virtual void PrepareRewardedVideo() = 0;
    /// The result comes by VideoWatched.
    virtual void ShowRewardedVideo(const std::string& placementName) = 0;
    virtual Core::Rx::Observable<AdsWatchResult> VideoWatched() const = 0;

    virtual bool IsAdvertisingPlaying() const = 0;
    /// Developers see what becomes of the videos.
    virtual bool IsDebug() const = 0;
    virtual void OnApplicationPause(bool isPaused) = 0;
};

} // namespace Game::Client::Advertising
