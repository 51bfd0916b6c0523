/*
 * Plays whole matches in each game mode and averages what came of them. Every match has a new
 * Battle and a new DeathRegister in its container, which hears of each death while the ticks run.
 * When the results are there, the deaths and the players' records go into one map of sums, and
 * that becomes the counters. The macro at the end registers each mode three times: with bots only,
 * in a higher league, and with one idle user.
 */
#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Players/Player.h"

#include <benchmark/benchmark.h>

namespace Tools::GameService {

using namespace Game::Common::Fight;
using Game::Common::Definitions::Enums::GameModeCode;

/// Who or what has felled players.
class DeathRegister final : public Entity, public IListener {
    CLASS(DeathRegister, Entity, IListener)
public:
    std::map<std::string, int> Deaths;

    void Rules(ListenerContext& context) override {
        using Game::Server::Fight::MatchLogic::ActivityTracker;
        context.For<ActivityTracker>()
            .On([](const ActivityTracker& tracker) { return tracker.PlayerDead(); })
            .Called([this](const SignalParameters::PlayerDeadParameters& death) {
                // Each death counts twice, once in the total and once under its cause, so the
                // entries that begin with "by_" add up to "died".
                ++Deaths["died"];
                ++Deaths["by_" + NameOf(death.Reason)];
            });
    }

private:
    static std::string NameOf(Link<Entity> reason) {
        // A cast of a null pointer gives null. A death without a reason therefore ends under
        // "perks", like any reason that is neither an enemy nor an activator.
        if (const auto* enemy = dynamic_cast<Game::Server::Fight::Actors::Enemies::Enemy*>(reason.Get()))
            return std::string(enemy->SettingsData().GetEnemyViewDef().Name.String());
        return dynamic_cast<Game::Server::Fight::Actors::Activatables::ActivatorBase*>(reason.Get())
                   ? "things"
                   : "perks";
    }
};
MEMBERS(DeathRegister);

/// Whole matches of bots, and of bots with somebody who does nothing. Per match: how long it lasts, what all
/// together have brought home, what they died of, and how many per cent of them the first player has won.
static void Mode(benchmark::State& state, GameModeCode mode, int idle, int league) {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal));
    const auto world = Game::Common::Definitions::SampleWorld();
    const auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
    const auto& match =
        *std::ranges::find(matches, mode, [](const auto& each) { return each.GameMode.Mode; });
    std::map<std::string, double> sums;
    // Seeds count up from 1 and serve both the room and the battle. Matches differ from each
    // other, but every variant plays the same seeds, 1 to 40, and can be compared.
    int64_t seed = 0;
    for (auto _ : state) {
        Battle battle({.Room = MakeRoom(match, Player().Profile, idle, {.Seed = ++seed, .League = league}),
                       .DurationInSeconds = match.DurationInSeconds,
                       .Seed = seed},
                      [](uint8_t, const PlayerMessage&) {});
        // The register has to be there before the first tick, or early deaths would be missed. The
        // container owns it, so its counts are read before the battle ends with this iteration.
        const auto& deaths = battle.Fight().Container.Create<DeathRegister>();
        for (int number = 1; number <= idle; ++number) battle.Enter(static_cast<uint8_t>(number));
        while (!battle.Results()) battle.Tick();
        // Time in the match, not on the clock: 1200 ticks of 50 ms would be 60 seconds.
        sums["seconds"] += battle.Fight().LoopProvider.CurrentTick() * Battle::TickDuration.TotalSeconds();
        for (const auto& [name, count] : deaths.Deaths) sums[name] += count;
        for (const auto& record : *battle.Results()) {
            sums["murbles"] += record.VudovazTakenAway;
            sums["zombies"] += record.ZombiesKilled;
            // The comparison gives 0 or 1, and the factor turns the average into per cent: 10
            // matches won of 40 give 1000 / 40 = 25.
            if (record.ProfileId == battle.Room().Players.front()->Id)
                sums["won"] += 100 * (Judge(battle.Room(), *battle.Results(), record).Place == 1);
        }
    }
    // The divisor is the number of all matches, also for a cause that turned up in few of them:
    // two deaths in 40 matches show as 0.05.
    for (const auto& [name, sum] : sums) state.counters[name] = sum / static_cast<double>(state.iterations());
}
// Leagues count from 0, so LeagueFour passes 3. The last entry has no semicolon, because the
// caller writes it.
#define MODE(NAME)                                                                                           \
    BENCHMARK_CAPTURE(Mode, NAME, GameModeCode::NAME, 0, 0)->Unit(benchmark::kMillisecond)->Iterations(40);  \
    BENCHMARK_CAPTURE(Mode, NAME##_LeagueFour, GameModeCode::NAME, 0, 3)                                     \
        ->Unit(benchmark::kMillisecond)                                                                      \
        ->Iterations(40);                                                                                    \
    BENCHMARK_CAPTURE(Mode, NAME##_OneIdle, GameModeCode::NAME, 1, 0)                                        \
        ->Unit(benchmark::kMillisecond)                                                                      \
        ->Iterations(40)
MODE(BattleForVudovaz);
MODE(BattleForVudovazHardcore);
MODE(FlagCapture);
MODE(CoopHotSpot);
MODE(CoopLama);
MODE(CoopTrain);

} // namespace Tools::GameService
