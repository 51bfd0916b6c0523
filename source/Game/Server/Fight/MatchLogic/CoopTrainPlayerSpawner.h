#pragma once

#include "Game/Server/Fight/MatchLogic/DefaultPlayerSpawner.h"

namespace Game::Server::Fight::MatchLogic {

/// Players come back behind the collector that they push.
class CoopTrainPlayerSpawner final : public DefaultPlayerSpawner {
    CLASS(CoopTrainPlayerSpawner, DefaultPlayerSpawner)
protected:
    void ProcessRespawnPlayers() override;
};

} // namespace Game::Server::Fight::MatchLogic
