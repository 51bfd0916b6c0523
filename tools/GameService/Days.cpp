/*
 * Compares the present with the times kept in a profile to decide whether a login counts or a gift
 * is due, and moves those times on when it does.
 */
#include "tools/GameService/Days.h"

#include "Core/Chron/PreciseDateTime.h"

namespace Tools::GameService {

namespace {

constexpr Core::TimeSpan Day(Core::TimeSpan::TicksPerDay);

} // namespace

bool CountLogin(UserProfileEntry& user) {
    auto& days = *user.DailyLoginReward;
    const auto today = Core::PreciseDateTime::Now().Date();
    // Whole days between dates: 0 or less is no new day, 1 carries the chain on, 3 resets it, so
    // that today counts as 1.
    const auto gap = (today - days.LastLogin.Date()).Ticks() / Day.Ticks();
    if (gap < 1) return false;
    days.LastLogin = today;
    ++days.TotalLoginDays;
    if (gap > 1) days.ConsecutiveLoginDays = days.LastRewardConsecutive = 0;
    ++days.ConsecutiveLoginDays;
    return true;
}

Core::DateTime NextMidnight() {
    return Core::PreciseDateTime::Now().Date() + Day;
}

bool RenewGift(DailyRewardEntry& gift) {
    const auto now = Core::PreciseDateTime::Now();
    if (now < gift.ExpireTime) return false;
    gift.IsAvailable = true;
    // From now, not from midnight: renewed at 15:00, it is due at 15:00 tomorrow.
    gift.ExpireTime = now + Day;
    return true;
}

} // namespace Tools::GameService
