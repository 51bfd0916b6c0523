#pragma once

#include "Game/Common/Definitions/Models/Defs.h"

#include <map>

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions::Derived {

class StuffModel;

/// The boosters of the treasury and the goods that sell them.
class TreasuryModel {
public:
    TreasuryModel(Models::IDefinitionsDb& db, const StuffModel& stuffModel);

    const Models::Treasury::TreasuryBoosterLevel& GetBoosterByLevel(int level) const;
    /// These give 0 when there is none above.
    int GetNextLevel(int currentLevel) const;
    int GetNextBoosterGoodId(int currentBoosterLevel) const;

private:
    struct Booster {
        Core::Ptr<const Models::Treasury::TreasuryBoosterLevel> Def;
        int GoodId;
    };
    std::map<int, Booster> _boosters; // by level
};

} // namespace Game::Common::Definitions::Derived
