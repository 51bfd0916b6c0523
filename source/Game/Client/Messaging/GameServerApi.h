#pragma once

#include "Core/Base/FunctionRef.h"
#include "Core/Base/Lifetime.h"
#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Client/IUIDispatcher.h"
#include "Game/Client/AsyncOperationBlocker/AsyncOperationBlocker.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"

#include <array>
#include <mutex>

namespace Game::Client::Messaging {

using Common::Protocol::PlayerMessage;

template <class TMessage> using MessageCallback = std::function<void(const Core::Ref<const TMessage>&)>;
using ErrorCallback = std::function<void(std::exception_ptr)>;

template <class TRequest> class Operation;

/// How the client talks to the game server:
///
///     _gameServerApi->Send(EnterRoomC2S());
///     _gameServerApi->Request(request).SetBlocking(true).Send([this](const auto& reply) { … });
///     _gameServerApi->Subscribe<QuitRoomS2C>([this](const auto& message) { … });
///
/// Callbacks run on the main thread. What `Send` and `Subscribe` return ends them when it is disposed, and
/// not when it is dropped.
class GameServerApi : public Core::IService {
public:
    GameServerApi(Core::Dep<ClientSide::Ether::IConnectionAdapter> adapter,
                  Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                  Core::Dep<Core::Client::IUIDispatcher> dispatcher,
                  Core::Dep<AsyncOperationBlocker::AsyncOperationBlocker> operationBlocker,
                  Core::Dep<Core::Client::GameEventSystem::IGameEventBus> eventBus,
                  Core::Dep<Core::ILogger> logger);
    ~GameServerApi() override;

    /// From now on requests that get no reply within 20 seconds fail.
    void Init();
    /// Sends a message without waiting for a reply, and numbers it. Without a connection it is lost.
    void Send(PlayerMessage& message, const ErrorCallback& onError = nullptr);
    void Send(PlayerMessage&& message, const ErrorCallback& onError = nullptr) { Send(message, onError); }
    template <class TRequest> Operation<TRequest> Request(TRequest request) {
        return Operation<TRequest>(*this, std::move(request));
    }

    /// Hears the messages of exactly that type that are no replies.
    template <class TMessage> Core::Ref<Core::IDisposable> Subscribe(MessageCallback<TMessage> onMessage) {
        return Subscribe(TMessage::Code_, Typed(std::move(onMessage)), false);
    }
    /// The same on the connection's thread, as soon as the message is there. After Dispose the callback
    /// neither runs nor is still running.
    template <class TMessage>
    Core::Ref<Core::IDisposable> SubscribeUnsafe(MessageCallback<TMessage> onMessage) {
        return Subscribe(TMessage::Code_, Typed(std::move(onMessage)), true);
    }

    /// Of the blocking ones.
    int PendingRequestsCount() const;
    bool RequestBlocked() const { return PendingRequestsCount() > 0; }

    int DisposeOrder() const override { return 100; }
    void Reset() override;
    /// Fails all requests that wait. Subscriptions stay.
    void Dispose() override;

    std::string ToString() const;

private:
    template <class> friend class Operation;

    struct Pending {
        const Core::RecordInfo& ReplyType;
        MessageCallback<PlayerMessage> OnResponse;
        ErrorCallback OnError;
        bool IsBlocking;
        Core::DateTime ExpireTime = {};
        bool HasEnded = false;
    };

    struct Subscription : Core::IDisposable {
        Subscription(MessageCallback<PlayerMessage> onMessage, bool isUnsafe)
            : OnMessage(std::move(onMessage))
            , IsUnsafe(isUnsafe) {}
        void Dispose() override;

        const MessageCallback<PlayerMessage> OnMessage;
        const bool IsUnsafe;
        std::recursive_mutex Calling; // held during a call, which may dispose
        std::atomic<bool> IsDisposed = false;
    };

    template <class TMessage>
    static MessageCallback<PlayerMessage> Typed(MessageCallback<TMessage> callback) {
        return [callback = std::move(callback)](const Core::Ref<const PlayerMessage>& message) {
            callback(Core::Ref<const TMessage>(message, static_cast<const TMessage*>(message.Get())));
        };
    }
    Core::Ref<Core::IDisposable> Subscribe(PlayerMessage::Type type, MessageCallback<PlayerMessage> onMessage,
                                           bool isUnsafe);
    Core::Ref<Core::IDisposable> SendRequest(Common::Protocol::RpcPlayerMessage& request, Pending pending);

    void OnReceiveMessage(const Core::Ref<const PlayerMessage>& message);
    void Deliver(Subscription& subscription, const Core::Ref<const PlayerMessage>& message);
    /// Takes it out of the table; empty when it is in there no more.
    Core::Ref<Pending> Release(int requestId);
    std::vector<Core::Ref<Pending>> ReleaseUntil(Core::DateTime time);
    void Complete(Pending& pending, const Core::Ref<const PlayerMessage>& reply);
    void Fail(Pending& pending, const std::exception_ptr& error);
    void TimeOut(const std::vector<Core::Ref<Pending>>& requests);
    /// Gives back the block, once, after the callback has run.
    void End(Pending& pending, Core::FunctionRef<void()> callback);
    /// What a callback raises must not stop the others.
    void Call(const Core::RecordInfo& type, Core::FunctionRef<void()> callback);
    Core::Coroutines::Coroutine CheckExpiredHandlers();
    void RemoveDisposed();

    Core::Dep<ClientSide::Ether::IConnectionAdapter> _adapter;
    Core::Dep<Core::Client::IUIDispatcher> _dispatcher;
    Core::Dep<AsyncOperationBlocker::AsyncOperationBlocker> _operationBlocker;
    Core::Dep<Core::Client::GameEventSystem::IGameEventBus> _eventBus;
    Core::Dep<Core::ILogger> _log;
    int _packetId = 0;
    int _lastRequestId = 0;
    bool _isInitialized = false;

    mutable std::mutex _guard; // for the tables; never held during a callback
    std::map<int, Core::Ref<Pending>> _pending;
    std::array<std::vector<Core::Ref<Subscription>>, 256> _subscriptions; // by type

    Core::Lifetime _lifetime;
    Core::Coroutines::CoroutineOwner _coroutines;
};

/// A request that is yet to be sent, once.
template <class TRequest> class Operation {
public:
    using Response = typename TRequest::Response;

    Operation(GameServerApi& gameServerApi, TRequest request)
        : _gameServerApi(gameServerApi)
        , _request(std::move(request)) {}

    /// Keeps the player from touching the interface until the reply has been handled.
    Operation& SetBlocking(bool isBlocking) {
        _isBlocking = isBlocking;
        return *this;
    }

    /// One of the callbacks runs, once. Without `onResponse` nobody waits for the reply, and the result is
    /// empty.
    Core::Ref<Core::IDisposable> Send(MessageCallback<Response> onResponse, ErrorCallback onError = nullptr) {
        if (std::exchange(_isSent, true)) Core::Fail(Core::ErrorKind::Disposed, "TRequest");
        if (onResponse)
            return _gameServerApi.SendRequest(_request,
                                              {.ReplyType = Response::RecordOf_(),
                                               .OnResponse = GameServerApi::Typed(std::move(onResponse)),
                                               .OnError = std::move(onError),
                                               .IsBlocking = _isBlocking});
        if (_isBlocking)
            Core::Fail(Core::ErrorKind::NotSupported, "For blocked operation mast be onResponse");
        _gameServerApi.Send(_request, onError);
        return {};
    }

private:
    GameServerApi& _gameServerApi;
    TRequest _request;
    bool _isBlocking = false;
    bool _isSent = false;
};

} // namespace Game::Client::Messaging
