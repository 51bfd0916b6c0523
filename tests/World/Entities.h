#pragma once

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/MDictionary.h"
#include "Game/Common/Fight/ActiveNode/MList.h"
#include "Game/Common/Fight/Actors/Capabilities.h"
#include "Game/Common/Fight/Actors/EnemyState.h"
#include "Game/Common/Fight/Actors/PlayerGameState.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/ProfileState.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"
#include "Game/Common/Fight/Timer.h"
#include "Game/Common/Fight/WeaponSystem/WeaponServerStates.h"
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

/// Small stand-ins for the entities of a fight: what they tell is real, what they do is not. Each stands for
/// both sides, `S` says for which.
namespace World {

using namespace Game::Common::Fight;
using Game::Common::Base::Vector2;
using Game::Common::Definitions::Models::StatusEffects::StatusEffectType;
using Protocol::EntityTypeCode;

class Perk final : public Entity {
    CLASS(Perk, Entity, Code<EntityTypeCode::FreezePerk>)
    PROPERTY(PerkDefId, int) = 0;
    PROPERTY(PerkSkinDefId, int) = 0;
    PROPERTY(PerkLevel, int) = 0;
    PROPERTY(CooldownTimer, Sub<FightTickTimer>) = {};
};

/// Only the server's profile ends the perks that it drops; the client is told.
template <Side S>
using PerkList = std::conditional_t<S == Side::Server, Sub<MList<Link<Perk>>, Owns>, Sub<MList<Link<Perk>>>>;

template <Side S> class BattleProfile final : public Entity {
    CLASS(BattleProfile, Entity, Code<EntityTypeCode::BattleProfile, S>)
    PROPERTY(Team, Link<Entity>) = {};
    PROPERTY(Results, Link<Entity>) = {};
    PROPERTY(RageModel, Link<Entity>) = {};
    PROPERTY(Info, Link<Entity>) = {};
    PROPERTY(NetId, uint8_t) = 0;
    PROPERTY(Perks, PerkList<S>) = {};
    PROPERTY(Input, Link<Input::InputDTO>) = {};
    PROPERTY(State, ProfileState) = {};
};

template <Side S> class StatusEffect final : public Entity {
    CLASS(StatusEffect, Entity, Code<EntityTypeCode::FreezeStatusEffect, S>)
    PROPERTY(InitiatorId, uint8_t) = 0;
    PROPERTY(Target, Link<Entity, Owner>) = {};
    PROPERTY(DurationMs, int) = 0;
    PROPERTY(DestroyTimer, Sub<FightTickTimer>) = {};
};

template <Side S> class StatusEffectHolder final : public Entity {
    CLASS(StatusEffectHolder, Entity, Code<EntityTypeCode::StatusEffectHolder, S>)
    PROPERTY(StatusEffects, Sub<MDictionary<StatusEffectType, Link<StatusEffect<S>>>>) = {};
};

/// What the signal tells; its player travels as a node id.
struct VudovazCollected {
    RECORD(VudovazCollected);
    Link<Entity> Player;
    int CollectorId = 0;
    int Vudovaz = 0;
};

template <Side S> class Player final : public Entity {
    CLASS(Player, Entity, Code<EntityTypeCode::Player, S>)
    PROPERTY(Enabled, bool) = true;
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Profile, Link<BattleProfile<S>, Owner>) = {};
    PROPERTY(ReSpawnTimer, Sub<Timer>) = {};
    PROPERTY(Health, int) = 0;
    PROPERTY(GameState, Actors::PlayerGameState) = {};
    PROPERTY(ImpactHealthReceived, Signal<bool>) = {};
    PROPERTY(LastTeleportationFrameId, Signal<int>) = {};
    PROPERTY(IsCollectorLead, bool) = false;
    PROPERTY(StartPosition, Vector2) = {};
    PROPERTY(ServerState, Link<Entity>) = {};
    PROPERTY(Vudovaz, int) = 0;
    PROPERTY(VudovazCollected, Signal<World::VudovazCollected>) = {};
    PROPERTY(StatusEffectHolderBase, Link<StatusEffectHolder<S>>) = {};
    PROPERTY(CurrentCapabilities, Actors::Capabilities) = {};
    PROPERTY(Position, Vector2) = {}; // not told
};

template <Side S> class Enemy final : public Entity {
    CLASS(Enemy, Entity, Code<EntityTypeCode::PompelEnemy, S>)
    PROPERTY(Aim, Vector2) = {};
    PROPERTY(EnemyDescriptor, SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo) = {};
    PROPERTY(State, Actors::EnemyState) = {};
    PROPERTY(SyncedKinematicsPv, Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv) = {};
    PROPERTY(DyingFromThrow, bool) = false;
    PROPERTY(Health, int) = 0;
    PROPERTY(AttackPerformed, Signal<>) = {};
    PROPERTY(CounterAttackPerformed, Signal<>) = {};
    PROPERTY(DamageReceived, Signal<>) = {};
    PROPERTY(KilledByNetId, uint8_t) = 255;
    PROPERTY(HasTarget, bool) = false;
    PROPERTY(StatusEffectHolderBase, Link<StatusEffectHolder<S>>) = {};
    PROPERTY(CurrentCapabilities, Actors::Capabilities) = {};
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;
};

template <Side S> class Weapon final : public Entity {
    CLASS(Weapon, Entity, Code<EntityTypeCode::BallisticRavuvevaWeapon, S>)
    PROPERTY(Player, Link<World::Player<S>>) = {};
    PROPERTY(Profile, Link<BattleProfile<S>>) = {};
    PROPERTY(CurrentServerState, WeaponSystem::WeaponServerStates) = {};
    PROPERTY(AttackVector, Vector2) = {};
    PROPERTY(WeaponDefId, int) = 0;
    PROPERTY(WeaponSkinDefId, int) = 0;
};

/// Comes from the pool.
template <Side S> class Bullet final : public BaseRavuvevaGameNode {
    CLASS(Bullet, BaseRavuvevaGameNode, Code<EntityTypeCode::ServerBallisticBullet, S>)
    PROPERTY(StartPosition, Vector2) = {};
    PROPERTY(TargetPosition, Vector2) = {};
    PROPERTY(FlyDuration, float) = 0;
    PROPERTY(SourceWeaponDefId, int) = 0;
    PROPERTY(SourceWeaponSkinDefId, int) = 0;
    PROPERTY(ServerExplode, Signal<Vector2>) = {};
    PROPERTY(OwnerNetId, uint8_t) = 255;
    PROPERTY(IsActive, bool) = false;

public:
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
    PROPERTY(Parent, Link<Activator>) = {};
    PROPERTY(ChildIndex, int) = 0;
};

#define WORLD_MEMBERS(Name) template <Side S> TEMPLATE_MEMBERS(Name<S>)
WORLD_MEMBERS(BattleProfile)
WORLD_MEMBERS(StatusEffect)
WORLD_MEMBERS(StatusEffectHolder)
WORLD_MEMBERS(Player)
WORLD_MEMBERS(Enemy)
WORLD_MEMBERS(Weapon)
WORLD_MEMBERS(Bullet)
WORLD_MEMBERS(Wall)
WORLD_MEMBERS(Activator)
#undef WORLD_MEMBERS

} // namespace World
