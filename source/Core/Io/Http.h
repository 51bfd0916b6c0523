#pragma once

#include "Core/Base/Reference.h"

#include <chrono>
#include <cstddef>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Core {

struct HttpRequest {
    std::string Address; // as it is sent, query included
    std::map<std::string, std::string> Headers = {};
    /// Makes it a POST.
    std::optional<std::string> Body = std::nullopt;
    /// For all of it; none when zero.
    std::chrono::milliseconds TimeOut = {};
    /// Gives up after so long without data; never when zero.
    std::chrono::seconds SilenceLimit = {};
};

struct HttpAnswer {
    int Status = 0;
    std::string MediaType; // without parameters, in lower case
    std::vector<std::byte> Body;

    bool IsSuccess() const { return Status >= 200 && Status < 300; }
    std::string_view Text() const { return {reinterpret_cast<const char*>(Body.data()), Body.size()}; }
};

/// A request under way. It is polled; dropping it aborts nothing.
class HttpCall {
public:
    virtual ~HttpCall() = default;
    virtual bool IsDone() const = 0;
    /// Of the body, 0 to 1; 0 while its length is unknown.
    virtual float Progress() const = 0;
    /// Once it is done: the answer, whatever its status; empty when none came.
    virtual Ptr<const HttpAnswer> Answer() const = 0;
    /// Why no answer came.
    virtual std::string Error() const = 0;
    virtual void Abort() = 0;
};

class IHttpClient {
public:
    virtual ~IHttpClient() = default;
    virtual Ref<HttpCall> Send(HttpRequest request) = 0;
};

/// One thread serves all requests. What is under way when the client goes is aborted.
class HttpClient : public IHttpClient {
public:
    HttpClient();
    ~HttpClient() override;
    Ref<HttpCall> Send(HttpRequest request) override;

private:
    class Worker;
    std::unique_ptr<Worker> _worker;
};

} // namespace Core
