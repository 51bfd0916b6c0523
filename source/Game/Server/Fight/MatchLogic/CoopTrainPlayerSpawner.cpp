/*
 * Respawns one waiting player per call in a 2 by 2 square around the point at -3 along the path of
 * the first PushedCollector that is not dead.
 */
#include "Game/Server/Fight/MatchLogic/CoopTrainPlayerSpawner.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PushedCollector.h"

namespace Game::Server::Fight::MatchLogic {

using Actors::InteractiveObjects::PushedCollector;

MEMBERS(CoopTrainPlayerSpawner);

void CoopTrainPlayerSpawner::ProcessRespawnPlayers() {
    constexpr float ShiftFromCollector = -3;
    const auto player = FirstWaiting();
    if (!player) return;
    // With no living collector the loop ends without a spawn, and the player stays waiting for a
    // later call.
    for (const auto collector : GetAll<PushedCollector>(*this))
        if (!collector->IsDead())
            return SpawnPlayerInArea(*player, Base::Rect::FromCenterSize(
                                                  collector->GetPointAlongPath(ShiftFromCollector), {2, 2}));
}

} // namespace Game::Server::Fight::MatchLogic
