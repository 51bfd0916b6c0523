#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Treasury.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Contest.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::AdRewardPointCode;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileChangeType;

namespace {

/// First the quests, then the profile, then the results.
MatchResultsS2C Pay(GameService::Service& service, Player& player, const BattlePlan& plan,
                    std::span<const PlayerBattleRawStatsDto> records) {
    auto results = ResultsOf(plan.Room, records);
    const auto own = std::ranges::find(records, player.Profile.Id, &PlayerBattleRawStatsDto::ProfileId);
    const bool isTrial = plan.Room.Descriptor->GameModeIdent.Slot ==
                         Game::Common::Definitions::Enums::GameModeConfigSlot::Demo;
    if (own == records.end() || service.Settings.Setup || isTrial) return results;
    auto record = *own;
    record.Place = PaidPlace(plan.Room, records, record);
    AdvanceQuests(service, player, record);
    const auto& user = player.Profile;
    const bool wasTired = IsTired(user);
    service.ChangePlayer(
        player,
        [&](Player& player) {
            results.Reward = PayMatch(player.Profile, record, plan.IsRevenge);
            player.Championship.Score += record.VudovazTakenAway;
            if (Core::HasFlags(user.AvailableFeatures, FeatureCodes::HighScores))
                CountForContest(player.Contest, record);
        },
        UserProfileChangeType::Battle);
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
    if (now < user.AdRewards->UpdateTime + Day) return false;
    user.AdRewards->Points.clear();
    user.AdRewards->CurrentTvShopSlot = 0;
    user.AdRewards->UpdateTime = now;
    return true;
}

/// True when he may see another such video today.
bool CountVideo(UserProfileEntry& user, AdRewardPointCode point) {
    RenewVideos(user);
    const auto ads = BaseDataFacade::Instance().Ads();
    const auto config = ads ? ads->Points.Get(point) : nullptr;
    auto& seen = user.AdRewards->Points[point];
    if (!seen) seen = Core::New;
    return config && seen->UsedCount < config->CountPerDay && ++seen->UsedCount;
}

ApiMsgAds::ConsumeAdRewardS2C RefillByVideo(GameService::Service& service, Player& player) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            if (!player.Profile.Treasury || !CountVideo(player.Profile, AdRewardPointCode::TreasuryRefill))
                return;
            FillHalf(player.Profile);
            reply.Result = AdRewardResultCode::Success;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

bool IsSparedVideos(const UserProfileEntry& user) {
    using Game::Common::Definitions::Enums::LicenceFlags;
    constexpr int Spared = static_cast<int>(LicenceFlags::RoleAdSkip);
    return std::ranges::any_of(user.Licences, [](const auto& licence) {
        return (static_cast<int>(licence.first) & Spared) && licence.second > Core::PreciseDateTime::Now();
    });
}

/// Battle points for the season, or a booster for the league.
ApiMsgAds::ConsumeAdRewardS2C PayCompetitor(GameService::Service& service, Player& player,
                                            AdRewardPointCode point) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            constexpr int BattlePoints = 100005;
            if (!CountVideo(player.Profile, point)) return;
            const auto& ads = *BaseDataFacade::Instance().Ads();
            int videos = 1;
            if (point == AdRewardPointCode::BattlePass && IsSparedVideos(player.Profile))
                while (CountVideo(player.Profile, point)) ++videos; // he gets all of today's at once
            if (point == AdRewardPointCode::BattlePass)
                reply.Rewards = Give(player, BattlePoints, videos * ads.BattlePassBp);
            else
                reply.Rewards = Give(player, ads.ChampBoosterReward->StuffId, ads.ChampBoosterReward->Amount);
            reply.Result = AdRewardResultCode::Success;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

/// The reward of the step at which he is today.
ApiMsgAds::ConsumeAdRewardS2C PayVideo(GameService::Service& service, Player& player) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            const auto& slots = BaseDataFacade::Instance().Ads()->TvShopSlots;
            if (!CountVideo(player.Profile, AdRewardPointCode::TvShop)) return;
            const auto slot = static_cast<size_t>(player.Profile.AdRewards->CurrentTvShopSlot);
            if (slot >= slots.size() || slots[slot].empty()) return;
            const auto& reward = *slots[slot][0];
            reply.Rewards = Give(player, reward.StuffId, reward.Amount);
            ++player.Profile.AdRewards->CurrentTvShopSlot;
            reply.Result = AdRewardResultCode::Success;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

/// A quest more for today, the quest that was to see a video, or the last day's reward once more. Nothing
/// when there is none.
std::optional<RewardList> PayOnce(GameService::Service& service, Player& player, AdRewardPointCode point) {
    if (point == AdRewardPointCode::DailyLoginReward) {
        auto rewards = RepeatLoginReward(player);
        return rewards.empty() ? std::nullopt : std::optional(std::move(rewards));
    }
    const bool isPaid = point == AdRewardPointCode::ExtraDailyQuest ? AddDailyQuest(service, player)
                                                                    : CompleteVideoQuest(service, player);
    return isPaid ? std::optional<RewardList>(Core::New) : std::nullopt;
}

ApiMsgAds::ConsumeAdRewardS2C PayOnceForVideo(GameService::Service& service, Player& player,
                                              AdRewardPointCode point) {
    ApiMsgAds::ConsumeAdRewardS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            if (!CountVideo(player.Profile, point)) return;
            if (auto rewards = PayOnce(service, player, point)) {
                reply.Rewards = std::move(*rewards);
                reply.Result = AdRewardResultCode::Success;
            } else {
                --player.Profile.AdRewards->Points[point]->UsedCount;
            }
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

ApiMsgAds::ClaimBattleBonusS2C ClaimBattleBonus(GameService::Service& service, Player& player) {
    ApiMsgAds::ClaimBattleBonusS2C reply;
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            auto& profile = player.Profile;
            if (!CountVideo(profile, AdRewardPointCode::BattleBonus)) return;
            const auto& bonus = *BaseDataFacade::Instance().Ads()->BattleReward;
            profile.Resources[ResourceType::Vudovaz] += bonus.FixedVudovaz;
            AddBattlePoints(profile, bonus.FixedBp);
            profile.Resources[ResourceType::BattleAdBonuses] = bonus.BonusCount;
            reply.Result = AdRewardResultCode::Success;
            reply.Vudovaz = bonus.FixedVudovaz;
            reply.Bp = bonus.FixedBp;
            reply.BonusCount = bonus.BonusCount;
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

ApiMsgAds::CheckAdTimerS2C CheckAdTimer(GameService::Service& service, Player& player) {
    ApiMsgAds::CheckAdTimerS2C reply;
    service.ChangePlayer(
        player, [&](Player& player) { reply.WasUpdated = RenewVideos(player.Profile); },
        UserProfileChangeType::AdPoint);
    reply.TimeUntilUpdate = player.Profile.AdRewards->UpdateTime + Day - Core::PreciseDateTime::Now();
    return reply;
}

} // namespace

Core::Poly<ApiMsgAds> AnswerVideo(GameService::Service& service, Player& player, const ApiMsgAds& request) {
    if (dynamic_cast<const ApiMsgAds::CheckAdTimerC2S*>(&request)) return CheckAdTimer(service, player);
    if (dynamic_cast<const ApiMsgAds::ClaimBattleBonusC2S*>(&request))
        return ClaimBattleBonus(service, player);
    const auto* reward = dynamic_cast<const ApiMsgAds::ConsumeAdRewardC2S*>(&request);
    if (!reward) return {};
    switch (reward->Point) {
        using enum AdRewardPointCode;
    case TreasuryRefill: return RefillByVideo(service, player);
    case TvShop: return PayVideo(service, player);
    case BattlePass:
    case ChampBooster: return PayCompetitor(service, player, reward->Point);
    case ExtraDailyQuest:
    case AdQuest:
    case DailyLoginReward: return PayOnceForVideo(service, player, reward->Point);
    default: return {};
    }
}

void AddBattleAnswers(GameService::Service& service) {
    service.Fights.Pay = [&service](Player& player, const BattlePlan& plan, auto records) {
        return Pay(service, player, plan, records);
    };
    service.On<ShowStickerC2S>([&service](Connection& client, const ShowStickerC2S& message) {
        service.Fights.ShowSticker(client, message.StickerId);
    });
    service.On<ApiPlayAgainC2S>([&service](Connection& client, const ApiPlayAgainC2S&) {
        ApiMsgPlayAgain::AgreeS2C agreed;
        agreed.Result = StatusCode::Ok;
        service.Fights.PlayAgain(client);
        ApiPlayAgainS2C reply;
        reply.Msg = agreed;
        return reply;
    });
}

} // namespace Tools::GameService
