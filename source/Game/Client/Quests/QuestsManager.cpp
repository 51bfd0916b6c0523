/*
 * Keeps the player's quests in step with the server: a full list replaces them, then single
 * updates change, add or drop quests. A new list goes through SetQuests before the added or
 * removed subject fires, so whoever hears of it finds the list already changed. The battle pass
 * and the VIP pass are followed as two conditions; a change of either locks or unlocks the quests
 * that need it and collects the rewards earned behind the lock.
 */
#include "Game/Client/Quests/QuestsManager.h"

#include "Core/Rx/Follow.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/QuestMessages.h"

namespace Game::Client::Quests {

MEMBERS(QuestRx);
MEMBERS(QuestsManager);

using Common::Definitions::BaseDataFacade;
using Common::Protocol::QuestUpdatedS2C;
using enum UserQuestState;

namespace {

constexpr int DaysOfWeek = 7;

/// 00:00 of the next day whose count isn't 0; the largest time when there is none.
Core::DateTime NextRolling(Core::DateTime now, const Core::List<int>& counts) {
    // Any other length counts as no schedule, which keeps the index below in range.
    if (counts.size() != DaysOfWeek) return Core::DateTime::MaxValue;
    // Begins with tomorrow and tries today's weekday last. If only today's weekday has a count,
    // days 1 to 6 find 0 and day 7 gives midnight one week ahead.
    for (int days = 1; days <= DaysOfWeek; ++days) {
        const auto day = now.Date() + Core::TimeSpan(days * Core::TimeSpan::TicksPerDay);
        if (counts[day.DayOfWeek()] != 0) return day;
    }
    return Core::DateTime::MaxValue;
}

} // namespace

// An update may follow right behind the list, before anybody has handled that. So the subscription begins
// here.
QuestsManager::QuestsManager(Core::Dep<Messaging::IGameServerApi> gameServerApi)
    : _added(Core::Rx::RxExtensions::CreateSubject<QuestList>())
    , _removed(Core::Rx::RxExtensions::CreateSubject<QuestList>()) {
    _subscriptions.Add(gameServerApi->Subscribe<QuestUpdatedS2C>([this](const auto& message) {
        // Before the first list there is nothing to update, and Initialize would replace the
        // result anyway.
        if (_isInitialized) Update(message->UserQuest);
    }));
    _subscriptions.Add(Core::Rx::Follow([this] { return HasBattlePass(); },
                                        [this](bool) {
                                            // No value means that no quest was unlocked, and the
                                            // property keeps what it had. An unlocking with
                                            // nothing earned still sets an empty list.
                                            if (const auto earned = Relock(&QuestRx::IsPaid))
                                                SetPaidQuestRewards(earned);
                                        }));
    _subscriptions.Add(Core::Rx::Follow([this] { return _vipPass->IsVipPassActive(); },
                                        [this](bool) {
                                            if (const auto earned = Relock(&QuestRx::IsVip))
                                                SetVipQuestRewards(earned);
                                        }));
}

void QuestsManager::Initialize(const Core::List<UserQuestDto>& userQuests) {
    _isInitialized = true;
    SetPaidQuestRewards({});
    SetVipQuestRewards({});
    QuestList quests;
    for (const auto& userQuest : userQuests)
        if (const auto quest = Create(userQuest)) quests.push_back(quest);
    // The list changes as a whole here, so neither _added nor _removed fires.
    SetQuests(std::move(quests));
}

void QuestsManager::Reset() {
    Remove([](const QuestRx& quest) { return quest.State() == Finished; });
    // Goes through a copy, since whoever hears of the new delta may change Quests_ meanwhile.
    for (const auto& quest : QuestList(Quests_)) quest->SetDelta(0);
    SetPaidQuestRewards({}); // they have been shown
    SetVipQuestRewards({});
}

// The current season must be among the bought ones; a pass for another season doesn't count.
bool QuestsManager::HasBattlePass() const {
    const auto& bought = _profile->BattlePassBoughtSeasonsIds();
    return std::ranges::find(bought, _serverState->CurrentBattlePassSeasonId()) != bought.end();
}

// A quest that is both paid and VIP opens only with both passes.
bool QuestsManager::IsLocked(const QuestRx& quest) const {
    return (quest.IsPaid() && !HasBattlePass()) || (quest.IsVip() && !_vipPass->IsVipPassActive());
}

Core::Ref<QuestRx> QuestsManager::Create(const UserQuestDto& userQuest) {
    const auto info = BaseDataFacade::Instance().QuestClientDefs().Get(userQuest.Id);
    if (!info) {
        _log->Warn("There is no quest {0}", userQuest.Id);
        return nullptr;
    }
    const auto quest = Core::Make<QuestRx>(*info);
    quest->SetState(userQuest.State);
    quest->SetCounter(userQuest.Counter);
    quest->SetExpiresAt(userQuest.ExpiresAt);
    // Settled before the caller puts the quest into the list, so nobody finds it there with a
    // wrong lock.
    quest->SetIsLocked(IsLocked(*quest));
    return quest;
}

void QuestsManager::Update(const UserQuestDto& userQuest) {
    // These two states mean that the quest goes. For an id that isn't in the list, Remove finds
    // nothing and stays silent.
    if (userQuest.State == Expired || userQuest.State == Unavailable)
        return Remove([&](const QuestRx& quest) { return quest.Id() == userQuest.Id; });
    const auto known =
        std::ranges::find(Quests_, userQuest.Id, [](const auto& quest) { return quest->Id(); });
    if (known != Quests_.end()) {
        const auto quest = *known;
        // Must come before the counter is overwritten: from 3 to 5 the delta is 2, afterwards it
        // would be 0.
        quest->SetDelta(userQuest.Counter - quest->Counter());
        quest->SetCounter(userQuest.Counter);
        quest->SetExpiresAt(userQuest.ExpiresAt);
        // Comes last, so whoever hears of the new state finds the counter and the delta up to
        // date.
        quest->SetState(userQuest.State);
    } else if (const auto quest = Create(userQuest)) {
        // Changes a copy and sets it, because a push into Quests_ itself would bypass the setter.
        auto quests = Quests_;
        quests.push_back(quest);
        SetQuests(std::move(quests));
        _added->OnNext({quest});
    }
}

void QuestsManager::Remove(const std::function<bool(const QuestRx&)>& isGone) {
    QuestList left, gone;
    // Both lists keep the order that the quests had.
    for (const auto& quest : Quests_) (isGone(*quest) ? gone : left).push_back(quest);
    if (gone.empty()) return;
    SetQuests(std::move(left));
    _removed->OnNext(gone);
}

std::optional<QuestRewards> QuestsManager::Relock(bool (QuestRx::*needsPass)() const) {
    std::optional<QuestRewards> earned;
    for (const auto& quest : QuestList(Quests_)) {
        // SetIsLocked runs for each quest that needs the pass, even if the quest is then skipped.
        // Only those whose lock has just changed to open get past this line.
        if (!((*quest).*needsPass)() || !quest->SetIsLocked(IsLocked(*quest)) || quest->IsLocked()) continue;
        // Made at the first unlocking, whether or not that quest has earned anything.
        if (!earned) earned.emplace();
        if (quest->State() == Completed || quest->State() == Finished)
            earned->emplace_back(quest->RewardStuffId(), quest->RewardStuffCount());
    }
    return earned;
}

int QuestsManager::TotalDailyQuests() const {
    const auto rolling = BaseDataFacade::Instance().QuestRollingDefs();
    const int day = _serverState->TimeSync().GetServerNow().DayOfWeek();
    const auto countOf = [&](const Core::List<int>& counts) {
        if (counts.size() == DaysOfWeek) return counts[day];
        _log->Warn("Quests rolling info length isn't seven.");
        return 0;
    };
    // With counts of 3 and 1 for today, a VIP player gets 4 and others 3. Without the pass the VIP
    // list isn't even looked at.
    return countOf(rolling->DailyCount) + (_vipPass->IsVipPassActive() ? countOf(rolling->DailyVipCount) : 0);
}

// Both times are midnights by the server's clock, and the VIP counts have no say in them.
std::map<ClientQuestSection, Core::DateTime> QuestsManager::ExpirationTimes() const {
    const auto rolling = BaseDataFacade::Instance().QuestRollingDefs();
    const auto now = _serverState->TimeSync().GetServerNow();
    return {{ClientQuestSection::Daily, NextRolling(now, rolling->DailyCount)},
            {ClientQuestSection::Season, NextRolling(now, rolling->SeasonCountFree)}};
}

} // namespace Game::Client::Quests
