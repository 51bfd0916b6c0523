/*
 * Lays out an attack as a list of states and times the present one. The caller takes a state with
 * Open, starts it with StartTime and calls CountDown in each tick until it returns false. Init has
 * to come first, or each state takes no time.
 */
#include "Game/Common/Fight/WeaponSystem/WeaponStatesQueue.h"

namespace Game::Common::Fight::WeaponSystem {

using enum WeaponServerStates;

void WeaponStatesQueue::Init(const AttackTimes& times) {
    const auto set = [this](WeaponServerStates state, int duration) {
        _durationsMs[static_cast<int>(state)] = duration;
    };
    set(BeforeAutoShootDelay, times.BeforeAutoShootDelayMs);
    set(BeforeShootDelay, times.BeforeShootDelayMs);
    set(Shoot, times.ShootDelayMs);
    set(BurstDelay, times.BurstDelayMs);
    set(AfterShootDelay, times.AfterShootDelayMs);
}

bool WeaponStatesQueue::EnqueueShootAction(const AttackTimes& times, bool isAutoShoot,
                                           bool isAttackContinues) {
    // Also keeps a second attack from mixing with one whose states are still waiting.
    if (!IsEmpty()) return false;
    if (isAutoShoot && !isAttackContinues) Enqueue(BeforeAutoShootDelay);
    Enqueue(BeforeShootDelay);
    Enqueue(Shoot);
    // A BurstCount of 3 adds two pairs, making three shots in all. Without a burst delay there is
    // one shot, whatever the count.
    for (int i = 1; times.BurstDelayMs > 0 && i < times.BurstCount; ++i) {
        Enqueue(BurstDelay);
        Enqueue(Shoot);
    }
    Enqueue(AfterShootDelay);
    return true;
}

void WeaponStatesQueue::Clear() {
    _states.clear();
    _next = 0;
}

std::optional<WeaponServerStates> WeaponStatesQueue::Open() {
    if (IsEmpty()) return std::nullopt;
    // Copied out before Clear empties the list. After the last state the queue counts as empty
    // although that state may still be running.
    const auto state = _states[_next++];
    if (IsEmpty()) Clear();
    return state;
}

bool WeaponStatesQueue::StartTime(WeaponServerStates state) {
    const int duration = _durationsMs[static_cast<int>(state)];
    // The time left stays untouched here, so the caller has to go by the result.
    if (duration <= 0) return false;
    _msLeft = duration;
    return true;
}

bool WeaponStatesQueue::CountDown(int tickDurationMs) {
    // What a tick overshoots is lost: 250 ms at 100 ms a tick lasts 3 ticks, and the next
    // StartTime sets its time afresh.
    _msLeft -= tickDurationMs;
    return !IsTimeOver();
}

} // namespace Game::Common::Fight::WeaponSystem
