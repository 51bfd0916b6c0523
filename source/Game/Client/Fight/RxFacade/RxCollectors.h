/*
 * Declares what screens can watch of a pulled collector and of the zone it is brought to. The
 * properties show the initial values given here until Rules binds them to the entity from the
 * constructor, and they keep the last ones after Dispose.
 */
#pragma once

#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Client/Fight/RxFacade/RxEntity.h"

/// The collector that players pull, and where they want it.
namespace Game::Client::Fight::RxFacade {

using Actors::InteractiveObjects::PulledCollector;
using Actors::InteractiveObjects::PulledCollectorGoalZone;

class RxPulledCollector final : public RxEntity<PulledCollector> {
    CLASS(RxPulledCollector, RxEntity<PulledCollector>)
    PROPERTY(IsDead, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    // Starts at -1, so that team 0 isn't shown as the owner before Rules has read the collector.
    PROPERTY(OwnerTeamId, int) = -1;
    PROPERTY(MovementSpeed, int) = 0;
    PROPERTY(Position, Common::Base::Vector2) = {};

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

class RxPulledCollectorGoalZone final : public RxEntity<PulledCollectorGoalZone> {
    CLASS(RxPulledCollectorGoalZone, RxEntity<PulledCollectorGoalZone>)
    PROPERTY(TeamId, int) = -1;
    PROPERTY(Position, Common::Base::Vector2) = {};
    PROPERTY(Radius, float) = 0;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::RxFacade
