/*
 * Stands in for a web server: Send notes the full address, cuts off the query and answers from the
 * Files map with a call that is done from the start. Tests change Files, Refusal and IsOffline
 * between requests.
 */
#pragma once

#include "Core/Io/Http.h"

namespace Core::Client::Engine::ResourceSystem {

/// Answers at once with what a test has put there, and notes what was asked for.
class FakeWeb : public IHttpClient {
public:
    Ref<HttpCall> Send(HttpRequest request) override {
        Asked.push_back(request.Address);
        // "web/a?cd=1" becomes "web/a". Without a '?' the search gives npos and the whole address
        // is kept, so the keys in Files carry no query.
        const auto path = request.Address.substr(0, request.Address.find('?'));
        // The address is noted by now, so attempts made offline are counted too.
        if (IsOffline) return Make<Call>(std::nullopt);
        const auto found = Files.find(path);
        return Make<Call>(found != Files.end() ? HttpAnswer{200, "", found->second}
                                               : HttpAnswer{Refusal, "", {}});
    }
    // Empties the list, so the next check sees only later requests.
    std::vector<std::string> TakeAsked() { return std::exchange(Asked, {}); }

    std::map<std::string, std::vector<std::byte>> Files;
    std::vector<std::string> Asked;
    bool IsOffline = false;
    int Refusal = 404;

private:
    struct Call : HttpCall {
        explicit Call(std::optional<HttpAnswer> answer) : Reply(std::move(answer)) {}
        bool IsDone() const override { return true; }
        float Progress() const override { return 1; }
        // Points into this call and lives no longer than it. A refusal is still an answer; only
        // being offline gives null.
        Ptr<const HttpAnswer> Answer() const override { return Reply ? &*Reply : nullptr; }
        std::string Error() const override { return Reply ? "" : "no connection"; }
        void Abort() override {}
        std::optional<HttpAnswer> Reply;
    };
};

} // namespace Core::Client::Engine::ResourceSystem
