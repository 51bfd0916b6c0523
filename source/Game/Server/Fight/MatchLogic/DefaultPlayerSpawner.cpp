/*
 * Moves players who wait for a spawn onto the map, in bulk when the match gets going and one per
 * update after that. The bulk path groups the zones by team and spreads the waiting players over
 * their capacities. The later path takes the first waiting player, collects the zones open to his
 * team and picks the one farthest from anybody alive. Both end in SpawnPlayerInArea, and whoever
 * finds no place in bulk simply stays waiting for the updates.
 */
#include "Game/Server/Fight/MatchLogic/DefaultPlayerSpawner.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

#include <cmath>

namespace Game::Server::Fight::MatchLogic {

using Actors::Player;
using Base::Vector2;

MEMBERS(DefaultPlayerSpawner);

namespace {

bool IsWaiting(const Player& player) {
    return player.Profile()->State() == ProfileState::Connected &&
           player.GameState() == Actors::PlayerGameState::WaitingForSpawn;
}

// 3.14159 becomes 314.159, then 314, then 3.14.
float RoundToHundredths(float value) {
    return std::nearbyint(value * 100) / 100;
}

} // namespace

void DefaultPlayerSpawner::Rules(ListenerContext& context) {
    context.For<GameModes::GameModeBase>()
        .On([](const GameModes::GameModeBase& match) { return match.State(); })
        .BindToValue([this](MatchState state) {
            // A pause keeps _isStarted, so respawns depend on the last state that was not a pause.
            if (state == MatchState::IsPaused) return;
            _isStarted = state == MatchState::InProgress;
            // There is no flag for the first time: each report of InProgress runs this, and it
            // touches only players who are waiting.
            if (_isStarted) SpawnPlayersAtMatchStart();
        });
}

void DefaultPlayerSpawner::ScatteredUpdate() {
    if (_isStarted) ProcessRespawnPlayers();
}

void DefaultPlayerSpawner::SpawnPlayersAtMatchStart() {
    std::vector<Link<Player>> waiting;
    for (const auto player : GetAll<Player>(*this))
        if (IsWaiting(*player)) waiting.push_back(player);
    std::vector<Zones> groups; // by team, in the order of the level
    for (const auto& zone : MatchStaticParameters()->GetInteractiveObjectSettings().PlayerSpawnZones) {
        // Reading each[0] is fine because a new group gets its first zone in the same statement
        // that creates it. Zones of teams 2, 1, 2 become the groups 2, 2 and 1.
        const auto known =
            std::ranges::find_if(groups, [&](const Zones& each) { return each[0]->TeamId == zone->TeamId; });
        (known != groups.end() ? *known : groups.emplace_back()).push_back(&*zone);
    }
    // The groups share one list that shrinks as players are placed, so the order of the level
    // decides: a group of team 0 that comes first may take players before their own team's zones
    // are looked at.
    for (const auto& group : groups)
        if (!waiting.empty()) SpawnInZones(group, waiting);
}

void DefaultPlayerSpawner::SpawnInZones(const Zones& zones, std::vector<Link<Player>>& waiting) {
    const int team = zones[0]->TeamId;
    std::vector<Link<Player>> candidates;
    std::ranges::copy_if(waiting, std::back_inserter(candidates), [&](Link<Player> player) {
        // Team 0 accepts everybody.
        return team == 0 || player->Profile()->Team()->Id() == team;
    });
    if (candidates.empty()) return;
    std::vector<int> capacities;
    for (const auto* zone : zones) capacities.push_back(zone->Capacity);
    const auto [chosen, placed] = Rnd()->ArrangeToBuckets(capacities, static_cast<int>(candidates.size()));
    if (placed < std::ssize(candidates))
        _log->Warn("Cannot spawn all players. Spawn zones capacity: {0}. Players: {1}", placed,
                   candidates.size());
    // The candidates are a copy, so erasing from the waiting list leaves the indexes intact. The
    // erase keeps a later group from spawning the same player again.
    for (int i = 0; i < placed; ++i) {
        const auto player = candidates[static_cast<size_t>(i)];
        std::erase(waiting, player);
        SpawnPlayerInArea(*player, zones[static_cast<size_t>(chosen[static_cast<size_t>(i)])]->SpawnArea);
    }
}

Link<Player> DefaultPlayerSpawner::FirstWaiting() const {
    for (const auto player : GetAll<Player>(*this))
        if (IsWaiting(*player)) return player;
    return nullptr;
}

void DefaultPlayerSpawner::ProcessRespawnPlayers() {
    const auto player = FirstWaiting();
    if (!player) return;
    const auto zones = ZonesFor(player->Profile()->Team()->Id());
    if (!zones.empty()) SpawnPlayerInArea(*player, ChooseZone(zones).SpawnArea);
}

DefaultPlayerSpawner::Zones DefaultPlayerSpawner::ZonesFor(uint8_t teamId) const {
    const auto& all = MatchStaticParameters()->GetInteractiveObjectSettings().PlayerSpawnZones;
    Zones own, any;
    for (const auto& zone : all) {
        any.push_back(&*zone);
        if (zone->TeamId == 0 || zone->TeamId == teamId) own.push_back(&*zone);
    }
    return own.empty() ? any : own; // a level that has forgotten a team
}

// The zones must not be empty, which the caller checks.
const DefaultPlayerSpawner::Zone& DefaultPlayerSpawner::ChooseZone(const Zones& zones) const {
    std::vector<Vector2> alive;
    // There is no filter by team, so teammates keep a zone away as much as enemies do.
    for (const auto player : GetAll<Player>(*this))
        if (!player->IsDead()) alive.push_back(player->ServerPosition());
    // With nobody alive there is no distance to compare, and chance decides, weighted by capacity.
    if (alive.empty()) {
        std::vector<int> capacities;
        for (const auto* zone : zones) capacities.push_back(zone->Capacity);
        return *zones[static_cast<size_t>(Rnd()->GetWeighted(capacities))];
    }
    const auto distanceToNearest = [&](const Zone* zone) {
        float nearest = std::numeric_limits<float>::max();
        for (const auto position : alive)
            nearest = std::min(nearest, Vector2::Distance(position, zone->SpawnArea.Center()));
        // Half the width plus half the height is taken off, so that a large zone doesn't win by
        // its distant centre alone. A zone of 4 by 2 whose centre is 10 away counts as 7.
        return nearest - (zone->SpawnArea.width + zone->SpawnArea.height) / 2;
    };
    return **std::ranges::max_element(zones, {}, distanceToNearest);
}

void DefaultPlayerSpawner::SpawnPlayerInArea(Player& player, const Base::Rect& area) {
    const auto point = Rnd()->InsideRect(area);
    // Rounding can move the point by up to 0.005, so it may end slightly outside the area.
    player.SpawnAt({RoundToHundredths(point.x), RoundToHundredths(point.y)});
}

} // namespace Game::Server::Fight::MatchLogic
