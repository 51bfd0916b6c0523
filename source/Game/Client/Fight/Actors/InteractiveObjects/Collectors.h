#pragma once

#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

/// Where players deliver their murbles.
namespace Game::Client::Fight::Actors::InteractiveObjects {

namespace Level = Common::Definitions::Models::Level;

class ICollector {
public:
    virtual ~ICollector() = default;
};

class Collector final : public Common::Fight::Actors::Actor, public ICollector {
    CLASS(Collector, Common::Fight::Actors::Actor, ICollector,
          Code<Protocol::EntityTypeCode::Collector, Side::Client>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    /// Empty until its id has come.
    Core::Ptr<const Level::CollectorInfo> CollectorInfo() const;
    int RemainingCapacity() const { return CollectorInfo()->Capacity - CollectedCount(); }
    /// 1 when it is full, and more beyond that.
    float Progress() const;
};

class HotSpotCollector final : public Common::Fight::Actors::Actor, public ICollector {
    CLASS(HotSpotCollector, Common::Fight::Actors::Actor, ICollector,
          Code<Protocol::EntityTypeCode::HotSpotCollector, Side::Client>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(Capacity, int) = 0;
    PROPERTY(IsCollecting, bool) = false;
};

/// Moves along a path.
class PushedCollector final : public Common::Fight::Actors::Actor, public ICollector {
    CLASS(PushedCollector, Common::Fight::Actors::Actor, ICollector,
          Code<Protocol::EntityTypeCode::PushedCollector, Side::Client>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    Core::Ptr<const Level::PushedCollectorInfo> Info() const;
};

class PushedCollectorCheckpoint final : public Common::Fight::Actors::Actor {
    CLASS(PushedCollectorCheckpoint, Common::Fight::Actors::Actor,
          Code<Protocol::EntityTypeCode::PushedCollectorCheckpoint, Side::Client>)
    PROPERTY(InfoId, int) = 0;
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    Core::Ptr<const Level::PushedCollectorCheckpointInfo> Info() const;
};

/// Follows the player who leads it, and belongs to his team meanwhile.
class PulledCollector final : public Common::Fight::Actors::Actor, public ICollector, public IListener {
    CLASS(PulledCollector, Common::Fight::Actors::Actor, ICollector, IListener,
          Code<Protocol::EntityTypeCode::PulledCollector, Side::Client>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(VudovaSpeedModifier, int) = 1;
    PROPERTY(MovementSpeed, int) = 0;
    PROPERTY(OwnerTeamId, int) = -1; // -1 while nobody leads
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    Core::Ptr<const Level::PulledCollectorInfo> Info() const;
    void Rules(ListenerContext& context) override;

private:
    int FindOwnerTeam() const;
};

class PulledCollectorGoalZone final : public Entity {
    CLASS(PulledCollectorGoalZone, Entity,
          Code<Protocol::EntityTypeCode::PulledCollectorGoalZone, Side::Client>)
    PROPERTY(ZoneInfoId, int) = 0;
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    Core::Ptr<const Level::PulledCollectorGoalZoneInfo> Info() const;
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
