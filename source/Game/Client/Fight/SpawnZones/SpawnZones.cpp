/*
 * Defines the members of three kinds of spawn zone, and finds an event zone's area by its id in
 * the level's settings.
 */
#include "Game/Client/Fight/SpawnZones/SpawnZones.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"

namespace Game::Client::Fight::SpawnZones {

MEMBERS(EnemySpawnZone);
MEMBERS(SpecialZombieSpawnZone);
MEMBERS(EnemyEventSpawnZone);

Common::Base::Rect EnemyEventSpawnZone::Area() const {
    for (const auto& config : MatchStaticParameters()->GetInteractiveObjectSettings().EnemyEventSpawnZones)
        if (config && config->Id == ConfigId()) return config->SpawnArea;
    // Reached when no config matched: only a nonzero id is an error, 0 gives an empty Rect.
    if (ConfigId()) Core::Fail(Core::ErrorKind::KeyNotFound, "The level has no event zone {0}", ConfigId());
    return {};
}

} // namespace Game::Client::Fight::SpawnZones
