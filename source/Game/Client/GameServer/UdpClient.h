/*
 * Puts the client interface of a match on top of UdpHost. The class hands itself to its host as
 * the listener, so calls go down through the public methods and events come back through the
 * private overrides.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/GameServer/IUdpClient.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

namespace Game::Client::GameServer {

// Has to be owned by a shared_ptr, since Update keeps the client alive through weak_from_this.
class UdpClient : public IUdpClient, IUdpListener, public std::enable_shared_from_this<UdpClient> {
public:
    explicit UdpClient(Core::Dep<Core::ILogger> log);

    bool IsSupported() const override { return true; }
    void Connect(const UdpEndpoint& endpoint, const std::string& token) override;
    void Update() override;
    void Send(const Common::Protocol::PlayerMessage& msg) override;
    // Raises no OnDisconnected, as the host reports nothing about a stop of its own.
    void Dispose() override { _host.Stop(); }

private:
    void OnPeerConnected(UdpPeer peer) override;
    void OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason reason) override;
    void OnReceive(UdpPeer peer, std::span<const std::byte> data) override;
    void OnLatency(UdpPeer peer, int milliseconds) override;
    void OnError(int socketError) override;

    Core::Dep<Core::ILogger> _log;
    Common::Protocol::PlayerMessageProtoFormatter _fmt;
    UdpHost _host;
    UdpPeer _peer = 0;
};

} // namespace Game::Client::GameServer
