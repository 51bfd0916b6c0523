#pragma once

#include "Core/Base/Enum.h"
#include "Core/Extensions/IService.h"

namespace Game::Client::AsyncOperationBlocker {

/// Why the player has to wait.
ENUM(AsyncOperationBlockerCode, int, PurchaseOperationAwaiter, AdvertisingManagerShowRewardedVideo,
     GameServerAPIBlockingRequest, RateUsDelay);

/// Counts the operations during which the player must not touch the interface. One that is blocked for longer
/// than 20 seconds on end forces a disconnect.
class IAsyncOperationBlocker : public Core::IService {
public:
    /// The number of reasons, however many operations each has. Can be watched.
    virtual int BlockCount() const = 0;
    virtual int GetBlockCount(AsyncOperationBlockerCode blockerCode) const = 0;
    virtual void IncrementBlockCount(AsyncOperationBlockerCode blockerCode) = 0;
    virtual void DecrementBlockCount(AsyncOperationBlockerCode blockerCode) = 0;
    /// Ends all operations of that reason.
    virtual void Free(AsyncOperationBlockerCode blockerCode) = 0;

    /// Suspends the time limit while the player is busy in a window that isn't ours.
    virtual void SetInfinity(bool isInfinity) = 0;
    virtual void ResetBlockTimeStart() = 0;

    virtual std::string ToString() const = 0;
};

} // namespace Game::Client::AsyncOperationBlocker
