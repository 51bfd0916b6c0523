#pragma once

#include <chrono>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Core {

struct HttpReply {
    std::string Body;
    int Status = 200;
    std::string MediaType = "application/json";
    std::chrono::milliseconds Delay = {};
    bool IsSilent = false; // takes the request and never answers
    /// Ends the connection after so many bytes of the body.
    size_t CutAfter = std::string::npos;
};

struct ReceivedHttpRequest {
    std::string Method;
    std::string Path;
    std::string Query;
    std::map<std::string, std::string> Headers; // names in lower case
    std::string Body;
};

/// A web server on the loopback address that answers what the test has scripted, and 404 for all else.
class HttpServer {
public:
    HttpServer();
    ~HttpServer();

    /// "http://127.0.0.1:40123"
    std::string Address() const;
    void Script(const std::string& path, HttpReply reply);
    std::vector<ReceivedHttpRequest> Requests() const;
    int Count(const std::string& path) const;

private:
    class Connections;
    std::unique_ptr<Connections> _connections;
};

} // namespace Core
