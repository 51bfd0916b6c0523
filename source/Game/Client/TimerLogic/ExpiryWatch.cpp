/*
 * Turns a moment of the server's time into one call, by following a timer from the timer manager
 * until it expires. Each Set first drops the watch before it, and the time of the last call holds
 * the next timer back.
 */
#include "Game/Client/TimerLogic/ExpiryWatch.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::TimerLogic {

void ExpiryWatch::Set(Core::DateTime moment, std::function<void()> onPassed) {
    Stop();
    if (moment == Core::DateTime()) return;
    constexpr auto Pause = Core::TimeSpan(5 * Core::TimeSpan::TicksPerSecond);
    // With the last call at 12:00:00 and a moment of 11:59:00, the timer runs to 12:00:05. Before
    // the first call the moment alone counts.
    const auto earliest = _lastCall == Core::DateTime() ? moment : _lastCall + Pause;
    const auto timer = _timers->GetClientServerTimer(std::max(moment, earliest));
    const Core::Ref<Core::Rx::ICompositeDisposable> watching = Core::Make<Core::Rx::CompositeDisposable>();
    _watching = watching; // the call may set the next moment at once
    // A disposed timer is dropped by the manager on its next pass.
    watching->Add([timer] { timer->Dispose(); });
    Core::Rx::Follow([timer] { return timer->IsExpired(); },
                     [this, onPassed = std::move(onPassed)](bool isExpired) {
                         if (!isExpired) return;
                         // Stored before the call, because onPassed may call Set, which reads it.
                         _lastCall = _serverState->TimeSync().GetServerNow();
                         onPassed();
                     })
        .AddTo(watching);
}

void ExpiryWatch::Stop() {
    // The member is emptied first, so a Stop that comes during the disposal finds nothing left to
    // do.
    if (const auto watching = std::exchange(_watching, nullptr)) watching->Dispose();
}

} // namespace Game::Client::TimerLogic
