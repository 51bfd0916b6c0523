/*
 * Pays the player after a match and answers his requests about reward videos, stickers and another
 * match. AddBattleAnswers hooks this into the service: a finished match comes to Pay, which
 * advances the quests, credits the profile and completes the result rows. AnswerVideo chooses by
 * the type of the request and the point that it names. The videos that give something all go
 * through CountVideo, which keeps the daily limit, and they change the profile inside
 * ChangePlayer.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Gifts.h"
#include "tools/GameService/Pay.h"
#include "tools/GameService/Season.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Treasury.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace Game::Common::Entities::Quest;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::AdRewardPointCode;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileChangeType;

namespace {

/// How far a match brings a quest: what it asks for is told by its picture.
int ProgressOf(const QuestClientInfo& quest, const PlayerBattleRawStatsDto& record, int characterId) {
    // A relation that the quest doesn't name excludes nothing. A quest with only Character 5
    // counts matches of hero 5 in every game mode.
    const auto isFor = [&](QuestRelation relation, int value) {
        const auto wanted = quest.Relations.find(relation);
        return wanted == quest.Relations.end() || wanted->second == value;
    };
    if (!isFor(QuestRelation::Character, characterId) ||
        !isFor(QuestRelation::GameMode, static_cast<int>(record.GameMode)))
        return 0;
    switch (quest.ClientTextId) {
    // The comparison becomes 1 or 0, so a win is one step and any other place none.
    case QuestDescription::Win: return record.Place == 1;
    case QuestDescription::Collector: return record.VudovazTakenAway;
    case QuestDescription::Kill_Zombie: return record.ZombiesKilled;
    case QuestDescription::Play_Mode: return 1;
    default: return 0;
    }
}

void AdvanceQuests(GameService::Service& service, const PlayerBattleRawStatsDto& record) {
    auto& quests = service.Player.Quests;
    // Goes through the definitions rather than the player's list, so a quest enters that list with
    // the first match that advances it.
    for (const auto& [id, quest] : BaseDataFacade::Instance().QuestClientDefs()) {
        const int progress = ProgressOf(*quest, record, service.Player.Profile.InventorySlot->Character);
        if (progress == 0) continue;
        auto known = std::ranges::find(quests, id, &UserQuestDto::Id);
        if (known == quests.end()) {
            quests.push_back({.Id = id, .State = UserQuestState::Running});
            // Adding may move the vector's storage and invalidate the old iterator, so it is taken
            // anew.
            known = quests.end() - 1;
        }
        // A quest that is no longer running is neither counted nor reported again.
        if (known->State != UserQuestState::Running) continue;
        // The counter stops at the goal, so the comparison below can test for equality: with
        // Amount 10, Counter 8 and a progress of 5 it becomes 10, not 13, and the quest is
        // completed.
        known->Counter = std::min(known->Counter + progress, quest->Amount);
        if (known->Counter == quest->Amount) known->State = UserQuestState::Completed;
        QuestUpdatedS2C message;
        message.UserQuest = *known;
        service.Send(message);
    }
}

/// First the quests, then the profile, then the results.
MatchResultsS2C Pay(GameService::Service& service, uint8_t number, const BattlePlan& plan,
                    std::span<const PlayerBattleRawStatsDto> records) {
    auto results = ResultsFor(number, plan.Room, records);
    // Numbers of players start at 1 and the list at 0, so number must never be 0 here.
    const auto own = std::ranges::find(records, plan.Room.Players[number - 1u]->Id, &PlayerBattleRawStatsDto::ProfileId);
    // Without a record of his own, or with Settings.Setup, the results go back unpaid and the
    // quests stay as they are.
    if (own == records.end() || service.Settings.Setup) return results;
    AdvanceQuests(service, *own);
    const auto& user = service.Player.Profile;
    // Read before the pay, which may change what IsTired looks at; the row has to tell how he
    // entered the match.
    const bool wasTired = IsTired(user);
    service.ChangePlayer(
        [&](Player& player) {
            results.Reward = PayMatch(player.Profile, *own, plan.IsRevenge);
            player.Championship.Score += own->VudovazTakenAway;
        },
        UserProfileChangeType::Battle);
    // The reference shows the profile as it is after ChangePlayer, so treasury, rank and battle
    // count already include this match.
    results.UpdatedTreasury = user.Treasury;
    for (auto& row : results.Results) {
        if (row->ProfileId != user.Id) continue;
        row->Rank = user.Characters.At(user.InventorySlot->Character).Rank;
        row->IsTired = wasTired;
        row->BattleCount = user.Resources.At(ResourceType::BattleCount);
    }
    return results;
}

constexpr auto Day = Core::TimeSpan(Core::TimeSpan::TicksPerDay);

/// True when he may see all videos again.
bool RenewVideos(UserProfileEntry& user) {
    const auto now = Core::PreciseDateTime::Now();
    // The day runs from the last renewal, not from midnight. Renewed at 15:00, the videos stay
    // counted until 14:59 the next day and are free again at 15:00; the next day then starts at
    // the moment of this call.
    if (now < user.AdRewards->UpdateTime + Day) return false;
    user.AdRewards->Points.clear();
    user.AdRewards->CurrentTvShopSlot = 0;
    user.AdRewards->UpdateTime = now;
    return true;
}

/// True when he may see another such video today.
bool CountVideo(UserProfileEntry& user, AdRewardPointCode point) {
    // Must come first, or the counts of a day that is over would still block him.
    RenewVideos(user);
    const auto ads = BaseDataFacade::Instance().Ads();
    const auto config = ads ? ads->Points.Get(point) : nullptr;
    auto& seen = user.AdRewards->Points[point];
    if (!seen) seen = Core::New;
    // Counts only while below the limit, and the raised count is at least 1 and so true. With
    // CountPerDay 3 the first three calls leave 1, 2 and 3; the fourth returns false and leaves 3.
    // A point without a config is never granted.
    return config && seen->UsedCount < config->CountPerDay && ++seen->UsedCount;
}

ApiMsgAds::ConsumeAdRewardS2C RefillByVideo(GameService::Service& service) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    // Set in advance, so that every early return from the change below already carries the
    // refusal.
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        [&](Player& player) {
            // The treasury is asked for first, so no video is used up when there is nothing to
            // refill.
            if (!player.Profile.Treasury || !CountVideo(player.Profile, AdRewardPointCode::TreasuryRefill)) return;
            FillHalf(player.Profile);
            reply.Result = AdRewardResultCode::Success;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

/// The reward of the step at which he is today.
ApiMsgAds::ConsumeAdRewardS2C PayVideo(GameService::Service& service) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        [&](Player& player) {
            const auto& slots = BaseDataFacade::Instance().Ads()->TvShopSlots;
            if (!CountVideo(player.Profile, AdRewardPointCode::TvShop)) return;
            const auto slot = static_cast<size_t>(player.Profile.AdRewards->CurrentTvShopSlot);
            // With three slots the steps 0, 1 and 2 pay; step 3 is past the end and gives nothing
            // until RenewVideos sets the step back to 0. An empty slot pays nothing and doesn't
            // move him on.
            if (slot >= slots.size() || slots[slot].empty()) return;
            const auto& reward = *slots[slot][0];
            reply.Rewards = Give(player, reward.StuffId, reward.Amount);
            ++player.Profile.AdRewards->CurrentTvShopSlot;
            reply.Result = AdRewardResultCode::Success;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

ApiMsgAds::ClaimBattleBonusS2C ClaimBattleBonus(GameService::Service& service) {
    ApiMsgAds::ClaimBattleBonusS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        [&](Player& player) {
            auto& profile = player.Profile;
            if (!CountVideo(profile, AdRewardPointCode::BattleBonus)) return;
            const auto& bonus = *BaseDataFacade::Instance().Ads()->BattleReward;
            profile.Resources[ResourceType::Vudovaz] += bonus.FixedVudovaz;
            AddBattlePoints(profile, bonus.FixedBp);
            // Set, not added, unlike the Vudovaz above: with one bonus left and a BonusCount of 3
            // he has 3 afterwards, not 4.
            profile.Resources[ResourceType::BattleAdBonuses] = bonus.BonusCount;
            reply.Result = AdRewardResultCode::Success;
            reply.Vudovaz = bonus.FixedVudovaz;
            reply.Bp = bonus.FixedBp;
            reply.BonusCount = bonus.BonusCount;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

ApiMsgAds::CheckAdTimerS2C CheckAdTimer(GameService::Service& service) {
    ApiMsgAds::CheckAdTimerS2C reply;
    service.ChangePlayer([&](Player& player) { reply.WasUpdated = RenewVideos(player.Profile); },
                         UserProfileChangeType::AdPoint);
    // Worked out after the possible renewal, so right after one it is nearly a whole day rather
    // than a time already past.
    reply.TimeUntilUpdate = service.Player.Profile.AdRewards->UpdateTime + Day - Core::PreciseDateTime::Now();
    return reply;
}

} // namespace

// An empty result stands for a request or a point that isn't dealt with here.
Core::Poly<ApiMsgAds> AnswerVideo(GameService::Service& service, const ApiMsgAds& request) {
    if (dynamic_cast<const ApiMsgAds::CheckAdTimerC2S*>(&request)) return CheckAdTimer(service);
    if (dynamic_cast<const ApiMsgAds::ClaimBattleBonusC2S*>(&request)) return ClaimBattleBonus(service);
    const auto* reward = dynamic_cast<const ApiMsgAds::ConsumeAdRewardC2S*>(&request);
    if (reward && reward->Point == AdRewardPointCode::TreasuryRefill) return RefillByVideo(service);
    if (reward && reward->Point == AdRewardPointCode::TvShop) return PayVideo(service);
    return {};
}

void AddBattleAnswers(GameService::Service& service) {
    // The handlers hold the service by reference and are stored in that same service, so it must
    // stay at its address.
    service.Fights.Pay = [&service](uint8_t number, const BattlePlan& plan, auto records) {
        return Pay(service, number, plan, records);
    };
    service.On<ShowStickerC2S>([&service](Connection& client, const ShowStickerC2S& message) {
        service.Fights.ShowSticker(client, message.StickerId);
    });
    service.On<ApiPlayAgainC2S>([&service](Connection& client, const ApiPlayAgainC2S&) {
        ApiMsgPlayAgain::AgreeS2C agreed;
        agreed.Result = StatusCode::Ok;
        // The agreement is settled before this call, so the reply says Ok whatever comes of it.
        service.Fights.PlayAgain(client);
        ApiPlayAgainS2C reply;
        reply.Msg = agreed;
        return reply;
    });
}

} // namespace Tools::GameService
