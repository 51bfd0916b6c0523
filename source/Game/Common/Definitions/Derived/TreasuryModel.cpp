/*
 * Links each booster level of the treasury to its definition and to the good that sells it. The
 * constructor finds the goods through the stuff ids of the boosters, so the StuffModel must be
 * complete by then; it isn't needed afterwards. The lookups use only the sorted map.
 */
#include "Game/Common/Definitions/Derived/TreasuryModel.h"

#include "Game/Common/Definitions/Derived/GoodSearch.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Derived {

using Core::ErrorKind;

TreasuryModel::TreasuryModel(Models::IDefinitionsDb& db, const StuffModel& stuffModel) {
    for (const auto& booster : db.Common()->TreasuryDef->MultiLevelBoosters) {
        const int level = booster->Level;
        const auto& stuff =
            stuffModel.GetStuffDef(Enums::StuffTypeCode::TreasuryBooster, Enums::SlotCode::Any, level);
        // The predicate accepts everything, so it rules out no good. A booster without a good
        // stops the construction.
        const auto good = FindGood(db.GoodDefs(), stuff.Id, [](int) { return true; });
        if (!good) Core::Fail(ErrorKind::InvalidOperation, "No good for treasury booster #{0}", level);
        // If a level occurs twice, the later booster replaces the earlier one.
        _boosters[level] = {booster.Get(), good->Id};
    }
}

// Needs an exact level and fails for others, 0 included unless it is defined.
const Models::Treasury::TreasuryBoosterLevel& TreasuryModel::GetBoosterByLevel(int level) const {
    const auto found = _boosters.find(level);
    if (found == _boosters.end())
        Core::Fail(ErrorKind::Argument, "Invalid treasury booster level: {0}", level);
    return *found->second.Def;
}

// Levels may have gaps: with 1, 2 and 5, the next after 2 is 5, after 0 it is 1 and after 5 there
// is none.
int TreasuryModel::GetNextLevel(int currentLevel) const {
    const auto next = _boosters.upper_bound(currentLevel);
    return next != _boosters.end() ? next->first : 0;
}

// Searches as GetNextLevel does, so both speak of the same booster.
int TreasuryModel::GetNextBoosterGoodId(int currentBoosterLevel) const {
    const auto next = _boosters.upper_bound(currentBoosterLevel);
    return next != _boosters.end() ? next->second.GoodId : 0;
}

} // namespace Game::Common::Definitions::Derived
