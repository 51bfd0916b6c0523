/*
 * Plays the states of an attack on the client ahead of the server and brings the two together
 * again. While it isn't acting it mirrors the server's weapon through the bindings in Rules.
 * RunShootSimulation queues the states of a shot, ProcessCurrentState lets them run out tick by
 * tick, and FollowServer meanwhile compares them with what the server reports. CancelAttack is the
 * common way back to the server's state, after success as well as failure.
 */
#include "Game/Common/Fight/WeaponSystem/ClientWeaponOwn.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem {

using enum WeaponServerStates;

MEMBERS(ClientWeaponOwn);

void ClientWeaponOwn::Init(RavuvevaWeaponModel& serverEntity) {
    _tickDurationMs = Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    _states.Init(serverEntity.Times());
    SetCurrentServerState(serverEntity.CurrentServerState());
    SetAttackVector(serverEntity.AttackVector());
    SetPlayer(serverEntity.Player());
    // Rules, RunShootSimulation and CancelAttack all read through this link, so it must be set
    // before them.
    SetServerWeaponToWrap(serverEntity);
    SetWeaponDefId(serverEntity.WeaponDefId());
    SetWeaponSkinDefId(serverEntity.WeaponSkinDefId());
    SetProfile(serverEntity.Profile());
}

void ClientWeaponOwn::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const ClientWeaponOwn& own) { return own.ServerWeaponToWrap()->CurrentServerState(); })
        .BindToValue([this](WeaponServerStates state) { FollowServer(state); });
    context.For(*this)
        .On([](const ClientWeaponOwn& own) {
            return std::optional(own.ServerWeaponToWrap()->AttackVector());
        })
        .BindToValue([this](std::optional<Base::Vector2> aim) {
            // During a simulated attack the aim it was launched with stays; the server's would
            // turn the weapon back.
            if (aim && !IsActing()) SetAttackVector(*aim);
        });
    context.For(*this)
        .On([](const ClientWeaponOwn& own) { return own.ServerWeaponToWrap()->Player(); })
        .BindToValue([this](Link<Actors::PlayerCommon> player) { SetPlayer(player); });
}

void ClientWeaponOwn::FollowServer(WeaponServerStates state) {
    if (!IsActing()) {
        SetCurrentServerState(state);
    } else if (state == Shoot) {
        // Weighs the server's shots against those played here: three played and one reported leave
        // 2. It drops below zero when the server is ahead, so the end is tested with less than 1.
        --_notApprovedShoots;
    } else if (state == Canceled) {
        CancelAttack();
    } else if (state == AfterShootDelay && CurrentServerState() == AfterShootDelay && _states.IsEmpty() &&
               _notApprovedShoots < 1) {
        CancelAttack(); // both are through
    }
}

void ClientWeaponOwn::RunShootSimulation(bool isAutoShoot, bool isAttackContinues,
                                         Base::Vector2 attackVector) {
    // If the states can't be queued, the mode, the waiting time and the aim stay as they were.
    if (!_states.EnqueueShootAction(ServerWeaponToWrap()->Times(), isAutoShoot, isAttackContinues))
        return _log->Error("Couldn't simulate weapon shoot on client");
    _isOnClientSimulationMode = true;
    _afterShootMsLeft = AfterShootMaxPingMs;
    SetAttackVector(attackVector);
}

void ClientWeaponOwn::CancelAttack() {
    _states.Clear();
    _isOnClientSimulationMode = false;
    _notApprovedShoots = 0;
    SetCurrentServerState(ServerWeaponToWrap()->CurrentServerState());
}

void ClientWeaponOwn::ProcessCurrentState() {
    switch (CurrentServerState()) {
    case AfterShootDelay:
        // All is played but the server hasn't caught up. It waits for at most AfterShootMaxPingMs:
        // with 100 ms left and ticks of 50 the second tick gives up and takes the server's state.
        if (_states.IsEmpty() && _states.IsTimeOver()) {
            _afterShootMsLeft -= _tickDurationMs;
            if (_afterShootMsLeft <= 0) CancelAttack();
            return;
        }
        [[fallthrough]];
    case BeforeAutoShootDelay:
    case BeforeShootDelay:
    case Shoot:
    case BurstDelay:
        // True while the state still has time left.
        if (_states.CountDown(_tickDurationMs)) return;
        break;
    case Idle:
    // These two have no time to run out, so a queued shot opens at once.
    case Canceled: break;
    default:
        _log->Error("Can't resolve weapon state {0}. This state can't last in time or doesn't exists",
                    CurrentServerState());
    }
    OpenNextState();
}

// Opens states until one takes time, so those without duration pass within a single tick, and a
// Shoot among them is still counted. With an empty queue the current state remains.
void ClientWeaponOwn::OpenNextState() {
    while (const auto state = _states.Open()) {
        SetCurrentServerState(*state);
        if (*state == Shoot) ++_notApprovedShoots;
        if (_states.StartTime(*state)) return;
    }
}

} // namespace Game::Common::Fight::WeaponSystem
