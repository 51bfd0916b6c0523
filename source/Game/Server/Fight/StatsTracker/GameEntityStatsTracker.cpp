/*
 * Gathers stat changes in a list, then sends the whole list through a signal and begins again with
 * an empty one.
 */
#include "Game/Server/Fight/StatsTracker/GameEntityStatsTracker.h"

namespace Game::Server::Fight::StatsTracker {

MEMBERS(GameEntityStatsTracker);

void GameEntityStatsTracker::Track(GameEntityStatType statType, const Entity& owner, Link<Entity> reason,
                                   int delta) {
    // Entities are noted by id, and a change without a reason gets 0.
    _stats.push_back({.Type = statType,
                      .OwnerEntityId = owner.Node.Id,
                      .Delta = delta,
                      .ReasonEntityId = reason ? reason->Node.Id : 0});
}

void GameEntityStatsTracker::Publish() {
    StatsSignal().Call(_stats);
    // Only after the call, or the listeners would get an empty list.
    _stats.clear();
}

} // namespace Game::Server::Fight::StatsTracker
