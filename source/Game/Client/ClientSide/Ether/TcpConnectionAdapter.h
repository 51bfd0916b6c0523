/*
 * Turns the events of a TCP connection into the callbacks of IConnectionAdapter. The game sets
 * host and handlers and calls TryConnectToServer, Send and DisconnectFromServer, while the
 * connector reports back through the private IConnectionListener overrides. The connector has a
 * thread of its own, so connection events reach the game's handlers through Tell on the main
 * thread.
 */
#pragma once

#include "Core/Base/Lifetime.h"
#include "Core/Client/IUIDispatcher.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/ClientSide/Ether/IConnectionListener.h"

#include <mutex>

namespace Game::Client::ClientSide::Ether {

class CoreTcpConnector;

class TcpConnectionAdapter : public IConnectionAdapter, public IConnectionListener {
public:
    TcpConnectionAdapter(Core::Dep<Core::Client::IUIDispatcher> dispatcher, Core::Dep<Core::ILogger> log);
    // Has to be defined where CoreTcpConnector is complete, since the unique_ptr deletes it there.
    ~TcpConnectionAdapter() override;

    bool IsConnected() const override;
    void SetMessageHandler(MessageHandler handler) override;
    // Only stores the host; the call itself neither opens nor moves a connection.
    void SetServerHost(ServerDiscovery::ConfigHost host) override { _host = std::move(host); }
    void TryConnectToServer() override;
    void DisconnectFromServer() override;
    void Send(const Common::Protocol::PlayerMessage& message) override;
    // There is one handler for each event, so a second call replaces the first handler.
    void OnConnectHandler(std::function<void()> onConnect) override { _onConnect = std::move(onConnect); }
    void OnErrorHandler(std::function<void()> onError) override { _onError = std::move(onError); }
    void OnDisconnectHandler(std::function<void()> onDisconnect) override {
        _onDisconnect = std::move(onDisconnect);
    }
    void Dispose() override;

private:
    void OnConnect() override;
    void OnMessage(Core::Ref<const Common::Protocol::PlayerMessage> message) override;
    void OnError(const std::string& reason) override;
    void OnDisconnect() override;
    /// Calls the handler on the main thread, unless another attempt has begun by then.
    void Tell(std::function<void()> TcpConnectionAdapter::*handler);

    Core::Dep<Core::Client::IUIDispatcher> _dispatcher;
    Core::Dep<Core::ILogger> _log;
    ServerDiscovery::ConfigHost _host;
    std::function<void()> _onConnect;
    std::function<void()> _onError;
    std::function<void()> _onDisconnect;
    std::mutex _handling; // held while a message is handled
    MessageHandler _messageHandler;
    int _attempt = 0; // changes only while there is no connector
    Core::Lifetime _lifetime;
    // Members are destroyed in reverse order, so the connector goes first, while the mutex and the
    // handlers still exist. A member declared below it would be gone before the connector is.
    std::unique_ptr<CoreTcpConnector> _connector; // the last member: its thread uses the others
};

} // namespace Game::Client::ClientSide::Ether
