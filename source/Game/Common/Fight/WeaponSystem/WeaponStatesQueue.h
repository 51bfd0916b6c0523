#pragma once

#include "Game/Common/Fight/WeaponSystem/WeaponServerStates.h"

#include <array>
#include <optional>
#include <vector>

namespace Game::Common::Fight::WeaponSystem {

/// What decides how an attack of a weapon goes; a delay of 0 is left out.
struct AttackTimes {
    int BeforeAutoShootDelayMs = 0;
    int BeforeShootDelayMs = 0;
    int ShootDelayMs = 0;
    int BurstDelayMs = 0;
    int AfterShootDelayMs = 0;
    int BurstCount = 1;
};

/// The states that a weapon still has to go through, and the time left in the present one. The server's
/// weapon and the client's prediction run the same sequence.
class WeaponStatesQueue {
public:
    /// Takes the durations of the states; later changes of the weapon don't reach them.
    void Init(const AttackTimes& times);

    /// Puts a whole attack into the queue; false, and nothing happens, while it isn't empty. An automatic
    /// shot aims first, unless it goes on from the one before.
    bool EnqueueShootAction(const AttackTimes& times, bool isAutoShoot, bool isAttackContinues);
    void Enqueue(WeaponServerStates state) { _states.push_back(state); }
    void Clear();
    bool IsEmpty() const { return _next == _states.size(); }

    /// Takes the next state out; none when the queue is empty.
    std::optional<WeaponServerStates> Open();
    /// Starts the time of a state; false when it takes none.
    bool StartTime(WeaponServerStates state);
    /// False when the time of the present state is over.
    bool CountDown(int tickDurationMs);
    bool IsTimeOver() const { return _msLeft <= 0; }

private:
    std::vector<WeaponServerStates> _states;
    size_t _next = 0;
    std::array<int, 7> _durationsMs{}; // by state
    int _msLeft = 0;
};

} // namespace Game::Common::Fight::WeaponSystem
