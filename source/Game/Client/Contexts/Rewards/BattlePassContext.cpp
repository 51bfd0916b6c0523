/*
 * Answers questions about the battle pass by joining the season definitions, the player's profile
 * and the current season id from the server state. Untaken rewards are gathered by Collect and
 * GetPossiblePaidRewards, and HasUnreceivedRewards and IsWaiting decide from those lists. Buying a
 * tier goes to the purchasing context, while claiming a reward and marking a season as shown are
 * requests whose replies carry rewards. The one thing the context holds itself is the subject that
 * delivers what was left of the season before.
 */
#include "Game/Client/Contexts/Rewards/BattlePassContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

#include <ranges>

namespace Game::Client::Contexts {

MEMBERS(BattlePassContext);

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Enums::StuffTypeCode;

namespace {

// Sorted by season id, which the early break in GetLastSeason depends on.
const Core::SortedMap<int, Core::Box<BattlePassSeasonDef>>& Seasons() {
    return BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons;
}

// An id without a definition is not a chest, so MarkCurrentSeasonAsShown keeps such a reward.
bool IsChest(int stuffId) {
    const auto stuff = BaseDataFacade::Instance().StuffDefs().Get(stuffId);
    return stuff && stuff->TypeId == StuffTypeCode::Chest;
}

} // namespace

// The subject exists from the start, so MarkCurrentSeasonAsShown can use it without a null check.
BattlePassContext::BattlePassContext()
    : _lastSeasonRewards(Core::Rx::RxExtensions::CreateSubject<RewardList>()) {}

Core::Ptr<const BattlePassSeasonDef> BattlePassContext::CurrentSeasonDef() const {
    return Seasons().Get(CurrentSeasonId());
}

Core::DateTime BattlePassContext::SeasonExpiration() const {
    const auto season = CurrentSeasonDef();
    // Without a known season the end is put at the latest possible time, so a comparison with now
    // never finds it expired.
    return season ? BaseDataFacade::Instance().BattlePassDataModel().EndOf(*season)
                  : Core::DateTime::MaxValue;
}

int BattlePassContext::LastShownSeasonId() const {
    const int id = _profile->BattlePassLastShownSeasonId();
    // A season since dropped from the definitions counts as not shown, which sends GetLastSeason
    // to its search through the reached tiers.
    return Seasons().Contains(id) ? id : -1;
}

bool BattlePassContext::IsCurrentSeasonBought() const {
    const auto& bought = _profile->BattlePassBoughtSeasonsIds();
    return std::ranges::find(bought, CurrentSeasonId()) != bought.end();
}

int BattlePassContext::TierLevel() const {
    const auto season = CurrentSeasonDef();
    if (!season) return 0;
    const auto& reached = _profile->BattlePassTiers();
    // The level is the position of the first tier not reached, so tiers after a gap don't count.
    // With tiers 1 to 5 and 1, 2 and 4 reached, it stops at tier 3 and gives 2. With all five
    // reached it stops at the end and gives 5.
    const auto next =
        std::ranges::find_if(season->Tiers, [&](const auto& tier) { return !reached.Contains(tier->Id); });
    return static_cast<int>(next - season->Tiers.begin());
}

Core::Ptr<const Common::Definitions::Models::StoreShop::GoodDef>
BattlePassContext::CurrentTierGoodDef() const {
    const auto& definitions = BaseDataFacade::Instance();
    // The good is chosen by the number of the purchase: after 3 bought tiers it is the one for the
    // 4th. BuyTier uses the same rule, and the two must stay alike so that the price shown belongs
    // to the good bought.
    const int goodId = definitions.BattlePassDataModel().GetGoodIdToBuyTier(TiersBoughtCount() + 1);
    return definitions.Shop().Goods().Get(goodId);
}

int BattlePassContext::CurrentTierPrice() const {
    const auto good = CurrentTierGoodDef();
    // 0 here means that there is no good to buy, not that the tier is free.
    return good ? good->CurrencyAmount : 0;
}

void BattlePassContext::BuyTier() {
    _purchasing->BuyGood(
        BaseDataFacade::Instance().BattlePassDataModel().GetGoodIdToBuyTier(TiersBoughtCount() + 1));
}

Core::Rx::Observable<RewardList> BattlePassContext::GetBattlePassReward(int tierId,
                                                                        BattlePassRewardType type) {
    Common::Protocol::GetBattlePassRewardC2S request;
    request.TierId = tierId;
    request.RewardType = type;
    return Ask(request, [](const auto& reply) {
        // A refusal becomes an error of the stream, so a subscriber's value handler sees rewards
        // only from an Ok reply.
        if (reply->Result != Common::Protocol::StatusCode::Ok)
            Core::Fail(Core::ErrorKind::Plain, "Error when getting BP reward");
        return reply->Rewards;
    });
}

Core::Rx::Observable<RewardList> BattlePassContext::MarkCurrentSeasonAsShown() {
    // Both handlers and the returned Observable use this copy. After a failure the member points
    // to a new subject, and the error must still reach those who wait on the old one.
    const auto rewards = _lastSeasonRewards;
    Ask(Common::Protocol::UpdateShownBattlePassSeasonC2S(), [](const auto& reply) { return reply->Rewards; })
        .Subscribe(
            [rewards](const RewardList& left) {
                RewardList shown = Core::New;
                // The null check has to come first, as IsChest needs the reward's StuffId.
                for (const auto& reward : left)
                    if (reward && !IsChest(reward->StuffId)) shown.push_back(reward);
                // The subject isn't completed, so it serves later calls too, and earlier
                // subscribers who are still there hear their answers as well.
                rewards->OnNext(shown);
            },
            [this, rewards](const std::exception_ptr& error) {
                Log->Error("Exception during MarkCurrentSeasonAsShown call", error);
                // A subject is finished once it has passed on an error. It is replaced before
                // OnError, so a subscriber who asks again from his error handler already gets the
                // new one.
                _lastSeasonRewards =
                    Core::Rx::RxExtensions::CreateSubject<RewardList>(); // for the next who ask
                rewards->OnError(error);
            });
    return Core::Rx::Observable<RewardList>(rewards);
}

Core::Ptr<const BattlePassSeasonDef> BattlePassContext::GetLastSeason() const {
    // The shown season wins even if it is the current one; HasUnreceivedRewards does its own check
    // against that.
    if (const auto shown = Seasons().Get(LastShownSeasonId())) return shown;
    const auto& reached = _profile->BattlePassTiers();
    Core::Ptr<const BattlePassSeasonDef> last;
    for (const auto& [id, season] : Seasons()) {
        // Ids ascend, so nothing after this can be an earlier season. Each match overwrites the
        // one before: with the current season 4 and tiers reached in 1 and 2, the result is 2.
        if (id >= CurrentSeasonId()) break;
        if (std::ranges::any_of(season->Tiers, [&](const auto& tier) { return reached.Contains(tier->Id); }))
            last = season.Get();
    }
    return last;
}

// The two member pointers pick the track, free or paid, so that both share one walk through the
// reached tiers.
RewardList BattlePassContext::Collect(
    int seasonId, bool TierEntry::*isReceived,
    Core::Box<Common::Definitions::Models::Stuff::StuffRewardDescription> Tier::*reward) const {
    RewardList rewards = Core::New;
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel();
    for (const auto& [tierId, entry] : _profile->BattlePassTiers()) {
        if ((*entry).*isReceived) continue;
        const auto season = seasons.SeasonsByTierIds().Get(tierId);
        // Tiers that belong to no known season are passed over, and so are those of later seasons.
        // For seasonId 4 an untaken tier of season 2 is included, one of season 5 is not.
        if (!season || season->Id > seasonId) continue;
        const auto& given = seasons.AllSeasonsTiers().At(tierId).*reward;
        // A tier may have nothing on this track. The check also keeps nulls out of the list, which
        // IsWaiting relies on.
        if (given) rewards.push_back(given);
    }
    return rewards;
}

RewardList BattlePassContext::GetNotReceivedFreeRewards(int seasonId) const {
    auto rewards = Collect(seasonId, &TierEntry::IsFreeRewardReceived, &Tier::FreeReward);
    // The final tier can be earned repeatedly, and the profile keeps a count by season. A count of
    // 3 puts the same reward in the list three times.
    for (const auto& [id, count] : _profile->BattlePassFinalRewards()) {
        const auto season = Seasons().Get(id);
        if (!season || !season->FinalTier || !season->FinalTier->Reward) continue;
        for (int i = 0; i < count; ++i) rewards.push_back(season->FinalTier->Reward);
    }
    return rewards;
}

RewardList BattlePassContext::GetNotReceivedPaidRewards(int seasonId) const {
    return Collect(seasonId, &TierEntry::IsPaidRewardReceived, &Tier::PaidReward);
}

// Unlike Collect, this looks at the tiers of one season only. It doesn't ask whether the pass was
// bought, so the caller has to, as IsWaiting does.
RewardList BattlePassContext::GetPossiblePaidRewards(int seasonId) const {
    RewardList rewards = Core::New;
    const auto season = Seasons().Get(seasonId);
    if (!season) return rewards;
    for (const auto& tier : season->Tiers) {
        const auto entry = _profile->BattlePassTiers().Get(tier->Id);
        if (entry && !entry->IsPaidRewardReceived && tier->PaidReward) rewards.push_back(tier->PaidReward);
    }
    return rewards;
}

bool BattlePassContext::HasUnreceivedRewards(int currentSeasonId) const {
    const auto last = GetLastSeason();
    // GetLastSeason may return the current season if it was already shown, so the id is compared
    // here. The reward lists are built only when that passes, and each only if the ones before it
    // were empty.
    return last && last->Id > 0 && last->Id < currentSeasonId &&
           (!GetNotReceivedFreeRewards(last->Id).empty() || !GetNotReceivedPaidRewards(last->Id).empty() ||
            !GetPossiblePaidRewards(last->Id).empty());
}

bool BattlePassContext::IsWaiting(int stuffId) const {
    const auto isIt = [&](const auto& reward) { return reward->StuffId == stuffId; };
    const int season = CurrentSeasonId();
    // Free rewards count for everyone, paid ones only with the pass of the current season.
    return std::ranges::any_of(GetNotReceivedFreeRewards(season), isIt) ||
           (IsCurrentSeasonBought() && std::ranges::any_of(GetPossiblePaidRewards(season), isIt));
}

} // namespace Game::Client::Contexts
