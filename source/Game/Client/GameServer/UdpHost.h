#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/Reference.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

struct _ENetHost;
struct _ENetPeer;
struct _ENetAddress;
struct _ENetEvent;

namespace Game::Client::GameServer {

struct UdpEndpoint {
    uint32_t Address = 0; // IPv4, its first number in the lowest byte
    int Port = 0;
};

/// A peer's place at its host, which is free again once the peer has gone.
using UdpPeer = size_t;

ENUM(UdpDisconnectReason, int, Lost, ConnectionFailed, ClosedByPeer, Refused);

/// Hears what happens on a host, which it may stop meanwhile.
class IUdpListener {
public:
    virtual ~IUdpListener() = default;
    /// For a host that others connect to: whether it admits the bearer of that key.
    virtual bool OnConnectionRequest(UdpPeer peer, std::string_view key) { return false; }
    virtual void OnPeerConnected(UdpPeer peer) = 0;
    virtual void OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason reason) = 0;
    virtual void OnReceive(UdpPeer peer, std::span<const std::byte> data) = 0;
    virtual void OnLatency(UdpPeer peer, int milliseconds) {}
    virtual void OnError(int socketError) {}
};

/// One end of links over UDP on which messages arrive whole, once and in order. Nothing happens but in the
/// calls of its owner; a link that isn't polled for some seconds is lost.
///
/// Whoever connects sends a key as its first message; the other side answers with an empty message, or hangs
/// up.
class UdpHost {
public:
    explicit UdpHost(IUdpListener& listener) : _listener(listener) {}
    UdpHost(const UdpHost&) = delete;
    UdpHost& operator=(const UdpHost&) = delete;
    ~UdpHost() { Stop(); }

    /// To connect somewhere. False when it runs already, or no socket is to be had.
    bool Start();
    /// To be connected to, from this machine only; 0 takes any free port. It ends links that are silent, and
    /// reports them as lost once the other side knows it, or has been silent for as long again.
    bool Listen(int port, size_t mostPeers);
    int Port() const;
    bool IsRunning() const { return _host != nullptr; }

    void Connect(const UdpEndpoint& endpoint, const std::string& key);
    void Poll();
    void Send(UdpPeer peer, std::span<const std::byte> data);
    /// After what was sent has arrived.
    void Disconnect(UdpPeer peer);
    /// Tells the peers and closes the socket.
    void Stop();

private:
    struct Link {
        bool IsAdmitted = false;
        uint32_t Begin = 0; // of the attempt to connect
        uint32_t Latency = 0;
    };
    struct Closer {
        void operator()(_ENetHost* host) const;
    };

    bool Open(const _ENetAddress* address, size_t peers);
    void Handle(const _ENetEvent& event);
    void Admit(_ENetPeer& peer, std::span<const std::byte> key);
    void TellDisconnected(UdpPeer peer, UdpDisconnectReason reason);
    /// What the library leaves to its user: the pace of connecting, an end to waiting, the latency.
    void Attend(UdpPeer peer);

    IUdpListener& _listener;
    std::unique_ptr<_ENetHost, Closer> _host;
    std::vector<Link> _links;
    std::string _key;
    bool _isListening = false;
};

} // namespace Game::Client::GameServer
