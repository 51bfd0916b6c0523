#pragma once

#include "Core/Logging/ILogger.h"
#include "Game/Client/ClientSide/Ether/IConnectionListener.h"
#include "Game/Client/ServerDiscovery/ConfigHost.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include <asio.hpp>
#include <atomic>
#include <thread>

namespace Game::Client::ClientSide::Ether {

/// One attempt to connect, and the connection that comes of it. Its thread ends with it.
class CoreTcpConnector {
public:
    /// The listener outlives it.
    CoreTcpConnector(const ServerDiscovery::EndpointPayload& endpoint, IConnectionListener& listener,
                     Core::Ref<Core::ILogger> log);
    ~CoreTcpConnector();

    bool IsConnected() const { return _isConnected && !_isEnding; }
    void Disconnect();
    void Send(const Common::Protocol::PlayerMessage& message);

private:
    asio::awaitable<void> Run(asio::ip::tcp::endpoint endpoint);
    /// False when it can't be read.
    bool Read(std::span<const std::byte> chunk);
    void Write();
    void Close();

    IConnectionListener& _listener;
    Core::Ref<Core::ILogger> _log;
    Common::Protocol::PlayerMessageProtoFormatter _fmt;
    asio::io_context _context;
    asio::ip::tcp::socket _socket;
    std::vector<std::byte> _written; // by the write under way
    std::vector<std::byte> _waiting; // for the next one
    asio::error_code _writeError;
    std::atomic<bool> _isConnected = false;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};

} // namespace Game::Client::ClientSide::Ether
