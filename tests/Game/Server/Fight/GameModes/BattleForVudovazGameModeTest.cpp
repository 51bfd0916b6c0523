/*
 * Plays one whole match of two players in which the leader reaches the goal and then dies. It
 * follows the murbles from the player into the collector and the grave, the two final timers, and
 * the rows that OnFinished hands over. Carried and delivered murbles count together towards the
 * goal of 10. Frames last 50 ms, so the frame numbers depend on the times configured at the top.
 */
#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"

#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

using Actors::InteractiveObjects::Collector;
using Actors::InteractiveObjects::Grave;

namespace {

/// Each team starts in its own corner; next to the first one stands a collector.
void WithLevel(Definitions::Models::Dto::DefinitionsDto& definitions) {
    using namespace Definitions::Models;
    using enum Definitions::Models::Attributes::AttributeType;
    // With 1'000 s the dead leader does not come back before the match is over.
    definitions.Battle->PlayerDef->PlayerSpawnDelayMs = 1'000'000;
    definitions.Attribute->Attributes[PlayerMurbleCapacity]->BaseValue = 20;
    definitions.Customization->GraveDefs = {{5, Definitions::WithId<Inventory::GraveDef>(5)}};
    definitions.Customization->CharacterDefs[World::Content::Character]->DefaultItems->Grave = 5;
    auto& objects = *definitions.LocationDefs[TestMatch::Location]->InteractiveObjectSettings;
    objects.PlayerSpawnZones = {
        Level::PlayerSpawnZoneInfo{.SpawnArea = {0, 0, 0, 0}, .Capacity = 1, .TeamId = 1},
        Level::PlayerSpawnZoneInfo{.SpawnArea = {20, 0, 0, 0}, .Capacity = 1, .TeamId = 2}};
    objects.CollectorSpawnZones = {Level::CollectorSpawnZoneInfo{.SpawnArea = {1, 0, 0, 0}}};
    // The capacity of 4 is not a multiple of the pack of 3, so the second pack can bring only 1.
    // That takes the player from 9 murbles down to 5.
    objects.Collectors = {Level::CollectorInfo{
        .Id = 1, .Capacity = 4, .TransferPackSize = 3, .TransferPackLoadTimeMs = 100, .SpawnCount = 1}};
}

} // namespace

TEST(BattleForVudovaz, TheLeadersDeathStartsTheNextLastTimer) {
    TestMatch match({11, 12}, WithLevel, Core::ClassOf<BattleForVudovazGameMode>());
    BattleForMurbleConfig config;
    config.VudovazToCollect = 10;
    config.FinalTimers = {30, 20};
    config.DropVudovazOnDeath = {0.5f, 0.5f};
    match.Get<MatchStaticParameters>().Config = config;
    std::vector<Entities::MatchResult::PlayerBattleRawStatsDto> results;
    match.Match->OnFinished.Add([&](const auto& rows) { results = rows; });
    auto& a = match.Player(1);
    a.SetVudovaz(9);
    match.Player(2).SetVudovaz(5);

    match.Start();
    EXPECT_FALSE(a.IsDead());
    match.GoTo(3);
    EXPECT_TRUE(match.Fight.Domain.Get<Collector>());
    match.GoTo(60);
    EXPECT_FALSE(match.Fight.Domain.Get<Collector>()); // full
    EXPECT_EQ(a.Vudovaz(), 5);
    // He carries 5 and has delivered 4, which is one short of the goal.
    EXPECT_EQ(match.Match->FinalTimerIndex(), -1);

    // Now 6 + 4 = 10 reaches the goal and starts the timer with index 0.
    a.SetVudovaz(6);
    match.GoTo(61);
    EXPECT_EQ(match.Match->FinalTimerIndex(), 0);
    match.GoTo(260);
    // The first timer has run about 10 of its 30 s when the second takes over. Half of the 6
    // murbles he carried, 3, go into the grave.
    a.Kill(nullptr);
    EXPECT_EQ(match.Match->FinalTimerIndex(), 1);
    EXPECT_EQ(match.Match->MatchTimer()->Remained().TotalMilliseconds(), 20'000);
    EXPECT_EQ(match.Get<Grave>().ResourceAmount(), 3);

    // The 20 s are 400 frames, and 260 + 400 = 660 lies between the two looks.
    match.GoTo(655);
    EXPECT_TRUE(results.empty());
    match.GoTo(665);
    ASSERT_EQ(results.size(), 2u);
    EXPECT_EQ(results[0].ProfileId, 12);
    // Player 2 scores the 5 he still carries, the dead leader only the 4 he has delivered.
    EXPECT_EQ(results[0].Score, 5);
    EXPECT_EQ(results[1].Score, 4);
    EXPECT_EQ(results[1].Place, 2);
    EXPECT_EQ(results[1].MaxVudovaz, 10);
    EXPECT_TRUE(results[1].IsFirstLeader);
    EXPECT_EQ(results[1].SecondsAsLeader, 30);
}

} // namespace Game::Server::Fight::GameModes
