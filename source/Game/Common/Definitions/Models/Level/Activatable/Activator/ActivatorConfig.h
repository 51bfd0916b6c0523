#pragma once

#include "Core/Chron/TimeSpan.h"
#include "Core/Records/Family.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/ActorType.h"

namespace Game::Common::Definitions::Models::Level::Activatable::Activator {

ENUM(ActivatorType, int, None, Health, PlayerTouch, Time, Compound, PlayerInZone, PlayerInRotatedSector);

/// What an activatable object waits for in one of its states. Places count from the object.
struct ActivatorConfigBase {
    FAMILY(ActivatorConfigBase, ActivatorType, 52);

    Core::Text ActivatorKey; // by which a view finds it within a compound one
};

/// Shot until its health is gone.
struct ActivatorConfigHealth : ActivatorConfigBase {
    VARIANT(ActivatorConfigHealth, ActivatorConfigBase, ActivatorType::Health);
    int InitialHealthAmount = 0;
    Core::List<Enums::ActorType> Types; // whose hits count; nil means everybody's, none nobody's
    float Radius = 0;                   // 0 for a rectangle
    Base::Vector2 CenterPosition;
    Base::Vector2 Size; // from the centre to the edges
    float Rotation = 0; // degrees
};

struct ActivatorConfigPlayerTouch : ActivatorConfigBase {
    VARIANT(ActivatorConfigPlayerTouch, ActivatorConfigBase, ActivatorType::PlayerTouch);
    float Radius = 0;
    Core::List<Enums::ActorType> Types; // none means everybody
};

struct ActivatorConfigTime : ActivatorConfigBase {
    VARIANT(ActivatorConfigTime, ActivatorConfigBase, ActivatorType::Time);
    int DurationMs = 0;
};

/// The first of several.
struct ActivatorConfigCompound : ActivatorConfigBase {
    VARIANT(ActivatorConfigCompound, ActivatorConfigBase, ActivatorType::Compound);
    Core::List<Core::Poly<ActivatorConfigBase>> Configs; // none of them compound
};

struct ActivatorConfigPlayerInZone : ActivatorConfigBase {
    VARIANT(ActivatorConfigPlayerInZone, ActivatorConfigBase, ActivatorType::PlayerInZone);
    float Radius = 0;
    Core::List<Enums::ActorType> Types; // none means everybody
    int ActivateDelayMs = 0;
    bool IsIgnoreEmbeddedBot = false;
};

struct ActivatorConfigPlayerInRotatedSector : ActivatorConfigBase {
    VARIANT(ActivatorConfigPlayerInRotatedSector, ActivatorConfigBase, ActivatorType::PlayerInRotatedSector);
    float SectorSize = 0; // degrees, as are the angles
    float SectorSpeedPerSecond = 0;
    float SectorRadius = 0;
    float SectorStartAngle360 = 0;

    /// Where the sector begins so long after its start, from 0 to 360.
    float StartAngleAfter(Core::TimeSpan time) const;
};

} // namespace Game::Common::Definitions::Models::Level::Activatable::Activator
