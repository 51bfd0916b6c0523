/*
 * Lists the record fields of a level's bot paths and their points.
 */
#include "Game/Common/Definitions/Models/Level/BotLevelConfig.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(BotPathInfo, Id, Points);
FIELDS(BotLevelConfig, Paths);

} // namespace Game::Common::Definitions::Models::Level
