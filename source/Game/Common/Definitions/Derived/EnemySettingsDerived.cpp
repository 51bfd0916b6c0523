/*
 * Flattens the enemy types and their nested subtypes into one map by pair of ids, and lists the
 * view of each subtype alongside. TryGetEnemySubType does the search, and GetEnemySubType builds
 * on it and turns a miss into an error.
 */
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"

#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"

namespace Game::Common::Definitions::Derived {

using Core::ErrorKind;

EnemySettingsDerived::EnemySettingsDerived(const Models::Enemies::EnemySettings& raw) : _raw(&raw) {
    for (const auto& type : raw.EnemyTypes.Required()) {
        for (const auto& subType : type->SubTypes.Required()) {
            // A subtype id has to be unique only within its type: (1, 2) and (2, 2) can stand
            // together, while a second (1, 2) stops construction.
            if (!_subTypes.emplace(std::pair(type->Id, subType->Id), subType.Get()).second)
                Core::Fail(ErrorKind::DuplicateKey, "Enemy type {0} has two subtypes {1}", type->Id,
                           subType->Id);
            // Views follow the nesting of the raw settings, not the sorted order of the map.
            _enemyViewDefs.push_back(&subType->EnemyViewDef());
        }
    }
}

const Models::Enemies::EnemySubType& EnemySettingsDerived::GetEnemySubType(int enemyTypeId,
                                                                           int enemySubTypeId) const {
    const auto found = TryGetEnemySubType(enemyTypeId, enemySubTypeId);
    if (!found)
        Core::Fail(ErrorKind::Argument, "Cannot get enemy subType {0} of enemy type {1}", enemySubTypeId,
                   enemyTypeId);
    return *found;
}

Core::Ptr<const Models::Enemies::EnemySubType>
EnemySettingsDerived::TryGetEnemySubType(int enemyTypeId, int enemySubTypeId) const {
    const auto found = _subTypes.find({enemyTypeId, enemySubTypeId});
    return found != _subTypes.end() ? found->second : nullptr;
}

} // namespace Game::Common::Definitions::Derived
