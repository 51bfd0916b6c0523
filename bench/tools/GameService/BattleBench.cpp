/*
 * Measures the battle service and the client that plays against it, both in one process. A Sample
 * holds definitions and matches and turns them into the plan of a Battle. Battles pass their
 * messages through a callback straight into a Guest's network object, so no connection costs
 * anything here. Some benchmarks time the service, some only the client's share, and one the
 * search for a path. Time in a battle moves only when its Tick is called, so a minute of play
 * takes as long as the computing does.
 */
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "PathFinding/PathAgent.h"
#include "bench/Allocations.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Guest.h"
#include "tools/GameService/Players/Player.h"

#include <benchmark/benchmark.h>

#include <chrono>

namespace Tools::GameService {

using Clock = std::chrono::steady_clock;
using Game::Common::Definitions::Enums::GameModeCode;

// Both values are in the units of TimeSpan, and their quotient is the number of battle ticks. A
// tick of 50 ms would give 1200.
constexpr int TicksOfAMinute =
    static_cast<int>(Core::TimeSpan::TicksPerMinute / Battle::TickDuration.Ticks());

/// The definitions of content/, and its matches.
struct Sample {
    // World and Matches are made before this body runs, so the log level set here holds for the
    // battles and not for the reading of the content.
    Sample() { Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal)); }

    BattlePlan Plan(GameModeCode mode, int users, bool withBots) const {
        // The match is copied, since its teams are emptied for a battle without bots and Matches
        // has to stay as it was read. The mode must be among the matches, for the result of the
        // search is used untested.
        auto match = *std::ranges::find(Matches, mode, [](const auto& each) { return each.GameMode.Mode; });
        if (!withBots) match.Teams = {};
        return {.Room = MakeRoom(match, Player().Profile, users), .DurationInSeconds = 600, .Seed = 1};
    }

    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    Core::List<PackDefinitions::MatchSetup> Matches = PackDefinitions::ReadMatches("content/matches.jsonc");
};

/// A minute of the murble battle, as fast as it goes: the real server, and so many clients.
void Minute(benchmark::State& state, int users, bool withBots) {
    const Sample sample;
    Clock::duration service{}, clients{};
    size_t up = 0, down = 0;
    for (auto _ : state) {
        std::vector<std::unique_ptr<Guest>> guests;
        // The guests need the battle for their making and the battle needs them for its callback,
        // so the callback refers to the list and finds them later. Users count from 1: number 1 is
        // guests[0].
        Battle battle(sample.Plan(GameModeCode::BattleForVudovaz, users, withBots),
                      [&](uint8_t number, const PlayerMessage& message) {
                          guests[number - 1u]->Network->Hear(message);
                      });
        for (int number = 1; number <= users; ++number)
            guests.push_back(std::make_unique<Guest>(static_cast<uint8_t>(number), battle));
        // Nobody starts until the list is complete, so that a message to any user finds his guest.
        for (const auto& guest : guests) guest->Start();

        for (int tick = 1; tick <= TicksOfAMinute; ++tick) {
            // Three readings of the clock split a tick into the service's part and that of all
            // clients together. What a guest does when he hears a message during battle.Tick
            // counts for the service.
            const auto start = Clock::now();
            battle.Tick();
            const auto middle = Clock::now();
            for (const auto& guest : guests) guest->Tick(tick);
            service += middle - start;
            clients += Clock::now() - middle;
        }
        for (const auto& guest : guests) {
            up += guest->Network->Up;
            down += guest->Network->Down;
        }
    }
    const auto perRun = [&](double value) { return value / static_cast<double>(state.iterations()); };
    const auto milliseconds = [](Clock::duration time) {
        return std::chrono::duration<double, std::milli>(time).count();
    };
    state.counters["service_ms"] = perRun(milliseconds(service));
    // The client's numbers are also divided by the users, so without users they are left out. 600
    // ms of clients over 2 runs with 10 users make 30 ms for each.
    if (users == 0) return;
    state.counters["client_ms"] = perRun(milliseconds(clients)) / users;
    state.counters["client_up_bytes"] = perRun(static_cast<double>(up)) / users;
    state.counters["client_down_bytes"] = perRun(static_cast<double>(down)) / users;
}
BENCHMARK_CAPTURE(Minute, OfTenUsers, 10, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Minute, OfOneUserAndThreeBots, 1, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Minute, OfFourBots, 0, true)->Unit(benchmark::kMillisecond);

/// One tick, half a minute after the start. At least so many enemies are there all the time.
void Tick(benchmark::State& state, GameModeCode mode, bool withBots, size_t enemies) {
    const Sample sample;
    Battle battle(sample.Plan(mode, withBots ? 0 : 1, withBots), [](uint8_t, const PlayerMessage&) {});
    battle.Enter(1);
    size_t met = 0;
    const auto tick = [&] {
        // Enemies are counted before the battle moves, and at most one is called in per tick. A
        // crowd of 16 therefore takes several ticks to grow and to fill up again.
        const auto present = battle.Fight().Domain.All<Game::Server::Fight::Actors::Enemies::Enemy>().size();
        if (present < enemies) battle.RunCommand(1, DevModeGameToolCommandCode::SpawnDefZombie);
        met += present;
        battle.Tick();
    };
    for (int i = 0; i < TicksOfAMinute / 2; ++i) tick();
    // The first half minute only warms up. Enemies and allocations are counted from here, so that
    // the start of the match does not weigh on the averages.
    met = 0;
    const int64_t before = allocations;
    for (auto _ : state) tick();
    const auto perTick = [&](auto value) {
        return static_cast<double>(value) / static_cast<double>(state.iterations());
    };
    state.counters["allocations"] = perTick(allocations - before);
    state.counters["enemies"] = perTick(met);
}
// A tick carries the battle on, so no two iterations do the same work. The fixed number makes
// every run measure the same stretch of the match.
BENCHMARK_CAPTURE(Tick, OfFourBotsAndACrowd, GameModeCode::BattleForVudovaz, true, 16)->Iterations(2000);
BENCHMARK_CAPTURE(Tick, OfFourBots, GameModeCode::BattleForVudovaz, true, 0)->Iterations(2000);
BENCHMARK_CAPTURE(Tick, WhereNobodyMoves, GameModeCode::CoopLama, false, 0)->Iterations(2000);

/// A client in a match against bots, with a crowd of enemies. Its screens follow all that there is.
class Phone {
public:
    Phone() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        _guest.Start();
        for (int i = 0; i < TicksOfAMinute / 2; ++i) Tick();
        // The facade is attached to a fight that has been going on for half a minute. It gets a
        // bare pointer into the guest, which therefore has to outlive it. Only after that can
        // anything be followed.
        _facade.SetCore({Core::Ref<Guest>(), &_guest.Fight()});
        FollowEverything();
    }
    // Ends the facade while the guest with its fight still exists, for members go only after this
    // body.
    ~Phone() { _facade.Dispose(); }

    /// How long the client takes for it.
    std::chrono::duration<double> Tick() {
        constexpr size_t Crowd = 30;
        if (_battle.Fight().Domain.All<Game::Server::Fight::Actors::Enemies::Enemy>().size() < Crowd)
            _battle.RunCommand(1, DevModeGameToolCommandCode::SpawnDefZombie);
        _battle.Tick();
        // The battle has already moved when the clock starts, so time and allocations are those of
        // the client's tick alone.
        const int64_t before = allocations;
        const auto start = Clock::now();
        _guest.Tick(++_tick);
        const auto taken = Clock::now() - start;
        Allocations += allocations - before;
        return taken;
    }
    /// The whole match anew, in the tick that takes it.
    std::chrono::duration<double> TakeSnapshot() {
        std::chrono::duration<double> taken{};
        _guest.Start();
        // Ticks go on until the guest has counted another snapshot. Each overwrites the time of
        // the one before, so what is returned belongs to the tick that took the snapshot and not
        // to the wait.
        for (const int known = _guest.Snapshots; _guest.Snapshots == known;) taken = Tick();
        return taken;
    }

    int64_t Allocations = 0; // in the client's ticks

private:
    void FollowEverything() {
        _facade.GetMatch();
        _facade.GetGameMode();
        _facade.GetActivityTracker();
        _facade.GetCurrentInput();
        // The ids are read once, so teams and players that came later would not be followed.
        for (const auto id : _facade.GetAllPlayerTeamIds()) _facade.GetPlayerTeam(id);
        for (const auto id : _facade.GetAllPlayersIds()) {
            _facade.GetPlayer(id);
            _facade.GetProfile(id);
            _facade.GetPlayerMainWeapon(id);
            _facade.GetPlayerRageWeapon(id);
            _facade.GetPerks(id);
            _facade.GetRage(id);
            _facade.GetPlayerInsuranceScore(id);
        }
    }

    const Sample _sample;
    // The order of these members matters. The plan comes from the sample, and the guest takes the
    // battle. The callback names the guest, who is made after the battle, so it must not be called
    // before he exists.
    Battle _battle{_sample.Plan(GameModeCode::BattleForVudovaz, 1, true),
                   [this](uint8_t, const PlayerMessage& message) { _guest.Network->Hear(message); }};
    Guest _guest{1, _battle};
    Game::Client::Fight::RxFacade::RxRavuvevaFacade _facade;
    int _tick = 0;
};

void ClientTick(benchmark::State& state) {
    Phone phone;
    // The constructor has already played half a minute, and its allocations do not belong to the
    // result.
    phone.Allocations = 0;
    // The benchmark counts only the seconds reported here, which leaves out the service's tick.
    for (auto _ : state) state.SetIterationTime(phone.Tick().count());
    state.counters["allocations"] =
        static_cast<double>(phone.Allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(ClientTick)->UseManualTime()->Iterations(2000)->Unit(benchmark::kMicrosecond);

void ClientSnapshot(benchmark::State& state) {
    Phone phone;
    for (auto _ : state) state.SetIterationTime(phone.TakeSnapshot().count());
}
BENCHMARK(ClientSnapshot)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

/// From one corner of its level to the other.
void PathAcrossALocation(benchmark::State& state) {
    const Sample sample;
    Battle battle(sample.Plan(GameModeCode::BattleForVudovaz, 0, true), [](uint8_t, const PlayerMessage&) {});
    auto& world = battle.Fight().Container.GetSingleton<PathFinding::PathWorld>();
    const auto& grid = world.Grid();
    // Cells count from 0, so the far corner is size - 1. Nothing in the loop moves the agent, and
    // each search starts from the same cell.
    const auto goal = world.GridToWorld({grid.GridSizeX() - 1, grid.GridSizeY() - 1});
    const auto agent = world.CreateAgent(world.GridToWorld({0, 0}));
    for (auto _ : state) agent->SetDestination(goal);
}
BENCHMARK(PathAcrossALocation)->Unit(benchmark::kMicrosecond);

} // namespace Tools::GameService
