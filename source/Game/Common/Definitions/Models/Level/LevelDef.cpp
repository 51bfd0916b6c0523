/*
 * Lists the fields of a level's ground and of the obstacles and decor that stand on it.
 */
#include "Game/Common/Definitions/Models/Level/LevelDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(LevelDef::ObjectOnLevel, Type, DefName, DefId, Position, Rotation, Scale, OrderInLayer);
FIELDS(LevelDef, Id, GraphicLocationId, SoundLocationId, Rect, Objects, HugeBackgroundOriginalSize);

} // namespace Game::Common::Definitions::Models::Level
