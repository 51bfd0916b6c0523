#pragma once

#include "Game/Common/Fight/ActiveNode/NetPlayer.h"
#include "Game/Common/Fight/Actors/EnemyState.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

namespace Game::Client::Fight::Actors::Enemies {

using namespace Common::Fight;
using Common::Fight::Actors::Capabilities;
using Common::Fight::Actors::EnemyState;
using SpawnSystem::Enemies::IEnemySettingsData;

/// Serves many enemies of the server in turn.
class Enemy : public Common::Fight::Actors::BaseActorRavuvevaGameNode,
              public Common::Fight::Actors::ICapabilitiesHolder,
              public Common::Fight::Actors::IEnemy,
              public Impacts::IUniversalImpactApi {
    CLASS(Enemy, Common::Fight::Actors::BaseActorRavuvevaGameNode, Common::Fight::Actors::ICapabilitiesHolder,
          Common::Fight::Actors::IEnemy, Impacts::IUniversalImpactApi,
          Code<Protocol::EntityTypeCode::Enemy, Side::Client>)
    PROPERTY(StatusEffectHolderBase, Link<Common::Fight::StatusEffectsSystem::StatusEffectHolderBase>) = {};
    PROPERTY(CurrentCapabilities, Capabilities) = Capabilities::EnemyCapabilitySet;
    PROPERTY(State, EnemyState) = EnemyState::Walk;
    PROPERTY(SyncedKinematicsPv, Common::Protocol::SyncOptimizations::SyncedKinematicsPv) = {};
    PROPERTY(Health, int) = 0;
    PROPERTY(HasTarget, bool) = false;
    PROPERTY(DyingFromThrow, bool) = false;
    PROPERTY(AttackPerformed, Signal<>) = {};
    PROPERTY(CounterAttackPerformed, Signal<>) = {};
    PROPERTY(DamageReceived, Signal<>) = {};
    PROPERTY(KilledByNetId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;
    PROPERTY(EnemyDescriptor, SpawnSystem::Enemies::EnemySettingsInfo) = {};

public:
    Common::Definitions::Enums::ActorType ActorType() const override {
        return Common::Definitions::Enums::ActorType::Enemy;
    }
    Common::Base::Vector2 Position() const override { return SyncedKinematicsPv().ToVectors().Position; }
    Common::Base::Vector2 Velocity() const { return SyncedKinematicsPv().ToVectors().Velocity; }
    /// 0 without settings.
    float Radius() const override;
    bool CanReceiveDamage() const override { return !IsDead() && State() != EnemyState::Dying; }
    void Impact(const Impacts::ImpactData& data) override;

    /// Empty until its descriptor has come.
    const Core::Ref<IEnemySettingsData>& SettingsData() const;

    void OnReturningToPool() override;

private:
    mutable Core::Ref<IEnemySettingsData> _settingsData;
};

class BeetleEnemy final : public Enemy {
    CLASS(BeetleEnemy, Enemy, Code<Protocol::EntityTypeCode::BeetleEnemy, Side::Client>)
};
class BlackEnemy final : public Enemy {
    CLASS(BlackEnemy, Enemy, Code<Protocol::EntityTypeCode::BlackEnemy, Side::Client>)
};
class CopEnemy final : public Enemy {
    CLASS(CopEnemy, Enemy, Code<Protocol::EntityTypeCode::CopEnemy, Side::Client>)
};
class CreeperEnemy final : public Enemy {
    CLASS(CreeperEnemy, Enemy, Code<Protocol::EntityTypeCode::CreeperEnemy, Side::Client>)
};
class DeliveryZombieEnemy final : public Enemy {
    CLASS(DeliveryZombieEnemy, Enemy, Code<Protocol::EntityTypeCode::DeliveryZombieEnemy, Side::Client>)
};
class DelvoToyEnemy final : public Enemy {
    CLASS(DelvoToyEnemy, Enemy, Code<Protocol::EntityTypeCode::DelvoToyEnemy, Side::Client>)
};
class FatEnemy final : public Enemy {
    CLASS(FatEnemy, Enemy, Code<Protocol::EntityTypeCode::FatEnemy, Side::Client>)
};
class FatEnemyForTests final : public Enemy {
    CLASS(FatEnemyForTests, Enemy, Code<Protocol::EntityTypeCode::FatEnemyForTests, Side::Client>)
};
class IcecreamEnemy final : public Enemy {
    CLASS(IcecreamEnemy, Enemy, Code<Protocol::EntityTypeCode::IcecreamEnemy, Side::Client>)
};
class TovikZombie final : public Enemy {
    CLASS(TovikZombie, Enemy, Code<Protocol::EntityTypeCode::TovikZombie, Side::Client>)
};
class InstantDeathBombEnemy final : public Enemy {
    CLASS(InstantDeathBombEnemy, Enemy, Code<Protocol::EntityTypeCode::InstantDeathBombEnemy, Side::Client>)
public:
    bool CanReceiveDamage() const override { return false; }
};
class PompelEnemy final : public Enemy, public Common::Fight::Actors::IEnemyWithAim {
    CLASS(PompelEnemy, Enemy, Common::Fight::Actors::IEnemyWithAim,
          Code<Protocol::EntityTypeCode::PompelEnemy, Side::Client>)
    PROPERTY(Aim, Common::Base::Vector2) = {};
};

} // namespace Game::Client::Fight::Actors::Enemies
