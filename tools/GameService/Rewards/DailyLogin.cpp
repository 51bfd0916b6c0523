/*
 * Counts the days on which a player comes and pays for them. CountLogin raises the totals,
 * TakeLoginRewards pays the distance between them and the counters of what was taken, so unclaimed
 * days add up. The claim message runs this inside ChangePlayer and sets the status to Ok only when
 * something was given.
 */
#include "tools/GameService/Rewards/DailyLogin.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DailyReward/DailyLoginRewardDef.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::BaseDataFacade;

bool CountLogin(Game::Common::Entities::Profile::UserProfileEntry& user) {
    using Game::Common::Definitions::Enums::FeatureCodes;
    if (!Core::HasFlags(user.AvailableFeatures, FeatureCodes::DailyLoginReward)) return false;
    auto& days = *user.DailyLoginReward;
    const auto today = Core::PreciseDateTime::Now().Date();
    // Dates are compared, not hours: from 23:50 to 00:10 is a gap of 1. A clock set back gives a
    // negative gap and counts nothing.
    const auto gap = (today - days.LastLogin.Date()).Ticks() / Core::TimeSpan::TicksPerDay;
    if (gap < 1) return false;
    days.LastLogin = today;
    // With 28 days all taken, both counters go to 0 and today becomes day 1. If day 28 still
    // waits, nothing restarts: the total grows to 29, and the surplus day is paid from the start
    // of the calendar.
    if (const auto calendar = BaseDataFacade::Instance().DailyLoginRewardDef();
        calendar && !calendar->Main.empty() && days.LastRewardTotal >= std::ssize(calendar->Main))
        days.TotalLoginDays = days.LastRewardTotal %= static_cast<int>(calendar->Main.size()); // the next one
    ++days.TotalLoginDays;
    // Both go together, since the distance between them is what gets paid; untaken days of the old
    // chain lapse.
    if (gap > 1) days.ConsecutiveLoginDays = days.LastRewardConsecutive = 0;
    ++days.ConsecutiveLoginDays;
    return true;
}

RewardList TakeLoginRewards(Player& player) {
    const auto& [main, chain] = *BaseDataFacade::Instance().DailyLoginRewardDef();
    auto& days = *player.Profile.DailyLoginReward;
    RewardList rewards = Core::New;
    // The number of days taken is also the index of the next one: 3 taken of 5 pays indexes 3 and
    // 4.
    for (; days.LastRewardTotal < days.TotalLoginDays; ++days.LastRewardTotal)
        if (!main.empty()) // the last day may still wait when the next calendar begins
            rewards.push_back(main[static_cast<size_t>(days.LastRewardTotal) % main.size()]->Reward);
    for (; days.LastRewardConsecutive < days.ConsecutiveLoginDays; ++days.LastRewardConsecutive)
        if (!chain.empty())
            rewards.push_back(chain[static_cast<size_t>(days.LastRewardConsecutive) % chain.size()]->Reward);
    return Give(player, rewards);
}

RewardList RepeatLoginReward(Player& player) {
    const auto& days = BaseDataFacade::Instance().DailyLoginRewardDef()->Main;
    const int last = player.Profile.DailyLoginReward->LastRewardTotal;
    // Nothing taken yet means nothing to repeat; after 5 days it is index 4.
    if (last < 1 || days.empty()) return Core::New;
    return Give(player, RewardList{days[static_cast<size_t>(last - 1) % days.size()]->Reward});
}

void AddDailyLoginAnswers(Service& service) {
    service.On<ClaimDailyLoginRewardC2S>([&service](Connection& client, const auto&) {
        ClaimDailyLoginRewardS2C reply;
        service.ChangePlayer(*client.Player,
                             [&](Player& player) { reply.Rewards = TakeLoginRewards(player); });
        if (!reply.Rewards.empty()) reply.Status = StatusCode::Ok;
        return reply;
    });
}

} // namespace Tools::GameService
