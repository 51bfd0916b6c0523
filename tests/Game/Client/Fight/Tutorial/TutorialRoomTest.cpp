/*
 * Tests a tutorial room by playing it in simulated time, with a Pilot or a Stroll working the
 * sticks in place of a user. Enter comes first: it builds the room and takes from it the Core and
 * Screen that the drivers read. From there a test alternates one play of the driver with one
 * Frame, which moves the clock, the dispatcher and the coroutines on together. A match counts as
 * finished when SetTutorialShownC2S reaches Server, and the long loops stop on that.
 */
#include "Game/Client/Fight/Tutorial/TutorialRoom.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/World/Tutorial/Pilot.h"

#include <random>

namespace Game::Client::Fight::Tutorial {

using Common::Definitions::Enums::GameModeCode;
using Common::Protocol::RoomExtendDescriptor;
using Common::Protocol::SetTutorialShownC2S;
using ::testing::Contains;
using ::testing::ElementsAre;

/// Plays the tutorials of the sample content.
class TutorialRoomTest : public Client::Contexts::ContextTest {
protected:
    TutorialRoomTest() {
        Services.Bind<Helpers::PrivateUserProfileData>().ToObject(User);
        Services.Bind<Client::Contexts::IContextsManager>().To<Client::Contexts::ContextsManager>().Single();
        User->UserId = 7001;
    }
    // Room is empty if a test has entered none, or has disposed of its last one itself and set it
    // to null, so no room is disposed of twice.
    ~TutorialRoomTest() override {
        if (Room) Room->Dispose();
    }

    void Enter(GameModeCode mode, int location) {
        const auto descriptor = ::Core::Make<RoomExtendDescriptor::Tutorial>();
        descriptor->Descriptor = Common::Entities::Room::RoomDescriptor{
            .RoomType = RoomTypeCode::Tutorial, .GameModeIdent = {mode}, .LocationId = location};
        // One battle tick lasts 50 ms, as long as a default Frame.
        descriptor->BattleTickDuration = ::Core::TimeSpan::FromSeconds(0.05);
        descriptor->Player = Common::Entities::Profile::UserProfileProtectedEntry{.Name = "Emo"};
        descriptor->Player->Character = Common::Entities::Inventory::UserCharacterDto{
            .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
        Room = Services.Create<TutorialRoom>(Client::Rooms::RoomDescriptorRef(descriptor),
                                             Client::Rooms::JoinContext());
        Rooms->Current = Room;
        // Subscribed before Initialize, so that a completion cannot slip by unheard.
        Room->TutorialComplete.Add([this] { IsComplete = true; });
        Room->Initialize();
        Core = Room->Core();
        Screen = Show(*Room);
    }

    void Frame(int milliseconds = 50) {
        Clock.Advance(::Core::TimeSpan(milliseconds * ::Core::TimeSpan::TicksPerMillisecond));
        Dispatcher->Run();
        Coroutines->Update(static_cast<float>(milliseconds) / 1000);
    }
    /// Until the match is over, or the time.
    void Play(int seconds, bool isShooting = true) {
        const Pilot pilot{Core->Domain, *Screen, isShooting};
        // Twenty frames of 50 ms make a second, so 240 seconds are at most 4800 frames. The count
        // carries over from room to room, so this suits the first room of a test; tests with
        // several compare with the count they began with.
        for (int i = 0; i < seconds * 20 && !Server->Count<SetTutorialShownC2S>(); ++i) {
            pilot.Play();
            Frame();
        }
    }
    int Row() const { return Room->CurrentRow(); }
    // Needs a player in the domain; loops that may run before he is there call Get and check for
    // null.
    Common::Base::Vector2 Position() const { return Core->Domain.Get<Fight::Actors::Player>()->Position(); }

    Common::Definitions::TestDefinitions Definitions = Common::Definitions::SampleWorld();
    ::Core::Ref<Helpers::PrivateUserProfileData> User = ::Core::Make<Helpers::PrivateUserProfileData>();
    ::Core::Ref<TutorialRoom> Room;
    ::Core::Ref<RavuVeva> Core;
    Link<Bridge> Screen;
    bool IsComplete = false;
};

/// Somebody who does now this, now that. Once he is sensible he keeps to the middle of the way, shoots, and
/// goes to the grave that the second lesson leaves.
class Stroll {
public:
    Stroll(const ActiveNode::Domain& fight, const Controls& screen, int seed)
        : _fight(fight)
        , _pilot{fight, screen}
        , _chance(static_cast<unsigned>(seed)) {}

    // _left starts at 0, so the first call picks a habit. A habit lasts 10 to 89 calls, about half
    // a second to four and a half at 50 ms each.
    void Play(bool isSensible) {
        if (--_left <= 0) ChangeHabit();
        const auto player = _fight.Get<Fight::Actors::Player>();
        const auto grave = _fight.Get<Fight::Actors::InteractiveObjects::Grave>();
        const auto at = player ? player->Position() : Vector2();
        // Without a grave the way leads along x and back to y = 0: from y = 2 it is (1, -2), a
        // sharp turn to the middle, and from y = 0.1 nearly straight ahead.
        const auto ahead = grave ? grave->Position() - at : Vector2(1, -at.y);
        _pilot.Way = isSensible || _habit > AlongLowerHedge ? ahead.Normalized() : _way;
        // Even habits shoot: Anywhere, AlongUpperHedge and Ahead. The odd ones hold fire, except
        // that AlongLowerHedge is given a shot by hand below.
        _pilot.IsShooting = isSensible || _habit % 2 == 0;
        _pilot.Play();
        const auto sticks = _fight.Get<Input::InputManagerTutorialEntity>();
        if (isSensible || _habit != AlongLowerHedge || !sticks || !_pilot.Screen.IsAttackStickShown) return;
        // Set after the pilot has played, so that the random aim is the last word on the main
        // weapon for this frame.
        sticks->SetMainWeaponRawAxis(_aim);
        sticks->SetMainWeaponAxisState(Input::InputAxisState::ManualShoot);
    }

private:
    using Vector2 = Common::Base::Vector2;
    // The order matters: Play compares with AlongLowerHedge and tests for even numbers, and
    // ChangeHabit uses the first four as indexes.
    enum Habit { Anywhere, Waits, AlongUpperHedge, AlongLowerHedge, Ahead, AheadInPeace };

    // From 0 to count - 1; count must be above 0. The plain remainder gives the same numbers with
    // every standard library, which the standard's distributions do not promise.
    int Any(int count) { return static_cast<int>(_chance() % static_cast<unsigned>(count)); }
    void ChangeHabit() {
        _left = 10 + Any(80);
        _habit = Any(AheadInPeace + 1);
        // All the ways are worked out whatever the habit, so each change takes four numbers from
        // the generator.
        const Vector2 ways[] = {
            Vector2::DegreeToVector2(static_cast<float>(Any(360))), {}, {0.4f, 0.9f}, {0.4f, -0.9f}};
        // Ahead and AheadInPeace are cut to the last index, 3, to stay inside the array; Play
        // ignores _way for them.
        _way = ways[std::min<int>(_habit, AlongLowerHedge)];
        _aim = Vector2::DegreeToVector2(static_cast<float>(Any(360)));
    }

    // Borrowed, so the room's Core must outlive the stroll.
    const ActiveNode::Domain& _fight;
    Pilot _pilot;
    std::mt19937 _chance;
    int _left = 0, _habit = Anywhere;
    Vector2 _way, _aim;
};

TEST_F(TutorialRoomTest, TheFirstTutorialIsPlayedWithTheSticksAlone) {
    Enter(GameModeCode::Tutorial, 70001);
    Play(240);
    ASSERT_EQ(Server->Count<SetTutorialShownC2S>(), 1) << "hangs in row " << Row() << " at " << Position().x;
    EXPECT_THAT(Screen->Reported, ElementsAre(1, 2, 4, 5, 6, 7, 17, 19));
    EXPECT_NEAR(Position().x, 36.7f, 0.3f) << "where the bus begins";
    EXPECT_TRUE(Events->Last<Analytics::GameEventTutorialFinished>());
    EXPECT_FALSE(IsComplete);
    // The end of the match alone does not complete the tutorial; that takes the server's reply and
    // a frame after it.
    Server->Reply<SetTutorialShownC2S>({});
    Frame();
    EXPECT_TRUE(IsComplete);
    Room->GoNextRoom();
    EXPECT_THAT(Rooms->Joined, ElementsAre(RoomTypeCode::MatchMaking));
    EXPECT_FALSE(Log.Contains("loop error"));
}

TEST_F(TutorialRoomTest, NobodyRunsPastALesson) {
    for (const float lane : {2.5f, -2.5f}) {
        SCOPED_TRACE(lane);
        Enter(GameModeCode::Tutorial, 70001);
        Pilot pilot{Core->Domain, *Screen};
        const auto told = Server->Count<SetTutorialShownC2S>();
        for (int i = 0; i < 300 * 20 && Server->Count<SetTutorialShownC2S>() == told; ++i) {
            const auto player = Core->Domain.Get<Fight::Actors::Player>();
            // Dividing by lane makes one check serve both sides: y = -2.6 in lane -2.5 gives 1.04,
            // so he is far enough out. Beyond x = -38 he runs straight on wherever he is.
            const bool isInLane = !player || player->Position().y / lane > 1 || player->Position().x > -38;
            pilot.Way = isInLane ? Common::Base::Vector2(1, 0) : Common::Base::Vector2(0, lane).Normalized();
            if (i % 100 > 90) pilot.Way = {-1, 0}; // he looks back now and then
            pilot.Play();
            Frame();
        }
        EXPECT_EQ(Server->Count<SetTutorialShownC2S>(), told + 1)
            << "hangs in row " << Row() << " at " << Position().x << ", " << Position().y;
        EXPECT_THAT(Screen->Reported, ElementsAre(1, 2, 4, 5, 6, 7, 17, 19));
        Room->Dispose();
    }
    // Already disposed of in the loop; the destructor must not do it again.
    Room = nullptr;
}

/// For two minutes he walks anywhere, follows hedges, shoots at nothing or waits. STRAYS=100 plays more of
/// them.
TEST_F(TutorialRoomTest, WhoeverHasStrayedCanFinish) {
    // In frames of 50 ms: 2400 of straying and 8400 in all, which leaves about five minutes to
    // finish sensibly.
    constexpr int Stray = 120 * 20, Patience = 420 * 20;
    const std::pair<GameModeCode, int> lessons[] = {{GameModeCode::Tutorial, 70001},
                                                    {GameModeCode::TutorialBattle, 70002}};
    const int strays = getenv("STRAYS") ? std::atoi(getenv("STRAYS")) : 3;
    // Runs go in pairs, one of each lesson with the same seed: 0 and 1 use seed 1, 2 and 3 use
    // seed 2.
    for (int run = 0; run < strays * 2; ++run) {
        const auto [mode, location] = lessons[run % 2];
        SCOPED_TRACE(fmt::format("{}, seed {}", location, run / 2 + 1));
        Enter(mode, location);
        Stroll stroll{Core->Domain, *Screen, run / 2 + 1};
        const auto told = Server->Count<SetTutorialShownC2S>();
        for (int i = 0; i < Patience && Server->Count<SetTutorialShownC2S>() == told; ++i) {
            stroll.Play(i > Stray);
            Frame();
        }
        EXPECT_EQ(Server->Count<SetTutorialShownC2S>(), told + 1)
            << "hangs in row " << Row() << " at " << Position().x << ", " << Position().y;
        Room->Dispose();
    }
    Room = nullptr;
}

TEST_F(TutorialRoomTest, TheServerSeesThePlayerWhereTheClientHasPredictedHim) {
    Enter(GameModeCode::Tutorial, 70001);
    const Pilot pilot{Core->Domain, *Screen};
    const auto frame = [&](int milliseconds) {
        pilot.Play();
        Frame(milliseconds);
    };
    while (!Screen->IsMoveStickShown) frame(50);
    for (int i = 0; i < 4; ++i) frame(50); // he begins to run
    for (int i = 0; i < 20; ++i) {
        const auto predicted = Position();
        frame(50);
        EXPECT_NEAR(Position().x - predicted.x, 2.5f / 20, 0.006f) << "the speed of all in the tutorial";
        // The server's position after a frame is the one predicted before it, so it trails by one
        // frame, about 0.125.
        EXPECT_NEAR(Core->Domain.Get<Fight::Actors::Player>()->ServerPosition().x, predicted.x, 0.01f);
    }
    const int tick = Core->LoopProvider.CurrentTick(), before = Core->Container.CurrentFrameId;
    // One long frame: the loop's tick goes up by one, but the container makes up the whole time,
    // 400 / 50 = 8 frames.
    frame(400);
    EXPECT_EQ(Core->LoopProvider.CurrentTick(), tick + 1);
    EXPECT_EQ(Core->Container.CurrentFrameId, before + 8);
}

TEST_F(TutorialRoomTest, WhoeverNeverShootsStaysInTheArena) {
    Enter(GameModeCode::Tutorial, 70001);
    Play(60, false);
    // After 1200 frames without a shot the lesson still stands in this row.
    EXPECT_EQ(Row(), 36);
}

TEST_F(TutorialRoomTest, TheSecondTutorialIsPlayedWithTheSticksAlone) {
    Enter(GameModeCode::TutorialBattle, 70002);
    Play(240);
    ASSERT_EQ(Server->Count<SetTutorialShownC2S>(), 1) << "hangs in row " << Row() << " at " << Position().x;
    EXPECT_THAT(Screen->Reported, ElementsAre(1, 6, 7, 9, 12, 13, 15, 17, 19));
    EXPECT_FALSE(Log.Contains("loop error"));
}

} // namespace Game::Client::Fight::Tutorial
