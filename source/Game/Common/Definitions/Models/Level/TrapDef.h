#pragma once

#include "Game/Common/Base/Polygon.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

struct TrapSkeletonSettings {
    RECORD(TrapSkeletonSettings);
    Core::Text SortingLayer;
    int OrderInLayer = 0;
};

struct TrapDef {
    RECORD(TrapDef);

    int Id = 0;
    Core::Text Name;
    int UseDelayMs = 0;     // between two times that it hurts
    int DamagePerRound = 0; // each time
    Core::Box<Base::Polygon> Polygon =
        Base::Polygon{.Points = {{1, 1}, {1, -1}, {-1, -1}, {-1, 1}}}; // scaled to Size
    Base::Vector2 Pivot;
    int LifetimeMs = 0; // when a dying enemy leaves it
    Base::Vector2 Size;
    bool IsDamagePlayers = false;                     // and not only enemies
    Core::Box<TrapSkeletonSettings> SkeletonSettings; // absent for a trap drawn by particles
};

} // namespace Game::Common::Definitions::Models::Level
