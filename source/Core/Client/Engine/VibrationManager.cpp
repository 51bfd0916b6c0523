/*
 * Makes a long vibration out of single ones in a coroutine.
 */
#include "Core/Client/Engine/VibrationManager.h"

namespace Core::Client::Engine {

void VibrationManager::Vibrate(float duration) {
    Stop();
    _flow.Run(Run(duration));
}

Coroutines::Coroutine VibrationManager::Run(float duration) {
    // The frame's time is added to the period: at 0.5 and 0.02 seconds, a duration of 1 vibrates
    // at 0 and 0.52.
    for (float time = 0; time < duration; time += _period + _coroutineManager->LastDeltaTime()) {
        VibrateOnce();
        co_yield _period;
    }
}

} // namespace Core::Client::Engine
