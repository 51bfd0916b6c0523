/*
 * Names the version's number and hash for the record system.
 */
#include "Game/Common/Definitions/Models/VersionDto.h"

namespace Game::Common::Definitions::Models {

FIELDS(VersionDto, Value, Hash);

} // namespace Game::Common::Definitions::Models
