#pragma once

#include "Core/Base/IDisposable.h"
#include "Game/Client/ServerDiscovery/ConfigHost.h"
#include "Game/Common/Protocol/PlayerMessage.h"

#include <functional>

namespace Game::Client::ClientSide::Ether {

using MessageHandler = std::function<void(Core::Ref<const Common::Protocol::PlayerMessage>)>;

/// The one long-lived connection to the meta server. Each handler replaces the one of before.
class IConnectionAdapter : public Core::IDisposable {
public:
    virtual bool IsConnected() const = 0;
    /// The handler runs on the connection's thread, and never again once another is set.
    virtual void SetMessageHandler(MessageHandler handler) = 0;
    virtual void SetServerHost(ServerDiscovery::ConfigHost host) = 0;
    virtual void TryConnectToServer() = 0;
    virtual void DisconnectFromServer() = 0;
    /// Without a connection the message is dropped.
    virtual void Send(const Common::Protocol::PlayerMessage& message) = 0;

    /// These run on the main thread, and only for the latest attempt to connect. Disconnect is the last, and
    /// follows an error too.
    virtual void OnConnectHandler(std::function<void()> onConnect) = 0;
    virtual void OnErrorHandler(std::function<void()> onError) = 0;
    virtual void OnDisconnectHandler(std::function<void()> onDisconnect) = 0;
};

} // namespace Game::Client::ClientSide::Ether
