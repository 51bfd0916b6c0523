#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::DailyReward {

MEMBERS(LoginDay);
MEMBERS(DailyRewardViewModel);

Core::DateTime DailyRewardViewModel::RewardsUpdateTime() const {
    return Core::PreciseDateTime::Now().Date() + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
}

Core::Ref<LoginDay> DailyRewardViewModel::MakeDay(int day, int claimed, int reached, const Reward& reward) const {
    const auto made = Core::Make<LoginDay>();
    made->Day = Core::Format(Localize("DAILY_REWARD_DAY"), day);
    made->RewardStates = day <= claimed ? "Received-State" : day <= reached ? "Available-State" : "Standart-State";
    made->IsNextReward = day == reached + 1;
    if (reward) made->Reward = _stuff->GetData(reward->StuffId, reward->Amount);
    return made;
}

std::pair<int, int> DailyRewardViewModel::Group() const {
    const auto& days = _rewards->DailyLoginRewardDef()->Main;
    const int claimed = _rewards->DailyLoginRewardEntry()->LastRewardTotal;
    int first = 0;
    for (int i = 0; i < std::ssize(days); ++i) {
        if (!days[static_cast<size_t>(i)]->IsEndOfBlock && i + 1 < std::ssize(days)) continue;
        if (claimed <= i || i + 1 == std::ssize(days)) return {first, i};
        first = i + 1;
    }
    return {0, -1};
}

Core::Ref<LoginDay> DailyRewardViewModel::MakeMainDay(int index) const {
    const auto entry = _rewards->DailyLoginRewardEntry();
    const auto& days = _rewards->DailyLoginRewardDef()->Main;
    return MakeDay(index + 1, entry->LastRewardTotal, entry->TotalLoginDays, days[static_cast<size_t>(index)]->Reward);
}

LoginDays DailyRewardViewModel::Days() const {
    LoginDays days = Core::New;
    const auto [first, last] = Group();
    for (int i = first; i < last; ++i) days.push_back(MakeMainDay(i));
    return days;
}

Core::Ref<LoginDay> DailyRewardViewModel::Main() const {
    const auto last = Group().second;
    return last < 0 ? nullptr : MakeMainDay(last);
}

LoginDays DailyRewardViewModel::Groups() const {
    LoginDays groups = Core::New;
    const auto& days = _rewards->DailyLoginRewardDef()->Main;
    for (int i = 0; i < std::ssize(days); ++i) {
        if (!days[static_cast<size_t>(i)]->IsEndOfBlock) continue;
        groups.push_back(MakeMainDay(i));
        groups.back()->IsSelected = i == Group().second;
    }
    return groups;
}

LoginDays DailyRewardViewModel::Chain() const {
    LoginDays chain = Core::New;
    const auto entry = _rewards->DailyLoginRewardEntry();
    const auto& days = _rewards->DailyLoginRewardDef()->Consecutive;
    const auto length = static_cast<int>(days.size());
    const int before = length ? std::max(entry->ConsecutiveLoginDays - 1, 0) / length * length : 0; // in earlier rounds
    for (int i = 0; i < length; ++i)
        chain.push_back(MakeDay(i + 1, entry->LastRewardConsecutive - before, entry->ConsecutiveLoginDays - before,
                                days[static_cast<size_t>(i)]->Reward));
    return chain;
}

bool DailyRewardViewModel::IsRewardWaiting() const {
    const auto entry = _rewards->DailyLoginRewardEntry();
    return entry->TotalLoginDays > entry->LastRewardTotal &&
           entry->LastRewardTotal < std::ssize(_rewards->DailyLoginRewardDef()->Main);
}

void DailyRewardViewModel::ClaimClickHandler() {
    if (!IsRewardWaiting()) return;
    _rewards->Rewards()
        .Subscribe(
            [this](const auto& bundle) {
                if (const auto shown = Open<Rewards::RewardSeriesViewModel>()) shown->SetRewards(bundle.Rewards);
            },
            [](const std::exception_ptr&) {}) // the stream ends with it
        .AddTo(CompositeDisposable());
    _rewards->RequestForGetRewards();
}

void DailyRewardViewModel::CloseClickHandler() {
    if (IsRewardWaiting() && !std::exchange(_hasAsked, true)) return ClaimClickHandler(); // the next press closes
    Model->SafeDispose();
}

} // namespace Game::Client::Engine::UI::ViewModels::DailyReward
