/*
 * Runs whole battles in the test's own thread, tick by tick, and checks when they start, pause and
 * end and what results they give. Make builds a battle and counts the messages it sends to each
 * user; the tests then let users enter and call Tick themselves. No real time passes, so durations
 * are checked as exact numbers of ticks.
 */
#include "tools/GameService/Battle.h"

#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Player.h"

namespace Tools::GameService {

using namespace Game::Common::Fight;
using Game::Common::Definitions::Enums::GameModeCode;

/// The matches of content/, ticked by hand.
class BattleTest : public testing::Test {
protected:
    // The battle lives in _battle, so a reference from an earlier call is dead after the next one.
    // The mode must be among the matches of the file, as the one found is used at once. With the
    // fixed seed, equal calls give equal battles.
    Battle& Make(GameModeCode mode, int users, int seconds) {
        const auto matches = PackDefinitions::ReadMatches("content/matches.json");
        const auto match = std::ranges::find(matches, mode, [](const auto& each) { return each.GameMode.Mode; });
        _sent.clear();
        _battle.emplace(BattlePlan{.Room = MakeRoom(*match, Player().Profile, users),
                                   .DurationInSeconds = seconds,
                                   .Seed = 1},
                        [this](uint8_t number, const PlayerMessage&) { ++_sent[number]; });
        return *_battle;
    }
    int TicksUntilResults(Battle& battle) {
        int ticks = 0;
        // The limit ends the loop for a battle that never gets results; the count of 10,000 then
        // fails the caller's comparison.
        for (; !battle.Results() && ticks < 10'000; ++ticks) battle.Tick();
        return ticks;
    }

    Core::RecordedLog Log;
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    std::map<int, int> _sent;
    std::optional<Battle> _battle;
};

TEST_F(BattleTest, WaitsForItsUsersAndTellsEachTheResults) {
    std::vector<PlayerBattleRawStatsDto> first;
    // The second round repeats the first with the same seed and must end with the same records.
    for (int round = 0; round < 2; ++round) {
        auto& battle = Make(GameModeCode::BattleNewbieCollectVudovaz, 2, 5);
        Protocol::ReadyMsg ready;
        ready.IsReadyForState = true;
        battle.Receive(1, ready);
        EXPECT_EQ(_sent[1], 1) << "the snapshot comes before the start";
        battle.Enter(1);
        for (int tick = 0; tick < 50; ++tick) battle.Tick();
        EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 0);
        battle.Enter(2);
        // Five seconds in ticks of 50 ms are 100. The 50 ticks spent waiting for the second user
        // don't count, since the fight stood at tick 0.
        EXPECT_EQ(TicksUntilResults(battle), 100);

        const auto& records = *battle.Results();
        for (const uint8_t number : {1, 2}) {
            const auto room = SeenBy(number, battle.Room());
            EXPECT_EQ(room.Players[number - 1u]->Id, Player().Profile.Id);
            const auto results = ResultsFor(number, battle.Room(), records);
            ASSERT_EQ(results.Results.size(), 4u);
            // The ids in the results must fit the room as this same user sees it: each row belongs
            // to exactly one of its players.
            for (const auto& row : results.Results)
                EXPECT_EQ(std::ranges::count(room.Players, row->ProfileId,
                                             [](const auto& player) { return player->Id; }),
                          1);
        }
        if (round == 0)
            first = records;
        else
            for (size_t i = 0; i < records.size(); ++i)
                EXPECT_EQ(std::tuple(first[i].ProfileId, first[i].Place, first[i].Score, first[i].ZombiesKilled, first[i].CollectedResources),
                          std::tuple(records[i].ProfileId, records[i].Place, records[i].Score, records[i].ZombiesKilled, records[i].CollectedResources));
    }
}

TEST_F(BattleTest, StartsWithoutThoseWhoDontCome) {
    auto& battle = Make(GameModeCode::BattleForVudovaz, 2, 5);
    // Nobody enters. 300 ticks of 50 ms make a wait of 15 seconds, and the tick after them is the
    // first of the fight.
    for (int tick = 0; tick < 300; ++tick) battle.Tick();
    EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 0);
    battle.Tick();
    EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 1);
}

TEST_F(BattleTest, OnlyWhoPlaysAloneMayPause) {
    for (const int users : {1, 2}) {
        auto& battle = Make(GameModeCode::BattleForVudovaz, users, 5);
        for (int number = 1; number <= users; ++number) battle.Enter(static_cast<uint8_t>(number));
        EXPECT_FALSE(battle.SetPause(true)) << "it hasn't started";
        battle.Tick();
        EXPECT_EQ(battle.SetPause(true), users == 1);
        // Refused to both: the one who plays alone has paused already, and two may not pause.
        EXPECT_FALSE(battle.SetPause(true));
        for (int tick = 0; tick < 20; ++tick) battle.Tick();
        EXPECT_EQ(battle.SetPause(false), users == 1);
        // One of the 100 ticks ran before the pause. Alone, the 20 ticks in between stood still,
        // which leaves 99; with two users they were played, which leaves 79.
        EXPECT_EQ(TicksUntilResults(battle), users == 1 ? 99 : 79);
    }
}

} // namespace Tools::GameService
