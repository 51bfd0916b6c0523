/*
 * Turns the login counters of the context into a calendar of groups and, if one is defined, a
 * chain. Build makes the models once; a day stores its number and reward and works out its state
 * from DaysOf when asked, so a claim or a new day needs no rebuild. Claims go through
 * RequestForGetRewards, one at a time, while AwaitNextDay asks for the time of the next day as
 * long as some group is active.
 */
#include "Game/Client/UI/Models/DailyReward/DailyRewardModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::DailyReward {

MEMBERS(DailyRewardItemModel);
MEMBERS(DailyRewardGroupModel);
MEMBERS(DailyRewardModel);

using enum DailyRewardStates;

// Claimed is tested first: with Claimed 3 and Reached 5, day 3 is received, 4 and 5 are ready and
// 6 is still to come.
DailyRewardStates StateOf(int day, LoginDays days) {
    return day <= days.Claimed ? Received : day <= days.Reached ? ReadyToReceive : AvailableForFutureReceive;
}

LoginDays InChain(const DailyLoginRewardEntry& entry, int length) {
    // The 1 taken off keeps the last day in its own round. With length 7, day 7 gives 6 / 7 * 7 =
    // 0 and day 8 gives 7; a length of 0 must not reach the division.
    const int before =
        length > 0 ? std::max(entry.ConsecutiveLoginDays - 1, 0) / length * length : 0; // earlier rounds
    // A claim from an earlier round would go negative: with length 7, last claimed 5 and day 9
    // give Claimed 0 and Reached 2.
    return {std::max(entry.LastRewardConsecutive - before, 0), entry.ConsecutiveLoginDays - before};
}

// ---- A day, and a group

DailyRewardStates DailyRewardItemModel::State() const {
    return StateOf(Day(), Screen->DaysOf(IsChained));
}

bool DailyRewardItemModel::IsNextReward() const {
    const auto days = Screen->DaysOf(IsChained);
    // With Claimed 3 and Reached 5 this is day 6, not the unclaimed day 4.
    return Day() == std::max(days.Claimed, days.Reached) + 1;
}

void DailyRewardItemModel::Receive() {
    Screen->RequestForGetRewards();
}

bool DailyRewardGroupModel::IsSelected() const {
    return Screen->SelectedGroup().Get() == this;
}

void DailyRewardGroupModel::Select() {
    const auto& groups = Screen->CommonRewardGroups.Items();
    const auto self = std::ranges::find(groups, this, [](const auto& group) { return group.Get(); });
    if (self != groups.end()) Screen->SetSelectedGroup(*self);
}

bool DailyRewardGroupModel::Has(DailyRewardStates state) const {
    return MainReward()->State() == state ||
           std::ranges::any_of(CommonGroupRewards.Items(),
                               [&](const auto& day) { return day->State() == state; });
}

bool DailyRewardGroupModel::IsCurrentGroup() const {
    // Goes by Claimed, so a group with days left to take stays current. FinishDay 14 with 6 other
    // days covers 8 to 14.
    const int next = Screen->DaysOf(false).Claimed + 1;
    const auto first = FinishDay() - static_cast<int>(CommonGroupRewards.Count());
    return first <= next && next <= FinishDay();
}

void DailyRewardGroupModel::Fill(DailyRewardModel& screen, int startDay,
                                 const std::vector<Core::Ref<Stuff::StuffData>>& rewards, bool isChained) {
    Screen = &screen;
    // The counter lives in this lambda, and std::ref below makes AddRange use the same one. From
    // startDay 8 with 7 rewards the others get 8 to 13 and the main one 14; a copy would give it 8
    // again.
    auto fill = [&, day = startDay](DailyRewardItemModel& model,
                                    const Core::Ref<Stuff::StuffData>& reward) mutable {
        model.Screen = &screen;
        model.IsChained = isChained;
        model.SetDay(day++);
        model.SetReward(reward);
        model.SafeInitialize();
    };
    // Needs at least one reward; both callers in Build see to that.
    const auto last = rewards.end() - 1;
    CommonGroupRewards.AddRange(std::vector(rewards.begin(), last), std::ref(fill));
    SetMainReward(CreateSubModel<DailyRewardItemModel>());
    fill(*MainReward(), *last);
}

// ---- The screen

void DailyRewardModel::OnInitialize() {
    Build();
    Core::Rx::Follow([this] { return FindAdDay(); },
                     [](const Core::Ref<DailyRewardItemModel>& day) {
                         if (day) day->OfferVideo();
                     })
        .AddTo(CompositeDisposable());
    // Another day may have begun when the server is asked; then it tells of the player first.
    Core::Rx::Follow([this] { return std::pair(IsSystemActive(), DaysOf(false).Reached); },
                     [this](std::pair<bool, int> state) {
                         // Reached is watched as well, so a new day asks for the next time though
                         // the calendar stays active.
                         if (state.first)
                             AwaitNextDay();
                         else
                             _nextDay->Stop();
                     })
        .AddTo(CompositeDisposable());
}

void DailyRewardModel::OnDispose() {
    _nextDay->Stop();
    SetSelectedGroup(nullptr);
    CommonRewardGroups.Clear();
}

LoginDays DailyRewardModel::DaysOf(bool isChained) const {
    const auto entry = _rewards->DailyLoginRewardEntry();
    if (!entry) return {};
    return isChained ? InChain(*entry, static_cast<int>(_rewards->DailyLoginRewardDef()->Consecutive.size()))
                     : LoginDays{entry->LastRewardTotal, entry->TotalLoginDays};
}

void DailyRewardModel::Build() {
    const auto def = _rewards->DailyLoginRewardDef();
    if (!def) return Log().Error("There are no daily rewards");
    std::vector<Core::Ref<Stuff::StuffData>> block;
    const auto dataOf = [&](const auto& reward, int day, bool isChained) {
        return StateOf(day, DaysOf(isChained)) == Received ? _stuff->GetData(reward->Reward.Get())
                                                           : _stuff->GetPrize(reward->Reward.Get());
    };
    int day = 0;
    for (const auto& reward : def->Main) {
        block.push_back(dataOf(reward, ++day, false));
        // The last day closes a group even without the mark, so block is empty when the chain uses
        // it.
        if (day < std::ssize(def->Main) && !reward->IsEndOfBlock) continue;
        CommonRewardGroups.AddNew([&](DailyRewardGroupModel& group) {
            group.Initialize();
            group.Fill(*this, day - static_cast<int>(block.size()) + 1, block, false);
        });
        block.clear();
    }
    if (!def->Consecutive.empty()) {
        // The size is read before the push, so days count from 1.
        for (const auto& reward : def->Consecutive)
            block.push_back(dataOf(reward, static_cast<int>(block.size()) + 1, true));
        const auto chain = CreateSubModel<DailyRewardGroupModel>();
        chain->Fill(*this, 1, block, true);
        SetChainRewardGroup(chain);
    }
    const auto& groups = CommonRewardGroups.Items();
    if (groups.empty()) return;
    const auto active = std::ranges::find_if(groups, [](const auto& group) { return group->IsActive(); });
    SetSelectedGroup(active != groups.end() ? *active : groups.back());
}

bool DailyRewardModel::IsSystemActive() const {
    return std::ranges::any_of(CommonRewardGroups.Items(),
                               [](const auto& group) { return group->IsActive(); });
}

bool DailyRewardModel::HaveContentToClaim() const {
    return std::ranges::any_of(CommonRewardGroups.Items(),
                               [](const auto& group) { return group->HaveContentToClaim(); });
}

Core::Ref<DailyRewardItemModel> DailyRewardModel::FindAdDay() const {
    const auto& groups = CommonRewardGroups.Items();
    for (const auto& group : groups) {
        const auto& days = group->CommonGroupRewards.Items();
        const auto next = std::ranges::find_if(days, [](const auto& day) { return day->IsNextReward(); });
        if (next == days.end()) continue;
        // For days 8 to 14 with 9 claimed and reached, next is 10 and day 9 is offered. There is
        // no offer if next is the group's first day, if the day before it is still unclaimed, or
        // in the last group; a main reward as next isn't found in days at all.
        const bool isOffered =
            group != groups.back() && next != days.begin() && (*(next - 1))->State() == Received;
        return isOffered ? *(next - 1) : nullptr;
    }
    return nullptr;
}

void DailyRewardModel::RequestForGetRewards() {
    // A call while a claim is under way is ignored; both handlers below clear the flag.
    if (std::exchange(_isClaiming, true)) return;
    // The stream ends when a claim fails: each claim listens anew.
    _rewards->Rewards()
        .Take(1)
        .Subscribe(
            [this](const RewardBundle& bundle) {
                _isClaiming = _wasRefused = false;
                RewardBundleReceived.Invoke(bundle);
            },
            [this](const std::exception_ptr& error) {
                Log().Error("Failed to purchase good", error);
                _isClaiming = false;
                _wasRefused = true;
                ClaimFailed.Invoke();
            })
        .AddTo(CompositeDisposable());
    // Comes after subscribing, so an answer that arrives at once isn't missed.
    _rewards->RequestForGetRewards();
}

void DailyRewardModel::AwaitNextDay() {
    _rewards->UpdateRewardByTimer()
        .Subscribe(
            [this](const Contexts::UpdateByTimerData& next) {
                // Without a restart the asking ends here, until the Follow in OnInitialize begins
                // it again; otherwise the timer calls this function once the time has come.
                if (!next.NeedRestartTimer) return;
                SetRewardsUpdateTime(next.TimeUpdate);
                _nextDay->Set(next.TimeUpdate, [this] { AwaitNextDay(); });
            },
            [this](const std::exception_ptr& error) {
                Log().Error("Error due to timer update, try to request again", error);
            })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::UI::Models::DailyReward
