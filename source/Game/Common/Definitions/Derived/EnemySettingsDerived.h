/*
 * Holds an index over the enemy settings of one location, filled by the constructor and only read
 * afterwards. Subtypes are reached by a pair of ids, and their views can be walked as a list.
 */
#pragma once

#include "Game/Common/Definitions/Models/Defs.h"

#include <map>
#include <vector>

namespace Game::Common::Definitions::Derived {

/// The enemies of a location by their ids.
class EnemySettingsDerived {
public:
    explicit EnemySettingsDerived(const Models::Enemies::EnemySettings& raw);

    const Models::Enemies::EnemySettings& Raw() const { return *_raw; }
    const Models::Enemies::EnemySubType& GetEnemySubType(int enemyTypeId, int enemySubTypeId) const;
    // Empty for an unknown pair, where GetEnemySubType raises an error.
    Core::Ptr<const Models::Enemies::EnemySubType> TryGetEnemySubType(int enemyTypeId,
                                                                      int enemySubTypeId) const;
    /// One for each subtype, in their order.
    const std::vector<Core::Ptr<const Models::Enemies::EnemyViewDef>>& EnemyViewDefs() const {
        return _enemyViewDefs;
    }

private:
    Core::Ptr<const Models::Enemies::EnemySettings> _raw;
    // The key is the enemy type id followed by the subtype id.
    std::map<std::pair<int, int>, Core::Ptr<const Models::Enemies::EnemySubType>> _subTypes;
    std::vector<Core::Ptr<const Models::Enemies::EnemyViewDef>> _enemyViewDefs;
};

} // namespace Game::Common::Definitions::Derived
