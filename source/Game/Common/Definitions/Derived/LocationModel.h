#pragma once

#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"

#include <mutex>

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions::Derived {

/// The places to play in. Each is read when somebody first asks for it, and an unknown one raises an error.
/// Safe from every thread.
class LocationModel {
public:
    explicit LocationModel(Models::IDefinitionsDb& db) : _db(db) {}

    const Models::Level::LevelDef& GetLevelDef(int locationId) const;
    const EnemySettingsDerived& GetEnemySettings(int locationId) const;
    const Models::Level::InteractiveObjectSettings& GetInteractiveObjectSettings(int locationId) const;
    /// Of the world in which the location lies; empty when it has none.
    Core::Ptr<const Models::Level::MapAnimationsDef> TryGetMapAnimationsDef(int locationId) const;

private:
    struct Location {
        Core::Ptr<const Models::Level::LocationDef> Def;
        EnemySettingsDerived Enemies;
    };
    const Location& GetLocation(int locationId) const;

    Models::IDefinitionsDb& _db;
    mutable std::mutex _mutex;
    mutable std::map<int, Location> _locations;
};

} // namespace Game::Common::Definitions::Derived
