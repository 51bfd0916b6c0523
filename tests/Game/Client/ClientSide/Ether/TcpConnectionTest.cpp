/*
 * Runs the TCP adapter and the state machine against a real socket on the loopback address.
 * Setting WaitForConnect starts an attempt, Server accepts it, and what the adapter tells of the
 * connection waits in Dispatcher until the test runs it. Reaches and Receives do so until a state
 * or a list of ids is there. The destructor compares threads and open files with the count from
 * the start, so each test also looks for leaks.
 */
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/GameStates/GameStateMachine.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/ClientSide/Ether/TestServer.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace Game::Client::ClientSide::Ether {

using Common::Protocol::PingDtoA2A;
using GameStates::DisconnectCodes;
using GameStates::GameState;

PingDtoA2A Ping(int id) {
    PingDtoA2A ping;
    ping.RequestId = id;
    return ping;
}

/// Threads and open files of the process.
std::pair<ptrdiff_t, ptrdiff_t> Resources() {
    // Linux lists each thread or descriptor as one entry of the folder. The descriptor that reads
    // the folder is counted too, but equally in each call, so comparisons hold.
    const auto count = [](const char* folder) {
        return std::distance(std::filesystem::directory_iterator(folder), {});
    };
    return {count("/proc/self/task"), count("/proc/self/fd")};
}

class TcpConnectionTest : public testing::Test {
protected:
    TcpConnectionTest() {
        Adapter->SetMessageHandler([this](const auto& message) {
            // The lock lets the handler run on another thread than the one that reads the list in
            // Received.
            const std::lock_guard lock(_mutex);
            _received.push_back(Core::As<const PingDtoA2A>(message)->RequestId);
        });
        States->FatalConnectionError.Add([this](DisconnectCodes code) { Fatal.push_back(code); });
        Adapter->SetServerHost(Server.Host());
    }
    ~TcpConnectionTest() override {
        Server.Shutdown();
        // Released by hand, because the fields outlive this body and their threads and sockets
        // would be counted as left behind.
        States.Reset();
        Adapter.Reset();
        for (int i = 0; i < 1000 && Resources() != _before;
             ++i) // the system lists an ended thread for a while
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_EQ(Resources(), _before) << "threads and files that were left behind";
    }

    void Connect() {
        States->SetState(GameState::WaitForConnect);
        // Accept blocks the test's thread, so the attempt has to be started before it.
        Server.Accept();
        ASSERT_TRUE(Reaches(GameState::Connected));
    }
    bool Reaches(GameState state) {
        return Dispatcher->RunUntil([&] { return States->State() == state; });
    }
    std::vector<int> Received() {
        const std::lock_guard lock(_mutex);
        return _received;
    }
    // Compares with everything received since the start of the test, as the list is never emptied.
    bool Receives(const std::vector<int>& ids) {
        return Dispatcher->RunUntil([&] { return Received() == ids; });
    }

    Core::RecordedLog Log;
    TestServer Server;

private:
    // Declared after Log and Server, so what they hold open is part of the count, and before
    // Dispatcher, Adapter and States, so what those open is not. The accepted socket isn't either,
    // which is why the destructor shuts it down.
    const std::pair<ptrdiff_t, ptrdiff_t> _before = Resources();
    std::mutex _mutex;
    std::vector<int> _received;

protected:
    std::vector<DisconnectCodes> Fatal;
    Core::Ref<Core::Client::TestDispatcher> Dispatcher = Core::Make<Core::Client::TestDispatcher>();
    Core::Ref<TcpConnectionAdapter> Adapter =
        Core::Make<TcpConnectionAdapter>(Core::Ref<Core::Client::IUIDispatcher>(Dispatcher),
                                         Core::LogManager::GetLogger<TcpConnectionAdapter>());
    Core::Ref<GameStates::GameStateMachine> States = Core::Make<GameStates::GameStateMachine>(
        Core::Ref<IConnectionAdapter>(Adapter), Core::LogManager::GetLogger<GameStates::GameStateMachine>());
};

TEST_F(TcpConnectionTest, LateCallbacksOfAnAttemptDontTouchTheNext) {
    const auto live = Server.Host();
    auto closed = live;
    closed.Port = 1;
    Adapter->SetServerHost(closed);
    States->SetState(GameState::WaitForConnect);
    ASSERT_TRUE(Reaches(GameState::Disconnected));
    EXPECT_EQ(Fatal, std::vector{DisconnectCodes::DISCONNECTED_FROM_SERVER});

    // This second refusal is left waiting while the state goes back to Disconnected and a new
    // attempt begins. When Connect finally runs it, it belongs to an attempt that is over, and
    // must neither add to Fatal nor end the live connection.
    States->SetState(GameState::WaitForConnect);
    while (Dispatcher->Waiting() == 0) std::this_thread::yield(); // refused, and nobody has told yet
    States->SetState(GameState::Disconnected);
    Adapter->SetServerHost(live);
    Connect();
    EXPECT_EQ(Fatal.size(), 1u);
    EXPECT_TRUE(Adapter->IsConnected());
}

TEST_F(TcpConnectionTest, FramesArriveInOrderHoweverTheyAreCut) {
    Connect();
    Common::Protocol::PlayerMessageProtoFormatter formatter;
    std::vector<std::byte> stream;
    for (int id = 1; id <= 3; ++id) {
        const auto frame = formatter.Format(Ping(id));
        stream.insert(stream.end(), frame.begin(), frame.end());
    }
    const std::span bytes(stream);
    Server.Write(bytes.first(stream.size() / 2)); // one and a half
    EXPECT_TRUE(Receives({1}));
    Server.Write(bytes.subspan(stream.size() / 2));
    EXPECT_TRUE(Receives({1, 2, 3}));
    // The same three frames once more, a byte at a time, so a cut at any place inside a frame is
    // covered.
    for (const auto& byte : bytes) Server.Write(std::span(&byte, 1));
    EXPECT_TRUE(Receives({1, 2, 3, 1, 2, 3}));
}

TEST_F(TcpConnectionTest, SendsInOrder) {
    Adapter->Send(Ping(0)); // before there is a connection
    Connect();
    for (int id = 1; id <= 100; ++id) Adapter->Send(Ping(id));
    for (int id = 1; id <= 100; ++id) {
        // The first message read is 1, so the Ping(0) from before the connection was dropped and
        // not kept for later.
        const auto message = Core::As<const PingDtoA2A>(Server.Read());
        ASSERT_TRUE(message);
        EXPECT_EQ(message->RequestId, id);
    }
    Adapter->DisconnectFromServer();
    EXPECT_FALSE(Adapter->IsConnected());
    EXPECT_FALSE(Server.Read());
    // Nobody is left to get this one; the call just has to return without raising.
    Adapter->Send(Ping(101));
}

TEST_F(TcpConnectionTest, EveryEndIsToldOnce) {
    // Each row is a way for the server to end the connection, with the code it must lead to: nine
    // zero bytes are no valid frame and count as a communication error, the other three as a
    // disconnect.
    const struct {
        const char* Name;
        std::function<void()> End;
        DisconnectCodes Code;
    } ends[] = {
        {"closed", [&] { Server.Shutdown(); }, DisconnectCodes::DISCONNECTED_FROM_SERVER},
        {"half open", [&] { Server.ShutdownHalf(); }, DisconnectCodes::DISCONNECTED_FROM_SERVER},
        {"reset", [&] { Server.Abort(); }, DisconnectCodes::DISCONNECTED_FROM_SERVER},
        {"nonsense", [&] { Server.Write(std::vector(9, std::byte(0))); },
         DisconnectCodes::SERVER_COMMUNICATION_ERROR},
    };
    int connections = 0;
    for (const auto& end : ends) {
        SCOPED_TRACE(end.Name);
        Fatal.clear();
        Connect();
        // The ids run on over the rows, as Received() does: in the third row the ping is 3 and the
        // list has to reach three entries. This proves that the connection works before it is
        // ended.
        Server.Send(Ping(++connections));
        ASSERT_TRUE(Dispatcher->RunUntil([&] { return static_cast<int>(Received().size()) == connections; }));
        end.End();
        ASSERT_TRUE(Reaches(GameState::Disconnected));
        EXPECT_EQ(Fatal, std::vector{end.Code});
        EXPECT_FALSE(Adapter->IsConnected());
    }
    // A frame that was cut off by the end of its connection doesn't spoil the next one.
    Connect();
    Server.Write(std::vector(3, std::byte('K')));
    Server.Shutdown();
    ASSERT_TRUE(Reaches(GameState::Disconnected));
    Connect();
    Server.Send(Ping(5));
    // 1 to 4 come from the rows above, and 5 from the connection after the cut frame.
    EXPECT_TRUE(Receives({1, 2, 3, 4, 5}));
}

TEST_F(TcpConnectionTest, MayBeClosedInItsOwnCallbacks) {
    States->OnStateChanged.Add([&](GameState state) {
        // Goes back to Disconnected from inside the report of Connected, so the connection is
        // closed before that callback has returned.
        if (state == GameState::Connected) States->SetState(GameState::Disconnected);
    });
    States->SetState(GameState::WaitForConnect);
    Server.Accept();
    ASSERT_TRUE(Reaches(GameState::Disconnected));
    EXPECT_FALSE(Server.Read());
    // The client closed the connection itself, so the log tells of the end but Fatal stays empty.
    EXPECT_TRUE(
        Dispatcher->RunUntil([&] { return Log.Contains("[Disconnected] Disconnected from server"); }));
    EXPECT_TRUE(Fatal.empty());
}

TEST_F(TcpConnectionTest, EndsAtAnyMoment) {
    // The pause grows from 0 to 597 microseconds, so the end falls at different points of the
    // attempt. The remainders mix running callbacks, sending and disposing: round 0 does all
    // three, while round 1 does none and leaves the end to the release of the adapter.
    for (int i = 0; i < 200; ++i) {
        const auto adapter =
            Core::Make<TcpConnectionAdapter>(Core::Ref<Core::Client::IUIDispatcher>(Dispatcher),
                                             Core::LogManager::GetLogger<TcpConnectionAdapter>());
        int told = 0;
        adapter->OnConnectHandler([&] { ++told; });
        adapter->OnErrorHandler([&] { ADD_FAILURE(); });
        adapter->SetServerHost(Server.Host());
        adapter->TryConnectToServer();
        std::this_thread::sleep_for(std::chrono::microseconds(i * 3));
        if (i % 2 == 0) Dispatcher->Run();
        if (i % 3 == 0) adapter->Send(Ping(i));
        if (i % 5 == 0) adapter->Dispose();
        EXPECT_LE(told, 1);
    }
    // Callbacks may still be waiting here whose adapter is gone, together with the counter they
    // capture by reference, so they must have no effect.
    Dispatcher->Run();
}

TEST_F(TcpConnectionTest, NamesAreNotLookedUp) {
    auto host = Server.Host();
    host.Ip = "localhost";
    Adapter->SetServerHost(host);
    // The host has to be a numeric address: "localhost" is refused with a Format error by the call
    // itself, not through the error handler.
    EXPECT_EQ(Core::KindOf([&] { Adapter->TryConnectToServer(); }), Core::ErrorKind::Format);
}

} // namespace Game::Client::ClientSide::Ether
