/*
 * Checks what follows from battle events: cut scenes that pause the match, handlers that are
 * called back, and a zone that spawns enemies. An event is described by a config, and whatever
 * holds the config reacts once the frames run by GoTo have made it come true. Scenes and handlers
 * are registered before Start, so that they miss nothing. A second is 20 frames of 50 ms; a pause
 * stops the game clock but not the frames.
 */
#include "Game/Server/Fight/GameModes/DevModeGameMode.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/MatchLogic/CutScene/CutSceneManager.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"
#include "tests/Game/Server/Fight/TestMatch.h"
#include "tests/World/Match.h"

namespace Game::Server::Fight::MatchLogic {

using namespace Definitions::Models::BattleEvent;
using Actors::Enemies::Enemy;
using BattleEvents::BattleEventHandler;
using BattleEvents::BattleEventSystem;
using CutScene::CutSceneManager;
using Definitions::Models::CutScenes::CutSceneDef;
using Definitions::Models::CutScenes::CutSceneTriggerDef;
using SpawnZones::EnemyEventSpawnZoneConfig;

namespace {

void WithMurble(Definitions::Models::Dto::DefinitionsDto& definitions) {
    definitions.BattleObject->PickupDefs[TestMatch::Murble]->ResourceType =
        Definitions::Enums::ArenaResourceType::Vudovaz;
}

TimeSinceStartElapsedConfig After(int seconds) {
    TimeSinceStartElapsedConfig config;
    config.Seconds = seconds;
    return config;
}

} // namespace

TEST(CutSceneManager, StopsTheMatchWhenAllHasHappenedThatTheSceneWaitsFor) {
    TestMatch match({7}, WithMurble);
    auto& manager = match.Fight.Container.Create<CutSceneManager>();
    VudovazOnTheGroundConfig murble;
    murble.Amount = 1;
    const CutSceneDef scene{
        .Id = 3, .DurationMs = 3000, .Triggers = {CutSceneTriggerDef{.BattleEvents = {After(2), murble}}}};
    const Core::Ptr<const CutSceneDef> scenes[] = {&scene};
    manager.Init(scenes, 1000, *match.Match);
    match.Start();
    match.GoTo(20);
    const auto pickup = match.Player(1).InteractiveObjectFacade()->Create(
        InteractiveObjects::Descriptors::PickupDescriptor{.PickupDefId = TestMatch::Murble});
    match.GoTo(30);
    // The murble is gone at frame 30, before the 2 s (frame 40) are over, and still counts: each
    // event must have happened, but they need not hold at the same moment.
    pickup->Die();
    EXPECT_TRUE(manager.IsCutSceneWithIdAvailable(3));

    // Goes frame by frame to find the very one that pauses the match. The limit of 60 ends the
    // loop if the scene never starts.
    int frame = 30;
    while (match.Match->State() != MatchState::IsPaused && frame < 60) match.GoTo(++frame);
    // The tolerance is just over one frame.
    EXPECT_NEAR(match.Clock->GameTime().TotalSeconds(), 2, 0.051);
    EXPECT_EQ(manager.CutSceneId(), 3);
    EXPECT_FALSE(manager.IsCutSceneWithIdAvailable(3));
    const auto time = match.Clock->GameTime();
    // The 3000 ms are 60 frames: after 59 the match still stands, after 60 it goes on, with the
    // game time where it was.
    match.GoTo(frame + 59);
    EXPECT_EQ(match.Match->State(), MatchState::IsPaused);
    match.GoTo(frame + 60);
    EXPECT_EQ(match.Match->State(), MatchState::InProgress);
    EXPECT_EQ(manager.CutSceneId(), 0);
    EXPECT_EQ(match.Clock->GameTime(), time);
}

TEST(CutSceneManager, AComicEndsWhenItsReaderLetsTheMatchGoOn) {
    TestMatch match({7});
    auto& manager = match.Fight.Container.Create<CutSceneManager>();
    const CutSceneDef comic{.Id = 5,
                            .Triggers = {CutSceneTriggerDef{.BattleEvents = Core::New}},
                            .CustomStopCheck =
                                Definitions::Models::CutScenes::CutSceneStopCheckType::ComicsShowed};
    const Core::Ptr<const CutSceneDef> scenes[] = {&comic, &comic};
    manager.Init(scenes, 1000, *match.Match);
    match.Start();
    // The comic has no duration, so it is still up after 10 s and ends only when the pause is
    // lifted.
    match.GoTo(200);
    EXPECT_EQ(manager.CutSceneId(), 5);
    match.Match->SetPause(false);
    match.GoTo(202);
    EXPECT_EQ(manager.CutSceneId(), 0);
    // The list holds the same comic twice. The first is over by frame 202, and the 1000 ms given
    // to Init are 20 frames, which puts the second one between 220 and 230.
    match.GoTo(220);
    EXPECT_EQ(manager.CutSceneId(), 0);
    match.GoTo(230);
    EXPECT_EQ(manager.CutSceneId(), 5) << "the second of the same id comes a second later";
}

TEST(CutSceneManager, NobodyIsAskedToThrowHisPerkWhoHasFallen) {
    TestMatch match({7});
    auto& manager = match.Fight.Container.Create<CutSceneManager>();
    const CutSceneDef lesson{.Id = 2,
                             .Triggers = {CutSceneTriggerDef{.BattleEvents = {After(2)}}},
                             .CustomStopCheck =
                                 Definitions::Models::CutScenes::CutSceneStopCheckType::PlayerPerkLaunch};
    const Core::Ptr<const CutSceneDef> scenes[] = {&lesson};
    manager.Init(scenes, 1000, *match.Match);
    match.Start();
    // Two frames short of the 2 s, so the scene falls due while he is dead.
    match.GoTo(38);
    match.Player(1).Kill(nullptr);
    match.GoTo(60);
    EXPECT_EQ(match.Match->State(), MatchState::InProgress);
    // The scene was held back and not lost: once he stands again it comes up within the next 40
    // frames.
    match.Player(1).SpawnAt({});
    match.GoTo(100);
    EXPECT_EQ(manager.CutSceneId(), 2) << "he hears of it later";
}

TEST(BattleEvents, AreWatchedOnceForAllAndABadOneIsDropped) {
    TestMatch match({7}, WithMurble);
    auto& events = match.Fight.Container.GetSingleton<BattleEventSystem>();
    std::vector<int> order;
    // The inner lambda takes id by value, since the parameter is gone when the handler is called,
    // but order by reference, so that all handlers write to the same list.
    const auto note = [&](int id) { return [&order, id](BattleEventHandler&) { order.push_back(id); }; };
    auto once = After(1);
    once.IsOneShot = true;
    const auto first = events.CreateHandler(once, note(1)), second = events.CreateHandler(once, note(2));
    TimeLeftRangeConfig wrong;
    wrong.MinSeconds = 5;
    // Nothing watches for this config. The system logs that instead of failing, and 3 never
    // appears in the order.
    events.CreateHandler(wrong, note(3));
    match.Start();
    match.GoTo(60);
    // The handler created later is called first. Each is called just once, although the match runs
    // on for 2 s after the event.
    EXPECT_THAT(order, ::testing::ElementsAre(2, 1));
    EXPECT_TRUE(first->IsDisposed() && second->IsDisposed());
    EXPECT_TRUE(World::Log().Contains("Nothing can wait for a TimeLeftRangeConfig"));
}

TEST(BattleEvents, ADeveloperMakesSomebodyTheLeader) {
    TestMatch match(
        {7, 8}, [](auto&) {}, Core::ClassOf<GameModes::DevModeGameMode>());
    int changes = 0;
    match.Fight.Container.GetSingleton<BattleEventSystem>().CreateHandler(
        LeaderHasChangedConfig(), [&](BattleEventHandler&) { ++changes; });
    match.Start();
    match.GoTo(10);
    // The start of the match alone is no change of leader.
    EXPECT_EQ(changes, 0);
    match.Get<GameModes::DevModeGameMode>().SetLeader(match.Player(2));
    match.GoTo(40);
    // One call in 30 frames shows that the handler hears of the change and not of the lasting
    // state.
    EXPECT_EQ(changes, 1);
}

TEST(EnemyEventSpawnZone, BringsEnemiesForEventsWhileItIsOpen) {
    TestMatch match({7}, [](auto& definitions) {
        WithWalkers(definitions);
        auto& location = *definitions.LocationDefs[TestMatch::Location];
        location.EnemySettings->MaxEnemies = 10;
        PlayerHasNumberOfVudovazConfig rich;
        rich.AmountInPackMin = 5;
        auto open = After(2), close = After(8);
        open.IsOneShot = close.IsOneShot = true;
        // The zone opens at 2 s and closes at 8 s, which is after the last look at frame 130 (6.5
        // s). The player has the 5 murbles of the spawn event from the beginning, so the opening
        // and the cooldown set the pace.
        location.InteractiveObjectSettings->EnemyEventSpawnZones = {
            EnemyEventSpawnZoneConfig{.Id = 4,
                                      .SpawnArea = {-1, 1, 2, 1},
                                      .Capacity = 3,
                                      .EnemyTypeId = 1,
                                      .EnemySubTypesId = {1, 77},
                                      .SpawnEvents = {rich},
                                      .SpawnCooldownMs = 1000,
                                      .EnableTriggers = {SpawnTrigger{.BattleEvent = open}},
                                      .DisableTriggers = {SpawnTrigger{.BattleEvent = close}}}};
    });
    const auto count = [&] { return match.Fight.Domain.All<Enemy>().size(); };
    match.Start();
    match.Player(1).SpawnAt({0, 0});
    match.Player(1).SetVudovaz(5);
    match.GoTo(60);
    EXPECT_EQ(count(), 0u);
    // Open since about frame 40, the zone brings its first enemy only after a cooldown of 20
    // frames: none is there at 60, one at 68.
    match.GoTo(68);
    EXPECT_EQ(count(), 1u);
    // At one enemy every 20 frames a fourth would be there by 128. The capacity of 3 prevents it,
    // as MaxEnemies would allow 10.
    match.GoTo(130);
    EXPECT_EQ(count(), 3u);
}

} // namespace Game::Server::Fight::MatchLogic
