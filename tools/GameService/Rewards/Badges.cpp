/*
 * Works out which badges a profile wears, and makes up badges for invented players. RenewBadges
 * reads the finished seasons and the VIP licence from the profile and then builds the flags anew
 * from the counts. CountVipMonths only adds to a count and leaves the flags to the next renewal.
 * The other two touch no profile: BadgesOf derives badges from the digits of an id, and
 * LeastLeagueWith reads from such counts how high their owner must stand.
 */
#include "tools/GameService/Rewards/Badges.h"

#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Models/Licences/LicenceDef.h"
#include "Game/Common/Helpers/BadgeLevels.h"

namespace Tools::GameService {

using namespace Game::Common::Definitions::Enums;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Entities::Badges::UserBadgesFlags;

namespace {

/// From the first level of its count on, but for that of VIPs.
UserBadgesFlags Worn(const UserBadgesEntry& badges, bool hasVipPass) {
    using namespace Core::Flags;
    // The VIP flag hangs on the pass alone, and the loop skips it: the months counted stay when a
    // licence ends and would keep the badge on.
    auto worn = hasVipPass ? UserBadgesFlags::VipPass : UserBadgesFlags::None;
    for (const auto& [name, value] : Core::EnumOf<UserBadgesFlags>().Members())
        if (const auto badge = static_cast<UserBadgesFlags>(value);
            badge != UserBadgesFlags::VipPass && Game::Common::Helpers::BadgeLevel(badge, badges) > 0)
            worn = worn | badge;
    return worn;
}

bool HasVipPass(const UserProfileEntry& user) {
    const auto now = Core::PreciseDateTime::Now();
    // The key of a licence holds its flags, the value its end; one that ends just now is over.
    return std::ranges::any_of(user.Licences, [&](const auto& licence) {
        return Core::HasFlags(licence.first, LicenceFlags::RoleVipPass) && licence.second > now;
    });
}

int FinishedSeasons(const UserProfileEntry& user) {
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons;
    return static_cast<int>(std::ranges::count_if(seasons, [&](const auto& season) {
        // The last tier stands for the whole season. The test for emptiness keeps back() off an
        // empty list, so a season without tiers is never finished.
        const auto& tiers = season.second->Tiers;
        return !tiers.empty() && user.BpTiers.Contains(tiers.back()->Id);
    }));
}

} // namespace

bool RenewBadges(UserProfileEntry& user) {
    auto& badges = *user.Badges;
    // Has to come before Worn, which looks at the counts.
    badges.MurblePassCount = FinishedSeasons(user);
    const auto worn = Worn(badges, HasVipPass(user));
    // The new flags go in and the old ones are compared with them: a count that rises without
    // changing a flag gives false.
    return std::exchange(badges.Flags, worn) != worn;
}

void CountVipMonths(UserProfileEntry& user, int licenceId) {
    constexpr double DaysOfAMonth = 30;
    const auto& licence = BaseDataFacade::Instance().LicenceDefs().At(licenceId);
    // Months are whole ones, cut off below: 45 days add 1, 20 days add nothing.
    if (std::ranges::any_of(licence.Flags,
                            [](auto flag) { return Core::HasFlags(flag, LicenceFlags::RoleVipPass); }))
        user.Badges->VipMonthsCount += static_cast<int>(licence.Duration.TotalDays() / DaysOfAMonth);
}

UserBadgesEntry BadgesOf(int64_t id) {
    using namespace Core::Flags;
    // The last digit picks the badges: id 8 wears TopLeague with 8 and KillAssist with 160, id 1
    // none.
    const int number = static_cast<int>(std::abs(id) % 10);
    UserBadgesEntry badges;
    const auto wear = [&](UserBadgesFlags badge, int UserBadgesEntry::*count, int amount) {
        badges.Flags = badges.Flags | badge;
        badges.*count = amount;
    };
    if (number % 5 == 3) wear(UserBadgesFlags::TopLeague, &UserBadgesEntry::TopLeagueCount, number);
    if (number % 4 == 2) wear(UserBadgesFlags::MurblePass, &UserBadgesEntry::MurblePassCount, 1);
    if (number % 3 == 0) wear(UserBadgesFlags::VipPass, &UserBadgesEntry::VipMonthsCount, 1 + number);
    if (number >= 8) wear(UserBadgesFlags::KillAssist, &UserBadgesEntry::KillAssistCount, 20 * number);
    if (number == 0) wear(UserBadgesFlags::HighScoresWinner, &UserBadgesEntry::HighScoresWinnerCount, 1);
    if (id >= 0) return badges; // whom one meets in every league
    // For negative ids the hundreds digit adds titles: -812 gets Champion with 8 and
    // SuperLeagueWinner with 1, besides MurblePass for its last digit 2.
    const int titles = static_cast<int>(std::abs(id) / 100 % 10);
    if (titles % 3 == 2) wear(UserBadgesFlags::Champion, &UserBadgesEntry::ChampionCount, titles);
    if (titles >= 7) wear(UserBadgesFlags::SuperLeagueWinner, &UserBadgesEntry::SuperLeagueWinnerCount, 1);
    return badges;
}

int LeastLeagueWith(const UserBadgesEntry& badges) {
    const auto& limits = BaseDataFacade::Instance().BadgesModel();
    // Asked first, so with both titles this one decides.
    if (badges.SuperLeagueWinnerCount > 0) return limits.SuperLeagueMax();
    return badges.ChampionCount > 0 ? limits.ChampionLeague() : 0;
}

} // namespace Tools::GameService
