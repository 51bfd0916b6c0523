/*
 * Fills the place of a UDP client where there is none: IsSupported answers false, and the other
 * calls return at once and keep no state.
 */
#pragma once

#include "Game/Client/GameServer/IUdpClient.h"

namespace Game::Client::GameServer {

/// For platforms without UDP: never connects.
class UnsupportedUdpClient : public IUdpClient {
public:
    bool IsSupported() const override { return false; }
    void Connect(const UdpEndpoint&, const std::string&) override {}
    void Update() override {}
    void Send(const Common::Protocol::PlayerMessage&) override {}
    void Dispose() override {}
};

} // namespace Game::Client::GameServer
