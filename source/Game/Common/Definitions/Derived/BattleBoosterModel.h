#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"

#include <set>
#include <span>

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions::Derived {

class StuffModel;

/// What raises or insures the murbles of one match.
class BattleBoosterModel {
public:
    BattleBoosterModel(Models::IDefinitionsDb& db, const StuffModel& stuffModel);

    /// The goods that sell a single one.
    const std::map<Enums::BattleBoosterType, int>& BoosterGoodIdsForMatchmaking() const {
        return _singleGoods;
    }
    /// The goods that sell several, one for each booster.
    const std::set<int>& BoosterGoodIdsForShop() const { return _packGoods; }
    const Core::SortedMap<Enums::BattleBoosterType, int>& BonusValues() const { return *_bonusValues; }
    std::span<const Enums::BattleBoosterType>
    GetValidBoostersForGameMode(Enums::GameModeCode gameModeCode) const;

private:
    std::map<Enums::BattleBoosterType, int> _singleGoods;
    std::set<int> _packGoods;
    Core::Ptr<const Core::SortedMap<Enums::BattleBoosterType, int>> _bonusValues;
};

} // namespace Game::Common::Definitions::Derived
