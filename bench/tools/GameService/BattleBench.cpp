#include "Core/Logging/LoggerProvider.h"
#include "bench/Allocations.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Guest.h"
#include "tools/GameService/Player.h"

#include <benchmark/benchmark.h>

#include <chrono>

namespace Tools::GameService {

using Clock = std::chrono::steady_clock;
using Game::Common::Definitions::Enums::GameModeCode;

constexpr int TicksOfAMinute =
    static_cast<int>(Core::TimeSpan::TicksPerMinute / Battle::TickDuration.Ticks());

/// The definitions of content/, and its matches.
struct Sample {
    Sample() { Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal)); }

    BattlePlan Plan(GameModeCode mode, int users, bool withBots) const {
        auto match = *std::ranges::find(Matches, mode, [](const auto& each) { return each.GameMode.Mode; });
        if (!withBots) match.Teams = {};
        return {.Room = MakeRoom(match, Player().Profile, users), .DurationInSeconds = 600, .Seed = 1};
    }

    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    Core::List<PackDefinitions::MatchSetup> Matches = PackDefinitions::ReadMatches("content/matches.json");
};

/// A minute of the murble battle with ten clients, as fast as it goes.
void MinuteOfTen(benchmark::State& state) {
    constexpr int Guests = 10;
    const Sample sample;
    Clock::duration service{}, clients{};
    size_t up = 0, down = 0;
    for (auto _ : state) {
        std::vector<std::unique_ptr<Guest>> guests;
        Battle battle(sample.Plan(GameModeCode::BattleForVudovaz, Guests, false),
                      [&](uint8_t number, const PlayerMessage& message) {
                          guests[number - 1u]->Network->Hear(message);
                      });
        for (int number = 1; number <= Guests; ++number)
            guests.push_back(std::make_unique<Guest>(static_cast<uint8_t>(number), battle));
        for (const auto& guest : guests) guest->Start();

        for (int tick = 1; tick <= TicksOfAMinute; ++tick) {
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
    state.counters["client_ms"] = perRun(milliseconds(clients)) / Guests;
    state.counters["client_up_bytes"] = perRun(static_cast<double>(up)) / Guests;
    state.counters["client_down_bytes"] = perRun(static_cast<double>(down)) / Guests;
}
BENCHMARK(MinuteOfTen)->Unit(benchmark::kMillisecond);

/// A whole match of four bots.
void MinuteOfBots(benchmark::State& state) {
    const Sample sample;
    for (auto _ : state) {
        Battle battle(sample.Plan(GameModeCode::BattleForVudovaz, 0, true),
                      [](uint8_t, const PlayerMessage&) {});
        for (int tick = 0; tick < TicksOfAMinute; ++tick) battle.Tick();
    }
}
BENCHMARK(MinuteOfBots)->Unit(benchmark::kMillisecond);

/// One tick, half a minute after the start.
void Tick(benchmark::State& state, GameModeCode mode, bool withBots) {
    const Sample sample;
    Battle battle(sample.Plan(mode, withBots ? 0 : 1, withBots), [](uint8_t, const PlayerMessage&) {});
    battle.Enter(1);
    for (int tick = 0; tick < TicksOfAMinute / 2; ++tick) battle.Tick();
    const int64_t before = allocations;
    for (auto _ : state) battle.Tick();
    state.counters["allocations"] =
        static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}
BENCHMARK_CAPTURE(Tick, OfFourBots, GameModeCode::BattleForVudovaz, true)->Iterations(2000);
BENCHMARK_CAPTURE(Tick, WhereNobodyMoves, GameModeCode::CoopLama, false)->Iterations(2000);

} // namespace Tools::GameService
