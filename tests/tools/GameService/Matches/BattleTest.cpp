/*
 * Runs single battles on the real content and checks how they start, wait, pause, end and report.
 * A test calls Make, which replaces the fixture's battle, and then drives it by calling Tick,
 * since no clock runs here. A battle of 5 seconds ends after 100 ticks, so 20 ticks are one
 * second, and the numbers in the tests follow from that. What the battle sends goes through one
 * callback that counts messages for each user and passes them on to a listener if a test has set
 * one.
 */
#include "tools/GameService/Matches/Battle.h"

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"
#include "tests/World/Match.h"
#include "tests/tools/GameService/Guest.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

using namespace Game::Common::Fight;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Server::Fight::BattleProfile;

/// The matches of content/, ticked by hand.
class BattleTest : public testing::Test {
protected:
    Battle& Make(const PackDefinitions::MatchSetup& match, int users, int seconds) {
        _sent.clear();
        // The battle made before is destroyed here, so a reference from an earlier Make must not
        // be used any more. The seed is fixed, which lets two battles of the same setup be
        // compared.
        _battle.emplace(BattlePlan{.Room = MakeRoom(match, _player.Profile, users),
                                   .DurationInSeconds = seconds,
                                   .Seed = 1},
                        [this](uint8_t number, const PlayerMessage& message) {
                            ++_sent[number];
                            if (_hear) _hear(message);
                        });
        return *_battle;
    }
    Battle& Make(GameModeCode mode, int users, int seconds) {
        // The mode has to be one of the content's, and the first match that has it is taken.
        return Make(*std::ranges::find(_matches, mode, [](const auto& each) { return each.GameMode.Mode; }),
                    users, seconds);
    }
    static int TicksUntilResults(Battle& battle) {
        int ticks = 0;
        // The limit keeps a match that never ends from hanging the test; the caller then gets
        // 10,000, which fits none of the expected counts.
        for (; !battle.Results() && ticks < 10'000; ++ticks) battle.Tick();
        return ticks;
    }
    // Two matches count as equal if these texts are equal, so a difference in a field that isn't
    // listed here goes unnoticed.
    static std::string Describe(const std::vector<PlayerBattleRawStatsDto>& records) {
        std::string text;
        for (const auto& row : records)
            text += Core::Format("{0}: place {1}, score {2}, {3} enemies, {4} shots, {5} perks, {6} deaths, "
                                 "{7} delivered\n",
                                 row.ProfileId, row.Place, row.Score, row.ZombiesKilled, row.ShotsTriggered,
                                 row.PerkUsages, row.Deaths, row.VudovazPutIntoCollector);
        return text;
    }

    // It stands first, so it is there before the definitions are read and outlives the battle.
    Core::RecordedLog Log{Core::LogLevel::Warn};
    std::optional<Game::Common::Definitions::TestDefinitions> World{
        std::in_place, PackDefinitions::ReadDefinitions("content/definitions")};
    const Core::List<PackDefinitions::MatchSetup> _matches =
        PackDefinitions::ReadMatches("content/matches.jsonc");
    Player _player;
    std::map<int, int> _sent;
    std::function<void(const PlayerMessage&)> _hear;
    // It stands last and so is destroyed first, while the counts and the listener that its
    // callback uses still exist.
    std::optional<Battle> _battle;
};

TEST_F(BattleTest, WaitsForItsUsersAndTellsEachTheResults) {
    auto& battle = Make(GameModeCode::BattleNewbieCollectVudovaz, 2, 5);
    Protocol::ReadyMsg ready;
    ready.IsReadyForState = true;
    battle.Receive(1, ready);
    EXPECT_EQ(_sent[1], 1) << "the snapshot comes before the start";
    battle.Enter(1);
    // One of two users is in, so these ticks must not move the fight. The 100 ticks counted below
    // show that the wait took nothing from the 5 seconds.
    for (int tick = 0; tick < 50; ++tick) battle.Tick();
    EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 0);
    battle.Enter(2);
    EXPECT_EQ(TicksUntilResults(battle), 100);

    for (const uint8_t number : {1, 2}) {
        const auto& room = battle.Room();
        // Users take the first places of the room, in the order of their numbers. The loop below
        // then wants each row of the results to belong to exactly one player of the room.
        EXPECT_EQ(room.Players[number - 1u]->Id, number);
        const auto results = ResultsOf(battle.Room(), *battle.Results());
        ASSERT_EQ(results.Results.size(), 4u);
        for (const auto& row : results.Results)
            EXPECT_EQ(std::ranges::count(room.Players, row->ProfileId,
                                         [](const auto& player) { return player->Id; }),
                      1);
    }
}

TEST_F(BattleTest, TellsWhoIsInsured) {
    using Game::Common::Definitions::Enums::BattleBoosterType;
    // The second booster is the counterexample: a user who has some booster, but not this one,
    // must not pass for insured. The other profiles of the match must not either.
    for (const auto booster : {BattleBoosterType::VudovazInsurance, BattleBoosterType::VudovazPercentLvl1}) {
        _player.Profile.ActiveBattleBoosters = {booster};
        auto& battle = Make(GameModeCode::BattleForVudovaz, 1, 5);
        for (const auto profile : battle.Fight().Domain.All<BattleProfile>())
            EXPECT_EQ(profile->Info()->HasInsurance(),
                      profile->NetId() == 1 && booster == BattleBoosterType::VudovazInsurance);
    }
}

TEST_F(BattleTest, StartsWithoutThoseWhoDontCome) {
    auto& battle = Make(GameModeCode::BattleForVudovaz, 2, 5);
    // 300 ticks are 15 seconds. The fight still stands after them, and the very next tick is its
    // first.
    for (int tick = 0; tick < 300; ++tick) battle.Tick();
    EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 0);
    battle.Tick();
    EXPECT_EQ(battle.Fight().LoopProvider.CurrentTick(), 1);
}

/// Its scenes hold the match until he does something.
TEST_F(BattleTest, ALessonDoesntGoOnBeforeItIsSeen) {
    auto& battle = Make(GameModeCode::BattleNewbieKillAssist, 1, 600);
    const auto goesOn = [&] {
        const auto before = battle.Fight().LoopProvider.CurrentTick();
        // 400 ticks are more than the 300 after which another match starts without its users, so a
        // lesson that stands this long isn't just waiting for that limit.
        for (int tick = 0; tick < 400; ++tick) battle.Tick();
        return battle.Fight().LoopProvider.CurrentTick() > before;
    };
    EXPECT_FALSE(goesOn()) << "his machine takes its time";
    battle.Enter(1);
    EXPECT_TRUE(goesOn());
    battle.Return(1);
    EXPECT_FALSE(goesOn()) << "he has begun the program anew";
    battle.Enter(1);
    EXPECT_TRUE(goesOn());
}

TEST_F(BattleTest, AMatchThatCannotBeMadeLeavesNothing) {
    auto match = _matches[2];
    match.LocationId = 999;
    EXPECT_THROW(Make(match, 1, 5), Core::Error);
    // The copy is taken anew, so that the wrong location of the case before doesn't cause this
    // failure as well.
    match = _matches[2];
    match.GameMode.Mode = GameModeCode::Tutorial;
    EXPECT_THROW(Make(match, 1, 5), Core::Error);
    // The third case has a valid setup but a location without spawn zones for enemies, so the
    // definitions themselves must be replaced before the battle is made.
    auto definitions = PackDefinitions::ReadDefinitions("content/definitions");
    definitions.LocationDefs[_matches[2].LocationId]->InteractiveObjectSettings->EnemySpawnZones = {};
    World.emplace(std::move(definitions));
    EXPECT_THROW(Make(_matches[2], 1, 5), Core::Error);
}

TEST_F(BattleTest, OnlyWhoPlaysAloneMayPause) {
    for (const int users : {1, 2}) {
        auto& battle = Make(GameModeCode::BattleForVudovaz, users, 5);
        for (int number = 1; number <= users; ++number) battle.Enter(static_cast<uint8_t>(number));
        EXPECT_FALSE(battle.SetPause(true)) << "it hasn't started";
        battle.Tick();
        EXPECT_EQ(battle.SetPause(true), users == 1);
        EXPECT_FALSE(battle.SetPause(true));
        for (int tick = 0; tick < 20; ++tick) battle.Tick();
        EXPECT_EQ(battle.SetPause(false), users == 1);
        // The match lasts 100 ticks, one of which has passed before the pause. Alone, the 20
        // paused ticks don't count and 99 remain. With two users the pause is refused, the 20
        // ticks are played, and 79 remain.
        EXPECT_EQ(TicksUntilResults(battle), users == 1 ? 99 : 79);
    }
}

/// Each match of content/ but those of the tutorial.
TEST_F(BattleTest, BotsPlayEveryMode) {
    for (const auto& match : _matches) {
        if (match.Teams.empty()) continue;
        SCOPED_TRACE(Core::Format("{0}", match.GameMode));
        std::string first;
        for (int round = 0; round < 2; ++round) {
            auto& battle = Make(match, 0, 30);
            // 30 seconds are 600 ticks; the 20 more are a margin. The dev mode is ended by a
            // command instead, after which it must have results like the others.
            for (int tick = 0; tick < 620 && !battle.Results(); ++tick) battle.Tick();
            if (match.GameMode.Mode == GameModeCode::DevMode)
                battle.RunCommand(1, DevModeGameToolCommandCode::FinishBattle);
            ASSERT_TRUE(battle.Results());
            EXPECT_EQ(battle.Results()->size(), 4u);
            const auto told = Describe(*battle.Results());
            // The second round has the same setup and seed, so it must tell the same story as the
            // first, down to the shots.
            if (round == 0)
                first = told;
            else
                EXPECT_EQ(first, told);
        }
    }
    for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
}

TEST_F(BattleTest, BotsKeepMoving) {
    auto& battle = Make(GameModeCode::BattleForVudovaz, 0, 120);
    using Game::Server::Fight::Actors::Player;
    const auto players = battle.Fight().Domain.All<Player>();
    std::vector<float> walked(players.size());
    std::vector<Game::Common::Base::Vector2> before(players.size());
    while (!battle.Results()) {
        battle.Tick();
        for (size_t i = 0; i < players.size(); ++i) {
            const auto now = players[i]->Position();
            // The new position is stored while the old one is taken out, so each step is measured
            // from the tick before. The first is measured from the origin, as nothing has been
            // stored yet.
            const float step = (now - std::exchange(before[i], now)).Magnitude();
            if (step < 1) walked[i] += step; // he comes back elsewhere
        }
    }
    for (const float way : walked) EXPECT_GT(way, 50);
    // The rows are added up because the bounds below are for the four together: one bot may well
    // use no perk.
    PlayerBattleRawStatsDto all;
    for (const auto& row : *battle.Results()) {
        all.ZombiesKilled += row.ZombiesKilled;
        all.PerkUsages += row.PerkUsages;
        all.VudovazPutIntoCollector += row.VudovazPutIntoCollector;
        for (const auto& [kind, count] : row.ZombiesKilledByTags) all.ZombiesKilledByTags[kind] += count;
    }
    EXPECT_GT(all.ZombiesKilled, 10);
    using Game::Common::Entities::Quest::QuestZombieLocalizationKeys;
    EXPECT_GT(all.ZombiesKilledByTags[static_cast<int>(QuestZombieLocalizationKeys::ZOMBIE_COP)], 0)
        << "quests ask for them";
    EXPECT_GT(all.PerkUsages, 2);
    EXPECT_GT(all.VudovazPutIntoCollector, 10);
}

/// Its mirrors hold whatever happens in a minute of each match.
TEST_F(BattleTest, AClientSeesEveryMode) {
    for (auto match : _matches) {
        if (match.Teams.empty()) continue;
        SCOPED_TRACE(Core::Format("{0}", match.GameMode));
        using Game::Common::Definitions::Models::GameModes::NewbieCollectVudovazConfig;
        if (const auto collecting = match.Config.As<NewbieCollectVudovazConfig>())
            collecting->VudovazToCollect = 1000; // nobody ends it early
        std::optional<Guest> guest;
        // The listener looks the guest up at each message, because he can only be made once there
        // is a battle to give him.
        _hear = [&](const PlayerMessage& message) { guest->Network->Hear(message); };
        auto& battle = Make(match, 1, 60);
        guest.emplace(uint8_t(1), battle);
        guest->Start();
        int tick = 0;
        // A match of 60 seconds has 1200 ticks. The loop stops after 1189, so that the two sides
        // are compared while the fight still runs.
        while (++tick < 1190) {
            if (match.GameMode.Mode == GameModeCode::DevMode && tick % 50 == 0 && tick < 1000)
                battle.RunCommand(1, DevModeGameToolCommandCode::SpawnDefZombie); // each kind in turn
            guest->IsResting = tick > 1100;         // he is ahead of the server, but for what has ended
            if (tick % 37 == 0) battle.SendAnew(1); // as after a link that broke
            battle.Tick();
            guest->Tick(tick);
        }
        // Only the client ticks here. The server stands, so the client can catch up with it before
        // the two are compared.
        for (int i = 0; i < 20; ++i) guest->Tick(++tick); // what has arrived waits for its tick
        EXPECT_EQ(World::Difference(battle.Fight(), guest->Fight()), "");
    }
    for (const auto& line : Log.Lines()) EXPECT_FALSE(line.starts_with("Error")) << line;
}

} // namespace Tools::GameService
