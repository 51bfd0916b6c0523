#pragma once

#include "Game/Client/ServerDiscovery/ConfigHost.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include <asio.hpp>

namespace Game::Client::ClientSide::Ether {

/// The server's end of a connection on the loopback address, played by the test step by step.
class TestServer {
public:
    using PlayerMessage = Common::Protocol::PlayerMessage;
    using tcp = asio::ip::tcp;

    ServerDiscovery::ConfigHost Host() const {
        ServerDiscovery::ConfigHost host;
        host.Ip = "127.0.0.1";
        host.Port = _port;
        return host;
    }

    void Accept() {
        _socket = _door.accept();
        _socket.set_option(tcp::no_delay(true));
        _formatter.Reset();
    }
    void Write(std::span<const std::byte> bytes) {
        asio::write(_socket, asio::buffer(bytes.data(), bytes.size()));
    }
    void Send(const PlayerMessage& message) { Write(_formatter.Format(message)); }
    /// Waits for the next message; empty when the client has gone.
    Core::Ref<const PlayerMessage> Read() {
        std::vector<std::byte> chunk(1 << 16);
        while (_received.empty()) {
            asio::error_code error;
            chunk.resize(_socket.read_some(asio::buffer(chunk), error));
            if (error) return nullptr;
            for (auto& [code, message] : _formatter.ReadMessages(chunk)) _received.push_back(message);
            chunk.resize(1 << 16);
        }
        const auto message = _received.front();
        _received.erase(_received.begin());
        return message;
    }
    /// Ends the connection in order.
    void Shutdown() { _socket.close(); }
    /// The same, but goes on listening.
    void ShutdownHalf() { _socket.shutdown(tcp::socket::shutdown_send); }
    void Abort() {
        _socket.set_option(asio::socket_base::linger(true, 0));
        _socket.close();
    }

private:
    asio::io_context _context;
    tcp::acceptor _door{_context, tcp::endpoint(asio::ip::address_v4::loopback(), 0)};
    const int _port = _door.local_endpoint().port();
    tcp::socket _socket{_context};
    Common::Protocol::PlayerMessageProtoFormatter _formatter;
    std::vector<Core::Ref<const PlayerMessage>> _received;
};

} // namespace Game::Client::ClientSide::Ether
