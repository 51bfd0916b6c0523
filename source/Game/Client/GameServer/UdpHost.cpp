/*
 * Runs one end of a reliable link on ENet, as a client with one peer or as a listener on the
 * loopback address. Poll first drains ENet's events through Handle, then has Attend watch the
 * timing of each peer. Once ENet has connected, the client sends its key, and the listener answers
 * with an empty packet if it admits the peer. Each side passes on data only after its link is
 * admitted. Calls to the listener may stop the host, so both loops in Poll test it on every pass.
 */
#include "Game/Client/GameServer/UdpHost.h"

#include <cerrno>
#include <enet/enet.h>
#include <enet/time.h>

namespace Game::Client::GameServer {

namespace {

constexpr enet_uint32 ConnectAttempts = 5;
constexpr enet_uint32 ReconnectDelay = 100; // milliseconds, like the following
constexpr enet_uint32 PingInterval = 1000;
constexpr enet_uint32 DisconnectTimeout = 5000;
constexpr size_t Channels = 1;

void SendTo(ENetPeer& peer, std::span<const std::byte> data) {
    auto* packet = enet_packet_create(data.data(), data.size(), ENET_PACKET_FLAG_RELIABLE);
    if (!packet) throw std::bad_alloc();
    // ENet owns a packet once it is queued. If it refuses, as for a peer that isn't connected, the
    // packet is still ours to free and the data is dropped.
    if (enet_peer_send(&peer, 0, packet) != 0) enet_packet_destroy(packet);
    enet_host_flush(peer.host);
}

std::span<const std::byte> BytesOf(const ENetPacket& packet) {
    return std::as_bytes(std::span(packet.data, packet.dataLength));
}

void SetTimeout(ENetPeer& peer, enet_uint32 timeout) {
    // With the same least and greatest time, the time alone decides and the count of retries
    // doesn't matter.
    enet_peer_timeout(&peer, 0, timeout, timeout);
}

/// A lost request to connect is repeated after the same time again; the library would wait longer and longer.
void KeepPace(ENetPeer& peer) {
    auto& sent = peer.sentReliableCommands;
    for (auto* at = enet_list_begin(&sent); at != enet_list_end(&sent); at = enet_list_next(at)) {
        auto& command = *reinterpret_cast<ENetOutgoingCommand*>(at);
        command.roundTripTimeout = ReconnectDelay;
        // ENet looks at the commands only when this time has come, so it must move too: sent at
        // 1000, the request is due again at 1100.
        peer.nextTimeout = command.sentTime + ReconnectDelay;
    }
}

} // namespace

void UdpHost::Closer::operator()(ENetHost* host) const {
    enet_host_destroy(host);
}

bool UdpHost::Open(const ENetAddress* address, size_t peers) {
    static const bool isReady = enet_initialize() == 0;
    if (_host || !isReady) return false;
    _host.reset(enet_host_create(address, peers, Channels, 0, 0));
    // A peer has the same index here as in ENet's array, so both need the same length.
    _links.assign(peers, {});
    _isListening = address != nullptr;
    return IsRunning();
}

bool UdpHost::Start() {
    return Open(nullptr, 1);
}

bool UdpHost::Listen(int port, size_t mostPeers) {
    // ENet wants the address in network byte order, but the port in the machine's own.
    const ENetAddress address{.host = htonl(INADDR_LOOPBACK), .port = static_cast<enet_uint16>(port)};
    return Open(&address, mostPeers);
}

int UdpHost::Port() const {
    return _host ? _host->address.port : 0;
}

void UdpHost::Connect(const UdpEndpoint& endpoint, const std::string& key) {
    const ENetAddress address{.host = endpoint.Address, .port = static_cast<enet_uint16>(endpoint.Port)};
    // Needs a running host. Null comes back when no place is free, and Start opens just one.
    auto* peer = enet_host_connect(_host.get(), &address, Channels, 0);
    if (!peer) Core::Fail(Core::ErrorKind::InvalidOperation, "The client is connected already");
    // 5 attempts of 100 ms give up after about half a second; Handle sets a longer limit on
    // connection.
    SetTimeout(*peer, ConnectAttempts * ReconnectDelay);
    _key = key;
}

void UdpHost::Poll() {
    while (_host) {
        ENetEvent event;
        const int result = enet_host_service(_host.get(), &event, 0);
        if (result < 0) _listener.OnError(errno);
        if (result <= 0) break;
        // Frees the packet even if a listener throws.
        const std::unique_ptr<ENetPacket, decltype(&enet_packet_destroy)> packet(event.packet,
                                                                                 &enet_packet_destroy);
        Handle(event);
    }
    for (UdpPeer peer = 0; _host && peer < _host->peerCount; ++peer) Attend(peer);
}

void UdpHost::Handle(const ENetEvent& event) {
    const UdpPeer peer = event.peer - _host->peers;
    switch (event.type) {
    case ENET_EVENT_TYPE_NONE: break;
    case ENET_EVENT_TYPE_CONNECT:
        enet_peer_ping_interval(event.peer, PingInterval);
        // A listening host waits 10 seconds instead of 5, because Attend hangs up on a silent peer
        // after 5 and the farewell needs time to be answered.
        SetTimeout(*event.peer, _isListening ? 2 * DisconnectTimeout : DisconnectTimeout);
        if (!_isListening) SendTo(*event.peer, std::as_bytes(std::span(_key)));
        break;
    case ENET_EVENT_TYPE_RECEIVE:
        // The first packet is the key or the answer to it, and never reaches the listener as data.
        if (!_links[peer].IsAdmitted)
            Admit(*event.peer, BytesOf(*event.packet));
        else if (event.packet->dataLength > 0)
            _listener.OnReceive(peer, BytesOf(*event.packet));
        break;
    case ENET_EVENT_TYPE_DISCONNECT:
        // ENet gives 0 for a link that timed out, so Lost must remain 0.
        TellDisconnected(peer, static_cast<UdpDisconnectReason>(event.data));
        break;
    }
}

void UdpHost::Admit(ENetPeer& peer, std::span<const std::byte> key) {
    const UdpPeer number = &peer - _host->peers;
    if (_isListening) {
        const std::string_view text(reinterpret_cast<const char*>(key.data()), key.size());
        const bool isWelcome = _listener.OnConnectionRequest(number, text);
        // A host stopped in that call has taken the peer with it.
        if (!_host) return;
        if (!isWelcome)
            return enet_peer_disconnect(&peer, static_cast<enet_uint32>(UdpDisconnectReason::Refused));
        // Goes out before OnPeerConnected, so that it arrives ahead of anything the listener sends
        // from there.
        SendTo(peer, {});
    }
    _links[number].IsAdmitted = true;
    _listener.OnPeerConnected(number);
}

void UdpHost::TellDisconnected(UdpPeer peer, UdpDisconnectReason reason) {
    // Clearing the link lets the next peer in this place start afresh.
    const bool wasAdmitted = std::exchange(_links[peer], {}).IsAdmitted;
    // The listener was never told that this peer had connected, so its end is not reported either.
    if (!wasAdmitted && _isListening) return;
    if (!wasAdmitted && reason == UdpDisconnectReason::Lost) reason = UdpDisconnectReason::ConnectionFailed;
    _listener.OnPeerDisconnected(peer, reason);
}

void UdpHost::Attend(UdpPeer number) {
    auto& peer = _host->peers[number];
    auto& link = _links[number];
    if (peer.state == ENET_PEER_STATE_DISCONNECTED) return;
    if (link.IsAdmitted) {
        if (std::exchange(link.Latency, peer.roundTripTime) != peer.roundTripTime)
            _listener.OnLatency(number, static_cast<int>(peer.roundTripTime));
        // Whoever only stood still would take what is on its way for news.
        if (_isListening && ENET_TIME_DIFFERENCE(enet_time_get(), peer.lastReceiveTime) >= DisconnectTimeout)
            enet_peer_disconnect(&peer, static_cast<enet_uint32>(UdpDisconnectReason::Lost));
        return;
    }
    if (peer.state != ENET_PEER_STATE_CONNECTED) KeepPace(peer);
    const auto now = enet_time_get();
    if (link.Begin == 0) link.Begin = now;
    // Covers connecting and admission together: first seen at 2000, a link is given up at 7000.
    // The unsigned difference stays right when the clock wraps.
    if (now - link.Begin < DisconnectTimeout) return;
    // A reset raises no event, so the loss has to be told by hand.
    enet_peer_reset(&peer);
    TellDisconnected(number, UdpDisconnectReason::Lost);
}

void UdpHost::Send(UdpPeer peer, std::span<const std::byte> data) {
    if (_host) SendTo(_host->peers[peer], data);
}

void UdpHost::Disconnect(UdpPeer peer) {
    if (_host)
        enet_peer_disconnect_later(&_host->peers[peer],
                                   static_cast<enet_uint32>(UdpDisconnectReason::ClosedByPeer));
}

void UdpHost::Stop() {
    // Moved out first, so that the host counts as stopped at once and a second call finds nothing;
    // the socket closes when this local goes.
    const auto host = std::move(_host);
    // The notices are sent immediately, since no later Poll could do it.
    for (size_t i = 0; host && i < host->peerCount; ++i)
        enet_peer_disconnect_now(&host->peers[i],
                                 static_cast<enet_uint32>(UdpDisconnectReason::ClosedByPeer));
}

} // namespace Game::Client::GameServer
