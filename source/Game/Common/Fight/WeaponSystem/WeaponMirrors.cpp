/*
 * Gives the mirrors their shared refusal to fire and the hammer its range.
 */
#include "Game/Common/Fight/WeaponSystem/WeaponMirrors.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

MEMBERS(WeaponMirror);
MEMBERS(BulletWeapon);
MEMBERS(BallisticWeapon);
MEMBERS(DelayedEffectWeapon);
MEMBERS(SectorDamageWeapon);
MEMBERS(FlameThrowerWeapon);
MEMBERS(HammerWeapon);
MEMBERS(SelfHealWeapon);
MEMBERS(SpawnEnemyTrapWeapon);
MEMBERS(SpawnEnemyBaitTrapWeapon);

// Reaching this on a mirror is a programming error, so it fails loudly instead of ignoring the
// shot.
void WeaponMirror::PerformShoot() {
    Core::Fail(Core::ErrorKind::NotImplemented, "{0} is a mirror and can't fire", ToString());
}

// The radius comes from the common settings, so it is the same for each hammer whatever its own
// shoot distance or level.
float HammerWeapon::Range() const {
    return Definitions::BaseDataFacade::Instance().CommonSettings()->HammerWeapon->Radius;
}

} // namespace Game::Common::Fight::WeaponSystem
