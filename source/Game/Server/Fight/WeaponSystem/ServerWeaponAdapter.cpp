/*
 * Turns the input of one tick into calls on two weapons. It first steps the clip, then tries the
 * rage attack and the main attack, and last updates both weapons. Rage is tried first because a
 * launched rage attack cancels the main weapon before the main attack is considered in the same
 * tick. The flag for a continuing main attack is carried from tick to tick and tells the weapon
 * whether a shot opens a run or goes on with one.
 */
#include "Game/Server/Fight/WeaponSystem/ServerWeaponAdapter.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Server::Fight::WeaponSystem {

using Actors::Capabilities;
using Input::ActiveAttackAxis;

namespace {

void Cancel(BaseServerWeapon& weapon) {
    if (weapon.IsActing()) weapon.ServerCancelActions();
}

} // namespace

ServerWeaponAdapter::ServerWeaponAdapter(Actors::PlayerCommon& player, BaseServerWeapon& main,
                                         BaseServerWeapon& rage, std::function<void()> rageUsed)
    : _player(player)
    , _input(*player.ProfileCommon()->Input())
    , _mainWeapon(main)
    , _rageWeapon(rage)
    , _rageUsed(std::move(rageUsed)) {
    // A main weapon without cells gets no clip, and its shots then skip the clip's check.
    if (main.ClipCells() > 0)
        _clip.emplace(player.Node.RavuVeva->LoopProvider.TickDuration.Milliseconds(), main.ClipCells(),
                      main.ClipCellRecoverDelayMs(), main.ClipCellSuspendTimeMs());
}

void ServerWeaponAdapter::Reset() {
    if (_clip) _clip->Reset();
}

void ServerWeaponAdapter::ClientCheckPlayerInputOnTick() {
    if (_clip) _clip->Update();
    CheckRageWeapon();
    CheckMainWeapon();
    _rageWeapon.ServerWeaponUpdate();
    _mainWeapon.ServerWeaponUpdate();
}

void ServerWeaponAdapter::CheckRageWeapon() {
    if (!_player.CanUse(Capabilities::UseRage)) return Cancel(_rageWeapon);
    if (!_input.ShootWasMade() || !_input.IsAttackWith(ActiveAttackAxis::Rage) ||
        !_rageWeapon.IsReadyToNextShoot() || _player.GetRageModel()->IsRageWeaponBlocked())
        return;
    if (!_rageWeapon.ServerPerformRageAttack(IsAutoAttack(_input.AttackAxisState())))
        return LogRefusal("Rage", _rageWeapon);
    Cancel(_mainWeapon);
    // The next main attack starts a new run, even if the input never stopped attacking.
    _isMainAttackContinuing = false;
    _rageUsed();
}

void ServerWeaponAdapter::CheckMainWeapon() {
    const bool isBlocked = !_player.CanUse(Capabilities::UseMainWeapon);
    if (isBlocked) Cancel(_mainWeapon);
    if (isBlocked || !_input.IsAttackWith(ActiveAttackAxis::Main)) {
        _isMainAttackContinuing = false;
        return;
    }
    // Waiting for the weapon leaves the flag set, so the shots of one long press stay one run.
    if (!_input.ShootWasMade() || !_mainWeapon.IsReadyToNextShoot()) return;
    // Asked after readiness, so that ticks spent waiting don't ask the clip for a cell.
    if (_clip && !_clip->UseCell()) return;
    if (!_mainWeapon.ServerPerformMainAttack(IsAutoAttack(_input.AttackAxisState()), _isMainAttackContinuing))
        return LogRefusal("Main", _mainWeapon);
    _isMainAttackContinuing = true;
}

void ServerWeaponAdapter::LogRefusal(std::string_view shot, const BaseServerWeapon& weapon) const {
    _log->Error("{0} shoot wasn't launched. PlayerNetId - {1}, WeaponDefId - {2}", shot,
                _player.PlayerNetId(), weapon.WeaponDefId());
}

} // namespace Game::Server::Fight::WeaponSystem
