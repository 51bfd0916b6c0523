#include "tools/GameService/Service.h"

#include "Core/Io/Files.h"
#include "Core/Io/Http.h"
#include "Game/Client/ClientSide/Ether/ClientBattleNetwork.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"

#include <nlohmann/json.hpp>

namespace Tools::GameService {

using namespace std::chrono_literals;
using namespace Game::Common::Protocol;
using namespace Game::Common::Fight::Protocol;
using Game::Client::GameStates::GameState;

/// The client's own connection and bus, and the service at the other end.
class ServiceTest : public Game::Client::ClientTest {
protected:
    ServiceTest() : ClientTest(Wire::Tcp) {}

    void Connect() {
        Game::Client::ServerDiscovery::ConfigHost host;
        host.Ip = "127.0.0.1";
        host.Port = Local->Port();
        Services.Resolve<Game::Client::ClientSide::Ether::IConnectionAdapter>()->SetServerHost(host);
        States->SetState(GameState::WaitForConnect);
        ASSERT_TRUE(Dispatcher->RunUntil([&] { return States->State() == GameState::Connected; }));
    }
    template <class TRequest> Core::Ref<const typename TRequest::Response> Ask(TRequest request = {}) {
        Core::Ref<const typename TRequest::Response> answer;
        Api->Request(request).Send([&](const auto& reply) { answer = reply; });
        EXPECT_TRUE(Dispatcher->RunUntil([&] { return answer || States->State() != GameState::Connected; }));
        return answer;
    }
    template <class TMessage> Core::Ref<const TMessage> AwaitAfter(std::function<void()> action) {
        Core::Ref<const TMessage> message;
        const auto subscription = Api->Subscribe<TMessage>([&](const auto& received) { message = received; });
        action();
        EXPECT_TRUE(Dispatcher->RunUntil([&] { return message; }));
        subscription->Dispose();
        return message;
    }
    Core::Ref<const JoinRoomS2C> Join(RoomTypeCode type) {
        return AwaitAfter<JoinRoomS2C>([&] {
            JoinRoomC2S request;
            request.RequestedRoomType = type;
            Api->Send(request);
        });
    }

    std::unique_ptr<Service> Local = std::make_unique<Service>();
};

TEST_F(ServiceTest, LeadsAPlayerIntoAMatch) {
    Connect();
    EXPECT_EQ(Ask<ClientIdentityC2F>()->Status, IdentityStatusCode::NoError);
    EXPECT_EQ(Ask<AuthC2S>()->UserId, 1);
    Local->Do([&] { Local->Player.Profile.Level = 7; });
    EXPECT_EQ(Ask<GetProfileC2S>()->Profile->Level, 7);
    EXPECT_TRUE(Join(RoomTypeCode::Null)->Descriptor.As<RoomExtendDescriptor::Meta>());
    AwaitAfter<EnterRoomS2C>([&] { Api->Send(EnterRoomC2S()); });

    const auto start = AwaitAfter<StartMatchS2C>([&] { Join(RoomTypeCode::MatchMaking); });
    const auto joined = Join(RoomTypeCode::Battle);
    EXPECT_EQ(joined->Descriptor.As<RoomExtendDescriptor::PVP>()->Players.size(), 1u);

    for (const bool overUdp : {false, true}) {
        const auto udp = Core::Make<Game::Client::GameServer::UdpClient>(Core::LogManager::GetLogger("Udp"));
        Game::Client::ClientSide::Ether::ClientBattleNetwork network(
            Api, Core::Ref<Game::Client::GameServer::IUdpClient>(udp));
        bool isConnected = false;
        Core::Ref<const PlayerMessage> heard;
        udp->OnConnected.Add([&] { isConnected = true; });
        network.OnPlayerMessage.Add([&](const auto& message) { heard = message; });
        if (overUdp)
            udp->Connect({static_cast<uint32_t>(start->UdpAddress), start->UdpPort},
                         std::string(start->Token));
        const auto runUntil = [&](auto condition) {
            return Dispatcher->RunUntil([&] {
                udp->Update();
                return condition();
            });
        };
        ASSERT_TRUE(runUntil([&] { return isConnected == overUdp; }));

        ReadyMsg ready;
        ready.IsReadyForState = true;
        network.Send(ready);
        ASSERT_TRUE(runUntil([&] { return heard; }));
        EXPECT_EQ(Core::As<const StateMsg>(heard)->EntityDtos.size(), 1u) << "the player's input";
        EXPECT_EQ(Local->Count<ReadyMsg>(), 1) << "the second came over UDP";
    }
}

TEST_F(ServiceTest, IsLateSilentWrongOrRudeWhenItIsTold) {
    Connect();
    std::string told;
    const auto ask = [&] {
        told.clear();
        Api->Request(GetProfileC2S())
            .Send([&](const auto&) { told = "profile"; },
                  [&](const auto& error) { told = Core::Describe(error); });
    };
    const auto hears = [&](const std::string& expected) {
        return Dispatcher->RunUntil([&] { return !told.empty(); }) && told == expected;
    };
    Local->SetDelay<GetProfileC2S>(100ms);
    const auto before = std::chrono::steady_clock::now();
    ask();
    EXPECT_TRUE(hears("profile"));
    EXPECT_GE(std::chrono::steady_clock::now() - before, 100ms);
    Local->SetDelay<GetProfileC2S>(0ms);

    Local->On<GetProfileC2S>([](Connection&, const auto&) {});
    ask();
    while (Local->Count<GetProfileC2S>() < 2) std::this_thread::yield();
    Pass(20.1);
    EXPECT_EQ(told, "The operation has timed out.");

    Local->On<GetProfileC2S>(
        [](Connection& client, const auto& request) { client.Reply(request, AuthS2C()); });
    ask();
    EXPECT_TRUE(hears("invalid type cast for callback"));

    for (const auto& rudeness :
         {std::function([](Connection& client) { client.Abort(); }),
          std::function([](Connection& client) { client.Close(); }),
          std::function([](Connection& client) { client.Write(std::vector(20, std::byte())); })}) {
        Local->On<GetProfileC2S>([&](Connection& client, const auto&) { rudeness(client); });
        ask();
        EXPECT_TRUE(Dispatcher->RunUntil([&] { return States->State() == GameState::Disconnected; }));
        Connect();
    }
}

TEST_F(ServiceTest, MayEndAtAnyMoment) {
    Connect();
    Join(RoomTypeCode::MatchMaking);
    Local->SetDelay<GetProfileC2S>(100ms);
    Api->Request(GetProfileC2S()).Send([](const auto&) {});
    while (Local->Count<GetProfileC2S>() == 0) std::this_thread::yield();
    Local.reset();
    EXPECT_TRUE(Dispatcher->RunUntil([&] { return States->State() == GameState::Disconnected; }));
}

TEST(WebTest, TellsTheServerAndServesItsContent) {
    const Core::RecordedLog log;
    const Core::TempFolder folder;
    Core::Files(folder.Path).WriteText("content/defs/data.raw", "definitions");
    Core::Files(folder.Path).WriteText("secret", "");
    Service service({.Content = folder.Path / "content"});
    Core::HttpClient client;
    const auto get = [&](const std::string& path) {
        const auto call = client.Send({.Address = service.Web().Address() + path});
        while (!call->IsDone()) std::this_thread::sleep_for(1ms);
        return *call->Answer();
    };
    const auto servers = Core::Json::parse(get("/server?Protocol=x&Version=38&Platform=2").Text());
    EXPECT_EQ(servers["hosts"][0]["port"], service.Port());
    EXPECT_GT(servers["hosts"][0]["content"]["definitionsVersion"], 0);
    EXPECT_EQ(get("/content/dir/defs/data.raw?cd=local&dv=1").Text(), "definitions");
    EXPECT_EQ(get("/content/dir/%2e%2e/secret").Status, 404);
    EXPECT_EQ(get("/content/dir/defs").Status, 404);
}

} // namespace Tools::GameService
