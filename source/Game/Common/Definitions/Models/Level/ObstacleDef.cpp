#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(ObstacleDef, Id, Name, Polygon, Pivot);

} // namespace Game::Common::Definitions::Models::Level
