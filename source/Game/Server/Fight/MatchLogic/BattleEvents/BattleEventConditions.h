#pragma once

#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Server/Fight/SharedNames.h"

#include <functional>

namespace Game::Server::Fight::MatchLogic::BattleEvents {

/// Says in each tick whether the event happens. Empty where the match has nothing of the kind; an event that
/// can't be told, or never happens, is an error.
std::function<bool()> ConditionOf(const Definitions::Models::BattleEvent::BattleEventConfigBase& config,
                                  const Domain& domain);

} // namespace Game::Server::Fight::MatchLogic::BattleEvents
