/*
 * Works out the values of a weapon at its owner's level and derives the timing of its attacks from
 * them. The first read of an attribute builds the set from the definition, the level and the type
 * list below; later reads share that cached set. The clip's suspend time and the attack times draw
 * on the same getters, so both have to agree with WeaponStatesQueue on how a burst runs.
 */
#include "Game/Common/Fight/WeaponSystem/RavuvevaWeaponModel.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

using Definitions::BaseDataFacade;

MEMBERS(BaseWeaponSyncModel);
MEMBERS(RavuvevaWeaponModel);

namespace {

using enum Attributes::AttributeType;
// The set is built with these types, and the getters in the header read their values from it. A
// getter for a further attribute needs its type in this list too.
constexpr Attributes::AttributeType WeaponAttributeTypes[] = {WeaponDamage,
                                                              WeaponShootDelayMs,
                                                              WeaponShootScatter,
                                                              WeaponShootDistance,
                                                              WeaponAimDelayMs,
                                                              WeaponBurstDelayMs,
                                                              WeaponBurstCount,
                                                              WeaponDotDamage,
                                                              WeaponDotDelayMs,
                                                              WeaponDotDurationMs,
                                                              WeaponTrapId,
                                                              WeaponClipCells,
                                                              WeaponClipCellRecoveryDelayMs,
                                                              WeaponThrowOffVelocity,
                                                              WeaponThrowOffDecelerationVelocity,
                                                              WeaponCumulativeMultiplier,
                                                              WeaponAoeSize,
                                                              WeaponLifeSteal,
                                                              WeaponRageEnergyForActivation,
                                                              WeaponHeal,
                                                              WeaponDotHeal,
                                                              WeaponReaggrSettingsId};

} // namespace

const Definitions::Models::Inventory::WeaponDef& BaseWeaponSyncModel::WeaponDef() const {
    return BaseDataFacade::Instance().WeaponDefs().At(WeaponDefId());
}

const Definitions::Models::Inventory::WeaponSkinDef& BaseWeaponSyncModel::WeaponSkinDef() const {
    return BaseDataFacade::Instance().WeaponSkinDefs().At(WeaponSkinDefId());
}

// The server takes its own WeaponLevel, while a client goes through the profile. Profile and its
// Info must therefore be there before a client reads its first attribute.
int BaseWeaponSyncModel::Level() const {
    const bool isServer = Node.RavuVeva->Domain.NetPlayerManager->CurrentNetPlayer()->IsServer();
    return isServer ? WeaponLevel() : Profile()->Info()->Level();
}

Attributes::AttributeSet& BaseWeaponSyncModel::AttributeSet() const {
    // WeaponDefId must be set by now: the set stays as built from this definition, even if the id
    // changes afterwards.
    if (!_attributeSet)
        _attributeSet = Attributes::AttributeSet::Of(WeaponDef(), Level(), WeaponAttributeTypes);
    return *_attributeSet;
}

// Follows the sequence of EnqueueShootAction from the delay before the first shot to the end of
// the last one. Aiming and the delay after the attack are not counted.
int RavuvevaWeaponModel::ClipCellSuspendTimeMs() const {
    if (ClipCells() < 1) return 0;
    // Without a burst delay the queue holds a single shot, whatever BurstCount says, so one shoot
    // delay is enough.
    if (BurstDelayMs() < 1) return BeforeShootDelayMs() + ShootDelayMs();
    // Pauses lie between shots, hence one fewer than the shots. With 100 ms before, 3 shots of 50
    // ms and pauses of 200 ms this gives 100 + 150 + 400 = 650 ms.
    return BeforeShootDelayMs() + BurstCount() * ShootDelayMs() + BurstDelayMs() * (BurstCount() - 1);
}

AttackTimes RavuvevaWeaponModel::Times() const {
    // A weapon without the aim delay gets 0 here; its aiming state is still queued for a fresh
    // automatic shot, but StartTime reports that it takes no time.
    return {.BeforeAutoShootDelayMs = HasAutoAimDelay() ? AimDelayMs() : 0,
            .BeforeShootDelayMs = BeforeShootDelayMs(),
            .ShootDelayMs = ShootDelayMs(),
            .BurstDelayMs = BurstDelayMs(),
            .AfterShootDelayMs = AfterShootDelayMs(),
            .BurstCount = BurstCount()};
}

} // namespace Game::Common::Fight::WeaponSystem
