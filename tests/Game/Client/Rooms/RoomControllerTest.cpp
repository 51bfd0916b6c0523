/*
 * Takes the room controller through joining, entering, changing and leaving rooms, with test
 * versions of contexts, friends and room factory. RoomJoin and RoomEnter send requests; the new
 * room and the next state come with the server's message, which Join delivers for joining. The
 * hooks OnDispose and OnChange call back into the controller in the middle of a change, to check
 * that nested calls are borne.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/GameController.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Client/Rooms/TestRoomFactory.h"

namespace Game::Client::Rooms {

using namespace Common::Protocol;
using GameStates::GameState;

struct TestContexts : Contexts::IContextsManager {
    void CreateContexts(std::span<const std::string_view> types) override {
        // The views are kept, not the text, so the caller's strings have to outlive them.
        Types = {types.begin(), types.end()};
    }
    void DisposeContexts() override {
        // Cleared before the hook runs, since the hook may join the next room and fill the list
        // anew.
        Types.clear();
        if (OnDispose) OnDispose();
    }
    Core::Ref<Contexts::IContext> Find(std::string_view type) override {
        Core::Fail(Core::ErrorKind::NotSupported, "Context \"{0}\" is not supported by current room", type);
    }
    std::vector<std::string_view> Types;
    std::function<void()> OnDispose;
};

struct TestFriends : Social::SocialServiceFriends {
    using SocialServiceFriends::SocialServiceFriends;
    void ChangeState(Services::ApiService::Mode state) override {
        State = state;
        // Emptied before the call, so a state change caused by the hook does not run it again.
        if (OnChange) std::exchange(OnChange, nullptr)();
    }
    Services::ApiService::Mode State{};
    std::function<void()> OnChange;
};

class RoomControllerTest : public ClientTest {
protected:
    RoomControllerTest() {
        Services.Bind<Contexts::IContextsManager>().ToObject(Contexts);
        Services.Bind<Social::ISocialServiceFriends>().ToObject(Friends);
        Services.Bind<IRoomFactory>().ToObject(Factory);
        Services.Bind<RoomIdentity>().ToObject(Identity);
        Rooms = Services.Create<RoomController>();
    }

    template <class T> void Join(RoomTypeCode type, int location) {
        T descriptor;
        descriptor.Descriptor = RoomDescriptor{.RoomType = type,
                                               .GameModeIdent = GameModeIdent::Decode(103 + (2 << 16)),
                                               .LocationId = location};
        JoinRoomS2C message;
        message.Descriptor = std::move(descriptor);
        Server->Receive(message);
    }
    void JoinMeta(int location = 1203) { Join<RoomExtendDescriptor::Meta>(RoomTypeCode::Meta, location); }

    using RoomDescriptor = Common::Entities::Room::RoomDescriptor;
    Core::Ref<TestRoomFactory> Factory = Core::Make<TestRoomFactory>(Services);
    Core::Ref<TestContexts> Contexts = Core::Make<TestContexts>();
    Core::Ref<TestFriends> Friends = Services.Create<TestFriends>();
    Core::Ref<RoomIdentity> Identity = Core::Make<RoomIdentity>();
    Core::Ref<RoomController> Rooms;
};

TEST_F(RoomControllerTest, JoinsEntersAndLeaves) {
    const JoinContext match = Core::Make<StartMatchS2C>();
    Rooms->RoomJoin(RoomTypeCode::Meta, {}, match);
    EXPECT_EQ(Server->Last<JoinRoomC2S>()->RequestedRoomType, RoomTypeCode::Meta);
    JoinMeta();
    EXPECT_EQ(Factory->LastContext, match);
    EXPECT_EQ(States->State(), GameState::RoomJoined);
    // The location 1203 is split as 12 * 100 + 3.
    EXPECT_EQ(Identity->ToString(),
              "Id: 1203, LocationId: 12, SubLocationId: 3, RoomType: Meta, GameMode: CoopTrain");
    EXPECT_EQ(Events->Last<Analytics::GameEventJoinedRoom>()->LocationId, 1203);
    EXPECT_EQ(Contexts->Types.size(), 18u);
    EXPECT_EQ(Contexts->Types.front(), "TitleScreenContext");
    EXPECT_EQ(Friends->State, Services::ApiService::Mode::Enabled);
    EXPECT_FALSE(Rooms->Room()->RequestContext<TestContexts>());
    EXPECT_EQ(Core::MessageOf([&] { Rooms->Room()->Initialize(); }),
              "Trying to initialize room which is already initialized!");

    Rooms->RoomEnter();
    EXPECT_TRUE(Server->Last<EnterRoomC2S>());
    Server->Receive(EnterRoomS2C());
    EXPECT_EQ(States->State(), GameState::RoomEntered);
    EXPECT_TRUE(Events->Last<Analytics::GameEventEnteredRoom>());
    // A second message finds the room entered already and is logged as invalid.
    Server->Receive(EnterRoomS2C());
    EXPECT_TRUE(Log.Contains("Invalid usage of Room entered! Current state: RoomEntered"));

    const auto room = Rooms->Room();
    Rooms->RoomExit();
    // The second exit must change nothing: the previous type below is still Meta.
    Rooms->RoomExit();
    EXPECT_EQ(States->State(), GameState::RoomExited);
    EXPECT_EQ(room->State(), RoomState::Disposed);
    EXPECT_TRUE(Contexts->Types.empty());
    EXPECT_EQ(Friends->State, Services::ApiService::Mode::Paused);
    EXPECT_EQ(Rooms->PreviousRoomType(), RoomTypeCode::Meta);
    EXPECT_EQ(Identity->Id, 0);
    // Leaving clears the id but keeps the game mode.
    EXPECT_EQ(Identity->GameModeIdent.Encode(), 103 + (2 << 16));
    // A disposed room can be initialized again, unlike one that is still in use.
    room->Initialize();
    EXPECT_EQ(room->State(), RoomState::Initialized);
}

TEST_F(RoomControllerTest, TheServerMayChangeTheRoomAtAnyTime) {
    JoinMeta();
    bool isAnswered = false;
    Api->Request(AccountDeleteC2S()).SetBlocking(true).Send([&](const auto&) { isAnswered = true; });
    const auto left = Rooms->Room();
    Join<RoomExtendDescriptor::MatchMaking>(RoomTypeCode::MatchMaking, 5);
    EXPECT_EQ(left->State(), RoomState::Disposed);
    // A change made by the server leaves the previous type at Null, whereas RoomExit sets it.
    EXPECT_EQ(Rooms->PreviousRoomType(), RoomTypeCode::Null);
    EXPECT_EQ(Core::As<MatchMakingRoom>(Rooms->Room())->Descriptor().MatchmakingDelay, 0);
    EXPECT_EQ(Contexts->Types, (std::vector<std::string_view>{"MatchmakingContext", "DecorationContext"}));
    // The request was made in the room before; its reply must still arrive and release the block.
    Server->Reply<AccountDeleteC2S>({});
    EXPECT_TRUE(isAnswered);
    EXPECT_FALSE(Api->RequestBlocked());

    // Neither this message nor the empty one gives a room, but the old room is gone and the
    // controller can still join afterwards.
    Join<RoomExtendDescriptor::Meta>(RoomTypeCode::BattleReplay, 5); // which nobody knows
    EXPECT_FALSE(Rooms->Room());
    Server->Receive(JoinRoomS2C()); // to nowhere
    EXPECT_FALSE(Rooms->Room());
    JoinMeta();
    EXPECT_TRUE(Rooms->Room());
}

TEST_F(RoomControllerTest, ASilentServerIsReported) {
    Rooms->RoomJoin(RoomTypeCode::Meta);
    JoinMeta();
    // A request has some 30 seconds to be answered. This one was, so 31 are no matter; the next
    // one is not, which is in order after 29 and reported once after 31.
    Pass(31);
    EXPECT_EQ(Factory->Missing, 0);
    Rooms->RoomJoin(RoomTypeCode::MatchMaking);
    Pass(29);
    EXPECT_EQ(Factory->Missing, 0);
    Pass(2);
    EXPECT_EQ(Factory->Missing, 1);
}

TEST_F(RoomControllerTest, ARoomMayBeLeftWhileItBegins) {
    // Runs while the Meta room is still being set up, when friends are switched on. Asking for the
    // next room leaves this one, and as that request gets no answer there is no room in the end.
    Friends->OnChange = [&] { Rooms->RoomJoin(RoomTypeCode::MatchMaking); };
    JoinMeta();
    EXPECT_FALSE(Rooms->Room());
    EXPECT_EQ(States->State(), GameState::RoomExited);

    JoinMeta();
    // Each state change calls RoomExit again from within the first one.
    States->OnStateChanged.Add([&](GameState) { Rooms->RoomExit(); });
    Rooms->RoomExit();
    EXPECT_EQ(Rooms->PreviousRoomType(), RoomTypeCode::Meta);
    EXPECT_FALSE(Log.Contains("Operation handle fail"));
}

TEST_F(RoomControllerTest, WhatBelongsToARoomHasItUntilItsEnd) {
    std::string left;
    Contexts->OnDispose = [&] {
        // Needs the room to be there still while its contexts are disposed of. The nested RoomExit
        // must not start over, so each type is noted once.
        left += Core::Format("{0} ", Rooms->Room()->Type());
        Rooms->RoomExit();
    };
    JoinMeta();
    Join<RoomExtendDescriptor::MatchMaking>(RoomTypeCode::MatchMaking, 5);
    Rooms->RoomExit();
    EXPECT_EQ(left, "Meta MatchMaking ");
    EXPECT_FALSE(Rooms->Room());

    // Takes itself out first, so that it runs once. The room joined here, in the middle of leaving
    // the old one, must not be dropped when the outer RoomExit finishes.
    Contexts->OnDispose = [&] { std::exchange(Contexts->OnDispose, nullptr), JoinMeta(); };
    JoinMeta();
    Rooms->RoomExit();
    EXPECT_TRUE(Rooms->Room()) << "the next one is there already";
}

TEST_F(RoomControllerTest, TheEndOfTheGameLeavesTheRoom) {
    Services.Bind<IRoomController>().ToObject(Rooms);
    const auto game = Services.Create<GameController>();
    JoinMeta();
    game->Dispose();
    game->Dispose();
    EXPECT_FALSE(Rooms->Room());
    // One request in all, though Dispose is called twice; JoinMeta is the server's message and
    // doesn't count here.
    EXPECT_EQ(Server->Count<JoinRoomC2S>(), 1);
}

} // namespace Game::Client::Rooms
