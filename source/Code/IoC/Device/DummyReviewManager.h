/*
 * Opens no review window, but LaunchReviewFlow still reports a launch to the subscribers of
 * RateNativeWindowLaunchInfo. The stream exists only between Initialize and Dispose, so Initialize
 * has to come before launching.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/Subject.h"
#include "Game/Client/App/IStoreReviewManager.h"

namespace Code::IoC::Device {

/// Where there is no store with such a window.
class DummyReviewManager : public Game::Client::App::IStoreReviewManager {
public:
    bool IsBlocked() const override { return false; }
    Core::Rx::Observable<bool> RateNativeWindowLaunchInfo() const override { return _launches; }
    // A second call replaces the stream, and earlier subscribers stay on the old one.
    void Initialize() override { _launches = Core::Make<Core::Rx::Subject<bool>>(); }
    void Dispose() override {
        // The exchange empties the member first, so disposing twice is harmless.
        if (const auto launches = std::exchange(_launches, nullptr)) launches->Dispose();
    }
    void LaunchReviewFlow() override {
        _launches->OnNext(true);
        _log->Info("Requested native review window");
    }

private:
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Ref<Core::Rx::Subject<bool>> _launches;
};

} // namespace Code::IoC::Device
