#pragma once

#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/PlayerPulledCollectorPipe.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Follows a player of the team that loads it most, the faster the more they are ahead of the others. While
/// nobody is ahead it stands, and takes more at once.
class PulledCollector final : public Actor, public ISteppable, public ICollector, public IManagedLifetime {
    CLASS(PulledCollector, Actor, ISteppable, ICollector, IManagedLifetime,
          Code<Protocol::EntityTypeCode::PulledCollector, Side::Server>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(VudovaSpeedModifier, int) = 1; // of a pack's size
    PROPERTY(MovementSpeed, int) = 0;       // by how many its lead's team is ahead
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    const Definitions::Models::Level::PulledCollectorInfo& Info() const;
    int TransferPackSize() const override { return Info().TransferPackSize * VudovaSpeedModifier(); }
    bool LoadVudovaz(Player& player, int amount) override;

    void OnStart() override {}
    void OnFinish() override { SetLead(nullptr); }
    void Step() override;

private:
    static constexpr int CheckPlayersInsideZoneTickInterval = 200;
    using Pipe = Pipes::PlayerPulledCollectorPipe;

    void CheckPlayersInsideZone();
    void UpdateLead();
    void UpdatePosition();
    void SetLead(Link<Player> lead);
    bool CanBeLead(const Player& player) const;
    /// From its middle to the player's edge.
    float DistanceToPlayer(const Player& player) const;
    int CountActivePipes(uint8_t teamId) const;

    std::vector<Link<Pipe>> _pipes;
    Link<Player> _lead;
};

/// Where a team wants to have them.
class PulledCollectorGoalZone final : public Entity, public IActor {
    CLASS(PulledCollectorGoalZone, Entity, IActor,
          Code<Protocol::EntityTypeCode::PulledCollectorGoalZone, Side::Server>)
    PROPERTY(ZoneInfoId, int) = 0;
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};

public:
    const Definitions::Models::Level::PulledCollectorGoalZoneInfo& Info() const;
    bool IsDead() const override { return false; }
    bool Enabled() const override { return true; }
    Base::Vector2 Position() const override { return Info().Position; }
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
