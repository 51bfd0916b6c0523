/*
 * Tests the matchmaking lobby with the real room controller, from the queue to the request for the
 * next room. The constructor binds the rooms, initializes the profile and lets the server send a
 * JoinRoomS2C, which makes the controller build the lobby. The tests then send queue and start
 * messages, let time pass in frames and look at the JoinRoomC2S that the client sends.
 */
#include "Core/Rx/Follow.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/Rooms/RoomController.h"
#include "tests/Game/Client/Rooms/TestRoomFactory.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Contexts {

using namespace Common::Protocol;
using Common::Entities::Profile::UserProfileBattleEntry;

/// With real rooms, which the server chooses.
class MatchmakingContextTest : public UserProfile::PlayerTest {
protected:
    MatchmakingContextTest() {
        Services.Bind<IContextsManager>().By([this](const Core::Request&) {
            return Core::Ref<IContextsManager>(
                Core::Make<ContextsManager>(Core::LogManager::GetLogger("Contexts"), Services));
        });
        Services.Bind<Rooms::IRoomFactory>().ToObject(Core::Make<Rooms::TestRoomFactory>(Services));
        Services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<Rooms::IRoomController>().To<Rooms::RoomController>().Single();
        Rooms = Services.Resolve<Rooms::IRoomController>();
        // Must come before the join message, since the contexts of the lobby start with it and
        // need the player.
        Profile->Initialize(Entry);

        RoomExtendDescriptor::MatchMaking lobby;
        lobby.Descriptor = Common::Entities::Room::RoomDescriptor{.RoomType = RoomTypeCode::MatchMaking};
        // The countdown in seconds that StartMatchS2C sets off.
        lobby.MatchmakingDelay = 3;
        JoinRoomS2C message;
        message.Descriptor = std::move(lobby);
        Server->Receive(message);
        Queue = Rooms->Room()->RequestContext<IMatchmakingContext>();
    }

    // Sends the whole queue, not a change to it: a player who isn't in the list has left.
    void TellQueue(std::initializer_list<int64_t> players) {
        MatchMakingQueueChangedS2C message;
        message.League = 3;
        for (const auto id : players) {
            UserProfileBattleEntry player;
            player.Id = id;
            player.CharacterId = 6001;
            player.Character = Core::New; // who wears what he came with
            message.Players.push_back(player);
        }
        Server->Receive(message);
    }

    Core::Ref<Rooms::IRoomController> Rooms;
    Core::Ref<IMatchmakingContext> Queue;
};

TEST_F(MatchmakingContextTest, TheMatchBeginsAfterTheDelay) {
    std::vector<int> times;
    // Reports the current value at once, which is the leading 0 in the expected times.
    Core::Rx::Follow([&] { return Queue->Time(); }, [&](int time) { times.push_back(time); });
    Server->Receive(StartMatchS2C());
    Pass(1.5);
    // Neither the cancellation nor the second start may change the countdown. At 1.5 s it shows 2;
    // a restart would bring another 3 into the times.
    Queue->CancelMatchMaking(); // too late
    Server->Receive(StartMatchS2C());
    Pass(1.2);
    // After 1.5 + 1.2 = 2.7 s the delay of 3 s still runs. This also shows that the late
    // cancellation sent no request for a room.
    EXPECT_EQ(Server->Count<JoinRoomC2S>(), 0);
    // Brings the total to 3.2 s, past the end of the delay.
    Pass(0.5);
    EXPECT_EQ(times, (std::vector{0, 3, 2, 1, 0}));
    ASSERT_EQ(Server->Count<JoinRoomC2S>(), 1);
    EXPECT_EQ(Server->Last<JoinRoomC2S>()->RequestedRoomType, RoomTypeCode::Battle);
}

TEST_F(MatchmakingContextTest, ThoseWhoStayInTheQueueKeepTheirRecord) {
    TellQueue({5, 77});
    ASSERT_EQ(Queue->Players().size(), 2u);
    // Player 77 is the one whose profile this client has, as IsCurrent confirms.
    const auto player = Queue->Players()[1];
    EXPECT_TRUE(player->IsCurrent);
    EXPECT_EQ(player->PlayerDescriptor, PlayerDescriptor::FromSkinId(6101));
    EXPECT_EQ(Queue->LeagueBonusPercent(), 10) << "what the results will say";
    TellQueue({77, 9});
    // Compares the references: 77 has moved from place 1 to 0 and keeps the same record, so what
    // is bound to it stays valid. Player 5 is gone and 9 gets a new one.
    EXPECT_EQ(Queue->Players()[0], player);
    EXPECT_EQ(Queue->Players()[1]->Id, 9);
    // Before the start of a match the cancellation works and asks for the way back to the hub.
    Queue->CancelMatchMaking();
    EXPECT_EQ(Server->Last<JoinRoomC2S>()->RequestedRoomType, RoomTypeCode::Meta);
}

} // namespace Game::Client::Contexts
