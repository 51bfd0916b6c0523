/*
 * Builds the list of attacks that a weapon's shots carry, and later refreshes part of it in place.
 * The flags of the weapon's definition choose the descriptor types, Make fills the fields that
 * several types have in common, and the callers add what is special to one type. The weapon needs
 * its profile and player by then, because Make reads the owner from them.
 */
#include "Game/Common/Fight/WeaponSystem/AttackDescriptors.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

namespace {

// The fields to fill are chosen at compile time, by base class or by whether the type has a member
// of that name. A new descriptor with an AoeSize is thus filled without a change here, while
// renaming the member in one type makes its branch drop out with no error.
template <class T> Core::Ref<T> Make(const RavuvevaWeaponModel& weapon) {
    auto attack = Core::Make<T>();
    attack->OwnerId = weapon.Profile()->NetId();
    attack->OwnerType = weapon.Player()->ActorType();
    attack->FirstDamageValue = weapon.Damage();
    if constexpr (std::is_base_of_v<LastingAttackDescriptor, T>) {
        attack->DotDamage = weapon.DotDamage();
        attack->DotDelayMs = weapon.DotDelayMs();
        attack->DotDurationMs = weapon.DotDurationMs();
        attack->LifeSteal = weapon.LifeSteal();
    }
    if constexpr (requires { attack->ThrowOffVelocity; }) {
        attack->ThrowOffVelocity = weapon.ThrowOffVelocity();
        attack->ThrowOffDecelerationVelocity = weapon.ThrowOffDecelerationVelocity();
    }
    if constexpr (requires { attack->AoeSize; }) attack->AoeSize = weapon.AoeSize();
    if constexpr (requires { attack->TrapId; }) {
        attack->TrapId = weapon.TrapId();
        attack->TrapLiveTimeMs = weapon.DotDurationMs();
    }
    return attack;
}

Core::Ref<EnemyTrapAttackDescriptor> MakeTrap(const RavuvevaWeaponModel& weapon, bool isDamagePlayers) {
    auto trap = Make<EnemyTrapAttackDescriptor>(weapon);
    trap->FirstHealValue = weapon.Heal();
    trap->DotDamage = weapon.DotDamage();
    trap->DotHeal = weapon.DotHeal();
    // The pause between hits comes from the weapon's delay, while Make took the trap's lifetime
    // from its duration. A delay of 500 and a duration of 3000 give DurationMs 500 and
    // TrapLiveTimeMs 3000.
    trap->DurationMs = weapon.DotDelayMs();
    trap->IsDamagePlayers = isDamagePlayers;
    return trap;
}

} // namespace

bool HasAttack(const AttackDescriptors& attacks, AttackTypes type) {
    return std::ranges::any_of(*attacks, [type](const auto& attack) { return attack->Type == type; });
}

AttackDescriptors AttackDescriptorFactory::GetDescriptorsForWeapon(const RavuvevaWeaponModel& weapon) {
    // One shared bit is enough, so a definition can ask for several attacks at once.
    const auto has = [flags = static_cast<int>(weapon.WeaponDef().AttackTypesFlag)](AttackTypes type) {
        return (flags & static_cast<int>(type)) != 0;
    };
    auto attacks = Core::Make<std::vector<Core::Ref<IAttackDescriptor>>>();
    // Only this pair excludes one another. Flags for RangePush, StraightAttack and Slow give two
    // entries, the push and the slow.
    if (has(AttackTypes::RangePush)) {
        auto push = Make<RangePushDescriptor>(weapon);
        push->AttackDirection = weapon.AttackVector().Normalized();
        attacks->push_back(push);
    } else if (has(AttackTypes::StraightAttack)) {
        attacks->push_back(Make<StraightAttackDescriptor>(weapon));
    }
    if (has(AttackTypes::AOEAttack)) attacks->push_back(Make<AoeAttackDescriptor>(weapon));
    // A trap id without a definition adds no entry, as the definition decides whether players are
    // hurt.
    if (has(AttackTypes::EnemyTrapAttack))
        if (const auto trap = Definitions::BaseDataFacade::Instance().TrapDefs().Get(weapon.TrapId()))
            attacks->push_back(MakeTrap(weapon, trap->IsDamagePlayers));
    if (has(AttackTypes::EnemyBaitTrapAttack)) {
        auto bait = Make<EnemyBaitTrapAttackDescriptor>(weapon);
        bait->ReaggrSettingsId = weapon.ReaggrSettingsId();
        attacks->push_back(bait);
    }
    if (has(AttackTypes::Slow)) {
        auto slow = Make<SlowAttackDescriptor>(weapon);
        slow->SlowDurationMs = weapon.DotDurationMs();
        attacks->push_back(slow);
    }
    return attacks;
}

// Changes the descriptors themselves and keeps the list, so whoever shares it, bullets in flight
// included, sees the new values.
void AttackDescriptorFactory::UpdateDescriptorsForWeapon(const RavuvevaWeaponModel& weapon,
                                                         const AttackDescriptors& attacks) {
    for (const auto& attack : *attacks) {
        attack->FirstDamageValue = weapon.Damage();
        if (const auto trap = Core::As<EnemyTrapAttackDescriptor>(attack))
            trap->DotDamage = weapon.DotDamage();
        if (const auto push = Core::As<RangePushDescriptor>(attack))
            push->AttackDirection = weapon.AttackVector().Normalized();
    }
}

} // namespace Game::Common::Fight::WeaponSystem
