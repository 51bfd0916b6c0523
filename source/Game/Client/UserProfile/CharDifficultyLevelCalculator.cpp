/*
 * Rates a character by league, progress within it and difficulty. Stored levels and ranks count
 * from 0; they are turned into shown ones for league and power, while the difficulty takes the
 * stored level and adds the 1 itself. All tables come from the shared difficulty definition.
 */
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"

namespace Game::Client::UserProfile {

using Common::Helpers::CharLeagueLevelCalculator;

namespace {

/// Of the way between the power at which the league begins and that at which the next one does.
int ProgressInPercents(int league, double power) {
    // Entry i is the power at which league i + 2 begins, as league 1 begins at 0. With boundaries
    // 100 and 250, power 175 in league 2 gives 75 * 100 / 150 = 50. League 3 has no end and gives
    // 100. The league has to be at least 1.
    const auto& boundaries = CharLeagueLevelCalculator::DifficultyDef()->LeaguePowerBoundaries;
    if (league > std::ssize(boundaries)) return 100;
    const int start = league > 1 ? boundaries[league - 2] : 0;
    const int end = boundaries[league - 1];
    return std::clamp(static_cast<int>((power - start) * 100 / (end - start)), 0, 100);
}

} // namespace

std::string ToBindingString(CharacterDifficultyLevels level) {
    using enum CharacterDifficultyLevels;
    // Relies on Danger, Medium and Easy following each other in the enum.
    return level >= Danger && level <= Easy ? Core::NameOf(level) : "";
}

CharacterLeagueAndDifficultyInfo
CharDifficultyLevelCalculator::GetCharLeagueAndDifficultyInfo(int level, int rank) const {
    const auto [shownLevel, shownRank] = CharLeagueLevelCalculator::ToHumanValue(level, rank);
    const int league = CharLeagueLevelCalculator::CharLeagueLevel(shownLevel, shownRank);
    const double power = CharLeagueLevelCalculator::PowerValue(shownLevel, shownRank);
    // Passes the stored level, not the shown one, which would be counted one too high.
    return {league, ProgressInPercents(league, power), GetCharDifficultyByLeague(level, league)};
}

CharacterDifficultyLevels CharDifficultyLevelCalculator::GetCharDifficultyLevel(int level, int rank) const {
    return GetCharDifficultyByLeague(level, CharLeagueLevelCalculator::GetCharLeagueLevel(level, rank));
}

CharacterDifficultyLevels CharDifficultyLevelCalculator::GetCharDifficultyByLeague(int level,
                                                                                   int leagueLevel) const {
    const auto thresholds =
        CharLeagueLevelCalculator::DifficultyDef()->DifficultyLevelRecommendation.Get(leagueLevel);
    if (!thresholds) return CharacterDifficultyLevels::None;
    const auto reached =
        std::ranges::count_if(*thresholds, [&](int threshold) { return level + 1 >= threshold; });
    // The count of thresholds reached is the enum's number. With 3, 6 and 9, stored level 5 counts
    // as 6 and reaches two, so Medium; more than three still give Easy.
    return static_cast<CharacterDifficultyLevels>(std::min<int>(reached, 3));
}

int CharDifficultyLevelCalculator::GetMaxLeagueLevel() const {
    // The number of entries is the highest league only while the leagues are keyed from 1 without
    // gaps.
    return static_cast<int>(CharLeagueLevelCalculator::DifficultyDef()->DifficultyLevelRecommendation.size());
}

std::string CharDifficultyLevelHelper::GetDifficultyProgressBarLabel(Core::Client::ILocalizer& localizer,
                                                                     int league, int percent, int maxLeague) {
    return league >= maxLeague ? localizer.Localize("MAXIMUM_LABEL") : std::to_string(percent) + "%";
}

} // namespace Game::Client::UserProfile
