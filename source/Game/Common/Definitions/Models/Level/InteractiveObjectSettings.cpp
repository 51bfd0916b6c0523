/*
 * Lists the fields of a location's settings and of its camera start. The settings gather spawn
 * zones, collectors and other objects, mostly as lists, with the camera and the bot as single
 * boxes.
 */
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(CameraSpawnConfig, Position);
FIELDS(InteractiveObjectSettings, LocationId, PlayerSpawnZones, EnemySpawnZones, CollectorSpawnZones,
       Collectors, HotSpotCollectors, PickupSpawnZones, ActivatableObjects, PulledCollectors,
       PulledCollectorGoalZones, PushedCollectors, PushedCollectorCheckpoints, EnemyEventSpawnZones,
       CameraSpawn, Bot);

} // namespace Game::Common::Definitions::Models::Level
