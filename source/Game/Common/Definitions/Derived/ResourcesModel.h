/*
 * Answers which resources a match needs and which enemy views belong to perks. The perk map is
 * built once, while the list for a match is put together anew on each call.
 */
#pragma once

#include "Game/Common/Definitions/Derived/ResourceDescriptor.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}
namespace Game::Common::Entities::Inventory {
struct UserCharacterDto;
}

namespace Game::Common::Definitions::Derived {

class LocationModel;

/// What a match needs loaded before it starts.
class ResourcesModel {
public:
    ResourcesModel(Models::IDefinitionsDb& db, LocationModel& locationModel);

    /// The enemies that perks summon.
    const Core::Map<int, Core::Ptr<const Models::Enemies::EnemyViewDef>>& EnemyViewDefsByPerks() const {
        return _enemyViewDefsByPerks;
    }
    /// `characters` are those of all players.
    std::vector<ResourceDescriptor> GetLocationResources(
        int locationId, Enums::GameModeIdent gameModeIdent,
        std::span<const Core::Ptr<const Entities::Inventory::UserCharacterDto>> characters) const;

private:
    // Both are only referenced and are read on each call for a match, so they have to outlive this
    // object.
    Models::IDefinitionsDb& _db;
    LocationModel& _locationModel;
    // By perk id, not by enemy view id.
    Core::Map<int, Core::Ptr<const Models::Enemies::EnemyViewDef>> _enemyViewDefsByPerks;
};

} // namespace Game::Common::Definitions::Derived
