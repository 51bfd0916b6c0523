#include "Game/Common/Definitions/Models/Level/Activatable/Activator/ActivatorConfig.h"

namespace Game::Common::Definitions::Models::Level::Activatable::Activator {

FIELDS(ActivatorConfigBase, ActivatorKey);
FIELDS(ActivatorConfigHealth, InitialHealthAmount, Types, Radius, CenterPosition, Size, Rotation);
FIELDS(ActivatorConfigPlayerTouch, Radius, Types);
FIELDS(ActivatorConfigTime, DurationMs);
FIELDS(ActivatorConfigCompound, Configs);
FIELDS(ActivatorConfigPlayerInZone, Radius, Types, ActivateDelayMs, IsIgnoreEmbeddedBot);
FIELDS(ActivatorConfigPlayerInRotatedSector, SectorSize, SectorSpeedPerSecond, SectorRadius,
       SectorStartAngle360);

} // namespace Game::Common::Definitions::Models::Level::Activatable::Activator
