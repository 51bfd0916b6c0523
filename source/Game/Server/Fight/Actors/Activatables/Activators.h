/*
 * Lets the states of activatable objects wait for different events through one interface. Enable
 * and Disable set IsEnabled and then call the hooks, which the kinds override to run a body, a
 * trigger, a timer or their children. Outside its state an activator remains as an entity but
 * counts as dead. Its Fire goes straight to the owning ActivatableObject, which decides what
 * follows. ActivatorOf adds the typed config record, and that type is also how the factory picks
 * the kind.
 */
#pragma once

#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Server/Fight/Actors/Activatables/ActivatableObject.h"
#include "Game/Server/Fight/InteractiveObjects/PlayerTrigger.h"

/// What the states of activatable objects wait for.
namespace Game::Server::Fight::Actors::Activatables {

using namespace Definitions::Models::Level::Activatable::Activator;

class ActivatorCompound;

class ActivatorBase : public Entity, public Impacts::IKillAssistance, public IActor {
    CLASS(ActivatorBase, Entity, Impacts::IKillAssistance, IActor)
    PROPERTY(Index, int) = 0; // of its state
    PROPERTY(Owner, Link<ActivatableObject, Fight::Owner>) = {};
    PROPERTY(Parent, Link<ActivatorCompound>) = {}; // empty unless it is one of several
    PROPERTY(ChildIndex, int) = 0;                  // within its parent

public:
    bool IsEnabled = false; // while its state lasts

    void Enable();
    void Disable();

    // The victim doesn't matter: logics hand this activator on with their damage, so that a kill
    // by the object can be credited to the player who last fired it.
    uint8_t GetKillAssistNetId(uint8_t) const override { return Owner()->ActivatedByNetId; }
    Link<Entity> KillAssistReason() const override { return const_cast<ActivatorBase&>(*this); }
    // True between its states too: the entity remains, to be enabled again when the states repeat.
    bool IsDead() const override { return !IsEnabled; }
    bool Enabled() const override { return IsEnabled; }
    Base::Vector2 Position() const override { return Owner()->Position(); }

protected:
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    void Fire(uint8_t activatedByNetId = ActivatableObject::Nobody) { Owner()->Fire(activatedByNetId); }
};

/// With the record that it was made from.
template <class TConfig> class ActivatorOf : public ActivatorBase {
public:
    using Record = TConfig;
    // Must point to a record before the activator starts or is enabled, as both steps read it
    // unchecked.
    Core::Ptr<const TConfig> Config;
};

// Fires when damage has used up its health, which each enabling refills.
class ActivatorHealth final : public ActivatorOf<ActivatorConfigHealth>,
                              public Impacts::IUniversalImpactApi,
                              public PhysicSystem::IBodyOwner,
                              public IManagedLifetime {
    CLASS(ActivatorHealth, ActivatorBase, Impacts::IUniversalImpactApi, PhysicSystem::IBodyOwner,
          IManagedLifetime, Code<Protocol::EntityTypeCode::ActivatableObjectActivatorHealth, Side::Server>)
    PROPERTY(Health, int) = 0;

public:
    Definitions::Enums::ActorType ActorType() const override {
        return Definitions::Enums::ActorType::Activatable;
    }
    Base::Vector2 Position() const override { return Owner()->Position() + Config->CenterPosition; }
    float Radius() const override;
    bool CanReceiveDamage() const override { return IsEnabled; }
    void Impact(const Impacts::ImpactData& data) override;

    void OnStart() override;
    void OnFinish() override { _body->Dispose(); }

protected:
    void OnEnable() override;
    void OnDisable() override { _body->SetIsEnabled(false); }

private:
    // From 0.01 up the radius decides the shape; below that, such as at 0, Size and Rotation give
    // a rectangle.
    bool IsCircle() const { return Config->Radius >= 0.01f; }

    Core::Ref<PhysicSystem::IPhysicBody> _body; // for bullets
};

class ActivatorPlayerTouch final : public ActivatorOf<ActivatorConfigPlayerTouch> {
    CLASS(ActivatorPlayerTouch, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerTouch, Side::Server>)
protected:
    void OnEnable() override;
    // Relies on OnEnable having run, since that builds the trigger; without it the optional would
    // still be empty here.
    void OnDisable() override { _trigger->Stop(); }

private:
    std::optional<Fight::InteractiveObjects::PlayerTrigger> _trigger;
};

// Fires once its time has run out, and as Nobody, since no player is behind it.
class ActivatorTime final : public ActivatorOf<ActivatorConfigTime>, public IListener {
    CLASS(ActivatorTime, ActivatorBase, IListener,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorTime, Side::Server>)
    PROPERTY(Timer, Sub<FightTickTimer>) = {};

public:
    void Rules(ListenerContext& context) override;

protected:
    void OnEnable() override { Timer()->Start(Config->DurationMs); }
    void OnDisable() override { Timer()->Stop(); }
};

/// Fires with the first of several.
class ActivatorCompound final : public ActivatorOf<ActivatorConfigCompound> {
    CLASS(ActivatorCompound, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorCompound, Side::Server>)
    PROPERTY(Activators, Core::List<Link<ActivatorBase>>) = {};

protected:
    void OnEnable() override;
    void OnDisable() override;
};

/// A player must stay for a while.
class ActivatorPlayerInZone final : public ActivatorOf<ActivatorConfigPlayerInZone>,
                                    public ISteppable,
                                    public IListener {
    CLASS(ActivatorPlayerInZone, ActivatorBase, ISteppable, IListener,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerInZone, Side::Server>)
    PROPERTY(Timer, Sub<FightTickTimer>) = {};

public:
    void Rules(ListenerContext& context) override;
    void Step() override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Watch(Player& player);
    // Measures from the player's edge, so he is in while any part of him reaches into the circle.
    bool IsInZone(const Player& player) const;

    // In order of arrival and without repeats, because the first in it is credited when the timer
    // ends.
    std::vector<Link<Player>> _playersToWatch;
    std::optional<Fight::InteractiveObjects::PlayerTrigger> _trigger;
};

/// Turns like the beam of a lighthouse, and fires for each player in it.
class ActivatorPlayerInRotatedSector final : public ActivatorOf<ActivatorConfigPlayerInRotatedSector>,
                                             public ISteppable {
    CLASS(ActivatorPlayerInRotatedSector, ActivatorBase, ISteppable,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerInRotatedSector, Side::Server>)
    PROPERTY(StartTime, Core::TimeSpan) = {}; // zero until the first step
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};

public:
    // Has no trigger and no delay: it goes over the living players in each step while enabled.
    void Step() override;
};

/// With all that it consists of.
ActivatorBase& MakeActivator(ActivatableObject& owner, const ActivatorConfigBase& config, int stateIndex);

} // namespace Game::Server::Fight::Actors::Activatables
