/*
 * Relays UDP datagrams between a client and a server through two loopback sockets and drops some
 * at random. The client talks to Endpoint instead of the server's port. Pass has to be called
 * again and again; each call empties both sockets without waiting.
 */
#pragma once

#include "Game/Client/GameServer/UdpHost.h"

#include <array>
#include <asio.hpp>
#include <random>

namespace Game::Client::GameServer {

/// Stands between a client and a server on this machine and loses some of the datagrams, both ways. The
/// server sees each new client come from a port of its own.
class LossyLink {
public:
    using udp = asio::ip::udp;

    LossyLink(int serverPort, double loss)
        : Loss(loss)
        , _server(asio::ip::address_v4::loopback(), static_cast<uint16_t>(serverPort)) {}

    UdpEndpoint Endpoint() const {
        // The address is in network byte order, the port in the host's.
        return {.Address = htonl(INADDR_LOOPBACK), .Port = _toClient.local_endpoint().port()};
    }

    void Pass() {
        udp::endpoint from;
        while (const auto size = Receive(_toClient, from)) {
            // A new sender gets a fresh socket; the old one closes, and replies waiting in it are
            // gone.
            if (std::exchange(_client, from) != from) _toServer = Open();
            Forward(_toServer, _server, size);
        }
        while (const auto size = Receive(_toServer, from)) Forward(_toClient, _client, size);
    }

    // From 0 to 1. Draws lie below 1, so 1 loses everything and 0 nothing.
    double Loss;
    int Lost = 0;

private:
    udp::socket Open() {
        udp::socket socket(_context, udp::endpoint(asio::ip::address_v4::loopback(), 0));
        socket.non_blocking(true);
        return socket;
    }
    size_t Receive(udp::socket& socket, udp::endpoint& from) {
        asio::error_code error;
        // Overwrites _datagram, so it must be forwarded before the next call.
        const auto size = socket.receive_from(asio::buffer(_datagram), from, 0, error);
        return error ? 0 : size;
    }
    void Forward(udp::socket& socket, const udp::endpoint& to, size_t size) {
        if (std::uniform_real_distribution<>()(_random) < Loss)
            ++Lost;
        else
            socket.send_to(asio::buffer(_datagram, size), to);
    }

    // Declared before the sockets, which are opened on it.
    asio::io_context _context;
    udp::endpoint _server;
    udp::endpoint _client;
    udp::socket _toClient = Open();
    udp::socket _toServer = Open();
    std::array<char, 65536> _datagram;
    std::mt19937 _random{1};
};

} // namespace Game::Client::GameServer
