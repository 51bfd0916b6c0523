/*
 * Keeps one adapter alive over a series of connections, each held by a new CoreTcpConnector.
 * Messages go to their handler directly on the connection's thread, under the lock _handling.
 * Connect, error and disconnect go through Tell to the dispatcher instead, marked with the number
 * of their attempt.
 */
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"

#include "Game/Client/ClientSide/Ether/CoreTcpConnector.h"

namespace Game::Client::ClientSide::Ether {

TcpConnectionAdapter::TcpConnectionAdapter(Core::Dep<Core::Client::IUIDispatcher> dispatcher,
                                           Core::Dep<Core::ILogger> log)
    : _dispatcher(std::move(dispatcher))
    , _log(std::move(log)) {}

// Defined here, where CoreTcpConnector is a complete type and can be deleted.
TcpConnectionAdapter::~TcpConnectionAdapter() = default;

bool TcpConnectionAdapter::IsConnected() const {
    return _connector && _connector->IsConnected();
}

void TcpConnectionAdapter::SetMessageHandler(MessageHandler handler) {
    // Waits for a handler that is running on the connection's thread, so the old one is no longer
    // in use when this returns.
    const std::lock_guard lock(_handling);
    _messageHandler = std::move(handler);
}

void TcpConnectionAdapter::TryConnectToServer() {
    // The old connector goes first, and its destructor joins its thread. Whatever it still tells
    // therefore carries the old number, and the count rises before the new thread can read it.
    _connector.reset();
    ++_attempt;
    _connector = std::make_unique<CoreTcpConnector>(_host.ToEndpoint(), *this, _log);
}

void TcpConnectionAdapter::DisconnectFromServer() {
    if (_connector) _connector->Disconnect();
}

void TcpConnectionAdapter::Send(const Common::Protocol::PlayerMessage& message) {
    if (_connector) _connector->Send(message);
}

void TcpConnectionAdapter::Dispose() {
    SetMessageHandler(nullptr);
    // The handlers are cleared before the connection ends, so its OnDisconnect calls nobody.
    _onConnect = _onError = _onDisconnect = nullptr;
    DisconnectFromServer();
}

void TcpConnectionAdapter::OnConnect() {
    _log->Trace("Connected to server");
    Tell(&TcpConnectionAdapter::_onConnect);
}

void TcpConnectionAdapter::OnMessage(Core::Ref<const Common::Protocol::PlayerMessage> message) {
    const std::lock_guard lock(_handling);
    if (_messageHandler) _messageHandler(std::move(message));
}

void TcpConnectionAdapter::OnError(const std::string& reason) {
    _log->Error("Connection error: {0}", reason);
    Tell(&TcpConnectionAdapter::_onError);
}

void TcpConnectionAdapter::OnDisconnect() {
    _log->Trace("Disconnected from server");
    Tell(&TcpConnectionAdapter::_onDisconnect);
}

void TcpConnectionAdapter::Tell(std::function<void()> TcpConnectionAdapter::*handler) {
    _dispatcher->Dispatch(_lifetime.Guard([this, handler, attempt = _attempt] {
        // An error queued by attempt 3 is dropped if attempt 4 has begun before it runs.
        if (attempt != _attempt) return;
        if (const auto call = this->*handler) call(); // which may replace the handler
    }));
}

} // namespace Game::Client::ClientSide::Ether
