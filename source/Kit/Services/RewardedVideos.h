#pragma once

#include "Core/Reflection/Event.h"

#include <map>
#include <optional>
#include <string>

namespace Kit {

/// Advertisers' videos, for which the player gets something. One at a time is loaded and shown. All events
/// come on the main thread.
class RewardedVideos {
public:
    struct Setup {
        std::string ApiKey; // without one there are no videos
        std::string UserId;
        // For developers:
        bool IsTestSuite = false;
        bool IsDebug = false;
        double LowestPrice = 0;
    };
    struct Video {
        std::string Country;
        std::optional<double> Revenue; // that is expected of it
    };
    struct Failure {
        int Code = 0;
        std::string Description;
    };

    virtual ~RewardedVideos() = default;

    virtual void Start(const Setup& setup) = 0;
    virtual void Load() = 0;
    /// The arguments reach our server with the reward.
    virtual void Show(const std::string& placement, const std::map<std::string, std::string>& serverArgs) = 0;
    /// The program rests.
    virtual void Pause(bool isPaused) = 0;
    virtual void OpenTestSuite() = 0;
    virtual void CheckIntegration() = 0;

    Core::Event<> Started;
    Core::Event<Video> Ready;
    Core::Event<Failure> LoadFailed;
    Core::Event<> Opened;
    Core::Event<Failure> ShowFailed;
    Core::Event<> Rewarded; // may come after Closed
    Core::Event<> Closed;
};

} // namespace Kit
