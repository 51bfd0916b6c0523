/*
 * Joins under one id the three parts that make up a location: its ground, its enemies and its
 * interactive objects.
 */
#pragma once

#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"

namespace Game::Common::Definitions::Models::Level {

/// A place to play in.
struct LocationDef {
    RECORD(LocationDef);

    // 203 is level 3 of world 2, so level numbers have to stay below 100.
    int Id = 0; // world * 100 + level
    Core::Box<LevelDef> Level;
    Core::Box<Enemies::EnemySettings> EnemySettings;
    Core::Box<Level::InteractiveObjectSettings> InteractiveObjectSettings;
};

} // namespace Game::Common::Definitions::Models::Level
