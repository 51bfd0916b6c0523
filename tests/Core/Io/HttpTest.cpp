/*
 * Runs the HTTP client against a scripted server in the same process. A test scripts what a path
 * answers, sends a request and polls the call until it is done. A call ends either with an answer,
 * whatever its status, or with none and an error text, so failures are read from the call and not
 * caught.
 */
#include "Core/Io/Http.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tools/Http/HttpServer.h"

#include <gtest/gtest.h>
#include <thread>

namespace Core {

using namespace std::chrono_literals;
using Tools::Http::HttpServer;

struct HttpTest : testing::Test {
    // Sets no limit of its own, so a call given to it has to end by itself or by an abort.
    Ref<HttpCall> Wait(Ref<HttpCall> call) {
        while (!call->IsDone()) std::this_thread::sleep_for(1ms);
        return call;
    }
    // Declared before the client and so destroyed after it: calls still open end while the server
    // is there.
    HttpServer Server;
    HttpClient Client;
};

TEST_F(HttpTest, SendsWhatItIsTold) {
    Server.Script("/server", {.Body = "{}", .MediaType = "Application/JSON; charset=utf-8"});
    const auto get = Wait(
        Client.Send({.Address = Server.Address() + "/server?Protocol=a%20b", .Headers = {{"Accept", "x"}}}));
    EXPECT_EQ(get->Answer()->Status, 200);
    // The media type comes back in lower case and without its parameters.
    EXPECT_EQ(get->Answer()->MediaType, "application/json");
    EXPECT_EQ(get->Answer()->Text(), "{}");
    Wait(Client.Send({.Address = Server.Address() + "/report", .Body = "event"}));
    const auto requests = Server.Requests();
    // The query arrives as it was sent, with %20 still encoded.
    EXPECT_EQ(requests[0].Query, "Protocol=a%20b");
    EXPECT_EQ(requests[0].Headers.at("accept"), "x");
    // No method was named; the body alone makes it a POST.
    EXPECT_EQ(requests[1].Method + requests[1].Body, "POSTevent");
}

TEST_F(HttpTest, FollowsWhatHasMoved) {
    Server.Script("/old", {.Status = 302, .Location = "/new"});
    Server.Script("/new", {.Body = "here"});
    const auto call = Wait(Client.Send({.Address = Server.Address() + "/old"}));
    // The caller sees the status of the last answer, not the 302 on the way.
    EXPECT_EQ(call->Answer()->Status, 200);
    EXPECT_EQ(call->Answer()->Text(), "here");
}

TEST_F(HttpTest, TellsAnErrorStatusFromNoAnswer) {
    EXPECT_EQ(Wait(Client.Send({.Address = Server.Address() + "/none"}))->Answer()->Status, 404);

    Server.Script("/silent", {.IsSilent = true});
    Server.Script("/cut", {.Body = std::string(1000, 'x'), .CutAfter = 10});
    // In each case the call must end without an answer. A body cut after 10 of 1000 bytes belongs
    // here too: it is not handed out as a short one.
    const std::pair<const char*, HttpRequest> cases[] = {
        {"time-out", {.Address = Server.Address() + "/silent", .TimeOut = 50ms}},
        {"silence", {.Address = Server.Address() + "/silent", .SilenceLimit = 1s}},
        {"cut connection", {.Address = Server.Address() + "/cut"}},
        {"nobody listens", {.Address = "http://127.0.0.1:1/"}},
        {"no web address", {.Address = "file:///etc/passwd"}},
    };
    for (const auto& [name, request] : cases) {
        const auto call = Wait(Client.Send(request));
        EXPECT_FALSE(call->Answer()) << name;
        EXPECT_FALSE(call->Error().empty()) << name;
    }
}

TEST_F(HttpTest, AbortsAndEndsWithTheClient) {
    Server.Script("/silent", {.IsSilent = true});
    const auto aborted = Client.Send({.Address = Server.Address() + "/silent"});
    aborted->Abort();
    EXPECT_FALSE(Wait(aborted)->Answer());

    // The server stops after 500 of 1000 bytes, so progress reaches 0.5 and stays there, which
    // lets the loop below end while the call is still open.
    Server.Script("/half", {.Body = std::string(1000, 'x'), .IsSilent = true, .CutAfter = 500});
    const auto half = Client.Send({.Address = Server.Address() + "/half"});
    while (half->Progress() < 0.5f) std::this_thread::sleep_for(1ms);
    EXPECT_FALSE(half->IsDone());
    half->Abort();
    ASSERT_TRUE(WaitUntil([&] { return half->IsDone(); })) << "it waits for no answer";
    EXPECT_FALSE(half->Answer());
    EXPECT_FALSE(half->Error().empty());

    auto client = std::make_unique<HttpClient>();
    const auto left = client->Send({.Address = Server.Address() + "/silent"});
    // The test still holds the call, so it outlives its client. It must be done as soon as the
    // client is gone, which is why nothing waits here.
    client.reset();
    EXPECT_TRUE(left->IsDone());
}

} // namespace Core
