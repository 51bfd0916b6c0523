/*
 * Carries player messages over a UdpHost with a single peer. Send formats a message for the peer
 * noted on connection, while Update polls the host, which calls back here with bytes and changes
 * of the link that go on as events.
 */
#include "Game/Client/GameServer/UdpClient.h"

namespace Game::Client::GameServer {

namespace {

constexpr int OperationAborted = 995;

} // namespace

// The host merely keeps the reference here, so it doesn't matter that this object is still being
// built.
UdpClient::UdpClient(Core::Dep<Core::ILogger> log) : _log(std::move(log)), _host(*this) {}

void UdpClient::Connect(const UdpEndpoint& endpoint, const std::string& token) {
    // A failed start is reported within this call, not from Update.
    if (_host.Start())
        _host.Connect(endpoint, token);
    else
        OnNetworkError.Invoke(OperationAborted);
}

void UdpClient::Update() {
    const auto kept = weak_from_this().lock(); // a listener may let go of this client
    _host.Poll();
}

void UdpClient::Send(const Common::Protocol::PlayerMessage& msg) {
    _host.Send(_peer, _fmt.Format(msg));
}

void UdpClient::OnPeerConnected(UdpPeer peer) {
    _log->Info("OnPeerConnected: {0}", peer);
    _peer = peer;
    OnConnected.Invoke();
}

void UdpClient::OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason reason) {
    _log->Info("OnPeerDisconnected: {0} {1}", peer, reason);
    OnDisconnected.Invoke({.CodeReason = static_cast<int>(reason)});
}

void UdpClient::OnReceive(UdpPeer peer, std::span<const std::byte> data) {
    std::vector<Common::Protocol::ReceivedMessage> messages;
    try {
        // The whole packet is read before the first event, so data that fails midway raises no
        // message at all.
        messages = _fmt.ReadMessages(data);
    } catch (...) {
        _fmt.Reset(); // else the rest of the match could not be read
        throw;
    }
    for (const auto& [code, message] : messages) {
        if (!_host.IsRunning()) return; // a listener has disposed this client
        // A null message has a type the formatter doesn't know; it is skipped and the following
        // ones still go out.
        if (message)
            OnPlayerMessage.Invoke(message);
        else
            _log->Warn("Unknown message of type {0}", code);
    }
}

void UdpClient::OnLatency(UdpPeer peer, int milliseconds) {
    OnNetworkLatencyUpdate.Invoke(milliseconds);
}

void UdpClient::OnError(int socketError) {
    _log->Warn("OnNetworkError: {0}", socketError);
    OnNetworkError.Invoke(socketError);
}

} // namespace Game::Client::GameServer
