/*
 * Describes how a rewarded video ended, as one value that providers and the manager pass along;
 * the two factories fill the fields that matter for success or failure.
 */
#pragma once

#include "Core/Base/Enum.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Client::Advertising {

// Numbers count on from the last one given: VideoServiceError is 3, ServiceError 21,
// RewardedVideoServiceError 26 and ResetSubscribeVideoWatch 30. Inserting a name in the middle
// shifts those after it.
ENUM(ClientAdvertisingCode, int, UnknownError, Success, LimitExceeded, VideoServiceError,
     ServiceNotInitialized = 20, ServiceError, VideoLoadingTimeout, RewardedVideoNotLoaded,
     RewardedVideoShowError, RewardedVideoLoadError, RewardedVideoServiceError, VideoAdClosed = 29,
     ResetSubscribeVideoWatch);

/// How the showing of one rewarded video ended.
struct AdsWatchResult {
    // A result that nobody filled in reads as a failure, since success has to be set.
    ClientAdvertisingCode Status = ClientAdvertisingCode::UnknownError;
    std::string VideoId;
    Common::Definitions::Models::Stuff::RewardList Rewards;
    int ErrorCode = 0;
    std::string ErrorDescription;

    static AdsWatchResult Success(std::string videoId) {
        return {.Status = ClientAdvertisingCode::Success, .VideoId = std::move(videoId)};
    }
    // VideoId stays empty, so a failure made here can't be matched to a video by its id.
    static AdsWatchResult Error(ClientAdvertisingCode status, int errorCode, std::string description) {
        return {.Status = status, .ErrorCode = errorCode, .ErrorDescription = std::move(description)};
    }
};

} // namespace Game::Client::Advertising
