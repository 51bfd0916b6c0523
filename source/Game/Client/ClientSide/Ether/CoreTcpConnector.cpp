/*
 * Runs one TCP connection on a thread of its own, from the attempt to connect until the end. Run
 * is a coroutine that connects, reads until an error, and reports to the listener, with
 * OnDisconnect as its last call. Other threads don't touch the socket: Send and Disconnect post
 * their work to _context, where Write and Close do it.
 */
#include "Game/Client/ClientSide/Ether/CoreTcpConnector.h"

namespace Game::Client::ClientSide::Ether {

using asio::ip::tcp;

namespace {

tcp::endpoint Parse(const ServerDiscovery::EndpointPayload& endpoint) {
    asio::error_code error;
    const auto address = asio::ip::make_address(endpoint.Ip, error);
    if (error) Core::Fail(Core::ErrorKind::Format, "\"{0}\" is no IP address", endpoint.Ip);
    // The range is checked before the cast, which would turn 65536 into port 0.
    if (endpoint.Port < 0 || endpoint.Port > 0xFFFF) Core::FailOutOfRange("port");
    return {address, static_cast<uint16_t>(endpoint.Port)};
}

/// What ends a connection in the normal course of things.
bool IsPlainDisconnect(asio::error_code error) {
    // These errors reach the listener as OnDisconnect without an OnError, even a refused attempt
    // to connect. The last one, operation_aborted, is what our own Close causes in a pending read.
    const asio::error_code plain[] = {asio::error::eof,           asio::error::connection_aborted,
                                      asio::error::broken_pipe,   asio::error::connection_reset,
                                      asio::error::shut_down,     asio::error::connection_refused,
                                      asio::error::not_connected, asio::error::operation_aborted};
    return std::ranges::find(plain, error) != std::end(plain);
}

} // namespace

CoreTcpConnector::CoreTcpConnector(const ServerDiscovery::EndpointPayload& endpoint,
                                   IConnectionListener& listener, Core::Ref<Core::ILogger> log)
    : _listener(listener)
    , _log(std::move(log))
    , _socket(_context) {
    // Run has to be spawned before the thread starts, since run() returns at once when the context
    // has no work.
    asio::co_spawn(_context, Run(Parse(endpoint)), asio::detached);
    _thread = std::thread([this] { _context.run(); });
}

CoreTcpConnector::~CoreTcpConnector() {
    // Closing the socket aborts the pending connect or read, so that Run can finish and the join
    // returns. This must not happen on the connection's own thread, for example in OnMessage,
    // because a thread can't join itself.
    Disconnect();
    _thread.join();
}

void CoreTcpConnector::Disconnect() {
    // Set before the work is posted, so that IsConnected is false at once and the errors caused by
    // closing aren't reported.
    _isEnding = true;
    asio::post(_context, [this] { Close(); });
}

void CoreTcpConnector::Send(const Common::Protocol::PlayerMessage& message) {
    if (!IsConnected()) return;
    // The message is turned into bytes on the caller's thread, so it needn't outlive the call.
    // While a write is under way, frames gather in _waiting and then go out together in one write.
    asio::post(_context, [this, frame = _fmt.Format(message)] {
        _waiting.insert(_waiting.end(), frame.begin(), frame.end());
        if (_written.empty()) Write();
    });
}

asio::awaitable<void> CoreTcpConnector::Run(tcp::endpoint endpoint) {
    asio::error_code error;
    const auto into = [&error] { return asio::redirect_error(asio::use_awaitable, error); };
    co_await _socket.async_connect(endpoint, into());
    if (!error && !_isEnding) {
        asio::error_code ignored;
        _socket.set_option(asio::socket_base::keep_alive(true), ignored);
        _socket.set_option(tcp::no_delay(true), ignored);
        _isConnected = true;
        _listener.OnConnect();
    }
    std::vector<std::byte> buffer(1 << 16);
    while (!error) {
        const auto size = co_await _socket.async_read_some(asio::buffer(buffer), into());
        // Read has already told the listener what went wrong. Leaving with error unset avoids a
        // second OnError.
        if (!error && !Read(std::span(buffer).first(size))) break;
    }
    // A failed write closes the socket, and the read then ends with a mere abort. The write's
    // error is put in its place, so that the real cause is judged and reported.
    if (_writeError) error = _writeError;
    if (error && !_isEnding && !IsPlainDisconnect(error))
        _listener.OnError(Core::Format("Client caught an error with code {0}", error.message()));
    _isConnected = false;
    Close();
    _listener.OnDisconnect();
}

bool CoreTcpConnector::Read(std::span<const std::byte> chunk) {
    // An exception from the listener's OnMessage ends up here too and closes the connection, just
    // like unreadable bytes.
    try {
        for (auto& [code, message] : _fmt.ReadMessages(chunk)) {
            if (message)
                _listener.OnMessage(std::move(message));
            else
                _log->Error("message == null => key: {0}", code);
        }
        return true;
    } catch (const std::exception& error) {
        _listener.OnError(Core::Format("Error read message. Trying disconnect... {0}", error.what()));
        return false;
    }
}

void CoreTcpConnector::Write() {
    // The write reads from _written until its handler runs, so nothing may change that buffer
    // before then. It is empty at the swap, which leaves _waiting empty for new frames.
    std::swap(_written, _waiting);
    asio::async_write(_socket, asio::buffer(_written), [this](asio::error_code error, size_t) {
        _written.clear();
        if (error) {
            _writeError = error;
            Close();
        } else if (!_waiting.empty()) {
            Write();
        }
    });
}

void CoreTcpConnector::Close() {
    asio::error_code ignored;
    _socket.close(ignored);
}

} // namespace Game::Client::ClientSide::Ether
