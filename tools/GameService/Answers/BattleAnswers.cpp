/*
 * Pays for what a player has done: matches when they end and videos when he has seen them. Fights
 * calls Pay through the hook that AddBattleAnswers sets, while AnswerVideo is given the requests
 * about videos and returns the reply. The videos that are paid share PayForVideo, which counts one
 * against the daily limit, lets a small function give the reward and takes the count back if there
 * was nothing to give. Changes go through ChangePlayer with a type that says what they are about.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Rewards/Treasury.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Championship.h"
#include "tools/GameService/Social/Contest.h"
#include "tools/QuestProgress/QuestProgress.h"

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
                    std::span<const PlayerBattleRawStatsDto> records, bool isCutOff) {
    // Everybody's results are made first, because they are returned even when the player gets
    // nothing: if he has no record, if the match had a setup, or if it was a trial.
    auto results = ResultsOf(plan.Room, records);
    const auto own = std::ranges::find(records, player.Profile.Id, &PlayerBattleRawStatsDto::ProfileId);
    const bool isTrial = plan.Room.Descriptor->GameModeIdent.Slot ==
                         Game::Common::Definitions::Enums::GameModeConfigSlot::Demo;
    if (own == records.end() || service.Settings.Setup || isTrial) return results;
    const auto mode = plan.Room.Descriptor->GameModeIdent;
    // A newcomer's match only counts as played. It brings no reward and no progress in quests,
    // contest or championship.
    if (Game::Common::Definitions::Enums::IsNewbieMode(mode.Mode)) {
        service.ChangePlayer(player, [&](Player& player) { CountFirstMatch(player.Profile, mode); });
        return results;
    }
    const auto record = Judge(plan.Room, records, *own);
    AdvanceQuests(service, player, record);
    const auto& user = player.Profile;
    // Read before the payment, which may change it: the results should tell how he was in this
    // match. The user is a reference and shows the new values after the change.
    const bool wasTired = IsTired(user);
    service.ChangePlayer(
        player,
        [&](Player& player) {
            // Must come before the contest below, which reads the collected amount from this
            // reward.
            results.Reward = PayMatch(player.Profile, record, plan.IsRevenge, plan.League);
            CountFirstMatch(player.Profile, mode);
            using enum OfferConditions::EventKind;
            RememberForOffers(player, QuestProgress::HasWon(record) ? Won : Lost,
                              player.Profile.InventorySlot->Character, record.Deaths);
            CountForChampionship(player, record.VudovazTakenAway);
            player.Profile.Badges->KillAssistCount += record.KillAssists;
            // The contest is only counted for those to whom high scores are open. The last
            // argument is true only for a match that wasn't cut off and a player without a team.
            if (Core::HasFlags(user.AvailableFeatures, FeatureCodes::HighScores))
                CountForContest(player.Contest, record, results.Reward->DetailedCollected->Vudovaz->BaseValue,
                                !isCutOff && !service.HasTeam(player));
        },
        UserProfileChangeType::Battle);
    RenewQuests(service, player); // their door may be open now
    // From here on the user is read after payment, so the treasury, the rank and the count of
    // battles already include this match. Only his own row is completed; the others stay as
    // ResultsOf made them.
    results.UpdatedTreasury = user.Treasury;
    for (auto& row : results.Results) {
        if (row->ProfileId != user.Id) continue;
        row->Rank = user.Characters.At(user.InventorySlot->Character).Rank;
        row->IsTired = wasTired;
        row->BattleCount = user.Resources.At(ResourceType::BattleCount);
    }
    return results;
}

/// True when he may see another such video today.
bool CountVideo(UserProfileEntry& user, AdRewardPointCode point) {
    // A new day must be noticed before the limit is checked, or yesterday's videos would count
    // against today's.
    RenewVideos(user, Core::PreciseDateTime::Now());
    const auto ads = BaseDataFacade::Instance().Ads();
    const auto config = ads ? ads->Points.Get(point) : nullptr;
    auto& seen = user.AdRewards->Points[point];
    if (!seen) seen = Core::New;
    // Counts only if allowed, as the increment comes last. With a limit of 3, a count of 2 becomes
    // 3 and gives true; the next call finds 3, changes nothing and gives false. A kind that isn't
    // in the definitions is never allowed.
    return config && seen->UsedCount < config->CountPerDay && ++seen->UsedCount;
}

bool IsSparedVideos(const UserProfileEntry& user) {
    using Game::Common::Definitions::Enums::LicenceFlags;
    constexpr int Spared = static_cast<int>(LicenceFlags::RoleAdSkip);
    // The key of a licence is a set of flags, so it is enough that it contains this one. A licence
    // that has run out doesn't count.
    return std::ranges::any_of(user.Licences, [](const auto& licence) {
        return (static_cast<int>(licence.first) & Spared) && licence.second > Core::PreciseDateTime::Now();
    });
}

/// What `give` puts into the reply for a video of that kind. It says whether there was something.
template <class Reply, class Give>
Reply PayForVideo(GameService::Service& service, Player& player, AdRewardPointCode point, Give give) {
    Reply reply;
    // Holds for every way out that gives nothing, be it the limit or a missing reward; only a
    // successful give replaces it.
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(
        player,
        [&](Player& player) {
            // Counting and giving happen in one change. The functions behind give run only after
            // this, so the definitions of the ads exist and the point has its entry.
            if (!CountVideo(player.Profile, point)) return;
            if (give(player, reply))
                reply.Result = AdRewardResultCode::Success;
            else
                --player.Profile.AdRewards->Points[point]->UsedCount; // he can see it another time
        },
        UserProfileChangeType::AdPoint);
    return reply;
}

bool PayRefill(Player& player, ApiMsgAds::ConsumeAdRewardS2C&) {
    // Without a treasury there is nothing to fill, and false gives him the video back.
    if (!player.Profile.Treasury) return false;
    FillHalf(player.Profile);
    return true;
}

/// Battle points for the season. Whom videos are spared gets all of today's at once.
bool PaySeason(Player& player, ApiMsgAds::ConsumeAdRewardS2C& reply) {
    constexpr int BattlePoints = 100005;
    // Starts at 1, as PayForVideo has counted the first already. If five are allowed a day and
    // this is the second, the loop counts three more and he is paid for four. It ends because
    // CountVideo refuses at the limit, and afterwards nothing is left for today.
    int videos = 1;
    if (IsSparedVideos(player.Profile))
        while (CountVideo(player.Profile, AdRewardPointCode::BattlePass)) ++videos;
    reply.Rewards = Give(player, BattlePoints, videos * BaseDataFacade::Instance().Ads()->BattlePassBp);
    return true;
}

/// A booster for the league.
bool PayCompetitor(Player& player, ApiMsgAds::ConsumeAdRewardS2C& reply) {
    const auto& booster = *BaseDataFacade::Instance().Ads()->ChampBoosterReward;
    reply.Rewards = Give(player, booster.StuffId, booster.Amount);
    return true;
}

/// The reward of the step at which he is today.
bool PayStep(Player& player, ApiMsgAds::ConsumeAdRewardS2C& reply) {
    const auto& slots = BaseDataFacade::Instance().Ads()->TvShopSlots;
    const auto slot = static_cast<size_t>(player.Profile.AdRewards->CurrentTvShopSlot);
    // A negative step becomes a huge number through the cast and is turned away here, too. Past
    // the last step, or at one without rewards, he gets nothing and keeps the video.
    if (slot >= slots.size() || slots[slot].empty()) return false;
    const auto& reward = *slots[slot][0];
    reply.Rewards = Give(player, reward.StuffId, reward.Amount);
    // Moves on only after the reward was given, so that no step is skipped.
    ++player.Profile.AdRewards->CurrentTvShopSlot;
    return true;
}

/// A quest more for today, the quest that was to see a video, or the last day's reward once more. Nothing
/// when there is none.
std::optional<RewardList> PayOnce(GameService::Service& service, Player& player, AdRewardPointCode point) {
    if (point == AdRewardPointCode::DailyLoginReward) {
        // An empty list means that there was no reward to repeat, so it becomes nothing and the
        // video isn't used up.
        auto rewards = RepeatLoginReward(player);
        return rewards.empty() ? std::nullopt : std::optional(std::move(rewards));
    }
    // A quest is paid by the quest itself and leaves no rewards to show. An empty list therefore
    // means success here, and only nullopt means failure; that is why the result is optional.
    const bool isPaid = point == AdRewardPointCode::ExtraDailyQuest ? AddDailyQuest(service, player)
                                                                    : CompleteVideoQuest(service, player);
    return isPaid ? std::optional<RewardList>(Core::New) : std::nullopt;
}

bool PayBattleBonus(Player& player, ApiMsgAds::ClaimBattleBonusS2C& reply) {
    const auto& bonus = *BaseDataFacade::Instance().Ads()->BattleReward;
    player.Profile.Resources[ResourceType::Vudovaz] += bonus.FixedVudovaz;
    AddBattlePoints(player.Profile, bonus.FixedBp);
    // Set and not added: another video fills the bonuses up again and doesn't pile them up, unlike
    // the two amounts above.
    player.Profile.Resources[ResourceType::BattleAdBonuses] = bonus.BonusCount;
    reply.Vudovaz = bonus.FixedVudovaz;
    reply.Bp = bonus.FixedBp;
    reply.BonusCount = bonus.BonusCount;
    return true;
}

ApiMsgAds::CheckAdTimerS2C CheckAdTimer(GameService::Service& service, Player& player) {
    ApiMsgAds::CheckAdTimerS2C reply;
    const auto now = Core::PreciseDateTime::Now();
    service.ChangePlayer(
        player, [&](Player& player) { reply.WasUpdated = RenewVideos(player.Profile, now); },
        UserProfileChangeType::AdPoint);
    // Read after the renewal, which may have moved the time. If the videos were renewed at 10:00
    // and it is 16:00 now, 18 hours are left.
    reply.TimeUntilUpdate = player.Profile.AdRewards->UpdateTime + Core::TimeSpan::FromDays(1) - now;
    return reply;
}

} // namespace

// Chooses by the dynamic type of the request. An empty result means that the request isn't one of
// those handled here, or that its point has no reward.
Core::Poly<ApiMsgAds> AnswerVideo(GameService::Service& service, Player& player, const ApiMsgAds& request) {
    if (dynamic_cast<const ApiMsgAds::CheckAdTimerC2S*>(&request)) return CheckAdTimer(service, player);
    if (dynamic_cast<const ApiMsgAds::ClaimBattleBonusC2S*>(&request))
        return PayForVideo<ApiMsgAds::ClaimBattleBonusS2C>(service, player, AdRewardPointCode::BattleBonus,
                                                           &PayBattleBonus);
    const auto* reward = dynamic_cast<const ApiMsgAds::ConsumeAdRewardC2S*>(&request);
    if (!reward) return {};
    const auto point = reward->Point;
    // Generic, so that it takes the plain functions as well as the lambda below, which needs the
    // service and the point.
    const auto pay = [&](auto give) {
        return PayForVideo<ApiMsgAds::ConsumeAdRewardS2C>(service, player, point, give);
    };
    switch (point) {
        using enum AdRewardPointCode;
    case TreasuryRefill: return pay(&PayRefill);
    case TvShop: return pay(&PayStep);
    case BattlePass: return pay(&PaySeason);
    case ChampBooster: return pay(&PayCompetitor);
    case ExtraDailyQuest:
    case AdQuest:
    case DailyLoginReward:
        return pay([&](Player& player, ApiMsgAds::ConsumeAdRewardS2C& reply) {
            auto rewards = PayOnce(service, player, point);
            if (rewards) reply.Rewards = std::move(*rewards);
            // Tells by the optional and not by the list whether something was given, so a quest
            // with an empty list still uses the video.
            return rewards.has_value();
        });
    default: return {};
    }
}

void AddBattleAnswers(GameService::Service& service) {
    // Must be set before the first match ends, as Fights has its players paid through it.
    service.Fights.Pay = [&service](Player& player, const BattlePlan& plan, auto records, bool isCutOff) {
        return Pay(service, player, plan, records, isCutOff);
    };
    service.On<ShowStickerC2S>([&service](Connection& client, const ShowStickerC2S& message) {
        service.Fights.ShowSticker(client, message.StickerId);
    });
    service.On<ApiPlayAgainC2S>([&service](Connection& client, const ApiPlayAgainC2S&) {
        // The agreement doesn't depend on what Fights makes of it: PlayAgain gives no result that
        // is looked at, and the client is told Ok in any case.
        ApiMsgPlayAgain::AgreeS2C agreed;
        agreed.Result = StatusCode::Ok;
        service.Fights.PlayAgain(client);
        ApiPlayAgainS2C reply;
        reply.Msg = agreed;
        return reply;
    });
}

} // namespace Tools::GameService
