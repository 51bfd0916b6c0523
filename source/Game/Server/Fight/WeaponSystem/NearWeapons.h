#pragma once

#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"
#include "Game/Server/Fight/WeaponSystem/Hits.h"

/// Weapons without bullets: what they do happens where their owner stands.
namespace Game::Server::Fight::WeaponSystem {

/// Hits everybody in a sector before its owner.
class SectorDamageWeapon : public BaseServerWeapon {
    CLASS(SectorDamageWeapon, BaseServerWeapon,
          Code<Protocol::EntityTypeCode::SectorDamageRavuvevaWeapon, Side::Server>)
    PROPERTY(MeleeShotHit, Signal<>) = {}; // of a weapon whose shots are drawn like bullets that end

public:
    float Range() const override { return SectorDamageRadius(); }

private:
    void PerformShoot() override;
    void PerformTargetDamage(Impacts::IUniversalImpactApi& target);
};

class FlameThrowerWeapon final : public SectorDamageWeapon {
    CLASS(FlameThrowerWeapon, SectorDamageWeapon,
          Code<Protocol::EntityTypeCode::FlameThrowerRavuvevaWeapon, Side::Server>)
};

/// Hits and stuns everybody around a place before its owner.
class HammerWeapon final : public BaseServerWeapon {
    CLASS(HammerWeapon, BaseServerWeapon, Code<Protocol::EntityTypeCode::HammerRavuvevaWeapon, Side::Server>)
public:
    float Range() const override;

private:
    void PerformShoot() override;
};

class SelfHealWeapon final : public BaseServerWeapon {
    CLASS(SelfHealWeapon, BaseServerWeapon, Code<Protocol::EntityTypeCode::SelfHealWeapon, Side::Server>)
public:
    float Range() const override { return ShootDistance(); }

private:
    void PerformShoot() override;
};

class TrapWeapon : public BaseServerWeapon {
    CLASS(TrapWeapon, BaseServerWeapon)
    PROPERTY(TrapFactory, Core::Ptr<InteractiveObjects::ITrapFactory>) = {};

public:
    float Range() const override { return ShootDistance(); }

protected:
    /// The weapon's attack of that kind; empty, with a line in the log, when its definition names none.
    template <class Attack> Core::Ref<Attack> FindAttack() const;

    Core::Ref<Core::ILogger> Log = Core::LogManager::GetLogger<Entity>();
};

class SpawnEnemyTrapWeapon final : public TrapWeapon {
    CLASS(SpawnEnemyTrapWeapon, TrapWeapon,
          Code<Protocol::EntityTypeCode::SpawnEnemyTrapWeapon, Side::Server>)
    void PerformShoot() override;
};

class SpawnEnemyBaitTrapWeapon final : public TrapWeapon {
    CLASS(SpawnEnemyBaitTrapWeapon, TrapWeapon,
          Code<Protocol::EntityTypeCode::SpawnEnemyBaitTrapWeapon, Side::Server>)
    void PerformShoot() override;
};

} // namespace Game::Server::Fight::WeaponSystem
