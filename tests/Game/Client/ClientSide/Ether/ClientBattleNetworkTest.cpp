/*
 * Checks the battle network, which carries match messages over two routes: the server API, called
 * the bus here, and the UDP link while that is connected. Server scripts the far end of the bus,
 * and Fights plays the match server behind a lossy link. RunUntil drives the UDP route by polling
 * the host, passing the link on and updating the client until a condition holds. Heard collects
 * the ids of incoming messages from both routes.
 */
#include "Game/Client/ClientSide/Ether/ClientBattleNetwork.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/GameServer/LossyLink.h"
#include "tests/Game/Client/GameServer/TestFightServer.h"

namespace Game::Client::ClientSide::Ether {

using Common::Fight::Protocol::EventsMsg;
using Common::Fight::Protocol::ReadyMsg;
using Common::Fight::Protocol::StateMsg;

class ClientBattleNetworkTest : public ClientTest {
protected:
    ClientBattleNetworkTest() {
        Udp->OnConnected.Add([this] { IsConnected = true; });
        Udp->OnDisconnected.Add([this] { IsConnected = false; });
        Network->OnPlayerMessage.Add([this](const auto& message) { Heard.push_back(message->PacketId); });
    }
    template <class F> bool RunUntil(F condition) {
        return ::Core::WaitUntil([&] {
            if (condition()) return true;
            Fights.Host.Poll();
            Link.Pass();
            Udp->Update();
            return false;
        });
    }
    void Send(int id) {
        ReadyMsg message;
        message.PacketId = id;
        Network->Send(message);
    }

    // The order of these fields matters: Link needs the port of Fights, and Network needs Udp.
    // They are destroyed in reverse, the network before the client it listens to.
    GameServer::TestFightServer Fights;
    GameServer::LossyLink Link{Fights.Host.Port(), 0.2};
    Core::Ref<GameServer::UdpClient> Udp =
        Core::Make<GameServer::UdpClient>(Core::LogManager::GetLogger<GameServer::UdpClient>());
    std::unique_ptr<ClientBattleNetwork> Network =
        std::make_unique<ClientBattleNetwork>(Api, Core::Ref<GameServer::IUdpClient>(Udp));
    bool IsConnected = false;
    std::vector<int> Heard;
};

TEST_F(ClientBattleNetworkTest, SendsOverTheLinkThatIsThere) {
    Udp->Connect(Link.Endpoint(), "token");
    // Connect has only begun, so the message takes the bus, where its id 500 is replaced by 1.
    Send(500);
    EXPECT_EQ(Server->Last<ReadyMsg>()->PacketId, 1) << "the bus numbers what it sends";
    ASSERT_TRUE(RunUntil([&] { return IsConnected; }));

    std::vector<int> expected;
    for (int id = 1; id <= 200; ++id) {
        Send(id);
        expected.push_back(id);
    }
    // All 200 must arrive once and in order in spite of the losses, and none of them may take the
    // bus as well.
    EXPECT_TRUE(RunUntil([&] { return Fights.Ids.size() == 200; }));
    EXPECT_EQ(Fights.Ids, expected);
    EXPECT_EQ(Server->Count<ReadyMsg>(), 1);

    Fights.Host.Disconnect(*Fights.Peer);
    ASSERT_TRUE(RunUntil([&] { return !IsConnected; }));
    Send(500);
    EXPECT_EQ(Server->Count<ReadyMsg>(), 2);
}

TEST_F(ClientBattleNetworkTest, HearsBothServers) {
    Udp->Connect(Link.Endpoint(), "token");
    ASSERT_TRUE(RunUntil([&] { return IsConnected; }));
    Fights.Host.Send(*Fights.Peer, Fights.Frame(1));
    ASSERT_TRUE(RunUntil([&] { return Heard == std::vector{1}; }));
    EventsMsg events;
    events.PacketId = 2;
    Server->Receive(events);
    EXPECT_EQ(Heard, (std::vector{1, 2}));

    // Dispose ends the listening to the bus only: the repeated event isn't heard, yet frame 3
    // still comes in over UDP.
    Network->Dispose();
    Server->Receive(events);
    EXPECT_EQ(Heard, (std::vector{1, 2}));
    Fights.Host.Send(*Fights.Peer, Fights.Frame(3));
    ASSERT_TRUE(RunUntil([&] { return Heard == std::vector{1, 2, 3}; }));
    // Frame 4 and the disconnect reach the UDP client when the network is gone, so no callback
    // into it may be left behind.
    Network.reset();
    Fights.Host.Send(*Fights.Peer, Fights.Frame(4));
    Fights.Host.Disconnect(*Fights.Peer);
    ASSERT_TRUE(RunUntil([&] { return !IsConnected; })) << "the UDP client doesn't need it";
}

TEST_F(ClientBattleNetworkTest, ASnapshotOverTheBusLeavesTheLinkAsItIs) {
    Udp->Connect(Link.Endpoint(), "token");
    ASSERT_TRUE(RunUntil([&] { return IsConnected; }));
    StateMsg state;
    state.PacketId = 1;
    Server->Receive(state);
    for (const int id : {2, 3}) Fights.Host.Send(*Fights.Peer, Fights.Frame(id));
    EXPECT_TRUE(RunUntil([&] { return Heard == std::vector{1, 2, 3}; }));
    // The id stays 500 over UDP, which shows that the message didn't take the bus.
    Send(500);
    EXPECT_TRUE(RunUntil([&] { return Fights.Ids == std::vector{500}; }));
}

TEST_F(ClientBattleNetworkTest, WorksWithoutUdp) {
    Network = std::make_unique<ClientBattleNetwork>(Api, Core::Maybe<GameServer::IUdpClient>());
    Send(500);
    EXPECT_EQ(Server->Count<ReadyMsg>(), 1);
}

} // namespace Game::Client::ClientSide::Ether
