/*
 * Plays the server's side for the UDP client tests: it admits peers by their key and records who
 * came, why one left and the ids of the messages read. Tests poll Host and then look at the
 * fields.
 */
#pragma once

#include "Game/Client/GameServer/UdpHost.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

namespace Game::Client::GameServer {

using Common::Protocol::PingDtoA2A;

/// The fight server's end.
struct TestFightServer : IUdpListener {
    // Port 0 lets the system choose a free port; tests read it from Host.Port().
    TestFightServer() { Host.Listen(0, 4); }

    bool OnConnectionRequest(UdpPeer, std::string_view key) override { return key == "token"; }
    void OnPeerConnected(UdpPeer peer) override { Peer = peer; }
    void OnPeerDisconnected(UdpPeer, UdpDisconnectReason reason) override { Gone = reason; }
    void OnReceive(UdpPeer, std::span<const std::byte> data) override {
        for (const auto& received : Formatter.ReadMessages(data)) Ids.push_back(received.Message->PacketId);
    }

    std::vector<std::byte> Frame(int id) {
        PingDtoA2A message;
        message.PacketId = id;
        return Formatter.Format(message);
    }

    UdpHost Host{*this};
    Common::Protocol::PlayerMessageProtoFormatter Formatter;
    // Stays set after the peer has left.
    std::optional<UdpPeer> Peer;
    std::optional<UdpDisconnectReason> Gone;
    std::vector<int> Ids;
};

} // namespace Game::Client::GameServer
