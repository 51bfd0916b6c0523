#pragma once

#include "Game/Common/Definitions/Enums/ActorType.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicBody.h"
#include "Game/Common/Fight/WeaponSystem/RavuvevaWeaponModel.h"

#include <span>

/// What a shot does where it arrives.
namespace Game::Common::Fight::WeaponSystem {

using AttackTypes = Definitions::Models::Inventory::WeaponDef::AttackTypes;

struct IAttackDescriptor {
    explicit IAttackDescriptor(AttackTypes type) : Type(type) {}
    virtual ~IAttackDescriptor() = default;

    const AttackTypes Type;
    Definitions::Enums::ActorType OwnerType = Definitions::Enums::ActorType::None;
    uint8_t OwnerId = 255; // the shooter's net id
    int FirstDamageValue = 0;
};

/// With damage that goes on for a while.
struct LastingAttackDescriptor : IAttackDescriptor {
    using IAttackDescriptor::IAttackDescriptor;
    int DotDamage = 0;
    int DotDelayMs = 0;
    int DotDurationMs = 0;
    float LifeSteal = 0;
};

struct StraightAttackDescriptor final : LastingAttackDescriptor {
    StraightAttackDescriptor() : LastingAttackDescriptor(AttackTypes::StraightAttack) {}
};

struct AoeAttackDescriptor final : LastingAttackDescriptor {
    AoeAttackDescriptor() : LastingAttackDescriptor(AttackTypes::AOEAttack) {}
    float ThrowOffVelocity = 0;
    float ThrowOffDecelerationVelocity = 0;
    float AoeSize = 0;
};

struct RangePushDescriptor final : LastingAttackDescriptor {
    RangePushDescriptor() : LastingAttackDescriptor(AttackTypes::RangePush) {}
    Base::Vector2 AttackDirection;
    float ThrowOffVelocity = 0;
    float ThrowOffDecelerationVelocity = 0;
};

struct EnemyTrapAttackDescriptor final : IAttackDescriptor {
    EnemyTrapAttackDescriptor() : IAttackDescriptor(AttackTypes::EnemyTrapAttack) {}
    int FirstHealValue = 0;
    int DotDamage = 0;
    int DotHeal = 0;
    int TrapId = 0;
    float AoeSize = 0;
    int DurationMs = 0; // between two hits
    int TrapLiveTimeMs = 0;
    bool IsDamagePlayers = false;
};

struct SlowAttackDescriptor final : IAttackDescriptor {
    SlowAttackDescriptor() : IAttackDescriptor(AttackTypes::Slow) {}
    int SlowDurationMs = 0;
};

struct EnemyBaitTrapAttackDescriptor final : IAttackDescriptor {
    EnemyBaitTrapAttackDescriptor() : IAttackDescriptor(AttackTypes::EnemyBaitTrapAttack) {}
    int TrapId = 0;
    float AoeSize = 0;
    int TrapLiveTimeMs = 0;
    int ReaggrSettingsId = 0;
};

/// A weapon and its bullets in flight share one list.
using AttackDescriptors = Core::Ref<std::vector<Core::Ref<IAttackDescriptor>>>;

bool HasAttack(const AttackDescriptors& attacks, AttackTypes type);

struct AttackDescriptorFactory {
    /// One for each attack that the weapon's definition names; a push replaces the straight attack.
    static AttackDescriptors GetDescriptorsForWeapon(const RavuvevaWeaponModel& weapon);
    /// Before each further shot: damage and direction as they are now. The rest stays as it was at the first.
    static void UpdateDescriptorsForWeapon(const RavuvevaWeaponModel& weapon,
                                           const AttackDescriptors& attacks);
};

/// Lets an attack take effect on the server: on what was hit, or around the place.
class IAttackDescriptorResolver {
public:
    virtual ~IAttackDescriptorResolver() = default;
    virtual void Resolve(const IAttackDescriptor& attack, Base::Vector2 bulletPosition,
                         std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> suggestedTargets) = 0;
};

} // namespace Game::Common::Fight::WeaponSystem
