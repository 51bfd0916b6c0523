#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::Treasury {

/// What the player has saved up and may empty.
struct TreasuryEntry {
    RECORD(TreasuryEntry);

    int Level = 0;
    int Vudovaz = 0;
    int Bp = 0;
    Core::DateTime StartRefillingTime; // means something only while IsRefillingStarted
    bool IsRefillingStarted = false;
    bool WasEmptied = false;
    int BoosterLevel = 0;
};

} // namespace Game::Common::Entities::Treasury
