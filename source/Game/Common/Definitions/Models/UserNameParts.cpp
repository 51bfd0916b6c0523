/*
 * Names the two name lists for the record system.
 */
#include "Game/Common/Definitions/Models/UserNameParts.h"

namespace Game::Common::Definitions::Models {

FIELDS(UserNameParts, FirstNames, LastNames);

} // namespace Game::Common::Definitions::Models
