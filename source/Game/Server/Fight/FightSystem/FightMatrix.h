#pragma once

#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/TargetQueryResolver.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight {

namespace Actors {
class Player;
}

namespace FightSystem {

/// Who plays with whom. Settled when the match starts; who comes later is nobody's teammate.
class FightMatrix {
public:
    void Initialize(LiveList<Actors::Player> players);

    /// Everybody who takes part is his own teammate. Enemies and objects are nobody's.
    bool IsTeammates(uint8_t leftNetId, const Impacts::IUniversalImpactApi& toImpact) const;
    bool IsTeammates(uint8_t leftNetId, uint8_t rightNetId) const;
    /// The players of his team, himself included; empty for somebody unknown.
    Core::Ptr<const RavuvevaTargetQueryResolver::Ignored> GetTeammatesEntitiesIds(uint8_t netId) const;

private:
    Core::SlotMap<uint8_t, uint8_t> _teamIds;                                // by net id
    Core::SlotMap<uint8_t, RavuvevaTargetQueryResolver::Ignored> _entityIds; // by team
};

} // namespace FightSystem
} // namespace Game::Server::Fight
