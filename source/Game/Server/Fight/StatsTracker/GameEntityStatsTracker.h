/*
 * Declares the tracker that gathers stat changes from the whole fight and sends them as one list.
 * Track only adds to the list; nothing reaches the listeners before Publish.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"
#include "Game/Common/Fight/StatsTracker/IGameEntityStatsTracker.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::StatsTracker {

class GameEntityStatsTracker final : public Entity, public ISingleton, public IGameEntityStatsTracker {
    CLASS(GameEntityStatsTracker, Entity, ISingleton, IGameEntityStatsTracker,
          Code<Protocol::EntityTypeCode::GameEntityStatsTracker, Side::Server>)
    PROPERTY(StatsSignal, Signal<Core::List<GameEntityStat>>) = {}; // in each tick, also when it is empty

public:
    // Changes aren't summed: two calls with a delta of 1 for the same owner give two records.
    void Track(GameEntityStatType statType, const Entity& owner, Link<Entity> reason, int delta) override;

private:
    // Private here, so it is called through the base that declares it.
    void Publish() override;

    Core::List<GameEntityStat> _stats = Core::New; // of this tick
};

} // namespace Game::Server::Fight::StatsTracker
