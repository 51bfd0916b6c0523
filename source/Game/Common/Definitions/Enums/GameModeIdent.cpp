/*
 * Lists the fields of GameModeIdent for the record machinery.
 */
#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Game::Common::Definitions::Enums {

FIELDS(GameModeIdent, Mode, Slot);

} // namespace Game::Common::Definitions::Enums
