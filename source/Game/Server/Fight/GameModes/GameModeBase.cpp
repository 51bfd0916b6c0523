/*
 * Carries a match from its creation to its results. OnStart builds the logic, services, spawners
 * and arena; Start then takes the configuration and the participants that exist by then, and sets
 * the match going. End has the logic settle its figures, turns every battle profile into a result
 * row, ranks the rows and hands them to OnFinished. The activity counter made in OnStart supplies
 * many figures of a row, and the tag table given to Start turns enemy tags into ids for it.
 */
#include "Game/Server/Fight/GameModes/GameModeBase.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Counters/GameStatsCounterEntity.h"
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"
#include "Game/Server/Fight/MatchLogic/DefaultCollectorSpawner.h"
#include "Game/Server/Fight/MatchLogic/DefaultPlayerSpawner.h"

#include <cmath>

namespace Game::Server::Fight::GameModes {

MEMBERS(GameModeBase);

namespace {

// Rounds to the nearest whole second; in the default rounding mode a half goes to the even number,
// so 2.5 gives 2 and 3.5 gives 4.
int WholeSeconds(Core::TimeSpan time) {
    return static_cast<int>(std::nearbyint(time.TotalSeconds()));
}

} // namespace

void GameModeBase::OnStart() {
    Fight::Arena::Check(*MatchStaticParameters());
    auto& container = Node.RavuVeva->Container;
    // Systems and entities find these when they are made, so the order matters.
    container.AddService(_gameActivityCounter.emplace(*MatchStaticParameters()));
    // The logic gets its PlaceCalculator in the creation callback, built from the ranking that the
    // mode named in its constructor.
    SetGameModeLogic(dynamic_cast<BaseGameModeLogic&>(container.Create(_logic, [this](Entity& logic) {
        dynamic_cast<BaseGameModeLogic&>(logic).PlaceCalculator = PlaceCalculator(_ranking);
    })));
    container.Create<MatchLogic::ActivityTracker>();
    container.Create<Counters::GameStatsCounterEntity>();
    container.AddService(_fightMatrix);
    _ravuvevaInstaller.InjectIntoRavuVeva(container, Core::LogManager::GetLogger<Entity>());
    CreateSpawners();
    container.Create<SpawnSystem::Enemies::EnemySettingsDataProviderEntity>();
    SetArena(container.Create<Fight::Arena>());
}

void GameModeBase::CreateSpawners() {
    Create<MatchLogic::DefaultCollectorSpawner>(*this);
    Create<MatchLogic::DefaultPlayerSpawner>(*this);
}

void GameModeBase::Start(const Entities::Modes::GameModeEntry& config,
                         const Core::SlotMap<std::string, int>& enemyTags) {
    _enemyTags = enemyTags;
    Config = config;
    // Takes in the players that exist at this moment, so the participants have to be made before
    // Start.
    _fightMatrix.Initialize(GetAll<Actors::Player>(*this));
    SetState(MatchState::InProgress);
    // OnBegin hangs on IsActive changing to true, so a repeated Start doesn't run it again.
    if (SetIsActive(true)) OnBegin();
    for (const auto profile : GetAll<BattleProfile>(*this)) profile->CooldownPerks();
}

bool GameModeBase::SetPause(bool isPaused) {
    // Pausing works only between InProgress and IsPaused. Asking for the state that the match
    // already has gives false too, and then no IPauseable is told.
    if (State() != MatchState::InProgress && State() != MatchState::IsPaused) return false;
    if (!SetState(isPaused ? MatchState::IsPaused : MatchState::InProgress)) return false;
    Node.RavuVeva->Domain.ForEachAlive<IPauseable>([&](IPauseable& each) { each.OnPauseChanged(isPaused); });
    return true;
}

void GameModeBase::UserReplacedByBot(uint8_t netPlayerId) {
    _gameActivityCounter->SetReplacedByBot(netPlayerId, Node.RavuVeva->Container.CurrentFrameId);
}

void GameModeBase::End() {
    if (!SetIsFinished(true)) return;
    SetState(MatchState::Finishing);
    OnFinished.Invoke(OnEnd());
}

void GameModeBase::Dispose() {
    DestroySelf(*this);
    _ravuvevaInstaller.Dispose();
}

std::vector<GameModeBase::Result> GameModeBase::OnEnd() {
    // Has to come before the rows are built, since a logic may rewrite TransferredVudovaz here, as
    // PlacedGameModeLogic does.
    GameModeLogic()->CalculateFinalResults();
    std::vector<Result> results;
    for (const auto profile : GetAll<BattleProfile>(*this))
        results.push_back(ConvertToBattleStatsDto(*profile));
    CalculatePlaces(results);
    return results;
}

// Scores of 50, 40, 40 and 10 get places 1, 2, 2 and 4: a tied row copies the place above it,
// otherwise the place is the index plus one. Among equal scores the higher ProfileId comes first,
// which settles the order of the rows but not their places.
void GameModeBase::CalculatePlaces(std::vector<Result>& results) const {
    std::ranges::stable_sort(results, std::greater(),
                             [](const auto& row) { return std::pair(row.Score, row.ProfileId); });
    for (size_t i = 0; i < results.size(); ++i) {
        const bool isShared = i > 0 && results[i].Score == results[i - 1].Score;
        results[i].Place = isShared ? results[i - 1].Place : static_cast<int>(i) + 1;
    }
}

// Score is the team's, so teammates report the same one. Place isn't filled in here;
// CalculatePlaces writes it once all rows are there.
GameModeBase::Result GameModeBase::ConvertToBattleStatsDto(const BattleProfile& profile) const {
    const auto& players = *Node.RavuVeva->Domain.NetPlayerManager;
    const auto counters = _gameActivityCounter->GetResultCountersByNetId(profile.NetId());
    return {
        .ProfileId = players.GetNetPlayerByNetPlayerId(profile.NetId()).PlayerId,
        .GameMode = Config.GameMode,
        .CharacterId = profile.CharacterDef->Id,
        .IsEmbeddedBot = profile.IsEmbeddedBot,
        .Score = profile.Team()->Score(),
        .ZombiesKilled = counters.ZombiesKilled,
        .ZombiesKilledByTags = WithIds(counters.ZombiesKilledByTags),
        .RageUsages = counters.RageUsages,
        .PerkUsages = counters.PerkUsages,
        .KillAssists = counters.KillAssists,
        .KillAssistsByTags = counters.KillAssistsByTags,
        .CollectedResources = counters.CollectedResources,
        .VudovazTakenAway = profile.Results()->TransferredVudovaz(),
        .VudovazPutIntoCollector = counters.VudovazPutIntoCollector,
        .ManualAims = counters.ManualAims,
        .Deaths = counters.Deaths,
        .DeathsByPerk = counters.DeathsByPerk,
        .DeathsByZombieAssisted = counters.DeathsByZombieAssisted,
        .ShotsTriggered = counters.ShotsTriggered,
        .TimesBecomeLeader = counters.TimesBecomeLeader,
        .IsFirstLeader = counters.IsFirstLeader,
        .DamageToZombies = counters.DamageToZombies,
        .DamageToZombiesByTags = WithIds(counters.DamageToZombiesByTags),
        .MaxVudovaz = profile.Results()->MaxVudovaz,
        .LastFrame = _gameActivityCounter->LastFrame(),
        .VudovazFromGraves = counters.VudovazFromGraves,
        .VudovazByPerk = counters.VudovazByPerk,
        .SecondsAsLeader = WholeSeconds(Node.RavuVeva->LoopProvider.TickDuration * counters.FramesAsLeader),
        .ReplacedByBotFrame = counters.ReplacedByBotFrame,
        .StartFrame = _gameActivityCounter->StartFrame(),
    };
}

Core::Map<int, int> GameModeBase::WithIds(const Counters::PlayerCounters::Tags& tags) const {
    Core::Map<int, int> counts = Core::New;
    // Tags without an id are left out, and tags that share an id are added up: if two tags map to
    // 7 with counts of 3 and 2, the result holds 5 under 7.
    for (const auto& [tag, count] : tags)
        if (const auto id = _enemyTags.find(tag); id != _enemyTags.end()) counts[id->second] += count;
    return counts;
}

} // namespace Game::Server::Fight::GameModes
