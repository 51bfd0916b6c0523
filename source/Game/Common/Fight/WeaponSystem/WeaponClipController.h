#pragma once

namespace Game::Common::Fight::WeaponSystem {

/// The clip of a main weapon, counted in fight ticks. A shot takes one cell; cells come back one after
/// another once the attack is over. The server and the predicting client count the same.
class WeaponClipController {
public:
    WeaponClipController(int tickDurationMs, int cellCount, int cellRecoverMs, int cellSuspendMs);

    int CellCount() const { return _cellCount; }
    /// With the part of the cell that is coming back, as of the last update.
    float FilledCellsCount() const { return _filledCellsCount; }

    /// Once in every tick, before the input is looked at.
    void Update();
    /// False when no cell is full.
    bool UseCell();
    void Reset();

private:
    int _cellCount;
    int _ticksToRecoverOneCell;
    int _cellSuspendTicks;

    int _fullCellsCount;
    int _recoverTicksPassed = 0;
    int _suspendTicksLeft = 0;
    float _filledCellsCount = 0;
};

} // namespace Game::Common::Fight::WeaponSystem
