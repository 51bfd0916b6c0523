/*
 * Tests UdpClient against a UDP host on the same machine, with a LossyLink between them. The
 * fixture's handlers write connection events to Heard and packet ids to Ids. RunUntil works the
 * server, the link and the client in turn until a condition holds, so what a test sends shows its
 * effect during a later run. Tests change Link.Loss to break the line at a chosen moment.
 */
#include "Game/Client/GameServer/UdpClient.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tests/Game/Client/GameServer/LossyLink.h"
#include "tests/Game/Client/GameServer/TestFightServer.h"

#include <gtest/gtest.h>
#include <thread>

namespace Game::Client::GameServer {

using Common::Protocol::PingDtoA2A;
using Common::Protocol::PlayerMessage;

class UdpClientTest : public testing::Test {
protected:
    UdpClientTest() {
        Client->OnConnected.Add([this] { Heard += "connected "; });
        Client->OnDisconnected.Add([this](const UdpDisconnection& end) {
            Heard += Core::NameOf(static_cast<UdpDisconnectReason>(end.CodeReason)) + " ";
        });
        Client->OnPlayerMessage.Add([this](const Core::Ref<const PlayerMessage>& message) {
            Ids.push_back(message->PacketId);
            // The id is noted first, because OnMessage may destroy the client.
            if (OnMessage) OnMessage();
        });
    }

    /// Lets both ends work until the condition holds.
    template <class F> bool RunUntil(F condition) {
        return Core::WaitUntil([&] {
            if (condition()) return true;
            Server.Host.Poll();
            Link.Pass();
            // A listener may have reset Client in an earlier turn.
            if (Client) Client->Update();
            return false;
        });
    }
    void Connect() {
        Client->Connect(Link.Endpoint(), "token");
        // Compares the whole of Heard, so a test that connects again must clear it first.
        ASSERT_TRUE(RunUntil([&] { return Heard == "connected "; }));
    }

    Core::RecordedLog Log;
    TestFightServer Server;
    // Needs the server's port, so Server must be declared above it.
    LossyLink Link{Server.Host.Port(), 0};
    Core::Ref<UdpClient> Client = Core::Make<UdpClient>(Core::LogManager::GetLogger<UdpClient>());
    std::string Heard;
    std::vector<int> Ids;
    std::function<void()> OnMessage;
};

TEST_F(UdpClientTest, EverythingArrivesInOrderThoughAFifthIsLost) {
    // Set before connecting, so that the handshake suffers as well.
    Link.Loss = 0.2;
    Connect();
    std::vector<int> expected;
    for (int i = 1; i <= 200; ++i) {
        PingDtoA2A message;
        message.PacketId = i;
        Client->Send(message);
        Server.Host.Send(*Server.Peer, Server.Frame(i));
        expected.push_back(i);
    }
    EXPECT_TRUE(RunUntil([&] { return Server.Ids.size() == 200 && Ids.size() == 200; }));
    EXPECT_EQ(Server.Ids, expected);
    EXPECT_EQ(Ids, expected);
    // Shows that the link did lose datagrams; without loss the checks above would prove little.
    EXPECT_GT(Link.Lost, 20);
}

TEST_F(UdpClientTest, FramesMayBeCutAnywhereAndABrokenOneIsLostAlone) {
    Connect();
    auto bytes = Server.Frame(1);
    const auto second = Server.Frame(2);
    bytes.insert(bytes.end(), second.begin(), second.end());
    // All of frame 1 and all but the last 3 bytes of frame 2, so only 1 can be read until the rest
    // arrives.
    const auto part = std::span(bytes).first(bytes.size() - 3);
    Server.Host.Send(*Server.Peer, part);
    EXPECT_TRUE(RunUntil([&] { return Ids == std::vector{1}; }));
    Server.Host.Send(*Server.Peer, std::span(bytes).last(3));
    EXPECT_TRUE(RunUntil([&] { return Ids == std::vector{1, 2}; }));

    auto broken = Server.Frame(3);
    // One flipped bit spoils the frame but keeps its size, so frame 4 still begins where it
    // should.
    broken.back() ^= std::byte(1);
    Server.Host.Send(*Server.Peer, broken);
    Server.Host.Send(*Server.Peer, Server.Frame(4));
    // The condition cannot hold, so only an exception out of the run gives KindOf something to
    // report. The next run must still deliver 4.
    EXPECT_TRUE(Core::KindOf([&] { RunUntil([] { return false; }); }));
    EXPECT_TRUE(RunUntil([&] { return Ids == std::vector{1, 2, 4}; }));
}

TEST_F(UdpClientTest, EveryEndIsTold) {
    Link.Loss = 1;
    Client->Connect(Link.Endpoint(), "token");
    EXPECT_TRUE(RunUntil([&] { return Heard == "ConnectionFailed "; }));
    EXPECT_GE(Link.Lost, 1) << "it is 5, unless the machine is busy";
    Client->Dispose();

    Heard.clear();
    Link.Loss = 0;
    Client->Connect(Link.Endpoint(), "another token");
    EXPECT_TRUE(RunUntil([&] { return Heard == "Refused "; }));
    EXPECT_FALSE(Server.Peer) << "who has no right to be there is nobody's peer";
    Client->Dispose();

    Heard.clear();
    Connect();
    Server.Host.Disconnect(*Server.Peer);
    EXPECT_TRUE(RunUntil([&] { return Heard == "connected ClosedByPeer "; }));
    Client->Dispose();

    Heard.clear();
    Connect();
    // Neither end closes the connection this time; silence alone has to end it.
    Link.Loss = 1;
    EXPECT_TRUE(RunUntil([&] { return Heard == "connected Lost "; }));
}

TEST_F(UdpClientTest, AListenerMayEndIt) {
    Connect();
    OnMessage = [this] {
        Client->Dispose();
        Client.Reset();
    };
    // Both frames go in one send, so the second may be at hand when the listener ends the client;
    // it must not be delivered.
    auto bytes = Server.Frame(1);
    const auto second = Server.Frame(2);
    bytes.insert(bytes.end(), second.begin(), second.end());
    Server.Host.Send(*Server.Peer, bytes);
    EXPECT_TRUE(RunUntil([&] { return Server.Gone == UdpDisconnectReason::ClosedByPeer; }));
    EXPECT_EQ(Ids, std::vector{1});
}

} // namespace Game::Client::GameServer
