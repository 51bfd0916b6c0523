#pragma once

#include "Core/Extensions/IService.h"
#include "Game/Common/Protocol/PlayerMessage.h"

#include <functional>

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
class IGameServerApi : public Core::IService {
public:
    /// From now on requests that get no reply within 20 seconds fail. Blocking ones have 40: by then the
    /// blocker has signed the player in anew.
    virtual void Init() = 0;
    /// Sends a message without waiting for a reply, and numbers it. Without a connection it is lost.
    virtual void Send(PlayerMessage& message, const ErrorCallback& onError = nullptr) = 0;
    void Send(PlayerMessage&& message, const ErrorCallback& onError = nullptr) { Send(message, onError); }
    template <class TRequest> Operation<TRequest> Request(TRequest request) {
        return Operation<TRequest>(*this, std::move(request));
    }

    /// Hears the messages of exactly that type that are no replies.
    template <class TMessage> Core::Ref<Core::IDisposable> Subscribe(MessageCallback<TMessage> onMessage) {
        return SubscribeTo(TMessage::Code_, Typed(std::move(onMessage)), false);
    }
    /// The same on the connection's thread, as soon as the message is there. After Dispose the callback
    /// neither runs nor is still running.
    template <class TMessage>
    Core::Ref<Core::IDisposable> SubscribeUnsafe(MessageCallback<TMessage> onMessage) {
        return SubscribeTo(TMessage::Code_, Typed(std::move(onMessage)), true);
    }

    /// Of the blocking ones.
    virtual int PendingRequestsCount() const = 0;
    bool RequestBlocked() const { return PendingRequestsCount() > 0; }
    virtual std::string ToString() const = 0;

protected:
    /// The reply to a request, and what waits for it.
    struct Reply {
        const Core::RecordInfo& Type;
        MessageCallback<PlayerMessage> OnResponse;
        ErrorCallback OnError;
        bool IsBlocking;
    };
    virtual Core::Ref<Core::IDisposable> SendRequest(Common::Protocol::RpcPlayerMessage& request,
                                                     Reply reply) = 0;
    virtual Core::Ref<Core::IDisposable>
    SubscribeTo(PlayerMessage::Type type, MessageCallback<PlayerMessage> onMessage, bool isUnsafe) = 0;

private:
    template <class> friend class Operation;

    template <class TMessage>
    static MessageCallback<PlayerMessage> Typed(MessageCallback<TMessage> callback) {
        return [callback = std::move(callback)](const Core::Ref<const PlayerMessage>& message) {
            callback(Core::Ref<const TMessage>(message, static_cast<const TMessage*>(message.Get())));
        };
    }
};

/// A request that is yet to be sent, once.
template <class TRequest> class Operation {
public:
    using Response = typename TRequest::Response;

    Operation(IGameServerApi& gameServerApi, TRequest request)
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
                                              {.Type = Response::RecordOf_(),
                                               .OnResponse = IGameServerApi::Typed(std::move(onResponse)),
                                               .OnError = std::move(onError),
                                               .IsBlocking = _isBlocking});
        if (_isBlocking)
            Core::Fail(Core::ErrorKind::NotSupported, "For blocked operation mast be onResponse");
        _gameServerApi.Send(_request, onError);
        return {};
    }

private:
    IGameServerApi& _gameServerApi;
    TRequest _request;
    bool _isBlocking = false;
    bool _isSent = false;
};

} // namespace Game::Client::Messaging
