/*
 * Names the fields of the treasury record for FIELDS, in declared order.
 */
#include "Game/Common/Entities/Treasury/TreasuryEntry.h"

namespace Game::Common::Entities::Treasury {

FIELDS(TreasuryEntry, Level, Vudovaz, Bp, StartRefillingTime, IsRefillingStarted, WasEmptied, BoosterLevel);

} // namespace Game::Common::Entities::Treasury
