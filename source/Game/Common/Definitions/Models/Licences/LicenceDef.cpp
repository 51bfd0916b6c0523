/*
 * Lists the fields of a licence for its record.
 */
#include "Game/Common/Definitions/Models/Licences/LicenceDef.h"

namespace Game::Common::Definitions::Models::Licences {

FIELDS(LicenceDef, Id, Flags, Duration);

} // namespace Game::Common::Definitions::Models::Licences
