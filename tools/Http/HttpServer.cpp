#include "tools/Http/HttpServer.h"

#include <asio.hpp>
#include <condition_variable>
#include <fmt/format.h>
#include <list>
#include <sstream>
#include <thread>

namespace Tools::Http {

using asio::ip::tcp;

/// A thread for the door, and one for each connection.
class HttpServer::Connections {
public:
    explicit Connections(int port)
        : _door(_context, tcp::endpoint(asio::ip::address_v4::loopback(), static_cast<uint16_t>(port))) {
        Port = _door.local_endpoint().port();
        _accepting = std::thread([this] { Accept(); });
    }

    ~Connections() {
        {
            const std::lock_guard lock(Mutex);
            _isEnding = true;
            ::shutdown(_door.native_handle(), SHUT_RDWR);
            for (auto& connection : _connections) ::shutdown(connection.Socket.native_handle(), SHUT_RDWR);
        }
        _ending.notify_all();
        _accepting.join(); // no connection comes after this
        _connections.clear();
    }

    int Port = 0;
    mutable std::mutex Mutex;
    std::map<std::string, HttpHandler> Handlers;
    std::vector<ReceivedHttpRequest> Requests;

private:
    void Accept() {
        for (;;) {
            asio::error_code error;
            tcp::socket socket(_context);
            _door.accept(socket, error);
            const std::lock_guard lock(Mutex);
            if (_isEnding) return;
            _connections.remove_if([](const Connection& connection) { return connection.IsOver.load(); });
            if (error) continue;
            auto& connection = _connections.emplace_back(std::move(socket));
            connection.Thread = std::jthread([this, &connection] {
                Serve(connection.Socket);
                connection.IsOver = true;
            });
        }
    }

    void Serve(tcp::socket& socket) {
        std::string input;
        try {
            while (Answer(socket, input)) {
            }
        } catch (const std::exception& error) {
            fmt::print(stderr, "HTTP: {}\n", error.what()); // ends with its connection
        }
        ::shutdown(socket.native_handle(), SHUT_RDWR);
    }

    /// Takes one request and answers it; false when the connection ends.
    bool Answer(tcp::socket& socket, std::string& input) {
        asio::error_code error;
        const auto headSize = asio::read_until(socket, asio::dynamic_buffer(input), "\r\n\r\n", error);
        if (error) return false;
        auto request = ReadHead(input.substr(0, headSize));
        input.erase(0, headSize);
        const auto length = request.Headers.find("content-length");
        const size_t bodySize = length != request.Headers.end() ? std::stoul(length->second) : 0;
        if (input.size() < bodySize)
            asio::read(socket, asio::dynamic_buffer(input), asio::transfer_exactly(bodySize - input.size()),
                       error);
        request.Body = input.substr(0, bodySize);
        input.erase(0, bodySize);

        const auto reply = HandlerOf(request.Path)(request);
        std::unique_lock lock(Mutex);
        Requests.push_back(std::move(request));
        const auto waitForEnd = [&] { _ending.wait(lock, [this] { return _isEnding; }); };
        if (reply.IsSilent && reply.CutAfter == std::string::npos) waitForEnd();
        if (_ending.wait_for(lock, reply.Delay, [this] { return _isEnding; })) return false;
        lock.unlock();

        const auto location = reply.Location.empty() ? "" : "\r\nLocation: " + reply.Location;
        const auto head = "HTTP/1.1 " + std::to_string(reply.Status) +
                          " Scripted\r\nContent-Type: " + reply.MediaType + location +
                          "\r\nContent-Length: " + std::to_string(reply.Body.size()) + "\r\n\r\n";
        asio::write(socket, asio::buffer(head + reply.Body.substr(0, reply.CutAfter)), error);
        lock.lock();
        if (reply.IsSilent) waitForEnd();
        return !error && reply.CutAfter == std::string::npos;
    }

    HttpHandler HandlerOf(const std::string& path) const {
        const std::lock_guard lock(Mutex);
        const auto exact = Handlers.find(path);
        if (exact != Handlers.end()) return exact->second;
        for (const auto& [folder, handler] : Handlers)
            if (folder.ends_with('/') && path.starts_with(folder)) return handler;
        return [](const auto&) { return HttpReply{.Body = "not found", .Status = 404}; };
    }

    static ReceivedHttpRequest ReadHead(const std::string& head) {
        std::istringstream lines(head);
        ReceivedHttpRequest request;
        std::string target, line;
        lines >> request.Method >> target;
        std::getline(lines, line);
        const auto question = target.find('?');
        request.Path = target.substr(0, question);
        if (question != std::string::npos) request.Query = target.substr(question + 1);
        while (std::getline(lines, line) && line != "\r") {
            const auto colon = line.find(':');
            auto name = line.substr(0, colon);
            for (auto& letter : name)
                letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
            request.Headers[name] = line.substr(colon + 2, line.size() - colon - 3);
        }
        return request;
    }

    struct Connection {
        explicit Connection(tcp::socket socket) : Socket(std::move(socket)) {}

        tcp::socket Socket;
        std::atomic<bool> IsOver = false;
        std::jthread Thread;
    };

    asio::io_context _context;
    tcp::acceptor _door;
    std::thread _accepting;
    std::list<Connection> _connections;
    std::condition_variable _ending;
    bool _isEnding = false;
};

HttpServer::HttpServer(int port) : _connections(std::make_unique<Connections>(port)) {}
HttpServer::~HttpServer() = default;

int HttpServer::Port() const {
    return _connections->Port;
}

std::string HttpServer::Address() const {
    return "http://127.0.0.1:" + std::to_string(Port());
}

void HttpServer::Script(const std::string& path, HttpReply reply) {
    Handle(path, [reply = std::move(reply)](const auto&) { return reply; });
}

void HttpServer::Handle(const std::string& path, HttpHandler handler) {
    const std::lock_guard lock(_connections->Mutex);
    _connections->Handlers[path] = std::move(handler);
}

std::vector<ReceivedHttpRequest> HttpServer::Requests() const {
    const std::lock_guard lock(_connections->Mutex);
    return _connections->Requests;
}

int HttpServer::Count(const std::string& path) const {
    const auto requests = Requests();
    return static_cast<int>(std::ranges::count(requests, path, &ReceivedHttpRequest::Path));
}

} // namespace Tools::Http
