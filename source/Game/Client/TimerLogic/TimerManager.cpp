/*
 * Keeps timers in two lists, one measured by the client's clock and one by the server's, and moves
 * both on in a shared coroutine. A new timer is updated at once, joins its list and starts the
 * coroutine if none is at work. Each pass drops the disposed timers, updates the rest and then
 * waits; with both lists empty the coroutine ends.
 */
#include "Game/Client/TimerLogic/TimerManager.h"

namespace Game::Client::TimerLogic {

using Core::PreciseDateTime;

TimerManager::TimerManager(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _coroutines(coroutineManager) {}

Core::Ref<ClientTimer> TimerManager::GetClientTimer(Core::DateTime clientExpiresAt) {
    return Add(_clientTimers, clientExpiresAt, PreciseDateTime::Now());
}

Core::Ref<ClientTimer> TimerManager::GetClientServerTimer(Core::DateTime serverExpiresAt) {
    // A little later, so that what it waits for has happened when the client asks the server for it. Some
    // things never expire: they name the last moment that there is.
    constexpr Core::TimeSpan Later(Core::TimeSpan::TicksPerMillisecond);
    // The cap comes before the addition: MaxValue becomes MaxValue less 1 ms, plus 1 ms, which is
    // MaxValue again. Adding first would go past the last moment.
    return Add(_clientServerTimers, std::min(serverExpiresAt, Core::DateTime::MaxValue - Later) + Later,
               _gameServerState->TimeSync().GetServerNow());
}

Core::Ref<ClientTimer> TimerManager::Add(Timers& timers, Core::DateTime expiresAt, Core::DateTime now) {
    const auto timer = Core::Make<ClientTimer>(expiresAt);
    // Gives the timer a time left before anyone can read it. A moment already past makes it
    // expired here, so the caller may receive a timer that is over.
    timer->Update(now);
    timers.push_back(timer);
    // A coroutine that ran out of timers is done and has to be replaced; one still at work finds
    // the new timer in the list.
    if (!_processing || _processing->IsDone()) _processing = _coroutines.Run(ProcessTimers());
    return timer;
}

void TimerManager::Reset() {
    _clientServerTimers.clear();
    _clientTimers.clear();
    _coroutines.Kill();
}

Core::Coroutines::Coroutine TimerManager::ProcessTimers() {
    for (;;) {
        // Expired timers go too, since expiring also marks them as disposed.
        for (auto* timers : {&_clientServerTimers, &_clientTimers})
            std::erase_if(*timers, [](const auto& timer) { return timer->IsDisposed(); });
        if (_clientServerTimers.empty() && _clientTimers.empty()) co_return;
        Update(_clientServerTimers, _gameServerState->TimeSync().GetServerNow(), "client server timer");
        Update(_clientTimers, PreciseDateTime::Now(), "client timer");
        _logger->Info("timer manager update count:{0}", _clientServerTimers.size() + _clientTimers.size());
        co_yield 0.33f;
    }
}

void TimerManager::Update(Timers& timers, Core::DateTime now, std::string_view kind) {
    for (size_t i = 0; i < timers.size(); ++i) { // a listener may add timers
        // Held by its own reference, because a listener that adds timers may move the vector's
        // elements, and one that calls Reset clears them.
        const auto timer = timers[i];
        try {
            timer->Update(now);
        } catch (...) {
            // An exception from a listener stops here, so the timers behind this one still get
            // their update and the coroutine goes on.
            _logger->Error("error in timer subscriptions", std::current_exception());
        }
        _logger->Info("{0}:{1} time left:{2} is expired:{3}", kind, fmt::ptr(timer.Get()), timer->TimeLeft(),
                      timer->IsExpired());
    }
}

} // namespace Game::Client::TimerLogic
