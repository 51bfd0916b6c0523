/*
 * Loads a location from the definitions on first request and keeps it together with the enemy
 * index built from it. Level, enemy and interactive object getters all go through GetLocation,
 * while map animations are looked up by world and bypass that cache.
 */
#include "Game/Common/Definitions/Derived/LocationModel.h"

#include "Game/Common/Definitions/Models/IDefinitionsDb.h"
#include "Game/Common/Definitions/Models/Level/LocationDef.h"
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"

namespace Game::Common::Definitions::Derived {

const LocationModel::Location& LocationModel::GetLocation(int locationId) const {
    // Held during loading too, so threads that ask for the same new location load it once. The
    // returned reference stays valid after unlocking because std::map does not move its entries on
    // insertion and nothing here erases them.
    const std::scoped_lock lock(_mutex);
    const auto known = _locations.find(locationId);
    if (known != _locations.end()) return known->second;
    const auto def = _db.LocationDefs(locationId);
    // Nothing has been stored at this point, so a later call asks the definitions again.
    if (!def) Core::Fail(Core::ErrorKind::Plain, "No LocationDef for location {0}", locationId);
    return _locations.try_emplace(locationId, Location{def, EnemySettingsDerived(*def->EnemySettings)})
        .first->second;
}

const Models::Level::LevelDef& LocationModel::GetLevelDef(int locationId) const {
    return *GetLocation(locationId).Def->Level;
}

const EnemySettingsDerived& LocationModel::GetEnemySettings(int locationId) const {
    return GetLocation(locationId).Enemies;
}

const Models::Level::InteractiveObjectSettings&
LocationModel::GetInteractiveObjectSettings(int locationId) const {
    return *GetLocation(locationId).Def->InteractiveObjectSettings;
}

Core::Ptr<const Models::Level::MapAnimationsDef> LocationModel::TryGetMapAnimationsDef(int locationId) const {
    // Integer division drops the last two digits: location 305 belongs to world 3.
    const int world = locationId / 100;
    return _db.MapAnimationSettings().Get(world);
}

} // namespace Game::Common::Definitions::Derived
