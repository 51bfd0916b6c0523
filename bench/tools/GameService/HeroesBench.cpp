#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Players/Player.h"

#include <benchmark/benchmark.h>

#include <random>

namespace Tools::GameService {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::GameModeCode;

/// Whole matches in which every bot plays for himself, each with another hero. The counters say how many per
/// cent of his matches each hero has won: 25 would be even.
static void SoloMatch(benchmark::State& state, GameModeCode mode) {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal));
    const auto world = Game::Common::Definitions::SampleWorld();
    const auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
    const auto& match =
        *std::ranges::find(matches, mode, [](const auto& each) { return each.GameMode.Mode; });
    const auto& characters = BaseDataFacade::Instance().CharacterDefs();
    struct Score {
        int Matches = 0, Wins = 0;
    };
    std::map<int, Score> scores;
    std::vector<int> heroes;
    for (const auto& [id, hero] : characters) heroes.push_back(id);
    static std::minstd_rand numbers(7); // another repetition plays other matches
    for (auto _ : state) {
        std::ranges::shuffle(heroes, numbers);
        auto room = MakeRoom(match, Player().Profile, 0);
        std::map<int64_t, int> heroOf;
        for (size_t i = 0; i < room.Players.size(); ++i) {
            auto& player = *room.Players[i];
            heroOf[player.Id] = player.CharacterId = heroes[i];
            player.Character = NewCharacter(heroes[i]);
        }
        Battle battle({.Room = room,
                       .DurationInSeconds = match.DurationInSeconds,
                       .Seed = static_cast<int64_t>(numbers())},
                      [](uint8_t, const PlayerMessage&) {});
        while (!battle.Results()) battle.Tick();
        for (const auto& record : *battle.Results()) {
            auto& score = scores[heroOf.at(record.ProfileId)];
            ++score.Matches;
            score.Wins += record.Place == 1;
        }
    }
    for (const auto& [id, score] : scores)
        state.counters[std::string(characters.At(id).Name.String())] = 100.0 * score.Wins / score.Matches;
}
BENCHMARK_CAPTURE(SoloMatch, Murbles, GameModeCode::BattleForVudovaz)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(60);
BENCHMARK_CAPTURE(SoloMatch, Hardcore, GameModeCode::BattleForVudovazHardcore)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(60);
BENCHMARK_CAPTURE(SoloMatch, Flag, GameModeCode::FlagCapture)->Unit(benchmark::kMillisecond)->Iterations(60);

} // namespace Tools::GameService
