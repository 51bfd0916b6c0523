/*
 * Counts cells in whole ticks. UseCell takes a full cell and starts the suspension anew; Update
 * first lets that run out, then counts towards the next cell.
 */
#include "Game/Common/Fight/WeaponSystem/WeaponClipController.h"

#include <algorithm>

namespace Game::Common::Fight::WeaponSystem {

// The tick must be longer than 0 ms, being the divisor. Fractions are dropped: 250 ms at 100 ms a
// tick makes 2 ticks. Recovery takes at least 1 tick, which also keeps the division in Update
// valid.
WeaponClipController::WeaponClipController(int tickDurationMs, int cellCount, int cellRecoverMs,
                                           int cellSuspendMs)
    : _cellCount(cellCount)
    , _ticksToRecoverOneCell(std::max(1, cellRecoverMs / tickDurationMs))
    , _cellSuspendTicks(cellSuspendMs / tickDurationMs)
    , _fullCellsCount(cellCount) {}

void WeaponClipController::Update() {
    // Taken before this tick is counted, so the value lags one step behind. With 2 full cells and
    // 1 of 4 ticks passed it is 2.25.
    _filledCellsCount = _fullCellsCount + static_cast<float>(_recoverTicksPassed) / _ticksToRecoverOneCell;
    if (_fullCellsCount == _cellCount) return;
    if (_suspendTicksLeft > 0) {
        --_suspendTicksLeft;
    } else if (++_recoverTicksPassed == _ticksToRecoverOneCell) {
        _recoverTicksPassed = 0;
        ++_fullCellsCount;
    }
}

/// Ticks that have already been counted for the next cell are kept.
bool WeaponClipController::UseCell() {
    if (_fullCellsCount == 0) return false;
    --_fullCellsCount;
    // Set afresh rather than added up, so quick shots don't pile up their suspensions.
    _suspendTicksLeft = _cellSuspendTicks;
    return true;
}

void WeaponClipController::Reset() {
    _fullCellsCount = _cellCount;
    _recoverTicksPassed = 0;
    _suspendTicksLeft = 0;
}

} // namespace Game::Common::Fight::WeaponSystem
