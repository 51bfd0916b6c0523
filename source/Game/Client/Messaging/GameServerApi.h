/*
 * Keeps the client's side of the talk with the game server: requests that wait for a reply stand
 * in one table by id, subscriptions in another by message type. A received message either
 * completes a waiting request or goes to the subscribers of its type. A request leaves its table
 * through Release or ReleaseUntil before its callback runs, so the lock on the tables is free by
 * then and the callback may send or subscribe again.
 */
#pragma once

#include "Core/Base/FunctionRef.h"
#include "Core/Base/Lifetime.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Client/IUIDispatcher.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Messaging/IGameServerApi.h"

#include <array>
#include <mutex>

namespace Game::Client::Messaging {

class GameServerApi : public IGameServerApi {
public:
    GameServerApi(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);
    ~GameServerApi() override;

    void Init() override;
    using IGameServerApi::Send;
    // This override alone would hide the base's overload for temporaries, so the base's name is
    // brought in as well.
    void Send(PlayerMessage& message, const ErrorCallback& onError = nullptr) override;
    int PendingRequestsCount() const override;

    int DisposeOrder() const override { return 100; }
    void Reset() override;
    /// Fails all requests that wait. Subscriptions stay.
    void Dispose() override;

    std::string ToString() const override;

private:
    struct Pending : Reply {
        explicit Pending(Reply reply) : Reply(std::move(reply)) {}
        Core::DateTime ExpireTime;
        // A reply, an error and a time-out can each end a request; this keeps its block from being
        // given back twice.
        bool HasEnded = false;
    };

    // It has no way back to the table, so disposing can only mark it; RemoveDisposed clears the
    // table later.
    struct Subscription : Core::IDisposable {
        Subscription(MessageCallback<PlayerMessage> onMessage, bool isUnsafe)
            : OnMessage(std::move(onMessage))
            , IsUnsafe(isUnsafe) {}
        void Dispose() override;

        const MessageCallback<PlayerMessage> OnMessage;
        const bool IsUnsafe;
        // Recursive, because a callback that disposes its own subscription locks it again on the
        // same thread.
        std::recursive_mutex Calling; // held during a call, which may dispose
        // Atomic, as one thread may dispose while another delivers.
        std::atomic<bool> IsDisposed = false;
    };

    Core::Ref<Core::IDisposable> SendRequest(Common::Protocol::RpcPlayerMessage& request,
                                             Reply reply) override;
    Core::Ref<Core::IDisposable>
    SubscribeTo(PlayerMessage::Type type, MessageCallback<PlayerMessage> onMessage, bool isUnsafe) override;

    void OnReceiveMessage(const Core::Ref<const PlayerMessage>& message);
    // Serves one of the two kinds per call, since unsafe subscribers hear a message on the
    // connection's thread and the others on the main thread.
    void Deliver(const Core::Ref<const PlayerMessage>& message, bool toUnsafe);
    void Deliver(Subscription& subscription, const Core::Ref<const PlayerMessage>& message);
    /// Takes it out of the table; empty when it is in there no more.
    Core::Ref<Pending> Release(int requestId);
    // The order of ids is not the order of expiry: a blocking request sent at second 0 ends at 40,
    // a plain one sent after it at second 10 ends at 30.
    std::vector<Core::Ref<Pending>> ReleaseUntil(Core::DateTime time);
    void Complete(Pending& pending, const Core::Ref<const PlayerMessage>& reply);
    void Fail(Pending& pending, const std::exception_ptr& error);
    void TimeOut(const std::vector<Core::Ref<Pending>>& requests, std::string_view reason);
    /// Gives back the block, once, after the callback has run.
    void End(Pending& pending, Core::FunctionRef<void()> callback);
    /// What a callback raises must not stop the others.
    void Call(const Core::RecordInfo& type, Core::FunctionRef<void()> callback);
    Core::Coroutines::Coroutine CheckExpiredHandlers();
    void RemoveDisposed();

    Core::Dep<ClientSide::Ether::IConnectionAdapter> _adapter = Core::Service;
    Core::Dep<Core::Client::IUIDispatcher> _dispatcher = Core::Service;
    Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _operationBlocker = Core::Service;
    Core::Dep<Core::Client::GameEventSystem::IGameEventBus> _eventBus = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    int _packetId = 0;
    int _lastRequestId = 0;
    bool _isInitialized = false;

    // Mutable, so that const members can lock it too.
    mutable std::mutex _guard; // for the tables; never held during a callback
    std::map<int, Core::Ref<Pending>> _pending;
    std::array<std::vector<Core::Ref<Subscription>>, 256> _subscriptions; // by type

    Core::Lifetime _lifetime;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Messaging
