/*
 * Measures the connection with a ping every second. A coroutine sends the pings and publishes the
 * verdict, while pongs come in on the receiving thread and only update _answers under _guard. The
 * subscription in _pongs also tells whether the handler is active: Initialize sets it, Dispose
 * empties it, and the coroutine ends when it changes.
 */
#include "Game/Client/Helpers/PingHandler.h"

#include "Game/Common/Protocol/ConnectionMessages.h"

namespace Game::Client::Helpers {

using Common::Protocol::PingDtoA2A;
using Core::PreciseDateTime;

namespace {

constexpr float PingSendDelay = 1; // seconds
constexpr int BadConnectionThresholdMs = 500;
constexpr int DisconnectThresholdMs = 5'000;
constexpr int BadConnectionCriticalDurationMs = 10'000;
constexpr int ConnectionDisconnectDurationMs = 30'000;

double MillisecondsSince(Core::DateTime time) {
    return (PreciseDateTime::Now() - time).TotalMilliseconds();
}

} // namespace

MEMBERS(PingHandler);

PingHandler::PingHandler(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _coroutines(coroutineManager) {}

PingHandler::~PingHandler() {
    if (_pongs) _pongs->Dispose();
}

void PingHandler::Initialize() {
    if (!_pongs)
        _pongs = _gameServerApi->SubscribeUnsafe<PingDtoA2A>(
            [this](const auto& pong) { HandlePongResponse(pong->RequestId); });
    // The subscription may have outlived a killed coroutine, so the two are checked apart.
    if (!_sending || _sending->IsDone()) _sending = _coroutines.Run(SendPings());
}

void PingHandler::Dispose() {
    if (!_pongs) return;
    // Disposing waits for a pong that is being handled, so _answers can then be reset without
    // _guard.
    std::exchange(_pongs, nullptr)->Dispose();
    _coroutines.Kill();
    _sending.Reset(); // one that ends itself isn't done before its next step
    _answers = {};
    _lastRequestId = 0;
    _timeSinceOldestRequestMs = 0;
    SetIsBadConnection(false);
    SetIsCriticalPing(false);
}

double PingHandler::MinPingMs() const {
    const std::lock_guard lock(_guard);
    return _answers.MinPingMs;
}

int PingHandler::PingValueMs() const {
    return static_cast<int>(std::max(MinPingMs(), _timeSinceOldestRequestMs));
}

int PingHandler::BadConnectionDurationMs() const {
    return static_cast<int>(MillisecondsSince(_badConnectionStartTime));
}

Core::Coroutines::Coroutine PingHandler::SendPings() {
    // Compares with the subscription it started under, so after Dispose and a new Initialize an
    // old loop ends instead of pinging beside the new one.
    for (const auto own = _pongs; own == _pongs;) {
        SendPing();
        Publish();
        co_yield PingSendDelay;
    }
}

void PingHandler::SendPing() {
    PingDtoA2A ping;
    ping.RequestId = _lastRequestId++;
    {
        const std::lock_guard lock(_guard);
        auto& times = _answers.SendingTimes;
        // Taken before this ping is added, so it is 0 when all earlier ones were answered. With
        // pings unanswered since 3 s ago it is about 3000, and PingValueMs rises to that even if
        // the best round trip was 40.
        _timeSinceOldestRequestMs = times.empty() ? 0 : MillisecondsSince(times.begin()->second);
        times.emplace(ping.RequestId, PreciseDateTime::Now());
        ping.Latency = std::max(_answers.LastPingMs, static_cast<int>(_timeSinceOldestRequestMs));
    }
    _gameServerApi->Send(ping);
}

void PingHandler::HandlePongResponse(int requestId) {
    const std::lock_guard lock(_guard);
    auto& times = _answers.SendingTimes;
    const auto sent = times.find(requestId);
    // Unknown when a later ping was answered first, which dropped this one too.
    if (sent == times.end()) return;
    const auto ms = MillisecondsSince(sent->second);
    auto& pings = _answers.LastPingsMs;
    // A ring of five: the sixth measurement has index 5, and 5 % 5 overwrites slot 0.
    pings[_answers.LastPingIndex++ % pings.size()] = ms;
    _answers.LastPingMs = static_cast<int>(std::nearbyint(ms));
    _answers.MinPingMs = *std::ranges::min_element(pings); // 0 until all have been measured
    times.erase(times.begin(), std::next(sent));           // older ones won't be answered any more
}

void PingHandler::Publish() {
    const auto ping = PingValueMs();
    const auto wasBad = IsBadConnection();
    const auto isBad = ping > BadConnectionThresholdMs;
    // Set only on the change from good to bad, and before watchers hear of it, so that the
    // duration covers the whole bad spell.
    if (isBad && !wasBad) _badConnectionStartTime = PreciseDateTime::Now();
    SetIsBadConnection(isBad);
    // A watcher of the line above may have called Dispose, whose false must stand. Otherwise 600
    // ms gets critical after more than 10 s, and 5001 ms at once.
    if (_pongs)
        SetIsCriticalPing((isBad && BadConnectionDurationMs() > BadConnectionCriticalDurationMs) ||
                          ping > DisconnectThresholdMs);
    if (!_pongs) return; // who has heard of it disposed this
    _log->Trace(
        "PINGHANDLER STATE: IsBadConnection: {0}; IsCriticalPing: {1}; MinPingMs: {2}; PingValueMs: {3}",
        isBad, IsCriticalPing(), MinPingMs(), ping);
    // Checked after each ping, so the error is raised again every second while the value stays
    // above 30 s.
    if (ping > ConnectionDisconnectDurationMs)
        _errorHandler->Handle(
            App::AppException(App::AppExceptionCode::Network_PingTimeoutByDisconnectDuration));
}

} // namespace Game::Client::Helpers
