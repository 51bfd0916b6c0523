/*
 * Declares the activators, each tied to one config type and one ActivatorType. ActivatorBase holds
 * the links to the owner and the parent and finds the config through them; ActivatorOf casts it to
 * the expected type in OnStart. Type can be asked at once, but whatever reads Config, such as
 * ActivatorKey, has to wait until OnStart has run.
 */
#pragma once

#include "Game/Client/Fight/Actors/Activatables/ActivatableObject.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Common/Fight/TimersService.h"

/// What activatable objects wait for. Only the server finds out whether it has come.
namespace Game::Client::Fight::Actors::Activatables::Activator {

using namespace Common::Definitions::Models::Level::Activatable::Activator;

// Declared early because ActivatorBase links to it, while the compound itself derives from
// ActivatorBase.
class ActivatorCompound;

// Has no life or place of its own. IsDead, Enabled and Position ask the owner, so its link has to
// be there before they are called.
class ActivatorBase : public Entity, public Common::Fight::Actors::IActor, public IManagedLifetime {
    CLASS(ActivatorBase, Entity, Common::Fight::Actors::IActor, IManagedLifetime)
    PROPERTY(Index, int) = 0; // of its state
    PROPERTY(Owner, Link<ActivatableObject>) = {};
    // Empty for an activator that belongs directly to a state.
    PROPERTY(Parent, Link<ActivatorCompound>) = {};
    // Counts only with a parent; without one FindConfig goes by Index.
    PROPERTY(ChildIndex, int) = 0; // within its parent

public:
    virtual ActivatorType Type() const = 0;
    virtual const Core::Text& ActivatorKey() const = 0;

    bool IsDead() const override { return Owner()->IsDead(); }
    bool Enabled() const override { return Owner()->Enabled(); }
    Common::Base::Vector2 Position() const override { return Owner()->Position(); }
    void OnFinish() override {}

protected:
    // The result refers to the owner's config and is no copy.
    const ActivatorConfigBase& FindConfig() const;
    // Being noreturn, it lets the code behind a failed cast rely on the pointer.
    [[noreturn]] static void FailForConfig(std::string_view wanted, const ActivatorConfigBase& found);
};

// Level data and entity have to agree on the type: an activator whose config isn't a TConfig fails
// when it starts.
template <class TConfig, ActivatorType Kind> class ActivatorOf : public ActivatorBase {
public:
    Core::Ptr<const TConfig> Config; // once it has started

    ActivatorType Type() const override { return Kind; }
    const Core::Text& ActivatorKey() const override { return Config->ActivatorKey; }
    // An override has to call this before it touches Config, as the rotated sector does.
    void OnStart() override {
        const auto& found = FindConfig();
        // Another type gives null, which is reported here and not at the first use of Config.
        Config = dynamic_cast<const TConfig*>(&found);
        if (!Config) FailForConfig(Core::ShortTypeName<TConfig>(), found);
    }
};

/// Weapons aim at it by themselves.
class ActivatorHealth final : public ActivatorOf<ActivatorConfigHealth, ActivatorType::Health>,
                              public Impacts::IUniversalImpactApi {
    // Names ActivatorBase as the parent, since the ActivatorOf between them has no CLASS of its
    // own.
    CLASS(ActivatorHealth, ActivatorBase, Impacts::IUniversalImpactApi,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorHealth, Side::Client>)
    PROPERTY(Health, int) = 0;

public:
    Common::Definitions::Enums::ActorType ActorType() const override {
        return Common::Definitions::Enums::ActorType::Activatable;
    }
    Common::Base::Vector2 Position() const override { return ActivatorBase::Position(); }
    // Reads Config, so it can't be asked before OnStart.
    float Radius() const override { return Config->Radius; }
    // Goes by the owner's life and not by Health; zero health alone doesn't change the answer.
    bool CanReceiveDamage() const override { return !IsDead(); }
    void Impact(const Impacts::ImpactData& data) override;
};

// Adds no state to ActivatorOf; the config type and the kind are all that set it apart.
class ActivatorPlayerTouch final
    : public ActivatorOf<ActivatorConfigPlayerTouch, ActivatorType::PlayerTouch> {
    CLASS(ActivatorPlayerTouch, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerTouch, Side::Client>)
};

class ActivatorTime final : public ActivatorOf<ActivatorConfigTime, ActivatorType::Time> {
    CLASS(ActivatorTime, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorTime, Side::Client>)
    PROPERTY(Timer, Sub<FightTickTimer>) = {};
};

// Children get their configs from here by Parent and ChildIndex, and don't need the Activators
// list for it.
class ActivatorCompound final : public ActivatorOf<ActivatorConfigCompound, ActivatorType::Compound> {
    CLASS(ActivatorCompound, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorCompound, Side::Client>)
    PROPERTY(Activators, Core::List<Link<ActivatorBase>>) = {};

public:
    /// Also before it has started itself.
    const ActivatorConfigBase& ConfigOf(int child) const;
};

class ActivatorPlayerInZone final
    : public ActivatorOf<ActivatorConfigPlayerInZone, ActivatorType::PlayerInZone> {
    CLASS(ActivatorPlayerInZone, ActivatorBase,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerInZone, Side::Client>)
    PROPERTY(Timer, Sub<FightTickTimer>) = {};
};

/// Turns on each client by itself.
class ActivatorPlayerInRotatedSector final
    : public ActivatorOf<ActivatorConfigPlayerInRotatedSector, ActivatorType::PlayerInRotatedSector>,
      public IClientUpdatable {
    CLASS(ActivatorPlayerInRotatedSector, ActivatorBase, IClientUpdatable,
          Code<Protocol::EntityTypeCode::ActivatableObjectActivatorPlayerInRotatedSector, Side::Client>)
    PROPERTY(StartTime, Core::TimeSpan) = {}; // of the game; zero until it is known
    // ClientUpdate leaves this one alone and turns only ClientSectorStartAngle.
    PROPERTY(SectorStartAngle, float) = 0;
    PROPERTY(ClientSectorStartAngle, float) = 0; // from 0 to 360

public:
    // A start at exactly zero counts as unknown, and ClientUpdate then sets one.
    bool IsStarted() const { return StartTime() > Core::TimeSpan(); }
    void OnStart() override;
    void ClientUpdate() override;
    uint8_t NetPlayerOwner() const override { return 0; }

private:
    // Taken in OnStart, which therefore has to run before the first ClientUpdate.
    Link<TimersService> _clock;
};

} // namespace Game::Client::Fight::Actors::Activatables::Activator
