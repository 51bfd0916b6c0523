/*
 * Checks the client's messaging API from sending a request to its end by reply, timeout, disposal
 * or reset, and the delivery of pushed messages to subscribers. What is received on another thread
 * waits for Dispatcher->Run, unless the subscription is an unsafe one; a reply given on the test's
 * own thread is handled at once. Blocking requests also hold a block in Blocker, which has to be
 * given back however they end. Told and the local heard lists keep the order of the callbacks.
 */
#include "Core/Base/Guard.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Messaging/Extensions.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Messaging {

using namespace Common::Protocol;

class GameServerApiTest : public ClientTest {
protected:
    /// Sends a request that notes what becomes of it.
    Core::Ref<Core::IDisposable> Ask(std::string name, bool isBlocking = true) {
        return Api->Request(AccountDeleteC2S())
            .SetBlocking(isBlocking)
            .Send([this, name](const auto&) { Told.push_back(name + " answered"); },
                  [this, name](const auto& error) { Told.push_back(name + ": " + Core::Describe(error)); });
    }
    std::vector<std::string> Told;
};

TEST_F(GameServerApiTest, MatchesRepliesToRequests) {
    Api->Send(EnterRoomC2S());
    Ask("first");
    const auto first = Server->Last<AccountDeleteC2S>();
    Ask("second");
    const auto second = Server->Last<AccountDeleteC2S>();
    EXPECT_EQ(Server->Sent.front()->PacketId, 1);
    // Packets are numbered for everything sent, requests on their own: EnterRoomC2S took packet 1
    // but no request number, so the first request is packet 2, request 1.
    EXPECT_EQ(std::pair(first->PacketId, first->RequestId), std::pair(2, 1));
    EXPECT_EQ(std::pair(second->PacketId, second->RequestId), std::pair(3, 2));
    EXPECT_EQ(Blocker->GetBlockCount(
                  AsyncOperationBlocker::AsyncOperationBlockerCode::GameServerAPIBlockingRequest),
              2);
    // Both requests block under the same code, which counts as one block here.
    EXPECT_EQ(Blocker->BlockCount(), 1);

    // The later request is answered first, so the match can't rest on order.
    std::thread([&] { Server->Reply(*second, AccountDeleteS2C()); }).join();
    EXPECT_TRUE(Told.empty());
    Dispatcher->Run();
    EXPECT_EQ(Told, std::vector<std::string>{"second answered"});
}

TEST_F(GameServerApiTest, ABlockedPlayerIsSignedInAnewBeforeHisRequestFails) {
    // Reset is called from inside the error event, so it ends the blocked request while that
    // request's own timeout is being handled; the request must still fail just once, after the
    // code.
    States->FatalConnectionError.Add([this](auto code) {
        Told.push_back(Core::NameOf(code));
        Api->Reset();
    });
    Ask("purchase");
    const auto purchase = Server->Last<AccountDeleteC2S>();
    Ask("list", false);
    Pass(19.9);
    EXPECT_TRUE(Told.empty());
    // This makes 20.1 seconds, past the limit; the reply after it comes too late and changes
    // nothing.
    Pass(0.2);
    Server->Reply(*purchase, AccountDeleteS2C());
    EXPECT_EQ(Told, (std::vector<std::string>{"list: The operation has timed out.", "REQUEST_TIMEOUT_ERROR",
                                              "purchase: The operation has timed out."}));
    EXPECT_EQ(Blocker->BlockCount(), 0);
    EXPECT_FALSE(Api->RequestBlocked());

    Ask("forgotten by the blocker");
    // With its block gone from the blocker, the request still has to end by itself.
    Blocker->Reset();
    Pass(40.1);
    EXPECT_EQ(Told.back(), "forgotten by the blocker: The operation has timed out.");
}

TEST_F(GameServerApiTest, EveryEndGivesTheBlockBack) {
    // A callback that throws is logged and reported as an analytics event, and the block is
    // released all the same.
    Api->Request(AccountDeleteC2S()).SetBlocking(true).Send([](const auto&) {
        Core::Fail(Core::ErrorKind::Plain, "oh");
    });
    EXPECT_TRUE(Api->RequestBlocked());
    Server->Reply<AccountDeleteC2S>({});
    EXPECT_FALSE(Api->RequestBlocked());
    EXPECT_TRUE(
        Log.Contains("Operation handle fail Game.Common.Protocol.PlayerMessage.AccountDeleteS2C. | oh"));
    EXPECT_TRUE(Events->Last<Analytics::GameEventHandleMessageError>());

    Ask("another type");
    std::thread([&] { Server->Reply(*Server->Last<AccountDeleteC2S>(), AuthS2C()); }).join();
    EXPECT_TRUE(Told.empty()) << "on the wrong thread";
    Dispatcher->Run();
    EXPECT_EQ(Told, std::vector<std::string>{"another type: invalid type cast for callback"});
    EXPECT_FALSE(Api->RequestBlocked());

    const auto waiting = Ask("given up");
    waiting->Dispose();
    EXPECT_FALSE(Api->RequestBlocked());
    const auto answered = Ask("given up between reply and callback");
    // The reply is queued but not handled when the request is disposed, so Run must not call back
    // any more; the second Dispose must not release the block twice.
    std::thread([&] { Server->Reply<AccountDeleteC2S>({}); }).join();
    answered->Dispose();
    answered->Dispose();
    EXPECT_FALSE(Api->RequestBlocked());
    Dispatcher->Run();
    EXPECT_EQ(Told.size(), 1u);

    Ask("a");
    Ask("b");
    Api->Reset();
    EXPECT_EQ(Told.size(), 3u);
    EXPECT_FALSE(Api->RequestBlocked());
    Ask("c");
    // Numbering goes on through Reset: six requests came before, the one that failed with "oh"
    // included.
    EXPECT_EQ(Server->Last<AccountDeleteC2S>()->RequestId, 7);
    EXPECT_FALSE(Log.Contains("Trying to decrement"));
}

TEST_F(GameServerApiTest, RequestsWithoutListeners) {
    auto operation = Api->Request(AccountDeleteC2S());
    // Without a listener no reply is awaited: there is nothing to dispose, and the request number
    // stays 0. An operation can be sent once.
    EXPECT_FALSE(operation.Send(nullptr));
    EXPECT_EQ(Server->Last<AccountDeleteC2S>()->RequestId, 0);
    EXPECT_EQ(Core::KindOf([&] { operation.Send(nullptr); }), Core::ErrorKind::Disposed);
    EXPECT_EQ(Core::MessageOf([&] { Api->Request(AccountDeleteC2S()).SetBlocking(true).Send(nullptr); }),
              "For blocked operation mast be onResponse");
    EXPECT_EQ(Server->Sent.size(), 1u);
}

TEST_F(GameServerApiTest, SubscribersHearWhatIsPushed) {
    std::vector<std::string> heard;
    const auto first = Api->Subscribe<QuitRoomS2C>([&](const auto& message) {
        heard.push_back(Core::NameOf(message->Reason));
        Core::Fail(Core::ErrorKind::Plain, "the others hear it all the same");
    });
    // Declared before it is assigned because the callback captures it to dispose itself.
    Core::Ref<Core::IDisposable> second;
    second = Api->Subscribe<QuitRoomS2C>([&](const auto&) {
        heard.push_back("second");
        second->Dispose();
    });
    std::thread::id thread;
    const auto unsafe =
        Api->SubscribeUnsafe<PingDtoA2A>([&](const auto&) { thread = std::this_thread::get_id(); });

    QuitRoomS2C quit;
    quit.Reason = QuitRoomReason::CriticalPing;
    std::thread([&] {
        for (int i = 0; i < 2; ++i) Server->Receive(quit);
        Server->Receive(PingDtoA2A());
        EXPECT_EQ(thread, std::this_thread::get_id());
    }).join();
    EXPECT_TRUE(heard.empty());
    Dispatcher->Run();
    EXPECT_EQ(heard, (std::vector<std::string>{"CriticalPing", "second", "CriticalPing"}));
    // Live subscribers over listed ones: the disposed one stays in the list until some time has
    // passed.
    EXPECT_EQ(Api->ToString(), "Pending requests: 0\nPingDtoA2A => 1/1\nQuitRoomS2C => 1/2");
    Pass(1);
    EXPECT_EQ(Api->ToString(), "Pending requests: 0\nPingDtoA2A => 1/1\nQuitRoomS2C => 1/1");
}

TEST_F(GameServerApiTest, WhoComesWithAMessageHearsTheNext) {
    bool isHeard = false;
    Core::Ref<Core::IDisposable> next;
    const auto first = Api->Subscribe<EnterRoomS2C>(
        [&](const auto&) { next = Api->Subscribe<QuitRoomS2C>([&](const auto&) { isHeard = true; }); });
    // Both messages arrive before anyone subscribes to QuitRoomS2C, so subscribers have to be
    // looked up when a message is dispatched, not when it is received.
    std::thread([&] {
        Server->Receive(EnterRoomS2C());
        Server->Receive(QuitRoomS2C());
    }).join();
    Dispatcher->Run();
    EXPECT_TRUE(isHeard);
}

TEST_F(GameServerApiTest, ARequestAsAStream) {
    std::vector<std::string> heard;
    const auto listen = [&](const auto& stream) {
        stream.Subscribe([&](const auto& value) { heard.push_back(Core::NameOf(value)); },
                         [&](std::exception_ptr error) { heard.push_back(Core::Describe(error)); },
                         [&] { heard.push_back("end"); });
    };
    AccountDeleteS2C reply;
    reply.Status = AccountOperationResultCode::ErrorSign;
    // ErrorSign is a status in a proper reply, so it comes as a value followed by the end; the
    // second stream is cut off by Dispose and gets an error instead.
    listen(Send(Api->Request(AccountDeleteC2S()), [](const auto& reply) { return reply->Status; }));
    Server->Reply<AccountDeleteC2S>(reply);
    listen(Send(Api->Request(AccountDeleteC2S()), [](const auto& reply) { return reply->Status; }));
    Api->Dispose();
    EXPECT_EQ(heard, (std::vector<std::string>{"ErrorSign", "end", "The operation has timed out."}));
}

} // namespace Game::Client::Messaging
