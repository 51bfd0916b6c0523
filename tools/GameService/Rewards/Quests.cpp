/*
 * Hands quests to players, counts what they do for them and sees to the rewards. RenewQuests swaps
 * the quests on a new day; deeds, matches and things owned reach Advance, which completes a quest
 * at its full amount. From there it either waits for the player to claim it with QuestFinishC2S or
 * goes into UnpaidQuests, which PayDoneQuests works off. The player holds only id, state, counter
 * and end; the rest is looked up in the definitions. Changes of a quest are sent to the client by
 * Tell.
 */
#include "tools/GameService/Rewards/Quests.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "tools/GameService/Matches/ModeSlots.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/QuestProgress/QuestProgress.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::Quest;
using namespace Game::Common::Protocol;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Quest::IsClaimed;
using enum UserQuestState;

namespace {

constexpr auto EventTime = Core::TimeSpan(3 * Core::TimeSpan::TicksPerDay);

/// Quests of which so many come together.
struct Pool {
    ClientQuestSection Section;
    bool IsPaid, IsVip;
    // One number for each day of the week, 0 when none come that day. Events have no such list, so
    // they must stay out of Pools, where it is read without a check.
    Core::List<int> QuestRollingInfo::*Counts;

    bool Has(const QuestClientInfo& quest) const {
        // Quests of a special type belong to no pool; RenewQuests begins them apart.
        return quest.Section == Section && quest.IsPaid == IsPaid && quest.IsVip == IsVip &&
               quest.SpecialType == SpecialQuestType::None;
    }
};
constexpr Pool Pools[] = {{ClientQuestSection::Daily, false, false, &QuestRollingInfo::DailyCount},
                          {ClientQuestSection::Daily, false, true, &QuestRollingInfo::DailyVipCount},
                          {ClientQuestSection::Season, false, false, &QuestRollingInfo::SeasonCountFree},
                          {ClientQuestSection::Season, true, false, &QuestRollingInfo::SeasonCountPaid},
                          {ClientQuestSection::Season, false, true, &QuestRollingInfo::SeasonCountVip}};
/// One after the other.
constexpr Pool Events{ClientQuestSection::Event, false, false, nullptr};

const QuestClientInfo& InfoOf(int id) {
    return BaseDataFacade::Instance().QuestClientDefs().At(id);
}

/// Nothing when the definitions don't know it any more.
template <class F> bool Is(const UserQuestDto& quest, F condition) {
    // False means either an unknown id or a condition not met. InfoOf, in contrast, is for ids
    // that are known to be there.
    const auto info = BaseDataFacade::Instance().QuestClientDefs().Get(quest.Id);
    return info && condition(*info);
}

void Tell(Service& service, const Player& player, const UserQuestDto& quest) {
    QuestUpdatedS2C message;
    message.UserQuest = quest;
    service.Send(player, message);
}

QuestProgress::Owner OwnerOf(const Player& player) {
    // Only ties that start from him count, not those of others to him.
    const auto isFriend = [&](const Tie& tie) { return tie.From == player.Profile.Id && tie.IsFriend; };
    return {player.Profile, static_cast<int>(std::ranges::count_if(player.Ties, isFriend))};
}

/// What he has already counts.
void Begin(Service& service, Player& player, int id, std::optional<Core::DateTime> expiresAt = {}) {
    // Where Reached has nothing to tell, the counter starts at zero.
    const int reached = QuestProgress::Reached(InfoOf(id), OwnerOf(player)).value_or(0);
    player.Quests.push_back({.Id = id, .State = Running, .Counter = reached, .ExpiresAt = expiresAt});
    Tell(service, player, player.Quests.back());
}

template <class F> void End(Service& service, Player& player, F isOver) {
    // The list is taken out whole and those that stay are put back in their old order, on which
    // LastOf relies. While isOver runs, player.Quests is only partly filled, so it should judge by
    // the quest it gets.
    for (auto& quest : std::exchange(player.Quests, Core::New)) {
        if (!isOver(quest)) {
            player.Quests.push_back(quest);
            continue;
        }
        // An old entry goes first: a reward that waited for a pass lapses with its quest. A
        // completed quest that he had to claim himself is entered instead, so its reward is still
        // paid.
        auto& unpaid = player.UnpaidQuests;
        unpaid.erase(std::ranges::remove(unpaid, quest.Id).begin(), unpaid.end());
        if (quest.State == Completed && Is(quest, IsClaimed))
            unpaid.push_back(quest.Id); // he hasn't taken it
        quest.State = Expired;
        Tell(service, player, quest);
    }
}

/// The last day, up to today, on which such quests came; the zero date when they never do.
Core::DateTime LastRolling(const Core::List<int>& counts, Core::DateTime today) {
    // Goes back from today, one day per entry: if only Mondays have a number and today is
    // Thursday, the fourth step finds Monday. The list is read by weekday and so needs an entry
    // for each.
    for (int days = 0; days < std::ssize(counts); ++days) {
        const auto day = today - Core::TimeSpan(days * Core::TimeSpan::TicksPerDay);
        if (counts[static_cast<size_t>(day.DayOfWeek())] != 0) return day;
    }
    return {};
}

/// Today, or for what stays longer, also one of these days.
bool IsModeThere(const Service& service, const Player& player, const QuestClientInfo& quest,
                 GameModeCode mode) {
    // A daily quest needs a mode that is open now. Others accept one that is shown but closed or
    // that comes later, as long as the slot has next modes.
    return std::ranges::any_of(SlotsOf(service, player).GameModeSlots, [&](const auto& slot) {
        const auto isIt = [&](const auto& next) { return next->GameMode == mode; };
        const bool isShown = slot->CurrentGameMode == mode;
        return (isShown && slot->IsAvailable) ||
               (quest.Section != ClientQuestSection::Daily && !slot->NextModes.empty() &&
                (isShown || std::ranges::any_of(slot->NextModes, isIt)));
    });
}

/// Whoever and whatever he needs is there, and something is left to do.
bool CanBeDone(const Service& service, const Player& player, const QuestClientInfo& quest) {
    const auto& user = player.Profile;
    if (!QuestProgress::CanBegin(quest, OwnerOf(player))) return false;
    // All relations must hold; a kind that isn't known here is no obstacle.
    return std::ranges::all_of(quest.Relations, [&](const auto& relation) {
        const auto [kind, value] = relation;
        if (kind == QuestRelation::Character) return user.Characters.Contains(value);
        if (kind == QuestRelation::GameMode)
            return IsModeThere(service, player, quest, static_cast<GameModeCode>(value));
        if (kind != QuestRelation::CustomizationItem) return true;
        const auto item = user.CustomizationItems.Get(value);
        // Level 0 means that he has only cards of it.
        return item && item->Level > 0;
    });
}

/// So many of the pool, from behind that quest on, and then again from the first.
std::vector<int> Next(const Service& service, const Player& player, const Pool& pool, int last, int count) {
    std::vector<int> ids;
    for (const auto& [id, quest] : BaseDataFacade::Instance().QuestClientDefs())
        if (pool.Has(*quest) && CanBeDone(service, player, *quest)) ids.push_back(id);
    // Needs the ids in ascending order. With 3, 5, 8 and 9 and a last one of 5 the order becomes
    // 8, 9, 3, 5. The last one needn't be among them: 6 gives the same, and 9 or more starts again
    // from 3.
    std::ranges::rotate(ids, std::ranges::upper_bound(ids, last));
    // Fewer candidates give fewer quests, and a count below zero, as left after the videos are
    // taken off, gives none.
    ids.resize(std::min(ids.size(), static_cast<size_t>(std::max(count, 0))));
    return ids;
}

int LastOf(const Pool& pool, const Player& player) {
    // The last in the order of his list, not the highest id; 0 when he has none of the pool.
    int last = 0;
    for (const auto& quest : player.Quests)
        if (Is(quest, [&](const auto& info) { return pool.Has(info); })) last = quest.Id;
    return last;
}

/// Videos bring the rest of a day's quests.
int LeftToVideos(const Pool& pool) {
    using Game::Common::Definitions::Enums::AdRewardPointCode;
    const auto ads = BaseDataFacade::Instance().Ads();
    // Pools are compared by address, so the caller has to pass the entry of Pools itself and not a
    // copy.
    const auto point =
        ads && &pool == &Pools[0] ? ads->Points.Get(AdRewardPointCode::ExtraDailyQuest) : nullptr;
    return point ? point->CountPerDay : 0;
}

bool HasPassFor(const QuestClientInfo& quest, const UserProfileEntry& user) {
    using Game::Common::Definitions::Enums::LicenceFlags;
    using Game::Common::Helpers::LicenceData;
    // A quest that is both paid and for VIPs needs both passes; one that is neither is open to
    // everybody.
    return (!quest.IsPaid || HasPassOf(user, user.LastBpSeasonId)) &&
           (!quest.IsVip || LicenceData{user.Licences}.HasLicence(LicenceFlags::RoleVipPass));
}

void Advance(Service& service, Player& player, UserQuestDto& quest, int progress) {
    const auto& info = InfoOf(quest.Id);
    // Capped at the amount: 8 of 10 plus 5 gives 10. Callers pass only running quests, since a
    // completed one would be entered as unpaid a second time. The list of quests itself isn't
    // changed, so they may call this while they loop over it.
    quest.Counter = std::min(quest.Counter + progress, info.Amount);
    if (quest.Counter == info.Amount) {
        quest.State = Completed;
        if (!IsClaimed(info)) player.UnpaidQuests.push_back(quest.Id);
    }
    Tell(service, player, quest);
}

/// False when no such quest runs.
template <class F> bool Complete(Service& service, Player& player, F isMeant) {
    for (auto& quest : player.Quests) {
        if (quest.State != Running || !Is(quest, isMeant)) continue;
        // The full amount completes it whatever the counter was. Only the first match in his list
        // is taken.
        Advance(service, player, quest, InfoOf(quest.Id).Amount);
        return true;
    }
    return false;
}

bool IsOfAPool(const QuestClientInfo& quest) {
    return Events.Has(quest) || std::ranges::any_of(Pools, [&](const auto& pool) { return pool.Has(quest); });
}

bool Has(const Player& player, int id) {
    return std::ranges::find(player.Quests, id, &UserQuestDto::Id) != player.Quests.end();
}

/// They stay until he takes their reward.
void BeginTasks(Service& service, Player& player) {
    // Has also finds finished tasks, which stay in the list, so they don't begin again.
    for (const auto& [id, quest] : BaseDataFacade::Instance().QuestClientDefs())
        if (quest->Section == ClientQuestSection::Task && !Has(player, id) &&
            CanBeDone(service, player, *quest))
            Begin(service, player, id);
}

} // namespace

void RenewQuests(Service& service, Player& player) {
    using Game::Common::Definitions::Enums::FeatureCodes;
    if (!Core::HasFlags(player.Profile.AvailableFeatures, FeatureCodes::Quests)) return;
    const auto today = Core::PreciseDateTime::Now().Date();
    // The day is noted before the work, and a second call on the same day ends below.
    auto before = std::exchange(player.QuestsRenewed, today);
    if (before == today) return;
    if (before > today) before = today - Core::TimeSpan::FromDays(1); // the clock was ahead
    const auto& definitions = BaseDataFacade::Instance();
    const auto rolling = definitions.QuestRollingDefs();
    for (const auto& pool : Pools) {
        const auto& counts = (*rolling).*pool.Counts;
        const auto day = LastRolling(counts, today);
        // Who was here on Tuesday has seen Monday's quests and keeps them on Thursday. A pool that
        // never rolls has the zero date and stays as well.
        if (day <= before) continue;
        // Read before End removes them, or the next ones would start from the first id again.
        const int last = LastOf(pool, player);
        End(service, player,
            [&](const auto& quest) { return Is(quest, [&](const auto& info) { return pool.Has(info); }); });
        // The number is that of the day on which they came, not of today: who comes on Wednesday
        // gets what Monday brought, less those left to videos.
        for (const int id : Next(service, player, pool, last,
                                 counts[static_cast<size_t>(day.DayOfWeek())] - LeftToVideos(pool)))
            Begin(service, player, id);
    }
    // Noted before the old event goes, so that the new one is the next in turn.
    const int lastEvent = LastOf(Events, player);
    // Static daily quests end on each new day and begin afresh further down. An event ends on its
    // date; one that has more than its full time left began while the clock was ahead and ends
    // too.
    End(service, player, [&](const auto& quest) {
        const bool isForToday = Is(quest, [](const auto& info) {
            return info.Section == ClientQuestSection::Daily && info.SpecialType == SpecialQuestType::Static;
        });
        return isForToday ||
               (quest.ExpiresAt && (*quest.ExpiresAt <= today || *quest.ExpiresAt > today + EventTime));
    });
    // 0 means that no event is running: one that began on the 1st blocks the next until the 4th.
    if (LastOf(Events, player) == 0)
        for (const int id : Next(service, player, Events, lastEvent, 1))
            Begin(service, player, id, today + EventTime);
    // What belongs to no pool has no number to keep to: whatever he lacks and can do begins.
    for (const auto& [id, quest] : definitions.QuestClientDefs())
        if (quest->Section != ClientQuestSection::Task && !IsOfAPool(*quest) && !Has(player, id) &&
            CanBeDone(service, player, *quest))
            Begin(service, player, id);
    BeginTasks(service, player);
    if (!player.UnpaidQuests.empty()) service.ChangePlayer(player, [](auto&) {}); // which pays them
}

void LookAtQuests(Service& service, Player& player) {
    const auto owner = OwnerOf(player);
    for (auto& quest : player.Quests) {
        std::optional<int> reached;
        // Is serves only to look up the definition; without one, nothing is reached.
        if (quest.State == Running)
            Is(quest, [&](const auto& info) {
                reached = QuestProgress::Reached(info, owner);
                return true;
            });
        // Counters never go back: with 5 friends counted and 3 left, 5 stays. Advance adds, so it
        // gets the difference.
        if (reached && *reached > quest.Counter) Advance(service, player, quest, *reached - quest.Counter);
    }
    // What a pass has paid goes with it: the next one would promise it again.
    End(service, player, [&](const auto& quest) {
        // A completed quest that still waits among the unpaid ones is kept, so that a later pass
        // can pay for it.
        const auto& unpaid = player.UnpaidQuests;
        return quest.State == Completed && std::ranges::find(unpaid, quest.Id) == unpaid.end() &&
               Is(quest, [&](const auto& info) { return !HasPassFor(info, player.Profile); });
    });
    BeginTasks(service, player);
}

void CountDeed(Service& service, Player& player, QuestDescription deed) {
    // All running quests with this deed gain one, not just the first.
    for (auto& quest : player.Quests)
        if (quest.State == Running && Is(quest, [&](const auto& info) { return info.ClientTextId == deed; }))
            Advance(service, player, quest, 1);
}

void AdvanceQuests(Service& service, Player& player, const PlayerBattleRawStatsDto& record) {
    // Comes first, so that a match on a new day counts for that day's quests and not for
    // yesterday's.
    RenewQuests(service, player);
    const QuestProgress::PlayedMatch match{.Record = record,
                                           .CharacterId = player.Profile.InventorySlot->Character,
                                           .IsInTeam = service.PartyOf(player).has_value()};
    for (auto& quest : player.Quests) {
        int progress = 0;
        // The result of Is is of no interest: progress is set inside, and stays 0 for a quest that
        // the definitions don't know.
        if (quest.State == Running)
            Is(quest, [&](const auto& info) { return progress = QuestProgress::ProgressOf(info, match); });
        if (progress > 0) Advance(service, player, quest, progress);
    }
}

void PayDoneQuests(Player& player) {
    Core::List<int> locked = Core::New;
    // Of 4, 7 and 9, with a pass missing for 7, the player is paid for 4 and 9, and 7 waits for
    // the next call. Ids without a definition are dropped.
    for (const int id : std::exchange(player.UnpaidQuests, Core::New)) {
        const auto quest = BaseDataFacade::Instance().QuestClientDefs().Get(id);
        if (!quest) continue;
        if (HasPassFor(*quest, player.Profile))
            Give(player, quest->RewardStuffId, quest->RewardStuffCount);
        else
            locked.push_back(id);
    }
    player.UnpaidQuests = std::move(locked);
}

bool AddDailyQuest(Service& service, Player& player) {
    const auto& pool = Pools[0];
    // Asks for all candidates and takes the first that he hasn't got, beginning behind his latest
    // one. False when he has them all or can do none.
    for (const int id : Next(service, player, pool, LastOf(pool, player), std::numeric_limits<int>::max())) {
        if (Has(player, id)) continue;
        Begin(service, player, id);
        return true;
    }
    return false;
}

bool CompleteVideoQuest(Service& service, Player& player) {
    return Complete(service, player,
                    [](const auto& info) { return info.Id == Game::Common::Entities::Quest::AdQuestId; });
}

void AddQuestAnswers(Service& service) {
    service.On<QuestGetAllC2S>([&service](Connection& client, const auto&) {
        // The list may be asked for on a new day before anything else has renewed it.
        RenewQuests(service, *client.Player);
        QuestGetAllS2C reply;
        reply.UserQuests = Core::New;
        for (const auto& quest : client.Player->Quests)
            if (quest.State != Finished) reply.UserQuests.push_back(quest);
        return reply;
    });
    service.On<QuestTriggerSpecialC2S>([&service](Connection& client, const QuestTriggerSpecialC2S& message) {
        // Inside ChangePlayer, because completing may leave a reward to be paid.
        service.ChangePlayer(*client.Player, [&](Player&) {
            Complete(service, *client.Player, [&](const auto& info) {
                return Game::Common::Entities::Quest::IsOfAChannel(info) &&
                       info.SpecialType == message.QuestType;
            });
        });
    });
    service.On<QuestFinishC2S>([&service](Connection& client, const QuestFinishC2S& request) {
        QuestFinishS2C reply;
        reply.Rewards = Core::New;
        auto& quests = client.Player->Quests;
        const auto quest = std::ranges::find(quests, request.QuestId, &UserQuestDto::Id);
        // Quests that pay by themselves can't be claimed here, or they would bring their reward
        // twice.
        if (quest == quests.end() || quest->State != Completed || !Is(*quest, IsClaimed)) return reply;
        const auto& info = InfoOf(quest->Id);
        // The quest stays completed, and he can claim it once he has the pass.
        if (!HasPassFor(info, client.Player->Profile)) return reply;
        // Set before the reward is given, so a repeated request finds it no longer completed.
        // After this the iterator isn't used again, while info belongs to the definitions and
        // doesn't depend on his list.
        quest->State = Finished;
        Tell(service, *client.Player, *quest);
        service.ChangePlayer(*client.Player, [&](Player& player) {
            reply.Rewards = Give(player, info.RewardStuffId, info.RewardStuffCount);
        });
        return reply;
    });
}

} // namespace Tools::GameService
