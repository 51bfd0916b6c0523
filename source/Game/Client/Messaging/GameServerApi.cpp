/*
 * Carries messages between the game and the connection adapter. A request waits in _pending under
 * its id until a reply, a failed sending, a time-out or its disposed handle releases it; all of
 * these meet in End, which lets only the first through. Other messages go to the subscriptions for
 * their type, the unsafe ones at once on the receiving thread and the rest through the dispatcher.
 * _guard protects both tables and isn't held while callbacks run, so these may send or subscribe.
 */
#include "Game/Client/Messaging/GameServerApi.h"

#include "Core/Extensions/StringExtensions.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Messaging {

using Core::Ref;

namespace {

// One counter for all blocking requests: SendRequest raises it and End lowers it, so the two have
// to stay in balance.
constexpr auto Key = AsyncOperationBlocker::AsyncOperationBlockerCode::GameServerAPIBlockingRequest;
constexpr Core::TimeSpan ReplyTimeOut(20 * Core::TimeSpan::TicksPerSecond);
// What a blocked player asked for may be done by now. So the blocker signs him in anew before this is over.
constexpr Core::TimeSpan BlockingReplyTimeOut(40 * Core::TimeSpan::TicksPerSecond);

} // namespace

GameServerApi::GameServerApi(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _coroutines(coroutineManager) {
    _adapter->SetMessageHandler([this](const auto& message) { OnReceiveMessage(message); });
}

GameServerApi::~GameServerApi() {
    // The handler captures this, so it must not outlive the object.
    _adapter->SetMessageHandler(nullptr);
}

void GameServerApi::Init() {
    // A repeated call finds the flag set and doesn't start a second loop.
    if (!std::exchange(_isInitialized, true)) _coroutines.Run(CheckExpiredHandlers());
}

void GameServerApi::Reset() {
    Dispose();
    Init();
}

void GameServerApi::Dispose() {
    _isInitialized = false;
    _coroutines.Kill();
    // No expiry lies beyond MaxValue, so everything that waits fails now with a time-out error.
    // Subscriptions stay.
    TimeOut(ReleaseUntil(Core::DateTime::MaxValue), "CleanupHandlers callbackIds count");
    _log->Info("Stop: CheckExpiredHandlers");
}

int GameServerApi::PendingRequestsCount() const {
    // Only blocking requests raise this count; others wait in _pending without showing here.
    return _operationBlocker->GetBlockCount(Key);
}

void GameServerApi::Send(PlayerMessage& message, const ErrorCallback& onError) {
    message.PacketId = ++_packetId;
    _log->Debug("GS API => [{0}]: {1}", message.ClassType(), message.Record().ShortName());
    try {
        _adapter->Send(message);
    } catch (...) {
        // Nothing is thrown to the sender. A request learns of the failure through onError, a
        // plain message only leaves a log entry.
        const auto error = std::current_exception();
        _log->Error(Core::Format("try send  message[{0}]", message.ClassType()), error);
        if (onError) onError(error);
    }
}

Ref<Core::IDisposable> GameServerApi::SendRequest(Common::Protocol::RpcPlayerMessage& request, Reply reply) {
    const auto waiting = Core::Make<Pending>(std::move(reply));
    const auto id = ++_lastRequestId;
    request.RequestId = id;
    // Sent at 12:00:00, a blocking request expires at 12:00:40 and any other at 12:00:20.
    waiting->ExpireTime =
        Core::PreciseDateTime::Now() + (waiting->IsBlocking ? BlockingReplyTimeOut : ReplyTimeOut);
    {
        const std::lock_guard lock(_guard);
        _pending.emplace(id, waiting); // before it is sent, since the reply may be here at once
    }
    // Comes before sending, because a failure there runs End, which lowers the count again.
    if (waiting->IsBlocking) _operationBlocker->IncrementBlockCount(Key);
    // Send calls this before it returns or not at all, so capturing locals by reference is fine.
    Send(request, [&](const std::exception_ptr& error) {
        Release(id);
        Fail(*waiting, error);
    });
    // Disposing the handle gives the request up: neither callback runs, but End still lifts the
    // block. After the request has ended it changes nothing.
    return Core::Make<Core::Rx::AnonymousDisposable>(_lifetime.Guard([this, id, waiting] {
        Release(id);
        End(*waiting, [] {});
    }));
}

Ref<Core::IDisposable> GameServerApi::SubscribeTo(PlayerMessage::Type type,
                                                  MessageCallback<PlayerMessage> onMessage, bool isUnsafe) {
    const auto subscription = Core::Make<Subscription>(std::move(onMessage), isUnsafe);
    const std::lock_guard lock(_guard);
    _subscriptions[static_cast<uint8_t>(type)].push_back(subscription);
    return subscription;
}

void GameServerApi::Subscription::Dispose() {
    // Waits for a callback that is running on another thread, so once this returns the listener
    // may go away.
    const std::lock_guard lock(Calling);
    IsDisposed = true;
}

void GameServerApi::OnReceiveMessage(const Ref<const PlayerMessage>& message) {
    const auto type = message->ClassType();
    _log->Debug("GS API <= [{0}]: {1}", type, message->Record().ShortName());
    if (const auto* reply = dynamic_cast<const Common::Protocol::RpcPlayerMessage*>(message.Get())) {
        // Released here and not in the dispatched call, so that the expiry check can't time out a
        // request whose reply is already queued. A reply to a request that has been given up finds
        // nothing and is dropped; replies never reach subscriptions.
        if (const auto pending = Release(reply->RequestId))
            _dispatcher->Dispatch(_lifetime.Guard([this, pending, message] { Complete(*pending, message); }));
        return;
    }
    Deliver(message, true);
    // Who listens is decided there: an earlier message may have made the room that waits for this one.
    _dispatcher->Dispatch(_lifetime.Guard([this, message] { Deliver(message, false); }));
}

void GameServerApi::Deliver(const Ref<const PlayerMessage>& message, bool toUnsafe) {
    std::unique_lock lock(_guard);
    // A copy, so that callbacks can run without the lock. Whoever subscribes during delivery gets
    // the next message first.
    const auto subscriptions = _subscriptions[static_cast<uint8_t>(message->ClassType())];
    lock.unlock();
    for (const auto& subscription : subscriptions)
        if (subscription->IsUnsafe == toUnsafe) Deliver(*subscription, message);
}

void GameServerApi::Deliver(Subscription& subscription, const Ref<const PlayerMessage>& message) {
    // Held over both the check and the callback, so Dispose can't slip in between them.
    const std::lock_guard lock(subscription.Calling);
    if (subscription.IsDisposed) return;
    if (!subscription.IsUnsafe) return Call(message->Record(), [&] { subscription.OnMessage(message); });
    // Only logged, unlike in Call: this runs on the receiving thread, and nothing is published to
    // the event bus from there.
    try {
        subscription.OnMessage(message);
    } catch (...) {
        _log->Error("error Invoke action", std::current_exception());
    }
}

Ref<GameServerApi::Pending> GameServerApi::Release(int requestId) {
    const std::lock_guard lock(_guard);
    // Finding and removing are one step under the lock, so of two threads after the same request
    // just one gets it.
    const auto node = _pending.extract(requestId);
    return node ? node.mapped() : nullptr;
}

std::vector<Ref<GameServerApi::Pending>> GameServerApi::ReleaseUntil(Core::DateTime time) {
    std::vector<Ref<Pending>> released;
    const std::lock_guard lock(_guard);
    // Only collects; the callbacks run later without the lock, since they may send new requests
    // and so change _pending.
    std::erase_if(_pending, [&](const auto& entry) {
        const bool isExpired = entry.second->ExpireTime <= time;
        if (isExpired) released.push_back(entry.second);
        return isExpired;
    });
    return released;
}

void GameServerApi::Complete(Pending& pending, const Ref<const PlayerMessage>& reply) {
    // Compares the addresses of the type records, so the reply has to be of exactly the expected
    // type. Any other ends the request with an error instead of leaving it to time out.
    if (&reply->Record() == &pending.Type)
        End(pending, [&] { pending.OnResponse(reply); });
    else
        Fail(pending,
             std::make_exception_ptr(Core::Error(Core::ErrorKind::Plain, "invalid type cast for callback")));
}

void GameServerApi::Fail(Pending& pending, const std::exception_ptr& error) {
    End(pending, [&] {
        if (pending.OnError) pending.OnError(error);
    });
}

void GameServerApi::TimeOut(const std::vector<Ref<Pending>>& requests, std::string_view reason) {
    if (!requests.empty()) _log->Warn("{0}: {1}", reason, requests.size());
    for (const auto& pending : requests) {
        _log->Warn("CheckExpiredOperations handler: {0}", pending->Type.ShortName());
        Fail(*pending,
             std::make_exception_ptr(Core::Error(Core::ErrorKind::TimeOut, "The operation has timed out.")));
    }
}

void GameServerApi::End(Pending& pending, Core::FunctionRef<void()> callback) {
    // A handle may be disposed while the reply waits in the dispatcher. The flag then makes the
    // queued Complete do nothing, and the block count isn't lowered twice.
    if (std::exchange(pending.HasEnded, true)) return;
    Call(pending.Type, callback);
    pending.OnResponse = nullptr; // the caller may keep its handle for long
    pending.OnError = nullptr;
    // Lowered after the callback: if that sends another blocking request, the count goes 1, 2, 1
    // and the block holds without a gap.
    if (pending.IsBlocking) _operationBlocker->DecrementBlockCount(Key);
}

void GameServerApi::Call(const Core::RecordInfo& type, Core::FunctionRef<void()> callback) {
    // A throwing callback stops here, so End still does its clean-up and the remaining listeners
    // and expired requests get their turn.
    try {
        callback();
    } catch (...) {
        _log->Error(Core::Format("Operation handle fail {0}.", type.Name()), std::current_exception());
        _eventBus->Publish(Analytics::GameEventHandleMessageError{.OperationName = type.Name()});
    }
}

Core::Coroutines::Coroutine GameServerApi::CheckExpiredHandlers() {
    _log->Info("Start: CheckExpiredHandlers");
    for (int step = 1;; ++step) {
        TimeOut(ReleaseUntil(Core::PreciseDateTime::Now()),
                "CheckExpiredOperations callbackIds by timeout count");
        // Deliver skips disposed subscriptions anyway, so sweeping them out can wait for every
        // tenth step.
        if (step % 10 == 0) RemoveDisposed();
        co_yield 0; // the seconds of a paused match never pass
    }
}

void GameServerApi::RemoveDisposed() {
    const std::lock_guard lock(_guard);
    for (auto& subscriptions : _subscriptions)
        std::erase_if(subscriptions,
                      [](const auto& subscription) { return subscription->IsDisposed.load(); });
}

std::string GameServerApi::ToString() const {
    // Built before the lock is taken, so the blocker isn't called under _guard.
    std::vector<std::string> lines{Core::Format("Pending requests: {0}", PendingRequestsCount())};
    const std::lock_guard lock(_guard);
    for (size_t type = 0; type < _subscriptions.size(); ++type) {
        const auto& all = _subscriptions[type];
        // Disposed subscriptions stay listed until the next sweep: 2/3 means that one of three is
        // waiting for it.
        const auto live = std::ranges::count_if(all, [](const auto& each) { return !each->IsDisposed; });
        if (!all.empty())
            lines.push_back(
                Core::Format("{0} => {1}/{2}", static_cast<PlayerMessage::Type>(type), live, all.size()));
    }
    return Core::JoinL(lines);
}

} // namespace Game::Client::Messaging
