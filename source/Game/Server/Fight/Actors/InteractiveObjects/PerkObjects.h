#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/SenderToReceiverMurblePipe.h"

/// What perks put on the map to bring murbles to their player.
namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Receives for its owner, until its time is over.
class PerkObject : public Actor, public ISteppable, public IManagedLifetime, public Pipes::IVudovazReceiver {
    CLASS(PerkObject, Actor, ISteppable, IManagedLifetime, Pipes::IVudovazReceiver)
    PROPERTY(OwnerPlayer, Link<Player>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};
    PROPERTY(PickupManager, Core::Ptr<Fight::InteractiveObjects::PickupManager>) = {};

public:
    int LifetimeMs = 0;

    Base::Vector2 Position() const override { return Actor::Position(); }
    bool CanReceiveVudovaz() const override { return OwnerPlayer()->CanReceiveVudovaz(); }
    float MurbleReceivingSpeed() const override { return OwnerPlayer()->MurbleReceivingSpeed(); }
    float SqrRadiusForActiveSenders() const override { return Reach() * Reach(); }
    int CapacityLeft() const override { return OwnerPlayer()->CapacityLeft(); }
    uint8_t OwnerNetId() const override { return OwnerPlayer()->PlayerNetId(); }
    void TransferVudovaz(int amount) override;

    void OnStart() override {}
    void OnFinish() override;
    void Step() override;

protected:
    virtual float Reach() const = 0;
    virtual void StepLogic() = 0;
    bool IsInReach(Base::Vector2 position) const;
    /// Draws in the pickups that the owner can use, and gives him those that have arrived.
    void PullPickups();

private:
    void FindPickupsToPullIn();
    void CollectPickups();
};

class Magnet final : public PerkObject {
    CLASS(Magnet, PerkObject, Code<Protocol::EntityTypeCode::Magnet, Side::Server>)
    PROPERTY(Radius, float) = 0;

public:
    bool CanReceiveFromActiveSenders() const override { return true; }

protected:
    float Reach() const override { return Radius(); }
    void StepLogic() override { PullPickups(); }
};

/// Takes murbles from all opponents within its reach.
class StealZoneBase : public PerkObject {
    CLASS(StealZoneBase, PerkObject)
    PROPERTY(IsStealing, bool) = false;
    PROPERTY(PerkDefId, int) = 0; // before it starts
    PROPERTY(FightMatrix, Core::Ptr<FightSystem::FightMatrix>) = {};

public:
    void OnStart() override;

protected:
    float Reach() const override { return _radius; }
    void StepLogic() override;
    virtual int StealIterationMs() const { return 400; }
    virtual bool IsWorkBlocked() const { return false; }

private:
    bool CanRob(const Player& player) const;

    float _radius = 0;
    std::vector<Link<Pipes::SenderToReceiverMurblePipe>> _pipes;
};

/// Goes with its owner, and ends when he dies.
class StealZone final : public StealZoneBase {
    CLASS(StealZone, StealZoneBase, Code<Protocol::EntityTypeCode::StealZone, Side::Server>)
public:
    Base::Vector2 Position() const override;
    bool CanReceiveFromActiveSenders() const override { return false; }
    void Step() override;

protected:
    bool IsWorkBlocked() const override;
};

/// Stays where it was put. One kind also drains graves and draws pickups in, and takes its time for that.
class StealCloud final : public StealZoneBase {
    CLASS(StealCloud, StealZoneBase, Code<Protocol::EntityTypeCode::StealCloud, Side::Server>)
public:
    void OnStart() override;
    bool CanReceiveVudovaz() const override { return !IsDead() && Enabled(); }
    bool CanReceiveFromActiveSenders() const override { return _takesAll; }

protected:
    void StepLogic() override;
    int StealIterationMs() const override { return _takesAll ? 600 : StealZoneBase::StealIterationMs(); }

private:
    bool _takesAll = false;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
