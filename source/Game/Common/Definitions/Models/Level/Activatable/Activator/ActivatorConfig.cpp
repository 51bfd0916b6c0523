/*
 * Lists the record fields of what an activatable object can wait for, and works out where a
 * turning sector stands; the variants list only what they add to the base.
 */
#include "Game/Common/Definitions/Models/Level/Activatable/Activator/ActivatorConfig.h"

#include "Game/Common/Base/Mathf.h"

namespace Game::Common::Definitions::Models::Level::Activatable::Activator {

FIELDS(ActivatorConfigBase, ActivatorKey);
FIELDS(ActivatorConfigHealth, InitialHealthAmount, Types, Radius, CenterPosition, Size, Rotation);
FIELDS(ActivatorConfigPlayerTouch, Radius, Types);
FIELDS(ActivatorConfigTime, DurationMs);
FIELDS(ActivatorConfigCompound, Configs);
FIELDS(ActivatorConfigPlayerInZone, Radius, Types, ActivateDelayMs, IsIgnoreEmbeddedBot);
FIELDS(ActivatorConfigPlayerInRotatedSector, SectorSize, SectorSpeedPerSecond, SectorRadius,
       SectorStartAngle360);

// Start plus speed times seconds, wrapped into one turn: from 350 at 20 degrees per second, 2
// seconds lead to 390, which is 30. A negative speed turns the other way and wraps too, so -20
// becomes 340.
float ActivatorConfigPlayerInRotatedSector::StartAngleAfter(Core::TimeSpan time) const {
    const auto seconds = static_cast<float>(time.TotalSeconds());
    return Base::Mathf::Repeat(SectorStartAngle360 + SectorSpeedPerSecond * seconds, 360);
}

} // namespace Game::Common::Definitions::Models::Level::Activatable::Activator
