/*
 * Turns the descriptor of an attack into its consequences at the place where a bullet ended up.
 * The type of the attack decides who is concerned: straight, pushing and slowing attacks take the
 * suggested targets, an area attack looks for its own around the place, and the trap attacks leave
 * a trap there. Whoever is hit gets the impact first and then, if the attack has lasting damage,
 * the burning.
 */
#include "Game/Server/Fight/WeaponSystem/AttackDescriptorResolver.h"

namespace Game::Server::Fight::WeaponSystem {

using namespace Impacts;
using StatusEffectsSystem::StatusEffectType;

namespace {

DamageImpactData DamageOf(const LastingAttackDescriptor& attack) {
    return {.SourceType = attack.OwnerType,
            .SourceNetId = attack.OwnerId,
            .Damage = attack.FirstDamageValue,
            .LifeSteal = attack.LifeSteal};
}

// The caller chooses the direction: a range push uses that of the attack, an area attack the way
// from its centre to the target.
template <class Attack> PushAndDamageImpactData PushOf(const Attack& attack, Base::Vector2 direction) {
    return {DamageOf(attack), direction, attack.ThrowOffVelocity, attack.ThrowOffDecelerationVelocity};
}

void Hit(IUniversalImpactApi& target, const LastingAttackDescriptor& attack, const ImpactData& impact) {
    target.Impact(impact);
    // No view is given, so a burning that is already there keeps its look. With a DotDamage of 0,
    // Burn does nothing.
    Burn(target, attack.OwnerId,
         {.Damage = attack.DotDamage, .DelayMs = attack.DotDelayMs, .DurationMs = attack.DotDurationMs});
}

void Slow(IUniversalImpactApi& target, const SlowAttackDescriptor& attack) {
    target.Impact(SlowImpactData{attack.OwnerType, attack.OwnerId, attack.SlowDurationMs});
    // The impact goes out whatever the duration; the effect needs a positive one, and a target
    // that carries effects.
    if (attack.SlowDurationMs <= 0) return;
    if (const auto effects = EffectsOf(target))
        effects->ApplyStatusEffect(attack.OwnerId, StatusEffectType::Boost, attack.SlowDurationMs);
}

} // namespace

void AttackDescriptorResolver::Resolve(
    const IAttackDescriptor& attack, Base::Vector2 bulletPosition,
    std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> suggestedTargets) {
    // Bodies that can't take impacts, such as a plain obstacle, fail the cast and are passed over,
    // as are those that IsEligible refuses.
    const auto forEachTarget = [&](auto hit) {
        for (const auto touched : suggestedTargets)
            if (const auto target = Core::As<IUniversalImpactApi>(touched); target && IsEligible(*target))
                hit(*target);
    };
    // The static casts trust Type, so a descriptor must be of the class that belongs to its Type;
    // nothing checks it again.
    switch (attack.Type) {
    case AttackTypes::StraightAttack: {
        const auto& straight = static_cast<const StraightAttackDescriptor&>(attack);
        return forEachTarget([&](auto& target) { Hit(target, straight, DamageOf(straight)); });
    }
    case AttackTypes::RangePush: {
        const auto& push = static_cast<const RangePushDescriptor&>(attack);
        return forEachTarget([&](auto& target) { Hit(target, push, PushOf(push, push.AttackDirection)); });
    }
    case AttackTypes::Slow:
        return forEachTarget(
            [&](auto& target) { Slow(target, static_cast<const SlowAttackDescriptor&>(attack)); });
    // The suggested targets are ignored here, so even the one that was touched must lie within the
    // area to be hit.
    case AttackTypes::AOEAttack:
        return HitAround(bulletPosition, static_cast<const AoeAttackDescriptor&>(attack));
    case AttackTypes::EnemyTrapAttack:
        return PlaceTrap(*_traps, static_cast<const EnemyTrapAttackDescriptor&>(attack), bulletPosition);
    case AttackTypes::EnemyBaitTrapAttack:
        return PlaceTrap(*_traps, static_cast<const EnemyBaitTrapAttackDescriptor&>(attack), bulletPosition,
                         *_log);
    // An unknown type hurts nobody and leaves a line in the log.
    default: _log->Error("There isn't logic to resolve attack of type {0}", attack.Type);
    }
}

void AttackDescriptorResolver::HitAround(Base::Vector2 place, const AoeAttackDescriptor& attack) {
    _domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
        const auto way = target.Position() - place;
        // AoeSize is the diameter: with 6, a target is hit up to a distance of 3, the edge
        // included. Its position counts, not its radius.
        if (!IsEligible(target) || way.Magnitude() > attack.AoeSize * 0.5f) return;
        // Without a throw velocity the target gets plain damage, not a push of zero strength.
        if (attack.ThrowOffVelocity > 0)
            Hit(target, attack, PushOf(attack, way.Normalized()));
        else
            Hit(target, attack, DamageOf(attack));
    });
}

} // namespace Game::Server::Fight::WeaponSystem
