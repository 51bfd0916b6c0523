/*
 * Turns the input of the own player into attacks that are shown before the server answers. Each
 * tick checks the rage weapon first, since its shot cancels the main one, then the main weapon,
 * and then advances both predictions, so that a shot launched in a tick also starts in it. An
 * embedded bot goes through the same checks but has no predictions: its views see the server's
 * weapons directly. Init must come before the first tick, as it supplies the weapons and the
 * input.
 */
#include "Game/Common/Fight/WeaponSystem/ClientWeaponAdapters.h"

#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

using Actors::Capabilities;
using Input::ActiveAttackAxis;
using Input::InputAxisState;

MEMBERS(BaseClientWeaponAdapter);
MEMBERS(ClientWeaponAdapterOther);
MEMBERS(ClientWeaponAdapterOwn);

void BaseClientWeaponAdapter::Init(Actors::PlayerCommon& player) {
    SetMainWeapon(player.GetRageModel()->MainWeapon());
    SetRageWeapon(player.GetRageModel()->RageWeapon());
}

Link<BaseWeaponSyncModel> BaseClientWeaponAdapter::GetShootingWeapon() const {
    const auto isShooting = [](Link<BaseWeaponSyncModel> weapon) {
        using enum WeaponServerStates;
        const auto state = weapon->CurrentServerState();
        return state == BeforeAutoShootDelay || state == BeforeShootDelay || state == Shoot ||
               state == BurstDelay;
    };
    // The rage weapon wins when both are shooting.
    if (isShooting(RageWeapon())) return RageWeapon();
    const auto main = MainWeapon();
    // The pause after a shot counts as shooting if the animation is continuous; otherwise it would
    // break off between two shots.
    const bool isContinuing = main->CurrentServerState() == WeaponServerStates::AfterShootDelay &&
                              main->WeaponSkinDef().Animations->IsContinuousSkeletonShooting;
    return isShooting(main) || isContinuing ? main : nullptr;
}

void ClientWeaponAdapterOwn::Init(Actors::PlayerCommon& player) {
    SetOwner(player);
    const auto main = player.GetRageModel()->MainWeapon();
    const auto rage = player.GetRageModel()->RageWeapon();
    // Leaves _mainWeapon and _rageWeapon empty, which Cancel, Launch and the tick allow for.
    if (player.ProfileCommon()->IsEmbeddedBot) {
        BaseClientWeaponAdapter::Init(player);
    } else {
        const auto predict = [this](Link<RavuvevaWeaponModel> weapon) {
            return Link<ClientWeaponOwn>(
                Create<ClientWeaponOwn>(*this, [&](auto& own) { own.Init(*weapon); }));
        };
        // The views get the prediction in place of the server's weapon; the typed link is kept to
        // steer it.
        SetMainWeapon(_mainWeapon = predict(main));
        SetRageWeapon(_rageWeapon = predict(rage));
    }
    if (main->ClipCells() > 0)
        SetWeaponClipController(Core::Make<WeaponSystem::WeaponClipController>(
            Node.RavuVeva->LoopProvider.TickDuration.Milliseconds(), main->ClipCells(),
            main->ClipCellRecoverDelayMs(), main->ClipCellSuspendTimeMs()));
    _ownerInput = player.ProfileCommon()->Input();
    _mainWeaponAimDelayMs = main->AimDelayMs();
}

void ClientWeaponAdapterOwn::ClientCheckPlayerInputOnTick() {
    // Cleared first and set by Launch, so the flag speaks of this tick alone.
    _ownerInput->SetShootWasMade(false);
    CheckRageWeapon();
    CheckMainWeapon();
    if (_mainWeapon) _mainWeapon->OnClientTick();
    if (_rageWeapon) _rageWeapon->OnClientTick();
}

namespace {

// Accepts the empty link of a bot, and leaves a weapon alone that isn't acting.
void Cancel(Link<ClientWeaponOwn> weapon) {
    if (weapon && weapon->IsActing()) weapon->CancelAttack();
}

} // namespace

void ClientWeaponAdapterOwn::Launch(Link<ClientWeaponOwn> weapon, bool isAttackContinues) {
    if (weapon)
        weapon->RunShootSimulation(IsAutoAttack(_ownerInput->AttackAxisState()), isAttackContinues,
                                   _ownerInput->AttackAxis());
    // Set for a bot as well, though nothing is simulated for it.
    _ownerInput->SetShootWasMade(true);
}

void ClientWeaponAdapterOwn::CheckRageWeapon() {
    if (!Owner()->CanUse(Capabilities::UseRage)) return Cancel(_rageWeapon);
    // A prediction that is still acting blocks a new shot, even if the weapon itself reports that
    // it is ready.
    const bool isReady =
        _ownerInput->IsAttackWith(ActiveAttackAxis::Rage) && RageWeapon()->IsReadyToNextShoot() &&
        !Owner()->GetRageModel()->IsRageWeaponBlocked() && !(_rageWeapon && _rageWeapon->IsActing());
    if (!isReady) return;
    Launch(_rageWeapon, false);
    Cancel(_mainWeapon);
    // The next main shot begins a new series instead of continuing the one cut off.
    _wasMainShooting = false;
}

void ClientWeaponAdapterOwn::CheckMainWeapon() {
    const bool isBlocked = !Owner()->CanUse(Capabilities::UseMainWeapon);
    if (isBlocked) Cancel(_mainWeapon);
    // Losing the capability cancels a running attack; letting go of the stick merely ends the
    // series, and the shot under way plays on.
    if (isBlocked || !_ownerInput->IsAttackWith(ActiveAttackAxis::Main)) return StopMainAttack();

    if (IsAimingStill() || !MainWeapon()->IsReadyToNextShoot()) return;
    // Asked last, so that no cell is used for a shot that aiming or the weapon would still hold
    // back.
    if (WeaponClipController() && !WeaponClipController()->UseCell()) return;
    // The first shot of a series passes false and the following ones true, until StopMainAttack or
    // a rage shot ends it.
    Launch(_mainWeapon, _wasMainShooting);
    _wasMainShooting = true;
}

/// Who holds the stick in a direction aims once before he shoots.
bool ClientWeaponAdapterOwn::IsAimingStill() {
    if (_ownerInput->AttackAxisState() != InputAxisState::ManualShootHold) {
        _wasManualAiming = false;
        // Any other state of the stick drops the aiming, so the shot isn't delayed by what is left
        // of it.
        MainWeaponManualAimingCooldown()->Stop();
    } else if (!std::exchange(_wasManualAiming, true) && _mainWeaponAimDelayMs > 0) {
        MainWeaponManualAimingCooldown()->Start(_mainWeaponAimDelayMs);
    }
    return IsMainWeaponManualAiming();
}

void ClientWeaponAdapterOwn::StopMainAttack() {
    MainWeaponManualAimingCooldown()->Stop();
    _wasManualAiming = false;
    _wasMainShooting = false;
}

} // namespace Game::Common::Fight::WeaponSystem
