#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Rx/Observable.h"
#include "Game/Client/Advertising/AdsWatchResult.h"

#include <map>

namespace Game::Client::Advertising {

/// The last video that was loaded, for developers to look at.
struct VideoInfo {
    std::string Country;
    double Limit = 0;
    double Revenue = 0;

    friend bool operator==(const VideoInfo&, const VideoInfo&) = default;
};

/// Shows rewarded videos. A reactive object: the properties can be watched.
class IAdvertisingProvider : public Core::IDisposable {
public:
    virtual Core::Rx::Observable<AdsWatchResult> VideoWatched() const = 0;
    virtual bool Initialized() const = 0;
    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual bool IsRewardedVideoLoaded() const = 0;
    virtual const VideoInfo& VideoDebugInfo() const = 0;

    virtual void Initialize(bool isManualInit) = 0;
    /// A video that brings less isn't shown.
    virtual void SetRewardedVideoRevenueLimit(double limit) = 0;
    virtual void LoadRewardedVideo() = 0;
    /// The result comes by VideoWatched.
    virtual void PlayRewardedVideo(const std::string& placementName, const std::string& videoId,
                                   const std::map<std::string, std::string>& serverArgs) = 0;
    virtual void OnApplicationPause(bool isPaused) = 0;

    virtual void LaunchTestSuite() = 0;
    virtual void ValidateIntegration() = 0;
};

} // namespace Game::Client::Advertising
