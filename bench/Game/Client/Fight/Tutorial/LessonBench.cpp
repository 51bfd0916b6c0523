/*
 * Plays a tutorial battle without a screen and measures one frame of it. Lesson binds a user,
 * describes the room, creates it and starts its session and match; after that each Frame moves the
 * clock and then the coroutines by one battle tick. The benchmark lets 200 frames pass before it
 * starts to count.
 */
#include "Core/Logging/LoggerProvider.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Tutorial/TutorialRoom.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "bench/Allocations.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Game/Client/ClientServices.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/World/GameView/GameView.h"

#include <benchmark/benchmark.h>

namespace Game::Client::Fight::Tutorial {

// Lesson names this base first, so the logger and the clock exist before ClientServices is built
// and are destroyed after it.
struct LogAndClock {
    LogAndClock() {
        ::Core::LogManager::Initialize(::Core::Make<::Core::LoggerProvider>(::Core::LogLevel::Fatal));
    }
    ::Core::TestClock Clock;
};

/// The second tutorial, whose player stands still before the enemies of the second wave.
class Lesson : LogAndClock, ClientServices {
public:
    Lesson() {
        const auto user = ::Core::Make<Helpers::PrivateUserProfileData>();
        user->UserId = 1;
        Services.Bind<Helpers::PrivateUserProfileData>().ToObject(user);
        const auto descriptor = ::Core::Make<Common::Protocol::RoomExtendDescriptor::Tutorial>();
        descriptor->Descriptor = Common::Entities::Room::RoomDescriptor{
            .RoomType = RoomTypeCode::Tutorial,
            .GameModeIdent = {Common::Definitions::Enums::GameModeCode::TutorialBattle},
            .LocationId = 70002};
        // The battle's tick is as long as the step of Frame, so that one frame is due one tick.
        descriptor->BattleTickDuration = Tick;
        descriptor->Player = Common::Entities::Profile::UserProfileProtectedEntry{.Name = "Emo"};
        descriptor->Player->Character = Common::Entities::Inventory::UserCharacterDto{
            .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
        _room = Services.Create<TutorialRoom>(Client::Rooms::RoomDescriptorRef(descriptor),
                                              Client::Rooms::JoinContext());
        _room->Initialize();
        // The view goes in after Initialize and before the session starts, with the tutorial's own
        // class of input entity.
        _room->Core()->Container.Create<World::GameView>([](World::GameView& view) {
            view.Sticks = &::Core::ClassOf<Common::Fight::Input::InputManagerTutorialEntity>();
        });
        _room->StartSession();
        _room->StartMatch();
    }
    // The destructor's body runs before members and bases go, so the room is disposed of while its
    // definitions and services still exist.
    ~Lesson() { _room->Dispose(); }

    void Frame() {
        // The clock goes first, so that coroutines resumed below read the new time. Tick and 0.05f
        // are the same 50 ms and must change together.
        Clock.Advance(Tick);
        Coroutines->Update(0.05f);
    }

    size_t Enemies() const { return _room->Core()->Domain.All<Actors::Enemies::Enemy>().size(); }

private:
    static constexpr ::Core::TimeSpan Tick = ::Core::TimeSpan(50 * ::Core::TimeSpan::TicksPerMillisecond);

    // Declared before _room, so that it is there first and is destroyed last.
    Common::Definitions::TestDefinitions _definitions = Common::Definitions::SampleWorld();
    ::Core::Ref<TutorialRoom> _room;
};

/// One tick of both cores, as a phone runs them in a frame.
void TickOfBothCores(benchmark::State& state) {
    Lesson lesson;
    // 200 frames of 50 ms are ten seconds of battle.
    for (int i = 0; i < 200; ++i) lesson.Frame();
    const int64_t before = allocations;
    for (auto _ : state) lesson.Frame();
    state.counters["allocations"] =
        static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
    state.counters["enemies"] = static_cast<double>(lesson.Enemies());
}
BENCHMARK(TickOfBothCores)->Unit(benchmark::kMicrosecond);

} // namespace Game::Client::Fight::Tutorial
