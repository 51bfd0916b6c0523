/*
 * Runs a match in which collectors are led into goal zones. Check looks for collectors inside a
 * zone and passes them to Score, which gives the zone's team a point and then either finishes the
 * match or queues the collector to come again. When the respawn timer finishes, the rule set up in
 * Rules spawns the whole queue. At the end the two team scores are looked up together in a reward
 * table, and the players' results are written from it.
 */
#include "Game/Server/Fight/GameModes/CoopLamaGameMode.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/FindInfo.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/MatchLogic/DefaultPlayerSpawner.h"

#include <cmath>

namespace Game::Server::Fight::GameModes {

using namespace InteractiveObjects::Descriptors;

MEMBERS(CoopLamaGameMode);
MEMBERS(CoopLamaGameModeLogic);

namespace {

// The cast to a reference throws if the mode has other logic. The constructor asks for this very
// class, and the two have to stay in step.
CoopLamaGameModeLogic& LogicOf(const CoopLamaGameMode& mode) {
    return dynamic_cast<CoopLamaGameModeLogic&>(*mode.GameModeLogic());
}

} // namespace

CoopLamaGameMode::CoopLamaGameMode()
    : TimedGameMode(Core::ClassOf<CoopLamaGameModeLogic>(), Ranking::TeamScore) {}

void CoopLamaGameMode::CreateSpawners() {
    Create<MatchLogic::DefaultPlayerSpawner>(*this);
}

void CoopLamaGameMode::OnBegin() {
    TimedGameMode::OnBegin();
    const auto& level = MatchStaticParameters()->GetInteractiveObjectSettings();
    // The first spawn takes the same way as later ones, so a collector comes back where it began.
    for (const auto& info : level.PulledCollectors) Spawn(info->Id);
    auto& objects = Fight::GetSingleton<InteractiveObjects::InteractiveObjectFacade>(*this);
    for (const auto& info : level.PulledCollectorGoalZones)
        objects.Create(PulledCollectorGoalZoneDescriptor{.ZoneInfoId = info->Id});
}

void CoopLamaGameMode::Spawn(int collectorInfoId) {
    // An id that the level lacks ends in an error here, not in a collector without a place.
    const auto& info =
        FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectors, collectorInfoId);
    Fight::GetSingleton<InteractiveObjects::InteractiveObjectFacade>(*this).Create(
        PulledCollectorDescriptor{.CollectorInfoId = info.Id, .Position = info.StartPosition});
}

void CoopLamaGameMode::Check() {
    const auto& zones = MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectorGoalZones;
    for (const auto collector : GetAll<Collector>(*this)) {
        // A scored collector may still stand in the zone at the next check; without this it would
        // bring a point again.
        if (collector->IsDead()) continue;
        const auto reached = std::ranges::find_if(zones, [&](const auto& zone) {
            // Squares are compared, which saves the root. For a radius of 3, an offset of (2, 2)
            // gives 8 <= 9 and counts, while (3, 1) gives 10 and doesn't. The edge itself counts.
            return (zone->Position - collector->Position()).SqrMagnitude() <= zone->Radius * zone->Radius;
        });
        // The point goes to the team of the zone, whoever brought the collector. Where zones
        // overlap, the first in the level's list wins.
        if (reached != zones.end()) Score(static_cast<uint8_t>((*reached)->TeamId), *collector);
    }
    const double left = RespawnTimer()->IsInProgress() ? RespawnTimer()->Remained().TotalSeconds() : 0;
    // Rounded up, so 2.1 seconds left show as 3 and the count doesn't reach 0 while time remains.
    LogicOf(*this).SetTimeTillRespawn(static_cast<int>(std::ceil(left)));
}

void CoopLamaGameMode::Score(uint8_t teamId, Collector& collector) {
    // Marked first, so that no later way out of this method leaves it open to a second point.
    collector.SetIsDead(true); // it ends itself
    const int toFinish = LogicOf(*this).Def().CollectorsToFinish;
    for (const auto team : GetAll<PlayerTeam>(*this)) {
        if (team->Id() != teamId) continue;
        team->SetScore(team->Score() + 1);
        // A target of 0 or less means no limit. Returning here also skips the respawn, which a
        // finished match doesn't need.
        if (toFinish > 0 && team->Score() >= toFinish) return FinishSoon();
    }
    // Without Respawn in its settings a collector scores once and is gone for good.
    if (!collector.Info().Respawn) return;
    // The id has to be in the queue before the timer finishes, because that is when the queue is
    // emptied.
    _pendingSpawn.push_back(collector.CollectorInfoId());
    RespawnTimer()->Start(
        Core::TimeSpan(collector.Info().RespawnDelayMs * Core::TimeSpan::TicksPerMillisecond));
}

void CoopLamaGameMode::Rules(ListenerContext& context) {
    TimedGameMode::Rules(context);
    context.For(*this)
        .On([](const CoopLamaGameMode& mode) { return mode.RespawnTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (!isFinished) return;
            // The queue is swapped for an empty one before spawning, so no id is spawned twice and
            // the loop doesn't walk a vector that may change under it.
            for (const int id : std::exchange(_pendingSpawn, {})) Spawn(id);
        });
}

void CoopLamaGameModeLogic::CalculateFinalResults() {
    std::vector<Link<PlayerTeam>> teams;
    for (const auto team : GetAll<PlayerTeam>(*this)) teams.push_back(team);
    // Sorted by id, so that a and teams[0] mean the same team however GetAll orders them.
    std::ranges::sort(teams, {}, [](Link<PlayerTeam> team) { return team->Id(); });
    const auto& rewards = Def().MurbleRewards;
    const auto rewardFor = [&](int own, int other) {
        // The first index is the team's own score, the second the other's: at 2:1 one side gets
        // rewards[2][1] and the other rewards[1][2]. A score beyond the table gives -1.
        return own < std::ssize(rewards) ? AtPlace(rewards[static_cast<size_t>(own)], other, -1) : -1;
    };
    const int a = !teams.empty() ? teams[0]->Score() : 0;
    const int b = teams.size() > 1 ? teams[1]->Score() : 0;
    // Both sides need a reward. If one is missing, nobody's result is touched and a warning is
    // left, so no half of a match is paid.
    if (teams.size() < 2 || rewardFor(a, b) < 0 || rewardFor(b, a) < 0)
        return Core::LogManager::GetLogger<CoopLamaGameModeLogic>()->Warn(
            "{0}.{1} - cannot get reward for scores {2}:{3}", "CoopLamaConfig", "MurbleRewards", a, b);
    // The reward replaces what was in the player's result; each player of a team gets the full
    // amount, not a share.
    for (const auto profile : GetAll<BattleProfile>(*this))
        profile->Results()->SetTransferredVudovaz(profile->Team() == teams[0] ? rewardFor(a, b)
                                                                              : rewardFor(b, a));
}

} // namespace Game::Server::Fight::GameModes
