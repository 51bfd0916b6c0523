#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Tools::Http {

struct HttpReply {
    std::string Body;
    int Status = 200;
    std::string MediaType = "application/json";
    std::string Location = {}; // with a status of 3xx, where to look
    std::chrono::milliseconds Delay = {};
    bool IsSilent = false; // takes the request and never answers
    /// Ends the connection after so many bytes of the body; a silent one sends them and waits.
    size_t CutAfter = std::string::npos;
};

struct ReceivedHttpRequest {
    std::string Method;
    std::string Path;
    std::string Query;
    std::map<std::string, std::string> Headers; // names in lower case
    std::string Body;
};

using HttpHandler = std::function<HttpReply(const ReceivedHttpRequest& request)>;

/// A web server on the loopback address that answers what it was told to, and 404 for all else.
class HttpServer {
public:
    /// On any free port when it is 0.
    explicit HttpServer(int port = 0);
    ~HttpServer();

    /// "http://127.0.0.1:40123"
    std::string Address() const;
    int Port() const;
    void Script(const std::string& path, HttpReply reply);
    /// The same with an answer that depends on the request; it is made on a thread of the server. A path that
    /// ends in a slash stands for all below it.
    void Handle(const std::string& path, HttpHandler handler);
    std::vector<ReceivedHttpRequest> Requests() const;
    int Count(const std::string& path) const;

private:
    class Connections;
    std::unique_ptr<Connections> _connections;
};

} // namespace Tools::Http
