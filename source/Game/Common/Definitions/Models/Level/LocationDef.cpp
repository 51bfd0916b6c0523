/*
 * Lists the fields that tie a location's ground, enemies and objects together.
 */
#include "Game/Common/Definitions/Models/Level/LocationDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(LocationDef, Id, Level, EnemySettings, InteractiveObjectSettings);

} // namespace Game::Common::Definitions::Models::Level
