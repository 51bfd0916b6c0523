#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Services/DeviceActions.h"

namespace Core::Client::Engine {

class VibrationManager {
public:
    VibrationManager(Dep<Coroutines::ICoroutineManager> coroutineManager)
        : _coroutineManager(coroutineManager)
        , _flow(coroutineManager) {}

    /// The time between two vibrations of a longer one.
    void Initialize(int periodMs) { _period = static_cast<float>(periodMs) / 1000; }
    void VibrateOnce() { _device->Vibrate(); }
    /// For so many seconds, in place of what is under way.
    void Vibrate(float duration);
    void Stop() { _flow.Kill(); }

private:
    Coroutines::Coroutine Run(float duration);

    Dep<Kit::DeviceActions> _device = Core::Service;
    Ref<Coroutines::ICoroutineManager> _coroutineManager;
    Coroutines::CoroutineOwner _flow;
    float _period = 0;
};

} // namespace Core::Client::Engine
