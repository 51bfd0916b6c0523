/*
 * Stages a moving battle of players, enemies, murbles and bullets and measures its cost in three
 * ways. Crowd's constructor sets up the events, makes the views if asked, creates the entities and
 * runs 40 ticks with a frame after each, so that timing starts on a match in full swing. Tick
 * writes new state into the entities and ends with the stage's own tick. MatchFrame then times
 * frames with no ticks between them, MatchTick times ticks and keeps the frames off the clock, and
 * Launch times the making of the views.
 */
#include "Game/Client/Engine/Fight/MatchView/StatsTracker/GameEntityStatsTrackerView.h"
#include "Game/Client/Engine/Fight/Room/WarmUp.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"
#include "bench/Kit/FrameMeter.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::Fight {

using Client::Fight::Actors::Enemies::Enemy;
using Client::Fight::Actors::InteractiveObjects::Pickup;
using Common::Base::Vector2;
using Common::Fight::WeaponSystem::Bullets::ServerStraightforwardBullet;
using Common::Protocol::SyncOptimizations::SyncedKinematicsPv;

// MatchTick casts its benchmark argument to this, so No has to stay 0 and Yes 1.
enum class Seen { No, Yes };

/// 4 players, 30 enemies, 60 murbles and 20 bullets, all within a screen. What isn't in use of the views
/// waits in pools, as after a launch.
class Crowd final : public PlayersStage {
public:
    explicit Crowd(Seen seen) : PlayersStage(false, seen == Seen::Yes) {
        _events->Initialize();
        Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(
            _events); // tests keep all of them
        if (seen == Seen::Yes) Launch();
        for (int i = 0; i < 4; ++i)
            _players.push_back(&AddPlayer(static_cast<uint8_t>(i + 1), static_cast<uint8_t>(i + 1),
                                          i % 2 ? 6111 : 6101, PlaceOf(i * 9)));
        for (int i = 0; i < 30; ++i)
            _enemies.push_back(&Entities().Create<Enemy>([&](Enemy& made) {
                made.SetEnemyDescriptor(
                    {Client::Fight::SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, 1, 1,
                     0});
                made.SetHealth(20);
                made.SetSyncedKinematicsPv(SyncedKinematicsPv::FromVectors(PlaceOf(i), {}));
            }));
        // Sixty murbles fill the 10 by 6 grid of PlaceOf, one to a place.
        for (int i = 0; i < 60; ++i)
            _pickups.push_back(&Entities().Create<Pickup>([&](Pickup& made) {
                made.SetPickupDefId(1);
                made.SetPosition(PlaceOf(i));
            }));
        for (int i = 0; i < 20; ++i)
            _bullets.push_back(&Entities().Create<ServerStraightforwardBullet>([](auto& made) {
                made.SetSourceWeaponDefId(2001);
                made.SetSourceWeaponSkinDefId(1);
            }));
        // Needs the first player and the first enemy, so it comes after both are created.
        if (seen == Seen::Yes) ShowNumbers();
        // Two rounds of the 20-tick bullet cycle: a bullet starts by tick 20 and ends 19 ticks
        // later, so each has flown and exploded once before anything is timed.
        for (int i = 0; i < 40; ++i) {
            Tick();
            Frame(0.05f);
        }
    }
    // The extensions were pointed at _events, which dies with this object, so they are handed back
    // to the stage's Events first.
    ~Crowd() override { Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(Events); }
    void TestBody() override {}

    /// Makes the views that a match begins with.
    void Launch() {
        // The coroutine writes isDone through a reference, so both locals must live until the loop
        // has seen it set. The loop has no other way out.
        Core::Coroutines::CoroutineOwner flows{Core::Dep<Core::Coroutines::ICoroutineManager>(Coroutines)};
        bool isDone = false;
        flows.Run(WarmUp(isDone));
        while (!isDone) Coroutines->Update(0.05f);
    }
    /// Everybody walks, and each bullet flies for a second.
    void Tick() {
        ++_tick;
        for (size_t i = 0; i < _enemies.size(); ++i) {
            // Enemy i heads for i * 37 degrees and turns round every 20 ticks, which keeps the
            // crowd on the screen however long a benchmark runs.
            const auto way =
                Vector2::DegreeToVector2(static_cast<float>(i) * 37) * (_tick / 20 % 2 ? 1.0f : -1.0f);
            _enemies[i]->SetSyncedKinematicsPv(
                SyncedKinematicsPv::FromVectors(_enemies[i]->Position() + way * 0.05f, way));
        }
        for (size_t i = 0; i < _bullets.size(); ++i) {
            auto& bullet = *_bullets[i];
            // The index shifts the phase, so in each tick one of the 20 bullets ends and one
            // starts. In tick 1, bullet 19 has age 0 and ends, while bullet 0 has age 1 and
            // starts.
            const int age = (_tick + static_cast<int>(i)) % 20;
            if (age == 0) {
                // Has to come before SetPosition below, which takes the bullet back to its place:
                // the explosion belongs where the flight ended, 0.4 * 19 = 7.6 to the right.
                bullet.ServerExplode().Call(bullet.Position());
                bullet.SetIsActive(false);
            }
            bullet.SetVelocity({8, 0});
            // A step of 0.4 is the velocity of 8 over a tick of 0.05 s, and 20 such steps make the
            // maximum distance of 8. Change these numbers together.
            bullet.SetPosition(PlaceOf(static_cast<int>(i)) + Vector2(0.4f * static_cast<float>(age), 0));
            if (age == 1) {
                bullet.SetStartPosition(bullet.Position());
                bullet.SetMaxDistance(8);
                bullet.SetIsActive(true);
            }
        }
        HitAndTake();
        Clock->SetGameTick(Clock->GameTick() + 1);
        PlayersStage::Tick();
    }
    using PlayersStage::Frame;

private:
    /// Over who is hit. The server's entities are known by its numbers.
    void ShowNumbers() {
        // A hit names its owner and its reason by node id alone, so both entities are entered here
        // under the ids that _hits uses.
        auto& server = Domain().NetPlayerManager->GetNetPlayerByNetPlayerId(
            Common::Fight::NetPlayerManager::ServerNetPlayerId);
        server.Entities[_players[0]->Node.Id] = *_players[0];
        server.Entities[_enemies[0]->Node.Id] = *_enemies[0];
        using Common::Fight::StatsTracker::GameEntityStatType;
        for (const auto& [owner, reason] : {std::pair(_players[0]->Node.Id, _enemies[0]->Node.Id),
                                            {_enemies[0]->Node.Id, _players[0]->Node.Id}})
            _hits.push_back({GameEntityStatType::HealthChange, owner, -5, reason});
        _numbers = &Entities().Create<Client::Fight::StatsTracker::GameEntityStatsTracker>();
        Entities().Create<MatchView::StatsTracker::GameEntityStatsTrackerView>();
    }
    /// The own player shoots and is hit, so is an enemy, one murble is taken, and another comes.
    void HitAndTake() {
        auto& own = *_players[0];
        using enum Common::Fight::WeaponSystem::WeaponServerStates;
        if (const auto weapons = own.ClientWeaponsAdapter())
            weapons->MainWeapon()->SetCurrentServerState(_tick % 2 ? Shoot : AfterShootDelay);
        // The tick picks the enemy, so the hits go round all 30, and the health stays between 16
        // and 20.
        auto& enemy = *_enemies[static_cast<size_t>(_tick) % _enemies.size()];
        enemy.SetHealth(20 - _tick % 5);
        enemy.DamageReceived().Call();
        own.SetHealth(own.MaxHealth() - _tick % 20);
        own.ImpactHealthReceived().Call(true);
        if (_numbers) _numbers->StatsSignal().Call(_hits);
        const auto at = [&](int i) -> Pickup& { return *_pickups[static_cast<size_t>(i) % _pickups.size()]; };
        // A murble taken in tick t comes back in tick t + 30, as the index wraps at 60. Once this
        // has gone on for 30 ticks, half of them are always gone.
        at(_tick).SetPickedBy(own);
        at(_tick).SetIsDead(true);
        at(_tick + 30).SetPickedBy(nullptr);
        at(_tick + 30).SetIsDead(false);
    }
    // Ten columns and six rows, one unit apart and centred on zero; the places repeat after 60.
    // PlaceOf(18) is column 8, row 1, so (3.5, -1.5).
    static Vector2 PlaceOf(int i) {
        return {static_cast<float>(i % 10) - 4.5f, static_cast<float>(i / 10 % 6) - 2.5f};
    }

    // Joins the room's warm-up and raises the flag only after that has ended. PlayersStage::Room
    // is the stage's member, whereas Room:: names the namespace.
    Core::Coroutines::Coroutine WarmUp(bool& isDone) {
        const auto& definitions = Common::Definitions::BaseDataFacade::Instance();
        co_yield Core::Coroutines::YieldData::Join(Room::WarmUp(
            *Domain().Get<Room::Binder>(),
            *Services.Resolve<MatchView::Effects::RavuvevaEffectViewProvider>(), *PlayersStage::Room,
            definitions.Resources().GetLocationResources(
                201, {Common::Definitions::Enums::GameModeCode::BattleForVudovaz}, {}),
            {5001}));
        isDone = true;
    }

    const Core::Ref<Core::Client::GameEventSystem::GameEventBus> _events =
        Core::Make<Core::Client::GameEventSystem::GameEventBus>(
            Core::Dep<Core::Coroutines::ICoroutineManager>(Coroutines));
    int _tick = 0;
    // Stays null in a crowd without views, so HitAndTake checks it before it sends the hits.
    Client::Fight::StatsTracker::GameEntityStatsTracker* _numbers = nullptr;
    Core::List<Common::Fight::StatsTracker::GameEntityStat> _hits = Core::New;
    // The entities are created through Entities(), and nothing here deletes them; these pointers
    // just let Tick reach them by index.
    std::vector<Player*> _players;
    std::vector<Enemy*> _enemies;
    std::vector<Pickup*> _pickups;
    std::vector<ServerStraightforwardBullet*> _bullets;
};

/// All views, and the list of what is to be drawn.
void MatchFrame(benchmark::State& state) {
    Crowd crowd(Seen::Yes);
    const auto screen = Core::Make<Kit::NoScreen>();
    Kit::Drawing::SetScreen(screen);
    for (int i = 0; i < 10; ++i) crowd.Frame(1 / 60.0f);
    // The batches of the constructor and of the ten frames above must not count, for the total is
    // divided by the timed iterations alone.
    screen->Batches = 0;
    const int64_t before = allocations;
    for (auto _ : state) crowd.Frame(1 / 60.0f);
    state.counters["batches"] =
        benchmark::Counter(static_cast<double>(screen->Batches), benchmark::Counter::kAvgIterations);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
    state.counters["views"] =
        static_cast<double>(Kit::Scene::FindAll<MatchView::FightView>(Kit::Inactive::Include).size());
}
BENCHMARK(MatchFrame)->Unit(benchmark::kMicrosecond);

/// The lines differ by what views cost, those that wait included.
void MatchTick(benchmark::State& state) {
    Crowd crowd(static_cast<Seen>(state.range(0)));
    int64_t made = 0;
    for (auto _ : state) {
        // The allocations are read right around the tick, so those of the untimed frame below stay
        // out of the sum.
        const int64_t before = allocations;
        crowd.Tick();
        made += allocations - before;
        state.PauseTiming(); // bullets end between the ticks
        crowd.Frame(0.05f);
        state.ResumeTiming();
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(made), benchmark::Counter::kAvgIterations);
}
BENCHMARK(MatchTick)->Arg(0)->Arg(1)->ArgName("seen")->Unit(benchmark::kMicrosecond);

/// How long the loading screen covers the making of views.
void Launch(benchmark::State& state) {
    // The constructor has launched once already, so what is timed are further launches in the same
    // crowd.
    Crowd crowd(Seen::Yes);
    for (auto _ : state) crowd.Launch();
}
// A fixed count keeps the library from repeating so long a step until its minimum time is filled.
BENCHMARK(Launch)->Iterations(3)->Unit(benchmark::kMillisecond);

} // namespace Game::Client::Engine::Fight
