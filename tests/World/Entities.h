/*
 * Declares entity templates of which server and client have twins, with the same properties but
 * the code of their own side. The properties are the state that the sides exchange; plain members
 * such as Shots and Lives stay with the object. Behaviour is cut down to what tests watch: weapons
 * count shots, enemies ignore impacts, and the server's player builds a body and a controller when
 * it starts. Weapon is written for the server alone and has the game's BallisticWeapon as its
 * mirror.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/MDictionary.h"
#include "Game/Common/Fight/ActiveNode/MList.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Actors/Capabilities.h"
#include "Game/Common/Fight/Actors/EnemyState.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/PerkSystem/Perks.h"
#include "Game/Common/Fight/ProfileState.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"
#include "Game/Common/Fight/Timer.h"
#include "Game/Common/Fight/WeaponSystem/WeaponMirrors.h"
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

/// Small stand-ins for the entities of a fight: what they tell is real, what they do is not. Each stands for
/// both sides, `S` says for which.
namespace World {

using namespace Game::Common::Fight;
using Game::Common::Base::Vector2;
using Game::Common::Definitions::Models::StatusEffects::StatusEffectType;
using Game::Common::Fight::Code; // rather than the namespace
using PerkSystem::FreezePerk;
using Protocol::EntityTypeCode;

/// Counts its shots.
class Weapon final : public WeaponSystem::BaseServerWeapon {
    CLASS(Weapon, WeaponSystem::BaseServerWeapon, Code<EntityTypeCode::BallisticRavuvevaWeapon, Side::Server>)
public:
    float Range() const override { return ShootDistance(); }
    int Shots = 0;

private:
    // No bullet is made here; the count is the shot's only effect.
    void PerformShoot() override { ++Shots; }
};
using WeaponMirror = WeaponSystem::BallisticWeapon;

template <Side S> class RageModel final : public Entity, public WeaponSystem::IRageModel {
    CLASS(RageModel, Entity, WeaponSystem::IRageModel, Code<EntityTypeCode::RageModelEntity, S>)
    PROPERTY(CurrentEnergyCount, int) = 0;
    PROPERTY(MaxEnergyCount, int) = 0;
    PROPERTY(MainWeapon, Link<WeaponSystem::RavuvevaWeaponModel>) = {};
    PROPERTY(RageWeapon, Link<WeaponSystem::RavuvevaWeaponModel>) = {};

public:
    // Blocked at 3 of 5 and free at 5 of 5. With both counts at their starting 0 it is free too,
    // since 0 is not less than 0.
    bool IsRageWeaponBlocked() const override { return CurrentEnergyCount() < MaxEnergyCount(); }
};

template <Side S> class BattleProfile final : public BattleProfileCommon {
    CLASS(BattleProfile, BattleProfileCommon, Code<EntityTypeCode::BattleProfile, S>)
    PROPERTY(Team, Link<Entity>) = {};
    PROPERTY(Results, Link<Entity>) = {};
    // The class is named with its namespace because the property of the same name hides it in
    // here.
    PROPERTY(RageModel, Link<World::RageModel<S>>) = {};

public:
    /// One without data only stands for others.
    void OnStart() override {
        if (Info()) BattleProfileCommon::OnStart();
    }
};

template <Side S> class StatusEffect final : public Entity, public StatusEffectsSystem::IBaseStatusEffect {
    CLASS(StatusEffect, Entity, StatusEffectsSystem::IBaseStatusEffect,
          Code<EntityTypeCode::FreezeStatusEffect, S>)
    PROPERTY(InitiatorId, uint8_t) = 0;
    PROPERTY(Target, Link<Actors::Actor, Owner>) = {};
    PROPERTY(DurationMs, int) = 0;
    PROPERTY(DestroyTimer, Sub<FightTickTimer>) = {};

public:
    // The method hides the type it is named after, hence the namespace. The answer is fixed and
    // matches the freeze code of the class.
    World::StatusEffectType StatusEffectType() const override { return World::StatusEffectType::Freeze; }
};

template <Side S> class StatusEffectHolder final : public StatusEffectsSystem::StatusEffectHolderBase {
    CLASS(StatusEffectHolder, StatusEffectsSystem::StatusEffectHolderBase,
          Code<EntityTypeCode::StatusEffectHolder, S>)
};

/// The server's makes a body and a state for itself where there is a physics world.
template <Side S> class Player final : public Actors::PlayerCommon, public IManagedLifetime {
    CLASS(Player, Actors::PlayerCommon, IManagedLifetime, Code<EntityTypeCode::Player, S>)
    PROPERTY(Profile, Link<BattleProfile<S>, Owner>) = {};

public:
    Game::Common::Definitions::Enums::ActorType ActorType() const override {
        return Game::Common::Definitions::Enums::ActorType::Player;
    }
    Link<BattleProfileCommon> ProfileCommon() const override { return Profile(); }
    // Follows the profile without asking whether there is one, so this needs a player with a
    // profile.
    Link<WeaponSystem::IRageModel> GetRageModel() const override { return Profile()->RageModel(); }
    Core::Ptr<const PredictionDependent::PlayerState> CurrentStateToView() const override {
        // The client's own state goes first where there is one; otherwise the view shows the
        // server's.
        return ClientState ? ClientState : ServerState().Get();
    }
    void OnStart() override {
        // All three have to hold. The side is tested by a plain if, so StartOnServer must compile
        // for the client's twin as well.
        if (S == Side::Server && Profile() && PhysicWorldAdapter()) StartOnServer();
    }
    void OnFinish() override {}
    void OnStartClient() override {
        if (Profile()) PlayerCommon::OnStartClient();
    }

private:
    // State and body come first because the movement controller is given both. They begin at the
    // same StartPosition; otherwise state and physics would disagree from the start. The profile
    // and the physics world are used without another check, so this may run only after the one in
    // OnStart.
    void StartOnServer() {
        auto& fight = *Node.RavuVeva;
        SetServerState(fight.Container.template Create<PredictionDependent::PlayerState>(
            [&](auto& state) { state.SetPosition(StartPosition()); }));
        ServerPhysicBody = PhysicWorldAdapter()->CreateCirclePhysicBody(
            this, Radius, StartPosition(), PhysicSystem::LogicalBodyTypes::Player);
        ServerMovementController = Core::Make<PredictionDependent::PlayerMovementController>(
            Profile()->Input(), nullptr, ServerState(), ServerPhysicBody, Profile()->MoveSpeed(), false,
            false);
        SetCurrentCapabilities(Actors::Capabilities::PlayerCapabilitySet);
    }
};

template <Side S> class Enemy final : public Entity, public Impacts::IUniversalImpactApi {
    CLASS(Enemy, Entity, Impacts::IUniversalImpactApi, Code<EntityTypeCode::PompelEnemy, S>)
    PROPERTY(Aim, Vector2) = {};
    PROPERTY(EnemyDescriptor, SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo) = {};
    PROPERTY(State, Actors::EnemyState) = {};
    PROPERTY(SyncedKinematicsPv, Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv) = {};
    PROPERTY(DyingFromThrow, bool) = false;
    PROPERTY(Health, int) = 0;
    PROPERTY(AttackPerformed, Signal<>) = {};
    PROPERTY(CounterAttackPerformed, Signal<>) = {};
    PROPERTY(DamageReceived, Signal<>) = {};
    // Not 0, which is the server's net id in the matches of these tests.
    PROPERTY(KilledByNetId, uint8_t) = 255;
    PROPERTY(HasTarget, bool) = false;
    PROPERTY(StatusEffectHolderBase, Link<StatusEffectsSystem::StatusEffectHolderBase>) = {};
    PROPERTY(CurrentCapabilities, Actors::Capabilities) = {};
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;

public:
    Game::Common::Definitions::Enums::ActorType ActorType() const override {
        return Game::Common::Definitions::Enums::ActorType::Enemy;
    }
    // There is no separate position: it is unpacked from the synced kinematics on each call, so an
    // enemy is moved by setting SyncedKinematicsPv.
    Vector2 Position() const override { return SyncedKinematicsPv().ToVectors().Position; }
    float Radius() const override { return 0.3f; }
    // Health does not count here: at 0 the enemy can still receive damage until IsDead is set.
    bool CanReceiveDamage() const override { return !IsDead(); }
    // Drops the impact, so Health and IsDead stay as they were.
    void Impact(const Impacts::ImpactData&) override {}
};

/// Comes from the pool.
template <Side S> class Pickup final : public BaseRavuvevaGameNode {
    CLASS(Pickup, BaseRavuvevaGameNode, Code<EntityTypeCode::Pickup, S>)
    PROPERTY(PickupDefId, int) = 0;
    PROPERTY(Velocity, Vector2) = {};
    PROPERTY(PickedBy, Link<Actors::Actor>) = {};
    PROPERTY(IsPulledByMagnet, bool) = false;
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;
    PROPERTY(Position, Vector2) = {};

public:
    // Goes up with each return to the game, which lets a test tell a reused object from a new one.
    // Nothing here sets it back to 0.
    void OnReturningToGame() override { ++Lives; }
    int Lives = 0;
};

template <Side S> class Wall final : public Entity {
    CLASS(Wall, Entity, Code<EntityTypeCode::Wall, S>)
    PROPERTY(Radius, float) = 0;
    PROPERTY(TickTimer, Sub<FightTickTimer>) = {};
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;
    PROPERTY(Position, Vector2) = {};
};

template <Side S> class Activator final : public Entity {
    CLASS(Activator, Entity, Code<EntityTypeCode::ActivatableObjectActivatorCompound, S>)
    PROPERTY(Activators, Core::List<Link<Entity>>) = {};
    PROPERTY(Index, int) = 0;
    PROPERTY(Owner, Link<Entity>) = {};
    // Activator without an argument means the one of the same side, so a server's cannot name a
    // client's as its parent.
    PROPERTY(Parent, Link<Activator>) = {};
    PROPERTY(ChildIndex, int) = 0;
};

// A template's members must be visible wherever it is used, so they are made in the header and not
// with MEMBERS in Entities.cpp. A new class needs a line here, a place in RegisterEntities and one
// in the Register call of Entities.cpp.
#define WORLD_MEMBERS(Name) template <Side S> TEMPLATE_MEMBERS(Name<S>)
WORLD_MEMBERS(BattleProfile)
WORLD_MEMBERS(StatusEffect)
WORLD_MEMBERS(StatusEffectHolder)
WORLD_MEMBERS(Player)
WORLD_MEMBERS(Enemy)
WORLD_MEMBERS(RageModel)
WORLD_MEMBERS(Pickup)
WORLD_MEMBERS(Wall)
WORLD_MEMBERS(Activator)
#undef WORLD_MEMBERS

/// Makes the classes of a side known to fights.
template <Side S> bool RegisterEntities() {
    // One list can hold the pointers only because they share a type. Making the temporary is what
    // registers a class.
    for (const auto classOf :
         {&BattleProfile<S>::ClassOf_, &StatusEffect<S>::ClassOf_, &StatusEffectHolder<S>::ClassOf_,
          &Player<S>::ClassOf_, &Enemy<S>::ClassOf_, &RageModel<S>::ClassOf_, &Pickup<S>::ClassOf_,
          &Wall<S>::ClassOf_, &Activator<S>::ClassOf_})
        Core::Detail::RegisteredClass{classOf};
    return true;
}

} // namespace World
