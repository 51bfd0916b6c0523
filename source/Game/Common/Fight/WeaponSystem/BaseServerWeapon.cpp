/*
 * Runs a weapon on the server as a queue of timed states. An accepted attack fills the queue, and
 * each tick ServerWeaponUpdate counts the open state down or lets OpenNextState take the next
 * ones, which fires on Shoot. When the queue runs dry the weapon goes back to rest. InitWeapon has
 * to come first, and ConnectPlayer before any attack, since the attacks ask the player.
 */
#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"

#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

using Actors::Capabilities;
using enum WeaponServerStates;

MEMBERS(BaseServerWeapon);

void BaseServerWeapon::InitWeapon(BattleProfileCommon& owner,
                                  const Definitions::Models::Inventory::WeaponDef& weaponDef,
                                  const Definitions::Models::Inventory::WeaponSkinDef& weaponSkinDef,
                                  int level) {
    SetWeaponDefId(weaponDef.Id);
    SetWeaponSkinDefId(weaponSkinDef.Id);
    SetWeaponLevel(level);
    SetProfile(owner);
    _tickDurationMs = Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    // Without a delay the burst leaves at once: a count of 5 fires 5 bullets in one Shoot state.
    // With a delay each Shoot state fires one.
    _bulletsPerFrame = BurstDelayMs() == 0 ? BurstCount() : 1;
    _states.Init(Times());
    // Called when the tick duration and bullets per frame are known, so an override can use them.
    OnInitialize();
    Rest();
}

void BaseServerWeapon::ConnectPlayer(Actors::PlayerCommon& player) {
    SetPlayer(player);
}

void BaseServerWeapon::Rest() {
    ShootNumber = 0;
    SetCurrentServerState(Idle);
}

bool BaseServerWeapon::IsActing() const {
    const auto state = CurrentServerState();
    // An attack just accepted waits in the queue while the state is still Idle; that counts as
    // acting too.
    return (state != Idle && state != Canceled) || !_states.IsEmpty();
}

bool BaseServerWeapon::ServerPerformMainAttack(bool isAutoShoot, bool isAttackContinues) {
    return !Player()->IsBlocked(Capabilities::UseMainWeapon) && BeginAttack(isAutoShoot, isAttackContinues);
}

bool BaseServerWeapon::ServerPerformRageAttack(bool isAutoShoot) {
    // Checked before the queue is cleared, so a blocked rage attack leaves the running one alone.
    if (Player()->IsBlocked(Capabilities::UseRage)) return false;
    _states.Clear();
    Rest();
    return BeginAttack(isAutoShoot, false);
}

bool BaseServerWeapon::BeginAttack(bool isAutoShoot, bool isAttackContinues) {
    if (!_states.EnqueueShootAction(Times(), isAutoShoot, isAttackContinues)) return false;
    // Set only once the attack is accepted; a refused request must not turn the shots still to
    // come.
    SetAttackVector(Player()->ProfileCommon()->Input()->AttackAxis());
    return true;
}

void BaseServerWeapon::ServerCancelActions() {
    _states.Clear();
    Rest();
    // Queued after the reset, so the next update opens it and stops there. The update after that
    // finds the queue empty and rests.
    _states.Enqueue(Canceled);
}

void BaseServerWeapon::ServerWeaponUpdate() {
    switch (CurrentServerState()) {
    case None: return;
    case BeforeAutoShootDelay:
    case BeforeShootDelay:
    case Shoot:
    case BurstDelay:
    case AfterShootDelay:
        if (_states.CountDown(_tickDurationMs)) return;
        break;
    case Idle:
    case Canceled: break;
    default:
        _log->Error("Can't resolve weapon state {0}. This state can't last in time or doesn't exists",
                    CurrentServerState());
    }
    OpenNextState();
}

void BaseServerWeapon::OpenNextState() {
    // States without a duration pass within the same tick; the loop stops at the first one that
    // takes time, at Canceled, or when the queue is empty.
    while (const auto state = _states.Open()) {
        SetCurrentServerState(*state);
        switch (*state) {
        case Canceled: return;
        case Idle: ShootNumber = 0; break;
        case Shoot:
            // PerformShoot sees the number before it rises. It counts on over the Shoot states of
            // a burst, until Idle or a rest sets it to 0.
            for (int i = 0; i < _bulletsPerFrame; ++i, ++ShootNumber) PerformShoot();
            [[fallthrough]];
        case BeforeAutoShootDelay:
        case BeforeShootDelay:
        case BurstDelay:
        case AfterShootDelay:
            if (_states.StartTime(*state)) return;
            break;
        default: _log->Error("Can't resolve weapon state {0}", *state);
        }
    }
    if (CurrentServerState() != Idle) Rest();
}

} // namespace Game::Common::Fight::WeaponSystem
