#pragma once

#include "Core/Rx/Observable.h"

namespace Game::Client::App {

/// Asks the player to rate the game in the store.
class IStoreReviewManager : public Core::IDisposable {
public:
    virtual bool IsBlocked() const = 0;
    /// True each time the store's window has been shown, or an error. From Initialize to Dispose.
    virtual Core::Rx::Observable<bool> RateNativeWindowLaunchInfo() const = 0;
    virtual void Initialize() = 0;
    virtual void LaunchReviewFlow() = 0;
};

} // namespace Game::Client::App
