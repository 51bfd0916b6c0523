/*
 * Declares the handler of the native back button, with two streams of clicks: one for the screens
 * and one for whoever comes after them. Both exist from Initialize until Dispose. Reset replaces
 * them, so those who listened to the old ones have to subscribe again.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::App {

class NativeButtonsHandler final : public INativeButtonsHandler {
public:
    explicit NativeButtonsHandler(Core::Dep<Core::Coroutines::ICoroutineManager> coroutines)
        : _coroutines(coroutines) {}

    Core::Rx::Observable<Core::Ref<ClickInfo>> OnNativeButtonClicked() const override {
        return Core::Rx::Observable<Core::Ref<ClickInfo>>(_clicks);
    }
    Core::Rx::Observable<Core::Ref<ClickInfo>> AfterScreens() const override {
        return Core::Rx::Observable<Core::Ref<ClickInfo>>(_lateClicks);
    }
    void Initialize() override;
    void EnqueueDisable() override;
    void DequeueDisable() override;

    int DisposeOrder() const override { return 0; }
    void Reset() override;
    void Dispose() override;

private:
    Core::Coroutines::Coroutine Watch();
    void Press();

    Core::Ref<Core::Rx::ISubject<Core::Ref<ClickInfo>>> _clicks; // none while it isn't initialised
    Core::Ref<Core::Rx::ISubject<Core::Ref<ClickInfo>>> _lateClicks;
    // While it is above zero, presses are ignored. Blocks add up, so each EnqueueDisable needs its
    // own DequeueDisable.
    int _blockRequests = 0;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Engine::App
