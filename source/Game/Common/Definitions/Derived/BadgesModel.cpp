/*
 * Turns a profile counter into a badge level by counting the thresholds it has reached. The
 * definition is held by reference, so it must outlive the model.
 */
#include "Game/Common/Definitions/Derived/BadgesModel.h"

namespace Game::Common::Definitions::Derived {

BadgesModel::BadgesModel(const Models::Badges::BadgesDef& def) : _def(def) {
    for (const auto* levels : {&def.MurblePassLevels, &def.VipPassLevels, &def.KillerLevels, &def.ProLevels,
                               &def.ChampionLevels, &def.SuperLeagueLevels, &def.HighScoresLevels})
        levels->Required();
}

int BadgesModel::GetLevel(const Core::List<int>& levels, int value) {
    // With levels 10, 50 and 100, a value of 50 gives 2 and a value of 9 gives 0.
    return static_cast<int>(std::ranges::count_if(levels, [&](int level) { return level <= value; }));
}

} // namespace Game::Common::Definitions::Derived
