/*
 * Takes a new player through the whole tutorial and on to the matchmaking for his first match,
 * with a real local service and a TCP connection. The client connects, signs in and asks for a
 * room, and the service answers with the tutorial. A Pilot then plays on the shown screen frame by
 * frame until the tutorial reports its end. After that the room itself leads to the next one.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Contexts/ContextsManager.h"
#include "Game/Client/Rooms/MatchMakingRoom.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/World/Tutorial/Pilot.h"
#include "tools/GameService/Service.h"

namespace Game::Client::Fight::Tutorial {

using namespace Client::Rooms;

/// A client with its own rooms, and the service at the other end.
class NewPlayerTest : public ClientTest {
protected:
    NewPlayerTest() : ClientTest(Wire::Tcp) {
        Services.Bind<IRoomFactory>().ToObject(::Core::Make<RoomFactory>(Services));
        Services.Bind<RoomIdentity>().ToSelf().Single();
        Services.Bind<IRoomController>().To<RoomController>().Single();
        Services.Bind<Helpers::PrivateUserProfileData>().ToSelf().Single();
        Services.Bind<Client::Contexts::IContextsManager>().To<Client::Contexts::ContextsManager>().Single();
        // The client takes the id of the service's own player, so both ends mean the same user.
        Services.Resolve<Helpers::PrivateUserProfileData>()->UserId = Local.Player.Profile.Id;
        Rooms = Services.Resolve<IRoomController>();
        Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->SetServerHost(
            {.Ip = "127.0.0.1", .Port = Local.Port()});
    }
    // Leaves the room while the service and the definitions still exist, since members are
    // destroyed after this body.
    ~NewPlayerTest() override { Rooms->RoomExit(); }

    // Runs the dispatcher until the current room is a TRoom. If that doesn't happen, the test is
    // marked as failed, with the log, and the result is null, so the caller has to check it before
    // use.
    template <class TRoom>::Core::Ref<TRoom> Await() {
        EXPECT_TRUE(Dispatcher->RunUntil([&] { return ::Core::As<TRoom>(Rooms->Room()); }))
            << testing::PrintToString(Log.Lines());
        return ::Core::As<TRoom>(Rooms->Room());
    }

    Common::Definitions::TestDefinitions Definitions = Common::Definitions::SampleWorld();
    Tools::GameService::Service Local{
        {.Matches = Tools::PackDefinitions::ReadMatches("content/matches.jsonc"),
         .BeginsWithTutorial = true}};
    ::Core::Ref<IRoomController> Rooms;
};

TEST_F(NewPlayerTest, LearnsFirstAndGoesOnToHisFirstMatch) {
    States->SetState(GameStates::GameState::WaitForConnect);
    ASSERT_TRUE(Dispatcher->RunUntil([&] { return States->State() == GameStates::GameState::Connected; }));
    Api->Send(Common::Protocol::AuthC2S());
    // The client names no room of its own: the service chooses, and BeginsWithTutorial makes it
    // the tutorial.
    Rooms->RoomJoin(RoomTypeCode::Null);
    const auto room = Await<TutorialRoom>();
    ASSERT_TRUE(room && room->Core()) << testing::PrintToString(Log.Lines());
    EXPECT_EQ(room->LocationId(), 70001);
    bool isComplete = false;
    room->TutorialComplete.Add([&] { isComplete = true; });
    const auto screen = Show(*room);
    const Pilot pilot{room->Core()->Domain, *screen};
    // 4800 frames of 0.05 seconds are 240 seconds of play. The limit ends a lesson in which the
    // pilot is stuck, and the row is then reported below.
    constexpr int LongestLesson = 240 * 20; // frames
    const auto isOver = [&] { return !!Events->Last<Analytics::GameEventTutorialFinished>(); };
    for (int frame = 0; frame < LongestLesson && !isOver(); ++frame) {
        pilot.Play();
        Pass(0.05);
    }
    // The analytics event can come before the room is complete, so completion is awaited
    // separately.
    ASSERT_TRUE(Dispatcher->RunUntil([&] { return isComplete; })) << "hangs in row " << room->CurrentRow();
    EXPECT_FALSE(Local.Player.Profile.IsMetaRoomAllowed()) << "he hasn't played yet";
    // Completing the tutorial doesn't change the room by itself; this call does.
    room->GoNextRoom();
    const auto next = Await<MatchMakingRoom>();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->GameMode(), Common::Definitions::Enums::GameModeCode::BattleNewbieCollectVudovaz);
}

} // namespace Game::Client::Fight::Tutorial
