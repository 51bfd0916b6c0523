/*
 * Checks three modes with different ends: a collector that follows a player into a goal zone, one
 * that moves along a path by what is loaded into it, and a match that a console command finishes
 * at once. The collectors are set up in the definitions before the match is built. Each test
 * subscribes to OnFinished before it starts the match and reads the rows that the callback copies
 * into results, so empty results mean that the match has not reported yet.
 */
#include "Game/Server/Fight/GameModes/CoopLamaGameMode.h"
#include "Game/Server/Fight/GameModes/CoopTrainGameMode.h"
#include "Game/Server/Fight/GameModes/DevModeGameMode.h"
#include "Game/Server/Fight/GameModes/DevModeGameToolConsole.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

namespace Dto = Definitions::Models::Dto;
namespace Level = Definitions::Models::Level;
using Results = std::vector<Entities::MatchResult::PlayerBattleRawStatsDto>;

namespace {

// Returns a reference into the definitions, so that assigning through it changes what the match is
// built from.
Level::InteractiveObjectSettings& Objects(Dto::DefinitionsDto& definitions) {
    return *definitions.LocationDefs[TestMatch::Location]->InteractiveObjectSettings;
}

} // namespace

TEST(CoopLama, FollowsWhoeverLoadsItIntoHisGoal) {
    TestMatch match(
        {11, 12},
        [](auto& definitions) {
            Objects(definitions).PulledCollectors = {Level::PulledCollectorInfo{.Id = 1,
                                                                                .TransferPackSize = 1,
                                                                                .TransferPackLoadTimeMs = 100,
                                                                                .ActivationDistance = 2,
                                                                                .Speed = {2},
                                                                                .Respawn = true,
                                                                                .RespawnDelayMs = 2000}};
            Objects(definitions).PulledCollectorGoalZones = {Level::PulledCollectorGoalZoneInfo{
                .Id = 1, .TeamId = 1, .Position = {1.5f, 0}, .Radius = 0.4f}};
        },
        Core::ClassOf<CoopLamaGameMode>());
    CoopLamaConfig config;
    config.MurbleRewards = {{10, 5}, {20, 15}};
    match.Get<MatchStaticParameters>().Config = config;
    Results results;
    match.Match->OnFinished.Add([&](const auto& rows) { results = rows; });
    match.Start();
    match.Player(1).SpawnAt({1.5f, 0});
    match.Player(1).SetVudovaz(30);
    match.GoTo(4);
    EXPECT_TRUE(match.Player(1).IsCollectorLead());
    // The collector has reached the goal by now: the team scores, the player's lead ends and the
    // collector is gone.
    match.GoTo(20);
    EXPECT_EQ(match.Profile(1).Team()->Score(), 1);
    EXPECT_FALSE(match.Player(1).IsCollectorLead());
    EXPECT_TRUE(match.Fight.Domain.All<Actors::InteractiveObjects::PulledCollector>().empty());
    // The respawn delay of 2000 ms is 40 frames, so an arrival by frame 16 brings it back by frame
    // 56.
    match.GoTo(56);
    EXPECT_FALSE(match.Fight.Domain.All<Actors::InteractiveObjects::PulledCollector>().empty());

    match.Match->End();
    ASSERT_EQ(results.size(), 2u);
    EXPECT_EQ(results[0].ProfileId, 11);
    EXPECT_EQ(results[0].VudovazTakenAway, 20);
    // Player 2 was given no murbles to load, so his 5 can only come from MurbleRewards.
    EXPECT_EQ(results[1].VudovazTakenAway, 5);
}

TEST(CoopTrain, ArrivesByWhatIsLoaded) {
    TestMatch match(
        {11},
        [](auto& definitions) {
            // At 0.1 per murble the 20 murbles move it by 2, exactly the length of the path. In
            // packs of 5 that takes four loads of a second each.
            Objects(definitions).PushedCollectors = {
                Level::PushedCollectorInfo{.Id = 1,
                                           .TransferPackSize = 5,
                                           .TransferPackLoadTimeMs = 1000,
                                           .Path = {{0, 0}, {2, 0}},
                                           .MovePerMurble = 0.1f,
                                           .ActivationDistance = 3,
                                           .StealTimeMs = 500}};
            Objects(definitions).PushedCollectorCheckpoints = {Level::PushedCollectorCheckpointInfo{
                .Id = 1, .Position = {1, 0}, .Radius = 0.3f, .TimeAdd = 20}};
        },
        Core::ClassOf<CoopTrainGameMode>());
    Results results;
    match.Match->OnFinished.Add([&](const auto& rows) { results = rows; });
    match.Start(5); // too short without the checkpoint
    // The whole path lies within the activation distance of 3 from here, so he need not walk
    // along.
    match.Player(1).SpawnAt({0, 0});
    match.Player(1).SetVudovaz(20);
    match.GoTo(200);
    ASSERT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0].Score, 20);
    EXPECT_EQ(results[0].Place, 1);
    // The 5 s and the 20 of the checkpoint make 25. More than 15 left therefore means that the
    // arrival ended the match within 10 s, and not the clock.
    EXPECT_GT(match.Match->MatchTimer()->Remained().TotalSeconds(), 15);
}

TEST(DevMode, WhoeverWantsToWinWins) {
    TestMatch match(
        {11, 12, 13}, [](auto&) {}, Core::ClassOf<DevModeGameMode>());
    Results results;
    match.Match->OnFinished.Add([&](const auto& rows) { results = rows; });
    match.Start();
    const int scores[] = {4, 9, 2}, totals[] = {3, 12, 5};
    // Net ids start at 1 and the arrays at 0, hence the netId - 1.
    for (uint8_t netId = 1; netId <= 3; ++netId) {
        match.Profile(netId).Team()->SetScore(scores[netId - 1]);
        match.Profile(netId).Results()->SetTransferredVudovaz(totals[netId - 1]);
    }
    DevModeGameToolConsole console(*match.Match);
    console.RunCommand(99, DevModeGameToolCommandCode::WinFinishBattle);
    EXPECT_TRUE(results.empty()) << "a stranger";
    // The caller is lifted just past the best of the others: his score becomes 9 + 1 = 10 and his
    // total 12 + 1 = 13.
    console.RunCommand(11, DevModeGameToolCommandCode::WinFinishBattle);
    ASSERT_EQ(results.size(), 3u);
    EXPECT_EQ(results[0].ProfileId, 11);
    EXPECT_EQ(results[0].Score, 10);
    EXPECT_EQ(results[0].VudovazTakenAway, 13);
}

} // namespace Game::Server::Fight::GameModes
