/*
 * Builds the week's ladder of gifts for invited friends. RefreshRewards turns the profile's entry
 * into steps by the server's clock, makes a reward model for each step, and sets a timer for the
 * next start of the week, which calls it again.
 */
#include "Game/Client/UI/Models/ReferralBonus/ReferralBonusModel.h"

#include "Core/Chron/ExtensionsDateTime.h"

namespace Game::Client::UI::Models::ReferralBonus {

MEMBERS(ReferralBonusRewardModel);
MEMBERS(ReferralBonusModel);

using enum ReferralBonusRewardState;

Core::DateTime NextWeek(Core::DateTime serverNow) {
    return Core::StartOfWeek(serverNow) + Core::TimeSpan::FromDays(7);
}

std::vector<ReferralStep> LadderOf(const ReferralBonusEntry& entry, int limit, Core::DateTime serverNow) {
    const auto weekStart = Core::StartOfWeek(serverNow);
    std::vector<ReferralStep> steps;
    // Only a gift received before this week drops out; an unreceived one stays however old it is.
    // With a limit of 5, one claimed last week, one claimed this week and one waiting give two
    // steps and three locked ones.
    for (const auto& [userId, activation] : entry.OwnCodeActivations)
        if (!activation->IsReceived || activation->CreatedAt >= weekStart)
            steps.push_back({userId, activation->IsReceived ? Claimed : Available});
    // Only ever lengthens the list, so activations beyond the limit are kept. A negative limit
    // counts as 0.
    steps.resize(std::max(steps.size(), static_cast<size_t>(std::max(limit, 0))));
    return steps;
}

void ReferralBonusModel::OnInitialize() {
    Core::Rx::Follow([this] { return std::pair(_profile->ReferralBonus(), TotalRewards()); },
                     [this](const auto&) { RefreshRewards(); })
        .AddTo(CompositeDisposable());
}

void ReferralBonusModel::OnDispose() {
    _weekEnd->Stop();
    Rewards.Clear();
}

void ReferralBonusModel::RefreshRewards() {
    const auto now = _server->TimeSync().GetServerNow();
    const auto& entry = _profile->ReferralBonus();
    // A profile without an entry gets a ladder of locked steps.
    const auto steps = LadderOf(entry ? *entry : ReferralBonusEntry(), TotalRewards(), now);
    Rewards.Clear();
    Rewards.AddRange(steps, [index = 0](ReferralBonusRewardModel& reward, const ReferralStep& step) mutable {
        reward.Initialize();
        reward.UserId = step.UserId;
        reward.SetState(step.State);
        reward.SetRewardIndex(index++);
    });
    SetClaimedRewards(static_cast<int>(std::ranges::count(steps, Claimed, &ReferralStep::State)));
    SetRewardsResetDate(NextWeek(now));
    _weekEnd->Set(RewardsResetDate(), [this] { RefreshRewards(); });
}

} // namespace Game::Client::UI::Models::ReferralBonus
