/*
 * Plays whole matches between bots to see whether heroes and their gear are evenly matched. For
 * each match the heroes are drawn, and with Gear::Won their things too; the battle then ticks
 * until it has results, which are added to a score for each hero and thing. The scores outlive the
 * single match and become the counters at the end. All benchmarks here take their number of
 * matches from the same function.
 */
#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Players/Player.h"

#include <benchmark/benchmark.h>

#include <random>

namespace Tools::GameService {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::GameModeCode;

// Begun leaves a hero with what NewCharacter gives him. Won draws a perk and both weapons from
// those his model allows.
enum class Gear { Begun, Won };

/// Whole matches in which every bot plays for himself, each with another hero. The counters say how many per
/// cent of his matches each hero has won, and who carried a thing: 25 would be even.
static void SoloMatch(benchmark::State& state, GameModeCode mode, Gear gear) {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal));
    const auto world = Game::Common::Definitions::SampleWorld();
    const auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
    const auto& match =
        *std::ranges::find(matches, mode, [](const auto& each) { return each.GameMode.Mode; });
    const auto& definitions = BaseDataFacade::Instance();
    struct Score {
        int Matches = 0, Wins = 0;
    };
    std::map<std::string, Score> scores;
    std::vector<int> heroes;
    for (const auto& [id, hero] : definitions.CharacterDefs()) heroes.push_back(id);
    // The heroes' order, the gear and the battles' seeds all come from this one source with its
    // fixed start, so a run can be repeated. One more draw anywhere changes all that follow.
    std::minstd_rand numbers(7);
    // Gives the key of a random entry: with 3 entries, the number 10 picks the one at index 1. The
    // collection must not be empty, as its size is the divisor.
    const auto any = [&](const auto& items) {
        return std::next(items.begin(), numbers() % items.size())->first;
    };
    for (auto _ : state) {
        // The players take the first heroes of the shuffled list, so no hero is in a match twice.
        // There must be at least as many heroes as players. With 8 heroes and 4 players, each hero
        // would be in about half of the matches.
        std::ranges::shuffle(heroes, numbers);
        auto room = MakeRoom(match, Player().Profile, 0);
        for (size_t i = 0; i < room.Players.size(); ++i) {
            auto& player = *room.Players[i];
            player.CharacterId = heroes[i];
            player.Character = NewCharacter(heroes[i]);
            if (gear == Gear::Begun) continue;
            const auto& model = definitions.CharacterModels()[heroes[i]];
            player.Character->Perk = any(model.Perks);
            player.Character->MainWeapon = any(model.MainWeapons);
            player.Character->RageWeapon = any(model.RageWeapons);
        }
        Battle battle({.Room = room,
                       .DurationInSeconds = match.DurationInSeconds,
                       .Seed = static_cast<int64_t>(numbers())},
                      [](uint8_t, const PlayerMessage&) {});
        while (!battle.Results()) battle.Tick();
        for (const auto& record : *battle.Results()) {
            // Results are joined to players by profile and not by their position in the room.
            const auto& player = **std::ranges::find(room.Players, record.ProfileId,
                                                     [](const auto& each) { return each->Id; });
            const auto count = [&](const auto& item) {
                // The id is part of the key, so that two things with the same name keep separate
                // scores.
                auto& score = scores[fmt::format("{} {}", item.Id, item.Name)];
                ++score.Matches;
                score.Wins += record.Place == 1;
            };
            count(definitions.CharacterDefs().At(player.CharacterId));
            if (gear == Gear::Begun) continue;
            count(definitions.PerkDefs().At(player.Character->Perk));
            count(definitions.WeaponDefs().At(player.Character->MainWeapon));
            count(definitions.WeaponDefs().At(player.Character->RageWeapon));
        }
    }
    // An entry exists only after a match has been counted for it, so the divisor is at least 1.
    // Five wins in 20 matches give 25.
    for (const auto& [name, score] : scores) state.counters[name] = 100.0 * score.Wins / score.Matches;
}
/// A few show that it works. With 4000, which take half an hour, a hero's or a thing's number is right to one
/// and a half per cent.
static void InMatches(benchmark::internal::Benchmark* measured) {
    // The variable is read while the benchmarks are registered, before main begins, so it has to
    // be set when the program is started. Without it there are 20 matches.
    const char* matches = std::getenv("MATCHES");
    measured->Unit(benchmark::kMillisecond)->Iterations(matches ? std::atoi(matches) : 20);
}
using enum GameModeCode;
BENCHMARK_CAPTURE(SoloMatch, Murbles, BattleForVudovaz, Gear::Begun)->Apply(InMatches);
BENCHMARK_CAPTURE(SoloMatch, MurblesWithGear, BattleForVudovaz, Gear::Won)->Apply(InMatches);
BENCHMARK_CAPTURE(SoloMatch, Hardcore, BattleForVudovazHardcore, Gear::Begun)->Apply(InMatches);
BENCHMARK_CAPTURE(SoloMatch, HardcoreWithGear, BattleForVudovazHardcore, Gear::Won)->Apply(InMatches);
BENCHMARK_CAPTURE(SoloMatch, Flag, FlagCapture, Gear::Begun)->Apply(InMatches);
BENCHMARK_CAPTURE(SoloMatch, FlagWithGear, FlagCapture, Gear::Won)->Apply(InMatches);

} // namespace Tools::GameService
