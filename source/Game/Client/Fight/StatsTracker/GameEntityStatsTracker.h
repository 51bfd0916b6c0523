/*
 * Declares the client's end of the stats: a singleton entity whose signal carries a list of them.
 * It handles nothing itself, so whoever wants the stats listens to StatsSignal.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"
#include "Game/Common/Fight/StatsTracker/GameEntityStat.h"

namespace Game::Client::Fight::StatsTracker {

using namespace Common::Fight;

/// Brings what the server has tracked.
class GameEntityStatsTracker final : public Entity, public ISingleton {
    CLASS(GameEntityStatsTracker, Entity, ISingleton,
          Code<Protocol::EntityTypeCode::GameEntityStatsTracker, Side::Client>)
    PROPERTY(StatsSignal, Signal<Core::List<Common::Fight::StatsTracker::GameEntityStat>>) = {};
};

} // namespace Game::Client::Fight::StatsTracker
