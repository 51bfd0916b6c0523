/*
 * Carries out the weapons that work at or near their owner without a bullet: blows within a sector
 * or a circle, healing oneself, and leaving traps. The blows go through all living targets, keep
 * those that are eligible and within reach, and give each the damage first and the burning after
 * it. Healing sends an impact to the owner himself. The trap weapons pick the fitting descriptor
 * among the weapon's attacks and place the trap where the player is.
 */
#include "Game/Server/Fight/WeaponSystem/NearWeapons.h"

#include "Game/Common/Base/Circle.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Server::Fight::WeaponSystem {

using namespace Impacts;
using Base::Circle;
using Base::Vector2;
using StatusEffectsSystem::BurningStatusEffectViewType;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(SectorDamageWeapon);
MEMBERS(FlameThrowerWeapon);
MEMBERS(HammerWeapon);
MEMBERS(SelfHealWeapon);
MEMBERS(TrapWeapon);
MEMBERS(SpawnEnemyTrapWeapon);
MEMBERS(SpawnEnemyBaitTrapWeapon);

namespace {

DamageImpactData DamageOf(const BaseServerWeapon& weapon) {
    return {.SourceType = weapon.Player()->ActorType(),
            .SourceNetId = weapon.Profile()->NetId(),
            .Damage = weapon.Damage(),
            .LifeSteal = weapon.LifeSteal()};
}

// The view stays empty; a weapon that wants a certain look sets it afterwards.
Burning BurningOf(const BaseServerWeapon& weapon) {
    return {
        .Damage = weapon.DotDamage(), .DelayMs = weapon.DotDelayMs(), .DurationMs = weapon.DotDurationMs()};
}

// Players are left out here, the owner among them, so the callers check nothing but the distance.
template <class F> void ForEachEligible(const Entity& weapon, F hit) {
    weapon.Node.RavuVeva->Domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
        if (IsEligible(target)) hit(target);
    });
}

// The settings are dereferenced unchecked, so the common settings must be loaded before a hammer
// is used.
const Definitions::Models::CommonSettings::HammerWeaponSettings& HammerSettings() {
    return *Definitions::BaseDataFacade::Instance().CommonSettings()->HammerWeapon;
}

} // namespace

void SectorDamageWeapon::PerformShoot() {
    // Called before targets are looked for, so also for a blow that meets nobody.
    if (const auto& bullet = WeaponSkinDef().Bullet; bullet && !bullet->DeathAnimation.empty())
        MeleeShotHit().Call();
    const Circle sector{Player()->ServerPosition(), SectorDamageRadius()};
    ForEachEligible(*this, [&](IUniversalImpactApi& target) {
        // The target counts with its radius: it is hit as soon as its edge reaches into the
        // sector, even if its centre lies outside.
        if (Circle{target.Position(), target.Radius()}.IntersectsSector(sector, AttackVector(),
                                                                        SectorDamageAngle()))
            PerformTargetDamage(target);
    });
}

void SectorDamageWeapon::PerformTargetDamage(IUniversalImpactApi& target) {
    // The push leads away from the player, not along his aim, so targets at the sides are driven
    // apart.
    if (ThrowOffVelocity() > 0)
        target.Impact(PushAndDamageImpactData{DamageOf(*this),
                                              (target.Position() - Player()->ServerPosition()).Normalized(),
                                              ThrowOffVelocity(), ThrowOffDecelerationVelocity()});
    else
        target.Impact(DamageOf(*this));
    auto burning = BurningOf(*this);
    // Set on purpose although it is the default: Burn writes a view that is given, so this also
    // replaces the look of a burning already there.
    burning.View = BurningStatusEffectViewType::Invisible;
    Burn(target, Profile()->NetId(), burning);
}

float HammerWeapon::Range() const {
    // Just the radius of the circle; the distance to its centre isn't added.
    return HammerSettings().Radius;
}

void HammerWeapon::PerformShoot() {
    const auto& settings = HammerSettings();
    // The circle lies ahead of the player. With a distance of 2, a radius of 3 and a direction of
    // length 1, it reaches 5 ahead and still 1 behind him.
    const auto center = Player()->ServerPosition() +
                        Vector2(Player()->ServerState()->Direction()) * settings.DistanceToCenter;
    ForEachEligible(*this, [&](IUniversalImpactApi& target) {
        // The target's position decides, without its radius, and one exactly on the edge is
        // missed.
        if (Vector2::Distance(target.Position(), center) >= settings.Radius) return;
        target.Impact(DamageOf(*this));
        // A target without effects is still damaged, just not stunned.
        if (const auto effects = EffectsOf(target))
            effects->ApplyStatusEffect(Profile()->NetId(), StatusEffectType::Stun, settings.StunDurationMs);
        Burn(target, Profile()->NetId(), BurningOf(*this));
    });
}

void SelfHealWeapon::PerformShoot() {
    // At full health, or while the player isn't enabled, the shot does nothing.
    if (!Player()->IsEnabled() || Player()->Health() >= Player()->MaxHealth()) return;
    // Healing is negative damage: a Damage of 40 goes out as -40. It is sent directly, since
    // IsEligible would refuse a player.
    if (auto* owner = As<IUniversalImpactApi>(Player())) owner->Impact(DamageImpactData{.Damage = -Damage()});
}

// Gives the first attack of the wanted class and ignores further ones. If there is none, it warns
// and returns null, so callers must check.
template <class Attack> Core::Ref<Attack> TrapWeapon::FindAttack() const {
    const auto attacks = AttackDescriptorFactory::GetDescriptorsForWeapon(*this);
    for (const auto& attack : *attacks)
        if (auto trap = Core::As<Attack>(attack)) return trap;
    Log->Warn("Unable to create trap descriptor.");
    return nullptr;
}

void SpawnEnemyTrapWeapon::PerformShoot() {
    if (const auto attack = FindAttack<EnemyTrapAttackDescriptor>())
        PlaceTrap(*TrapFactory(), *attack, Player()->Position());
}

void SpawnEnemyBaitTrapWeapon::PerformShoot() {
    // The log goes along because the reaggr settings may be missing, in which case no trap
    // appears.
    if (const auto attack = FindAttack<EnemyBaitTrapAttackDescriptor>())
        PlaceTrap(*TrapFactory(), *attack, Player()->Position(), *Log);
}

} // namespace Game::Server::Fight::WeaponSystem
