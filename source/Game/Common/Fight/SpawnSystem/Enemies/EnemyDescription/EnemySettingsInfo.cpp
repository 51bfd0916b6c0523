/*
 * Lists the fields of an enemy's settings key, including the level, which its equality leaves out.
 */
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"

namespace Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription {

FIELDS(EnemySettingsInfo, SettingsSource, EnemySettingsGroupId, EnemySettingsSubGroupId, EnemyLevel);

} // namespace Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription
