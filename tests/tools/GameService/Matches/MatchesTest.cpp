/*
 * Plays matches of the content with bots, and in some tests users, and checks what must hold
 * throughout: murbles balance, positions stay on the map, nobody stands still for long, and no
 * errors are logged. Make builds a battle and puts a Ledger into its fight; Check then ticks to
 * the end, comparing the books and calling Watch, which fills Rests for ExpectNobodyGotStuck.
 * Tests that need other rules replace World with changed definitions before they call Make. Chance
 * comes from the seed, so tests of likely outcomes run several seeds and count the successes. 20
 * ticks are one second.
 */
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/Actors/Activatables/ActivatableObject.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/MatchLogic/CutScene/CutSceneManager.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"
#include "tests/World/Match.h"
#include "tests/tools/GameService/Guest.h"
#include "tests/tools/GameService/Ledger.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

using Game::Common::Base::Vector2;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Models::Attributes::AttributeType;
using Game::Common::Definitions::Models::Inventory::AbilityLogic;
using Game::Common::Definitions::Models::Level::TrapDef;
using Game::Common::Fight::Impacts::DamageImpactData;
using Game::Server::Fight::Actors::FindPlayer;
using Game::Server::Fight::Actors::Activatables::ActivatableObject;
using Game::Server::Fight::Actors::Enemies::Enemy;
using Game::Server::Fight::Actors::InteractiveObjects::Grave;
using Game::Server::Fight::Actors::InteractiveObjects::Pickup;
using Game::Server::Fight::Counters::GameActivityCounter;
using Game::Server::Fight::GameModes::FlagCaptureGameModeLogic;
using Game::Server::Fight::MatchLogic::SpawnZones::EnemyEventSpawnZone;
using Participant = Game::Server::Fight::Actors::Player;

/// Whole matches of the content, played by bots.
class MatchesTest : public testing::Test {
protected:
    /// Both characters of the content get that perk.
    void GivePerk(AbilityLogic logic) {
        auto definitions = PackDefinitions::ReadDefinitions("content/definitions");
        for (auto& [id, perk] : definitions.Customization->PerkDefs) {
            // Each perk of the definitions gets the same logic, so it doesn't matter which one a
            // character has. The settings for summoned enemies and traps are filled in for all of
            // them, as the logic under test may need either.
            perk->AbilityLogic = logic;
            perk->EnemySettings = Core::New; // for those that summon somebody
            perk->EnemySettings->PerkEnemyViewId = 1;
            perk->AttributeBaseValues[AttributeType::PerkTrapId] = 1;
        }
        definitions.BattleObject->TrapDefs[15] = TrapDef{.Id = 15, .Size = {3, 3}}; // the one of DelvoPerk
        // The old battle goes first, because it was made under the definitions that are replaced
        // next.
        _battle.reset();
        World.emplace(std::move(definitions));
    }
    const PackDefinitions::MatchSetup& SetupOf(GameModeCode mode) const {
        return *std::ranges::find(Matches, mode, [](const auto& each) { return each.GameMode.Mode; });
    }
    Battle& Make(const PackDefinitions::MatchSetup& match, int seconds, int64_t seed, int users = 0) {
        // The old battle is gone before MakeRoom and the new one run. References to it, and to
        // anything in its fight, end here.
        _battle.reset();
        _battle.emplace(BattlePlan{.Room = MakeRoom(match, Player().Profile, users, {.Seed = seed}),
                                   .DurationInSeconds = seconds,
                                   .Seed = seed},
                        [this](uint8_t number, const PlayerMessage& message) {
                            if (HearOf) HearOf(number, message);
                        });
        // The ledger lives in the fight's container, so it starts from zero with each battle. It
        // is created before the first tick, so that no gain is missed. Tests also use it as their
        // way into the fight, as in FindPlayer(*Books, 1).
        Books = _battle->Fight().Container.Create<Ledger>();
        return *_battle;
    }
    template <class T> static T* Logic(Battle& battle) {
        // The result is null if the match runs by another mode's logic, which Check uses to tell
        // whether there is a flag at all.
        return dynamic_cast<T*>(
            battle.Fight().Domain.Get<Game::Server::Fight::GameModes::BaseGameModeLogic>().Get());
    }
    /// The longest time that each bot has stood on one spot, alive, with nothing to do there.
    struct Rest {
        Vector2 Place;
        int Since = 0, Longest = 0;
        Vector2 LongestPlace;
    };
    std::map<int, Rest> Rests;

    void Watch(Battle& battle, int tick) {
        const auto& rect = battle.Fight().Domain.Get<MatchStaticParameters>()->GetLevelDef().Rect;
        // The margin of 0.05 forgives rounding at the edge: a map from -10 to 10 allows -10.05 to
        // 10.05. A position that is not a number fails as well, since each comparison with it is
        // false.
        const auto isInside = [&](Vector2 at) {
            return at.x > rect.x - 0.05f && at.x < rect.x + rect.width + 0.05f && at.y > rect.y - 0.05f &&
                   at.y < rect.y + rect.height + 0.05f;
        };
        for (const auto player : battle.Fight().Domain.All<Participant>()) {
            auto& rest = Rests[player->PlayerNetId()];
            const auto at = player->ServerPosition();
            // The spot is kept until he is more than 0.3 away from it, so trembling in place
            // doesn't count as moving, but a slow walk does, as its distance adds up. Who arrives
            // in tick 100 and still stands there in tick 160 has rested 60 ticks. Death starts the
            // count anew.
            if (player->IsDead() || (at - rest.Place).Magnitude() > 0.3f) {
                rest.Place = at;
                rest.Since = tick;
            } else if (tick - rest.Since > rest.Longest) {
                rest.Longest = tick - rest.Since;
                rest.LongestPlace = at;
            }
            if (!player->IsDead()) {
                // A failed ASSERT only leaves this method, so callers wrap Watch in
                // ASSERT_NO_FATAL_FAILURE to stop as well.
                ASSERT_TRUE(isInside(at)) << "player at " << at.x << ", " << at.y << " in tick " << tick;
            }
        }
        for (const auto enemy : battle.Fight().Domain.All<Enemy>())
            if (enemy->IsAlive()) {
                ASSERT_TRUE(isInside(enemy->Position())) << "enemy at " << enemy->Position().x << ", "
                                                         << enemy->Position().y << " in tick " << tick;
            }
    }
    /// Ticks to the end and compares the books after each.
    void Check(Battle& battle) {
        // Net ids are the same in each battle, so without this the rests of an earlier match would
        // be mixed into this one.
        Rests.clear();
        const auto* flag = Logic<FlagCaptureGameModeLogic>(battle);
        // What the flag has brought its holder so far. The ledger doesn't hear of it, so it is
        // counted here.
        int earned = 0;
        // 6000 ticks are five minutes. If the match isn't over by then, the loop ends without a
        // failure, so callers check afterwards that there are results.
        for (int tick = 0; tick < 6000; ++tick) {
            battle.Tick();
            // The tick that ends the match is not compared.
            if (battle.Results()) return;
            const int surplus = Books->Held() - Books->Expected() - earned;
            // A surplus of exactly one while somebody holds the flag is taken as his earnings.
            // With 31 held and 30 expected, earned becomes 1, and the next tick balances again at
            // 31 - 30 - 1 = 0. A surplus of two, or one without a holder, fails below.
            if (flag && surplus == 1 && flag->FlagOwner()) {
                ++earned;
                continue;
            }
            ASSERT_EQ(surplus, 0) << "murbles too many in tick " << tick;
            ASSERT_NO_FATAL_FAILURE(Watch(battle, tick));
            for (const auto player : battle.Fight().Domain.All<Participant>())
                ASSERT_GE(player->Vudovaz(), 0);
        }
    }

    void ExpectNoErrors() {
        // Equal lines are counted together, so an error that comes back in each tick gives one
        // failure with its number and not thousands.
        std::map<std::string, int> errors;
        for (const auto& line : Log.Lines())
            if (line.starts_with("Error")) ++errors[line];
        for (const auto& [line, count] : errors) ADD_FAILURE() << count << " times: " << line;
    }
    void ExpectNobodyGotStuck() const {
        // The limit is 600 ticks, or 30 seconds. Rests must have been filled by Check or Watch
        // before, as an empty map passes.
        for (const auto& [id, rest] : Rests)
            EXPECT_LT(rest.Longest, 30 * 20)
                << id << " stood at " << rest.LongestPlace.x << ", " << rest.LongestPlace.y;
    }

    Core::RecordedLog Log{Core::LogLevel::Warn};
    std::optional<Game::Common::Definitions::TestDefinitions> World{
        std::in_place, PackDefinitions::ReadDefinitions("content/definitions")};
    // Tests that need another target change a copy of the setup before they give it to Make.
    const Core::List<PackDefinitions::MatchSetup> Matches =
        PackDefinitions::ReadMatches("content/matches.jsonc");
    // It is declared before the battle whose callback uses it, and so outlives it.
    std::function<void(uint8_t, const PlayerMessage&)> HearOf;
    std::optional<Battle> _battle;
    // It stands after the battle, so the link is let go while the fight still exists.
    Link<Ledger> Books;
};

/// One for each match of the content that has bots.
class WholeMatch : public MatchesTest, public testing::WithParamInterface<int> {};

TEST_P(WholeMatch, MurblesComeFromSomewhereAndGoSomewhere) {
    const auto& match = Matches[static_cast<size_t>(GetParam())];
    SCOPED_TRACE(Core::Format("{0}", match.GameMode));
    // The match is played for its full length from the content, with bots alone.
    auto& battle = Make(match, match.DurationInSeconds, 1);
    Check(battle);
    ASSERT_TRUE(battle.Results());
    ExpectNobodyGotStuck();
    ExpectNoErrors();
}

/// Who comes long after the start gets the match as it is, and plays.
TEST_P(WholeMatch, WhoComesLateSeesTheSame) {
    using namespace Game::Common::Definitions::Models::GameModes;
    constexpr int Unreached = 100; // nobody wins before the other has come
    auto match = Matches[static_cast<size_t>(GetParam())];
    if (const auto murbles = match.Config.As<NewbieCollectVudovazConfig>())
        murbles->VudovazToCollect = Unreached;
    if (const auto assists = match.Config.As<NewbieKillAssistsConfig>())
        assists->KillAssistsCount = Unreached;
    if (const auto llama = match.Config.As<CoopLamaConfig>()) llama->CollectorsToFinish = Unreached;
    SCOPED_TRACE(Core::Format("{0}", match.GameMode));
    std::optional<Guest> early, late;
    // User 1 is early and user 2 is late, so the number of a message less one gives its guest.
    const std::optional<Guest>* const guests[] = {&early, &late};
    HearOf = [&](uint8_t number, const PlayerMessage& message) {
        // Messages for the second user may come before he has been made. They are dropped, so he
        // can't know of the past except through what he gets on his arrival.
        if (const auto& guest = *guests[number - 1]) guest->Network->Hear(message);
    };
    // 70 seconds are 1400 ticks. The test ends at frame 1299, well before time could end the
    // match.
    auto& battle = Make(match, 70, 4, 2);
    early.emplace(uint8_t(1), battle);
    early->Start();
    if (Game::Common::Definitions::Enums::IsNewbieMode(match.GameMode.Mode))
        battle.Enter(2); // a lesson would wait for him
    int frame = 0;
    // The two counts differ: tick counts the calls, and frame is how far the fight has come. The
    // fight can stand while it waits for a user, so the test goes by frame, while the guests get
    // the steadily rising tick.
    for (int tick = 1; frame < 1300; ++tick) {
        battle.Tick();
        ASSERT_FALSE(battle.Results());
        frame = battle.Fight().LoopProvider.CurrentTick();
        // The check for late matters if the fight stands at frame 700 for several calls: he must
        // be made just once.
        if (frame == 700 && !late) {
            late.emplace(uint8_t(2), battle);
            late->Start();
        }
        for (auto* guest : {&early, &late})
            if (*guest) {
                (*guest)->IsResting = frame > 1200;
                (*guest)->Tick(tick);
            }
        // The server stops here, and both guests tick 20 times more to work off what has arrived.
        // Otherwise they would be compared with a state that they haven't reached yet.
        if (frame == 1299) {
            for (int i = 1; i <= 20; ++i)
                for (auto* guest : {&early, &late}) (*guest)->Tick(tick + i);
            break;
        }
    }
    // One snapshot must do for his arrival; from then on the ordinary messages have to keep him up
    // to date.
    EXPECT_EQ(late->Snapshots, 1);
    EXPECT_EQ(World::Difference(battle.Fight(), early->Fight()), "");
    EXPECT_EQ(World::Difference(battle.Fight(), late->Fight()), "");
    // An equal picture could also come from somebody who merely looks on, so he must have fired as
    // well.
    EXPECT_GT(Game::Common::Fight::GetSingleton<GameActivityCounter>(*Books).Of(2).ShotsTriggered, 0);
    ExpectNoErrors();
    // The callback refers to the guests, who end with this test, while the battle lives on until
    // the fixture is taken down.
    HearOf = nullptr;
}

/// What nobody sets off or meets might as well not be there.
TEST_P(WholeMatch, EverythingOnItsMapHappens) {
    using Game::Common::Definitions::Enums::GameModeConfigSlot;
    using Game::Common::Definitions::Models::Level::Activatable::Activator::ActivatorConfigTime;
    const auto& match = Matches[static_cast<size_t>(GetParam())];
    if (match.GameMode.Slot == GameModeConfigSlot::Demo) GTEST_SKIP() << "bots leave its exit alone";
    SCOPED_TRACE(Core::Format("{0}", match.GameMode));
    std::set<std::string> awaited;
    // The first seed is played in any case. Up to four more follow, but only while something is
    // still awaited, so what is rare gets further chances.
    for (int64_t seed = 1; seed == 1 || (!awaited.empty() && seed <= 5); ++seed) {
        auto& battle = Make(match, match.DurationInSeconds, seed);
        const auto& domain = battle.Fight().Domain;
        battle.Tick();
        // The list is made once. Later seeds strike things off it and add none, so it is enough
        // that each thing happens in one of the matches.
        if (seed == 1) {
            // What starts by time is left out, as it would go off even if nobody came near.
            for (const auto thing : domain.All<ActivatableObject>())
                if (!thing->Config().States.front()->Activator.As<ActivatorConfigTime>())
                    awaited.insert(fmt::format("thing {}", thing->Config().Id));
            for (const auto zone : domain.All<EnemyEventSpawnZone>())
                awaited.insert(fmt::format("event zone {}", zone->ConfigId()));
            for (const auto& type : domain.Get<MatchStaticParameters>()->GetEnemySettings().Raw().EnemyTypes)
                for (const auto& kind : type->SubTypes)
                    awaited.insert(fmt::format("enemy {}.{}", type->Id, kind->Id));
        }
        while (!battle.Results()) {
            battle.Tick();
            std::set<std::string> idle;
            for (const auto thing : domain.All<ActivatableObject>())
                if (thing->ActivatedByNetId == ActivatableObject::Nobody && thing->StateIndex() == 0)
                    idle.insert(fmt::format("thing {}", thing->Config().Id));
            // A thing is struck off as soon as no object with its id is idle: somebody has
            // activated it, its state has changed, or it is gone. The prefix keeps zones and
            // enemies, which are never in the idle set, from being struck off here too.
            std::erase_if(
                awaited, [&](const auto& each) { return each.starts_with("thing") && !idle.contains(each); });
            for (const auto zone : domain.All<EnemyEventSpawnZone>())
                if (zone->GetSpawnedCount() > 0)
                    awaited.erase(fmt::format("event zone {}", zone->ConfigId()));
            // An enemy counts as met once it is in the fight at the end of a tick, whoever brought
            // it there.
            for (const auto enemy : domain.All<Enemy>())
                awaited.erase(fmt::format("enemy {}.{}", enemy->EnemyDescriptor().EnemySettingsGroupId,
                                          enemy->EnemyDescriptor().EnemySettingsSubGroupId));
        }
    }
    EXPECT_THAT(awaited, testing::IsEmpty());
}

// The end of the range is not included, so these are the indexes 2 to 12 of the content's list.
// Whoever adds or reorders matches there has to adapt it.
INSTANTIATE_TEST_SUITE_P(Content, WholeMatch, testing::Range(2, 13));

/// Whatever a hero may carry.
TEST_F(MatchesTest, NoPerkMakesOrLosesMurbles) {
    // The number of the logic is also the seed, so each perk is tried in a different match. 40
    // seconds are 800 ticks, far below the limit in Check.
    for (int logic = 1; logic <= 19; ++logic) {
        SCOPED_TRACE(Core::Format("{0}", static_cast<AbilityLogic>(logic)));
        GivePerk(static_cast<AbilityLogic>(logic));
        auto& battle = Make(SetupOf(GameModeCode::BattleForVudovaz), 40, logic);
        Check(battle);
        ASSERT_TRUE(battle.Results());
    }
    ExpectNoErrors();
}

TEST_F(MatchesTest, OneSeedIsOneMatch) {
    const auto play = [&](const PackDefinitions::MatchSetup& match, int64_t seed) {
        auto& battle = Make(match, 40, seed);
        std::string told;
        // The match would last 800 ticks; the loop stops five before that. Samples are taken at
        // ticks 0, 100 and so on to 700. The numbers are written so that different values give
        // different texts, so even a tiny drift shows.
        for (int tick = 0; !battle.Results() && tick < 795; ++tick) {
            battle.Tick();
            if (tick % 100 != 0) continue;
            for (const auto player : battle.Fight().Domain.All<Participant>())
                told += fmt::format("{} {} {} {};", player->ServerPosition().x, player->ServerPosition().y,
                                    player->Vudovaz(), player->Health());
            for (const auto enemy : battle.Fight().Domain.All<Enemy>())
                told += fmt::format("{} {} {};", enemy->Position().x, enemy->Position().y, enemy->Health());
        }
        return told;
    };
    for (const auto& match : Matches) {
        if (match.Teams.empty() || match.GameMode.Mode == GameModeCode::DevMode) continue;
        SCOPED_TRACE(Core::Format("{0}", match.GameMode));
        const auto first = play(match, 5);
        // Were the seed ignored, the last comparison would prove nothing, so another seed must
        // give another match. It is played between the two equal ones, which would also show if a
        // match left something behind for the next.
        EXPECT_NE(first, play(match, 6));
        EXPECT_EQ(first, play(match, 5));
    }
}

TEST_F(MatchesTest, WhoLeavesDropsWhatHeCarriesAndDoesNotComeBack) {
    for (const auto mode : {GameModeCode::BattleForVudovaz, GameModeCode::FlagCapture,
                            GameModeCode::CoopHotSpot, GameModeCode::CoopLama, GameModeCode::CoopTrain}) {
        SCOPED_TRACE(Core::Format("{0}", mode));
        auto& battle = Make(SetupOf(mode), 60, 3, 2);
        battle.Enter(1);
        battle.Enter(2);
        // Five seconds pass, so that the match is well under way when he leaves.
        for (int tick = 0; tick < 100; ++tick) battle.Tick();
        const auto leaver = FindPlayer(*Books, 1);
        ASSERT_FALSE(leaver->IsDead());
        // A known amount is put into his hands, so the sums below don't depend on what he has
        // picked up by chance.
        leaver->SetVudovaz(10);
        battle.Leave(1);
        battle.Tick();
        EXPECT_TRUE(leaver->IsDead());
        int inGraves = 0;
        for (const auto grave : battle.Fight().Domain.All<Grave>())
            if (grave->OwnerPlayer() == leaver) inGraves += grave->ResourceAmount();
        if (mode != GameModeCode::FlagCapture) {
            EXPECT_GT(inGraves, 0);
            // What he dropped and what he kept must add up to the 10: with 6 in the grave, 4 must
            // still be his.
            EXPECT_EQ(inGraves + leaver->Vudovaz(), 10);
        }
        // 60 seconds are 1200 ticks; the limit leaves room for a match that grows longer. He must
        // be dead after each tick, as one respawn would put a player without a user back on the
        // field.
        for (int tick = 0; !battle.Results() && tick < 4000; ++tick) { // a train gains time
            battle.Tick();
            ASSERT_TRUE(leaver->IsDead());
        }
        ASSERT_TRUE(battle.Results());
        // Who has left still has his row in the results.
        EXPECT_EQ(battle.Results()->size(), 4u);
    }
    ExpectNoErrors();
}

/// Who collects enough is done, whoever he plays.
TEST_F(MatchesTest, ANewcomersMatchIsWonInTime) {
    const auto& match = SetupOf(GameModeCode::BattleNewbieCollectVudovaz);
    for (const size_t model : {0, 1}) {
        int won = 0;
        std::string most;
        for (const int64_t seed : {1, 2, 3}) {
            auto room = MakeRoom(match, Player().Profile, 0);
            // All players get the character of the one at place model, so the outcome speaks for
            // that character alone. The model is assigned to himself along the way, which leaves
            // him as he was.
            for (auto& player : room.Players) {
                player->CharacterId = room.Players[model]->CharacterId;
                player->Character = room.Players[model]->Character;
            }
            // Make would draw up a room of its own, so the battle is built here by hand. It has no
            // ledger, and Books must not be used in this test.
            _battle.reset();
            _battle.emplace(
                BattlePlan{.Room = room, .DurationInSeconds = match.DurationInSeconds, .Seed = seed},
                [](uint8_t, const PlayerMessage&) {});
            int ticks = 0, carried = 0;
            // 2390 ticks are just under two minutes. Results that are there by then count as a
            // win; a match still running counts as none.
            for (; !_battle->Results() && ticks < 2390; ++ticks) {
                _battle->Tick();
                for (const auto player : _battle->Fight().Domain.All<Participant>())
                    carried = std::max(carried, player->Vudovaz());
            }
            won += _battle->Results().has_value();
            // The note for a failure: " 12@2390" means that nobody carried more than 12 at once
            // and that the match was stopped after 2390 ticks.
            most += fmt::format(" {}@{}", carried, ticks);
        }
        EXPECT_GE(won, 2) << "character " << model << ":" << most;
    }
}

/// However long he takes, his rivals don't end it for him. They score, too.
TEST_F(MatchesTest, NobodyButTheNewcomerReachesTheTarget) {
    constexpr int ThreeMinutes = 3 * 60 * 20;
    auto definitions = PackDefinitions::ReadDefinitions("content/definitions");
    definitions.CutScenesDef->CutScenes = Core::New; // they would wait for him
    World.reset();
    World.emplace(std::move(definitions));
    for (const auto mode : {GameModeCode::BattleNewbieCollectVudovaz, GameModeCode::BattleNewbieKillAssist})
        for (const int64_t seed : {1, 2, 3}) {
            SCOPED_TRACE(fmt::format("{}, seed {}", mode, seed));
            // 600 seconds are far more than the three minutes played, so time can't be what ends
            // the match. The newcomer enters, as the match needs him, but sends no input.
            auto& battle = Make(SetupOf(mode), 600, seed, 1);
            battle.Enter(1);
            const auto newcomer = FindPlayer(*Books, 1)->Profile()->Team();
            int best = 0;
            for (int tick = 0; tick < ThreeMinutes && !battle.Results(); ++tick) {
                battle.Tick();
                // The best score is kept over all ticks, so a rival who reached the target for a
                // moment and then lost murbles would still be found.
                for (const auto team : battle.Fight().Domain.All<Game::Server::Fight::PlayerTeam>())
                    if (team != newcomer) best = std::max(best, team->Score());
            }
            EXPECT_LT(best, mode == GameModeCode::BattleNewbieCollectVudovaz ? 15 : 3);
            // Without this the test would also pass with rivals who do nothing.
            EXPECT_GT(best, 0);
        }
    ExpectNoErrors();
}

/// Only enemies fell whoever is trapped, and they bring the llama's murbles. So some are about until the end,
/// whether nobody shoots or each falls as soon as he comes.
TEST_F(MatchesTest, EnemiesComeForAsLongAsTheyAreNeeded) {
    constexpr int LongestLull = 10 * 20;
    auto definitions = PackDefinitions::ReadDefinitions("content/definitions");
    definitions.CutScenesDef->CutScenes = Core::New; // they would wait for him
    World.reset();
    World.emplace(std::move(definitions));
    // In the first match enemies are left alone by the test; in the second each is shot as soon as
    // he is seen.
    const std::pair<GameModeCode, bool> cases[] = {{GameModeCode::BattleNewbieKillAssist, false},
                                                   {GameModeCode::CoopLama, true}};
    for (const auto& [mode, isShot] : cases) {
        SCOPED_TRACE(Core::Format("{0}", mode));
        auto match = SetupOf(mode);
        if (const auto llama =
                match.Config.As<Game::Common::Definitions::Models::GameModes::CoopLamaConfig>())
            llama->CollectorsToFinish = 100; // nobody ends it early
        auto& battle = Make(match, match.DurationInSeconds, 1, 1);
        battle.Enter(1);
        int lull = 0, longest = 0;
        while (!battle.Results()) {
            battle.Tick();
            // The count rises in each tick and falls back to 0 if a living, enabled enemy is
            // found. It therefore tells how many ticks in a row have had none, and 200 of them, or
            // ten seconds, are too many.
            ++lull;
            for (const auto enemy : battle.Fight().Domain.All<Enemy>()) {
                if (!enemy->IsAlive() || !enemy->Enabled()) continue; // or he stands where nobody sees him
                lull = 0;
                // He is counted before he is hit, so his own tick isn't part of the lull, and the
                // next one counts if nobody follows him.
                if (isShot) enemy->Impact(DamageImpactData{.Damage = 1000});
            }
            longest = std::max(longest, lull);
        }
        EXPECT_LT(longest, LongestLull);
    }
}

/// The board tells of it, and he is to feel it.
TEST_F(MatchesTest, TheLongerOneHoldsTheFlagTheMoreAHitHurts) {
    const auto& match = SetupOf(GameModeCode::FlagCapture);
    auto& battle = Make(match, match.DurationInSeconds, 1);
    auto& logic = *Logic<FlagCaptureGameModeLogic>(battle);
    while (!logic.FlagOwner() && !battle.Results()) battle.Tick();
    const auto holder = logic.FlagOwner();
    ASSERT_TRUE(holder);
    // Health is filled up before the hit, so that the loss isn't cut short by what was left, and
    // again after it, so that the measuring itself doesn't wear him down and end his hold on the
    // flag.
    const auto lossByAHit = [&] {
        holder->SetHealth(holder->MaxHealth());
        holder->Impact(DamageImpactData{.Damage = 10});
        const int loss = holder->MaxHealth() - holder->Health();
        holder->SetHealth(holder->MaxHealth());
        return loss;
    };
    std::vector<int> losses{lossByAHit()};
    // 320 ticks are 16 seconds, long enough for the last step. Just the changes are noted: losses
    // of 10, 10, 13, 13, 20, 40 become 10, 13, 20, 40. A loss that went back in between would add
    // an entry and fail.
    for (int tick = 0; tick < 16 * 20; ++tick) {
        battle.Tick();
        if (const int loss = lossByAHit(); loss != losses.back()) losses.push_back(loss);
    }
    EXPECT_THAT(losses, testing::ElementsAre(10, 13, 20, 40));
    logic.ResetFlagOwner();
    // The harm belongs to holding the flag: once it has no owner, the same hit costs the same
    // player 10 again.
    EXPECT_EQ(lossByAHit(), 10);
}

/// He needs a while to find out what a collector is for.
TEST_F(MatchesTest, TheFirstRealMatchLeavesANewcomerTime) {
    constexpr int LeastSeconds = 90;
    auto definitions = PackDefinitions::ReadDefinitions("content/definitions");
    definitions.CutScenesDef->CutScenes = Core::New;
    World.reset();
    World.emplace(std::move(definitions));
    const auto match = std::ranges::find(Matches, Game::Common::Definitions::Enums::GameModeConfigSlot::C1,
                                         [](const auto& each) { return each.GameMode.Slot; });
    for (const int64_t seed : {1, 2, 3, 4}) {
        auto& battle = Make(*match, match->DurationInSeconds, seed, 1);
        // He enters so that the match can begin, and does nothing more. How long it lasts is up to
        // the bots.
        battle.Enter(1);
        int ticks = 0;
        while (!battle.Results()) {
            battle.Tick();
            ++ticks;
        }
        // 90 seconds are 1800 ticks, and each of the seeds must reach them; one short match can't
        // be made up for by longer ones.
        EXPECT_GE(ticks, LeastSeconds * 20) << "seed " << seed;
    }
}

/// Though he may only stand there.
TEST_F(MatchesTest, ANewcomerIsSoonToldOfHisPerk) {
    constexpr int PerkScene = 2, Soon = 30 * 20;
    for (const int64_t seed : {1, 2, 3, 4, 5, 6}) {
        auto& battle = Make(SetupOf(GameModeCode::BattleNewbieKillAssist), 600, seed, 1);
        battle.Enter(1);
        const auto scenes =
            battle.Fight().Domain.Get<Game::Server::Fight::MatchLogic::CutScene::CutSceneManager>();
        // The loop stops at the first tick that shows the scene, so the check below sees it even
        // if the scene would be over soon after. He sends no input, so the scene must come without
        // his help.
        for (int tick = 0; tick < Soon && scenes->CutSceneId() != PerkScene; ++tick) battle.Tick();
        EXPECT_EQ(scenes->CutSceneId(), PerkScene) << "seed " << seed;
    }
}

/// Newcomers see from the first moment what it is about, and don't stray through an empty field.
TEST_F(MatchesTest, MurblesLieInSightOfNewcomers) {
    constexpr float Width = 5.8f, Height = 3.3f; // from the middle of the screen to its edges
    constexpr int Second = 20, LongestSearch = 25 * Second;
    const auto match = std::ranges::find(Matches, Game::Common::Definitions::Enums::GameModeConfigSlot::C1,
                                         [](const auto& each) { return each.GameMode.Slot; });
    int emptied = 0; // whoever has been there before may have taken all
    for (const int64_t seed : {1, 2, 3}) {
        auto& battle = Make(*match, 60, seed);
        // Half the width and height of the view are used for each side, so a place sees 11.6 by
        // 6.6 around it. Something exactly on the edge doesn't count as seen.
        const auto isMurbleSeenFrom = [&](Vector2 place) {
            return std::ranges::any_of(battle.Fight().Domain.All<Pickup>(), [&](const auto pickup) {
                const auto way = pickup->Position() - place;
                return !pickup->IsDead() && pickup->PickupDef().Name == "Vudovaz1" &&
                       std::abs(way.x) < Width && std::abs(way.y) < Height;
            });
        };
        // The match gets three ticks to lay out its murbles and players before the first look.
        for (int tick = 0; tick < 3; ++tick) battle.Tick();
        for (const auto player : battle.Fight().Domain.All<Participant>())
            EXPECT_TRUE(isMurbleSeenFrom(player->ServerPosition())) << player->PlayerNetId();
        std::map<std::pair<int, int>, int> searches;
        for (int tick = 3; !battle.Results() && tick < 1300; ++tick) {
            battle.Tick();
            for (const int x : {-10, -5, 0, 5, 10})
                for (const int y : {-7, 0, 7}) {
                    int& search = searches[{x, y}];
                    // Counts the ticks in a row in which the place had no murble in sight; one
                    // that is seen sets it back to 0.
                    search = isMurbleSeenFrom({float(x), float(y)}) ? 0 : search + 1;
                    // Equality counts each long gap once: a place empty for 700 ticks adds 1 when
                    // it reaches 500 and nothing after that. A second gap as long would be counted
                    // again.
                    emptied += search == LongestSearch;
                }
        }
    }
    // Five columns by three rows make 15 places, and three seeds make 45.
    EXPECT_LE(emptied, 1) << "of 45 places";
}

/// Whoever falls in a trap of theirs counts for them, and mostly one has won before the time is up.
TEST_F(MatchesTest, BotsPlayTheMatchOfAssists) {
    constexpr int Seconds = 120;
    int won = 0;
    for (const int64_t seed : {1, 2, 3, 4}) {
        auto& battle = Make(SetupOf(GameModeCode::BattleNewbieKillAssist), Seconds, seed);
        int ticks = 0;
        // Time runs out after 2400 ticks. The 100 more make sure that results are there even if
        // nobody wins.
        for (; !battle.Results() && ticks < 2500; ++ticks) battle.Tick();
        ASSERT_TRUE(battle.Results());
        EXPECT_GE(std::ranges::max(*battle.Results(), {}, &PlayerBattleRawStatsDto::Score).Score, 2) << seed;
        EXPECT_GT(ticks, 20 * 20) << "nobody could have joined in";
        // Results before the full 2400 ticks mean that somebody has won. Two of the four seeds
        // must do so, while the score and the least length are asked of each.
        won += ticks < Seconds * 20;
    }
    EXPECT_GE(won, 2);
}

/// Bots pass by the exit; the match ends once its only user has gone there.
TEST_F(MatchesTest, WhoTriesOutAHeroLeavesWhenHeLikes) {
    const auto match = std::ranges::find(Matches, Game::Common::Definitions::Enums::GameModeConfigSlot::Demo,
                                         [](const auto& each) { return each.GameMode.Slot; });
    auto& battle = Make(*match, match->DurationInSeconds, 1, 1);
    battle.Enter(1);
    // For 30 seconds the user stands still among bots, and the match must not end. So it is his
    // walk below that ends it.
    for (int tick = 0; tick < 600; ++tick) battle.Tick();
    ASSERT_FALSE(battle.Results());
    const auto user = FindPlayer(*Books, 1);
    for (int tick = 0; !battle.Results() && tick < 600; ++tick) {
        const auto way = Vector2{0, 9} - user->ServerPosition();
        // His input is written straight into the server's profile, with a frame number that rises
        // in each tick.
        user->Profile()->Input()->SetFrameIdx(tick);
        // The way leads from where he stands to the exit at (0, 9) and is measured anew in each
        // tick. Within 0.3 of it he stops, which also avoids normalizing a vector of almost no
        // length.
        user->Profile()->Input()->SetWalkAxis(way.Magnitude() < 0.3f ? Vector2() : way.Normalized());
        battle.Receive(1, Protocol::ReadyMsg());
        battle.Tick();
    }
    EXPECT_TRUE(battle.Results()) << user->ServerPosition().x << ", " << user->ServerPosition().y;
}

/// A client of somebody's own making can send any number. It may not spoil the match of the others.
TEST_F(MatchesTest, NoInputSpoilsTheMatch) {
    constexpr float Wrong[] = {std::numeric_limits<float>::quiet_NaN(),
                               std::numeric_limits<float>::infinity(), 1e30f, -1000};
    for (const float value : Wrong) {
        SCOPED_TRACE(value);
        auto& battle = Make(SetupOf(GameModeCode::BattleForVudovaz), 60, 3, 2);
        battle.Enter(1);
        battle.Enter(2);
        for (int tick = 0; tick < 120; ++tick) battle.Tick();
        const auto rude = FindPlayer(*Books, 1);
        Protocol::ReadyMsg ready;
        for (int tick = 0; tick < 200; ++tick) {
            auto& input = *rude->Profile()->Input();
            input.SetFrameIdx(tick);
            // The wrong value goes into x for walking, into y for the attack and into both for the
            // perk, so each axis is tried with it.
            input.SetWalkAxis({value, 0});
            input.SetAttackAxis({0, value});
            input.SetPerkAxis({value, value});
            input.SetAttackAxisCurrentType(Game::Common::Fight::Input::ActiveAttackAxis::Main);
            // The states change back and forth, ten ticks each for the attack and twenty for the
            // perk, so the bad axis is there both while he aims and when he lets go.
            input.SetAttackAxisState(tick % 20 < 10 ? InputAxisState::ManualShoot : InputAxisState::None);
            input.SetPerkAxisState(tick % 40 < 20 ? InputAxisState::ManualShoot : InputAxisState::None);
            try {
                battle.Receive(1, ready);
            } catch (const Core::Error&) {
                // the service notes it and goes on
            }
            // Receive may refuse the input, but the tick that follows must go through. Watch then
            // checks that nobody has left the map or has a position that isn't a number.
            ASSERT_NO_THROW(battle.Tick()) << tick;
            ASSERT_NO_FATAL_FAILURE(Watch(battle, tick));
        }
    }
    ExpectNoErrors();
}

/// While a comic is read, the match stands, and so does its reader.
TEST_F(MatchesTest, APausedMatchStandsForItsUserToo) {
    std::optional<Guest> guest;
    HearOf = [&](uint8_t, const PlayerMessage& message) { guest->Network->Hear(message); };
    auto& battle = Make(SetupOf(GameModeCode::BattleForVudovaz), 120, 1, 1);
    guest.emplace(uint8_t(1), battle);
    guest->Start();
    int tick = 0;
    // The server ticks first, so the guest can act on what that tick has sent him. The tick number
    // goes on from one call to the next.
    const auto go = [&](int ticks) {
        for (int i = 0; i < ticks; ++i) {
            battle.Tick();
            guest->Tick(++tick);
        }
    };
    go(60);
    const auto user = FindPlayer(*Books, 1);
    ASSERT_TRUE(user);
    // The pause is granted because he is the only user and the match has already begun.
    ASSERT_TRUE(battle.SetPause(true));
    // Two ticks pass before the measuring, so that what was under way at the pause can settle.
    go(2);
    const auto before = user->ServerPosition();
    const auto shots = Game::Common::Fight::GetSingleton<GameActivityCounter>(*Books).Of(1).ShotsTriggered;
    go(60);
    // A small shift is allowed over the three seconds, but not a single shot, while his client
    // goes on ticking throughout.
    EXPECT_LT((user->ServerPosition() - before).Magnitude(), 0.2f);
    EXPECT_EQ(Game::Common::Fight::GetSingleton<GameActivityCounter>(*Books).Of(1).ShotsTriggered, shots);
    guest.reset();
}

} // namespace Tools::GameService
