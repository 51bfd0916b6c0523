#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/GameServer/UdpHost.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Client::GameServer {

struct UdpDisconnection {
    int CodeReason = 0;
};

/// The link to the fight server during one match. Its events are raised inside `Update`.
class IUdpClient : public Core::IDisposable {
public:
    Core::Event<> OnConnected;
    Core::Event<UdpDisconnection> OnDisconnected;
    Core::Event<int> OnNetworkError;         // the socket's error code
    Core::Event<int> OnNetworkLatencyUpdate; // milliseconds
    Core::Event<Core::Ref<const Common::Protocol::PlayerMessage>> OnPlayerMessage;

    virtual bool IsSupported() const = 0;
    /// Begins to connect; the outcome arrives as an event. The server admits who has the match's token.
    virtual void Connect(const UdpEndpoint& endpoint, const std::string& token) = 0;
    /// Once a frame.
    virtual void Update() = 0;
    /// Only while it is connected.
    virtual void Send(const Common::Protocol::PlayerMessage& msg) = 0;
};

} // namespace Game::Client::GameServer
