/*
 * Runs a real BattleRoom under a RoomController, with the test as server and clock. Join delivers
 * the message that makes the room, StartSession starts its loop, and Frame moves the clock, the
 * dispatcher and the coroutines on together. Where a match has to have content, a World::Server
 * makes a snapshot that Hear passes to the client. The tests follow the room from joining through
 * ticks, results and readiness until it is released.
 */
#include "Game/Client/Fight/Rooms/BattleRoom.h"

#include "Core/PlayerProto/Reader.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/GameServer/UdpClient.h"
#include "Game/Client/Rooms/RoomController.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/GameServer/TestFightServer.h"
#include "tests/World/Content.h"
#include "tests/World/GameView/GameView.h"
#include "tests/World/Server/Participant.h"

namespace Game::Client::Fight::Rooms {

using Client::Rooms::RoomController;
using Common::Protocol::EnterRoomC2S;
using Common::Protocol::JoinRoomS2C;
using Common::Protocol::PlayerMessage;
using Common::Protocol::RoomExtendDescriptor;
using Common::Protocol::StartMatchS2C;
using Protocol::ReadyMsg;

// Makes a BattleRoom whatever the descriptor says, so the controller's own handling of rooms can
// be used without the other room types. It holds the container by reference, and the container
// must outlive it.
struct BattleRooms : Client::Rooms::IRoomFactory {
    explicit BattleRooms(::Core::Container& services) : Services(services) {}
    ::Core::Ref<Client::Rooms::BaseRoom> Create(const RoomDescriptorRef& descriptor,
                                                const JoinContext& context) override {
        return Services.Create<BattleRoom>(descriptor, context);
    }
    void ReportMissing(RoomTypeCode) override {}
    ::Core::Container& Services;
};

/// The user 7001 plays against 7002.
class BattleRoomTest : public ClientTest {
protected:
    BattleRoomTest() {
        Services.Bind<Helpers::PrivateUserProfileData>().ToObject(User);
        Services.Bind<Client::Rooms::IRoomFactory>().ToObject(Factory);
        Services.Bind<Client::Rooms::RoomIdentity>().ToObject(Identity);
        User->UserId = 7001;
        // The controller is created from the container, so what it may ask for is bound before.
        Rooms = Services.Create<RoomController>();
    }

    // Sends the descriptor of a match with ticks of 50 milliseconds and the users 7001 and 7002
    // under the net ids 1 and 2. The room exists when this returns, but its loop doesn't run
    // before StartSession. A second call replaces the room.
    void Join() {
        RoomExtendDescriptor::PVP descriptor;
        descriptor.Descriptor = Common::Entities::Room::RoomDescriptor{.RoomType = RoomTypeCode::Battle};
        descriptor.BattleTickDuration = ::Core::TimeSpan::FromSeconds(0.05);
        descriptor.Players = ::Core::New;
        for (const uint8_t netId : {1, 2}) {
            UserProfileBattleEntry entry;
            entry.Id = 7000 + netId;
            entry.NetPlayerId = netId;
            entry.Character =
                Common::Entities::Inventory::UserCharacterDto{.Level = 4, .Skin = World::Content::Skin};
            descriptor.Players.push_back(entry);
        }
        JoinRoomS2C message;
        message.Descriptor = std::move(descriptor);
        Server->Receive(message);
        Dispatcher->Run();
    }
    // Needs a current room, and throws if that room is of another type.
    BattleRoom& Room() { return dynamic_cast<BattleRoom&>(*Rooms->Room()); }
    // The clock goes first, so that messages and coroutines of this frame already see the new
    // time. Coroutines get the same step in seconds.
    void Frame(int milliseconds) {
        Clock.Advance(::Core::TimeSpan(milliseconds * ::Core::TimeSpan::TicksPerMillisecond));
        Dispatcher->Run();
        Coroutines->Update(static_cast<float>(milliseconds) / 1000);
    }
    // Decodes the bytes as a message from the server. It is handled at the next run of the
    // dispatcher, so a Frame has to follow.
    void Hear(const World::Bytes& bytes) {
        Server->Receive(*::Core::PlayerProto::Reader(bytes).Read<::Core::Poly<PlayerMessage>>().Share());
    }

    World::Content Content{[](auto& definitions) {
        definitions.Common = ::Core::New;
        definitions.Common->BattleRewardsDef = ::Core::New;
    }};
    ::Core::Ref<Helpers::PrivateUserProfileData> User = ::Core::Make<Helpers::PrivateUserProfileData>();
    ::Core::Ref<BattleRooms> Factory = ::Core::Make<BattleRooms>(Services);
    ::Core::Ref<Client::Rooms::RoomIdentity> Identity = ::Core::Make<Client::Rooms::RoomIdentity>();
    ::Core::Ref<RoomController> Rooms;
};

TEST_F(BattleRoomTest, RunsOneTickAFrameAndNeverCatchesUp) {
    Join();
    Room().StartSession();
    const auto core = Room().Core();
    const auto expectTick = [&](int tick, int frame) {
        EXPECT_EQ(core->LoopProvider.CurrentTick(), tick);
        EXPECT_EQ(core->Container.CurrentFrameId, frame);
    };
    Frame(20);
    expectTick(0, 0);
    Frame(30);
    expectTick(1, 1);
    // The time adds up to 205 milliseconds, which is 4 whole ticks of 50. The frame id jumps to 4
    // with the clock, but just one tick is run, so the tick goes from 1 to 2.
    Frame(155);
    expectTick(2, 4);
}

TEST_F(BattleRoomTest, TheOwnPlayerRunsAheadOfTheServer) {
    World::Server match(2);
    World::Join(match.Core, 1, {1, 1});
    World::Join(match.Core, 2, {5, 5});
    Join();
    const auto core = Room().Core();
    core->Container.Create<World::GameView>();
    Room().StartSession();
    Hear(match.Snapshot(1));
    Frame(50);
    Frame(50);
    EXPECT_EQ(Server->Count<EnterRoomC2S>(), 1);

    const auto players = core->Domain.All<Actors::Player>();
    ASSERT_EQ(players.size(), 2u);
    const auto before = std::pair(players[0]->Position(), players[1]->Position());
    // No message from the server follows, so whatever moves from here on is predicted by the
    // client. The own player must get ahead at once, and the other must stay where the snapshot
    // put him.
    core->Domain.Get<Common::Fight::Input::InputManagerEntity>()->SetWalkRawAxis({1, 0});
    for (int tick = 0; tick < 5; ++tick) Frame(50);
    EXPECT_GT(players[0]->Position().x - before.first.x, 0.5f);
    EXPECT_EQ(players[0]->CurrentStateToView()->Position(), players[0]->Position());
    EXPECT_EQ(players[1]->Position(), before.second);
    EXPECT_FALSE(Log.Contains("loop error"));
}

TEST_F(BattleRoomTest, NothingOfItStaysWhicheverWayItEnds) {
    // The room may be left directly, be replaced by another one, or be left from inside its own
    // loop. In the last way the exit runs during a tick, while the core that is to be released is
    // still in use.
    const std::function<void()> ways[] = {
        [&] { Rooms->RoomExit(); },
        [&] { Join(); },
        [&] { Room().Core()->LoopProvider.Post([&] { Rooms->RoomExit(); }); },
    };
    for (const auto& leave : ways) {
        World::Server match(2);
        World::Join(match.Core, 1, {1, 1});
        Join();
        Room().StartSession();
        Hear(match.Snapshot(1));
        Frame(50);
        const std::weak_ptr room = Rooms->Room().Shared();
        const std::weak_ptr core = Room().Core().Shared();
        // Holds the core beyond the life of its room, as a late user of it might. The room must go
        // in spite of that, and an entity can still be destroyed in the core afterwards.
        auto held = Room().Core();
        const auto player = held->Domain.Get<Actors::Player>();
        ASSERT_TRUE(player);
        leave();
        Frame(50);
        Frame(50);
        EXPECT_TRUE(room.expired());
        held->Container.Destroy(*player);
        // This was the last holder, so a core that survives it is kept by a cycle or a forgotten
        // callback.
        held.Reset();
        EXPECT_TRUE(core.expired());
        // After the second way there is a new room, which has to go before the next round.
        Rooms->RoomExit();
    }
    EXPECT_FALSE(Log.Contains("loop error"));
}

TEST_F(BattleRoomTest, ResultsWaitForTheNextTick) {
    // The room's contexts are needed here, so the real contexts manager is bound, together with
    // the controller.
    Services.Bind<Client::Contexts::IContextsManager>().To<Client::Contexts::ContextsManager>().Single();
    Services.Bind<Client::Rooms::IRoomController>().ToObject(Rooms);
    Join();
    Room().StartSession();
    Common::Protocol::MatchResultsS2C message;
    message.Results = ::Core::New;
    for (const int64_t id : {7002, 9999, 7001})
        message.Results.push_back(Common::Entities::MatchResult::PlayerMatchResultDto{.ProfileId = id});
    Server->Receive(message);
    Dispatcher->Run();
    const auto match = Room().RequestContext<Fight::Contexts::MatchContext>();
    // The message has been handled, but the results are held back until the loop runs again.
    EXPECT_FALSE(match->Results());
    Frame(50);
    ASSERT_TRUE(match->Results());
    const auto& rows = *match->Results();
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_TRUE(Log.Contains("The result of user 9999 is left out"));
    // The rows keep the order of the message once 9999 is dropped: 7002 first, then the user.
    EXPECT_FALSE(rows[0].IsCurrent);
    EXPECT_TRUE(rows[1].IsCurrent);
    // Join gives the character level 4, and the row shows one more.
    EXPECT_EQ(rows[1].Level, 5);
    EXPECT_FALSE(Log.Contains("loop error"));
}

TEST_F(BattleRoomTest, AMatchWithoutTheUserLeadsBack) {
    // Join lists 7001 and 7002 only, so the room finds no player for this user.
    User->UserId = 7003;
    Join();
    EXPECT_EQ(Errors->Codes, std::vector{App::AppExceptionCode::ForceToDefaultRoom_RoomInitializationFailed});
    Rooms->RoomExit();
    EXPECT_FALSE(Rooms->Room());
}

TEST_F(BattleRoomTest, TellsOnceThatItIsReadyOverTheLinkThatThereIs) {
    Services.Bind<GameServer::IUdpClient>().To<GameServer::UdpClient>();
    // Nowhere has the same low 32 bits as Here. If the address were cut to 32 bits, the two would
    // be the same and the third case would connect.
    constexpr int64_t Here = 0x0100007F, Nowhere = Here + (1LL << 32);
    using Call = std::pair<std::string, int64_t>;
    for (const auto& [token, address] : {Call("token", Here), {"wrong", Here}, {"token", Nowhere}}) {
        GameServer::TestFightServer fights;
        StartMatchS2C context;
        context.Token = token;
        context.UdpAddress = address;
        context.UdpPort = fights.Host.Port();
        Rooms->RoomJoin(RoomTypeCode::Battle, {}, ::Core::Make<const StartMatchS2C>(context));
        // Server keeps its count over all three cases, while the fight server is new in each, so
        // the earlier messages are subtracted.
        const auto before = Server->Count<ReadyMsg>();
        Join();
        Room().StartSession();
        // Adds up both ways of saying ready: the ids that reached the fight server and the
        // messages over the main connection.
        const auto told = [&] { return fights.Ids.size() + Server->Count<ReadyMsg>() - before; };
        ::Core::WaitUntil([&] {
            fights.Host.Poll();
            Frame(1);
            return told() > 0;
        });
        Rooms->RoomExit();
        // One more poll catches a second message that may still be on its way, so that told proves
        // exactly one.
        fights.Host.Poll();
        EXPECT_EQ(told(), 1u);
        // Only the right token at the right address uses the direct link. In the other two cases
        // the message goes over the main connection.
        EXPECT_EQ(fights.Ids.size(), token == "token" && address == Here ? 1u : 0u);
    }
}

} // namespace Game::Client::Fight::Rooms
