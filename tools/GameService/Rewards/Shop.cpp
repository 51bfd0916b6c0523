/*
 * Keeps what the shop holds for one player: daily gifts, videos, licences and special offers.
 * LetTimePass renews or ends what depends on the clock; GreetInShop does so too and then puts his
 * offers in order. An offer enters a slot as pending, becomes active in BeginOffers and leaves
 * through CloseOffers or RenewOffers, which fill free groups again. The player's History links
 * these steps, since it says when an offer was last shown and what its conditions may look at.
 * AddShopAnswers lets clients ask for some of this themselves.
 */
#include "tools/GameService/Rewards/Shop.h"

#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"
#include "Game/Common/Definitions/Models/Licences/LicenceDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Helpers/Prizes.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::SpecialOffer;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::StuffTypeCode;
using Game::Common::Definitions::Models::SpecialOffer::SpecialOfferEntry;
using Game::Common::Entities::DailyReward::DailyRewardEntry;
using Game::Common::Helpers::LicenceData, Game::Common::Definitions::Enums::LicenceFlags;
using namespace Game::Common::Protocol;

namespace {

constexpr Core::TimeSpan Day(Core::TimeSpan::TicksPerDay);
constexpr Core::TimeSpan Minute(Core::TimeSpan::TicksPerMinute);
// Added to the present time wherever a client may ask a moment too soon, so that its request isn't
// turned down and lost.
constexpr Core::TimeSpan Early(Core::TimeSpan::TicksPerSecond); // clients ask by their own clocks

// ---- Gifts

/// True when there is a new one. It comes at midnight, as quests do: whoever plays a little earlier each
/// evening has one each time.
bool Renew(DailyRewardEntry& gift, Core::DateTime now) {
    // Without a good there is no gift to renew.
    if (gift.GoodId == 0 || now + Early < gift.ExpireTime) return false;
    gift.IsAvailable = true;
    // The second counts here too. Asked half a second before midnight, the gift is already that of
    // the new day and lasts until the midnight after; without it, it would run out half a second
    // later and come twice.
    gift.ExpireTime = (now + Early).Date() + Day;
    return true;
}

// ---- Licences

template <class F> void KeepLicences(UserProfileEntry& user, F isKept) {
    // Builds a new map and puts it in place of the old one, so nothing is removed from a map while
    // it is being walked through.
    decltype(user.Licences) kept = Core::New;
    for (const auto& [flag, until] : user.Licences)
        if (isKept(flag, until)) kept[flag] = until;
    user.Licences = std::move(kept);
}

/// An avatar or a name style.
template <class Definitions, class Class> void Show(int& shown, const Definitions& definitions, Class kind) {
    // If several fit, the last one in the order of the definitions stays; if none does, what he
    // shows is left alone.
    for (const auto& [id, def] : definitions)
        if (Core::HasAny(def->Class, kind)) shown = id;
}

/// What he could show as a VIP only.
template <class Definitions>
void TakeBack(int& shown, const Definitions& definitions, const Core::List<int>& owned) {
    // An id without a definition is left as it is. What he owns himself he keeps, VIP or not; the
    // list of it may be nil.
    const auto def = definitions.Get(shown);
    if (!def) return;
    using Class = std::remove_cvref_t<decltype(def->Class)>;
    const bool isOwned = !owned.IsNil() && std::ranges::find(owned, shown) != owned.end();
    if (Core::HasAny(def->Class, Class::VipPass) && !isOwned) Show(shown, definitions, Class::Default);
}

bool IsVip(const UserProfileEntry& user) {
    return LicenceData{user.Licences}.HasLicence(LicenceFlags::RoleVipPass);
}

/// He shows that he is one, unless he has chosen another style.
void WearStyleOfVips(UserProfileEntry& user) {
    using Game::Common::Definitions::Models::Inventory::NameStyleClass;
    const auto& styles = BaseDataFacade::Instance().NameStyleDefs();
    const auto worn = styles.Get(user.NameStyleId);
    // A style that isn't known, or is a default one, doesn't count as his choice.
    const bool isChosen = worn && !Core::HasAny(worn->Class, NameStyleClass::Default);
    if (!isChosen) Show(user.NameStyleId, styles, NameStyleClass::VipPass);
}

/// True when one has run out, or is back: the clock was ahead when it did.
bool EndLicences(Player& player, Core::DateTime now) {
    // The licences as they were serve three ends: whether to try the ended ones again, what to
    // keep as ended, and whether something has changed.
    auto& user = player.Profile;
    const auto before = user.Licences;
    // Ended ones are tried again whenever he has none. If their time is really over, the filter
    // below drops them at once: 0 before and 0 after, so no change is reported.
    if (before.empty()) user.Licences = player.EndedLicences;
    KeepLicences(user, [&](LicenceFlags flag, Core::DateTime until) {
        auto& ended = player.History.VipEnded;
        // Keeps the latest end, so looking at the same ended licence again changes nothing.
        if (until <= now && Core::HasFlags(flag, LicenceFlags::RoleVipPass)) ended = std::max(ended, until);
        return until > now;
    });
    if (!IsVip(user)) {
        // Runs at each call without the licence, not just when it ends, so looks for VIPs can't
        // stay behind.
        const auto& definitions = BaseDataFacade::Instance();
        TakeBack(user.NameStyleId, definitions.NameStyleDefs(), user.NameStyleIds);
        TakeBack(user.AvatarId, definitions.AvatarDefs(), user.AvatarIds);
    } else if (before.empty()) {
        WearStyleOfVips(user);
    }
    // The whole earlier set is kept, with those that still run. When 0 come back as 0 this is
    // skipped, so the ended ones aren't overwritten with nothing.
    if (user.Licences.size() < before.size()) player.EndedLicences = before;
    return user.Licences.size() != before.size();
}

// ---- Offers

/// Whoever has seen one sees others first.
constexpr Core::TimeSpan Rest(3 * Core::TimeSpan::TicksPerDay);

bool IsUseless(int goodId, const UserProfileEntry& user) {
    const auto& shop = BaseDataFacade::Instance().Shop();
    // One thing in it that is of no use is enough to rule out the whole good, and so is a pass for
    // a season other than the one he is in.
    return !shop.Goods().Contains(goodId) || (shop.IsOneBuy(goodId) && user.BoughtGoods.Contains(goodId)) ||
           std::ranges::any_of(OfferConditions::ThingsOf(goodId), [&](const auto& thing) {
               const bool isOver = thing->TypeId == StuffTypeCode::BattlePassPremium &&
                                   thing->EntityId != user.LastBpSeasonId;
               return isOver || !Game::Common::Helpers::IsOfUse(user, thing->Id);
           });
}

bool IsForHim(const SpecialOfferEntry& offer, const UserProfileEntry& user,
              const OfferConditions::History& history, Core::DateTime now) {
    // An offer without conditions is for everyone.
    return std::ranges::all_of(offer.Conditions, [&](const auto& condition) {
        return OfferConditions::Holds(*condition, user, history, now);
    });
}

/// Each group that has none gets one that is for him, which begins in a minute.
void AddOffers(UserProfileEntry& user, const OfferConditions::History& history, Core::DateTime now) {
    auto& slots = user.SpecialOffer->Slots;
    const auto shownAt = [&](const SpecialOfferEntry& offer) {
        const auto shown = history.Offers.find(offer.GoodId);
        return shown != history.Offers.end() ? shown->second : Core::DateTime();
    };
    // Sorted by when he last saw them, then by OrderId. One he has never seen has the earliest
    // time there is and so comes first.
    std::vector<const SpecialOfferEntry*> offers;
    for (const auto& [goodId, offer] : BaseDataFacade::Instance().Shop().SpecialOffers())
        offers.push_back(offer.Get());
    std::ranges::sort(offers, {},
                      [&](const auto* offer) { return std::pair(shownAt(*offer), offer->OrderId); });
    for (const auto* offer : offers) {
        // Looks at slots filled earlier in this same loop as well, so a group gets no more than
        // one. An offer shown on the 10th at noon may return on the 13th at noon.
        const bool isTaken =
            std::ranges::any_of(slots, [&](const auto& slot) { return slot->GroupId == offer->GroupId; });
        if (isTaken || now < shownAt(*offer) + Rest || IsUseless(offer->GoodId, user) ||
            !IsForHim(*offer, user, history, now))
            continue;
        // While an offer is pending, ExpireTime says when it begins; only BeginOffers turns it
        // into the end. A pause that lasts longer than the minute moves the beginning back.
        slots.push_back(
            UserSpecialOfferSlotEntry{.GroupId = offer->GroupId,
                                      .GoodId = offer->GoodId,
                                      .State = SpecialOfferState::PendingOffer,
                                      .ExpireTime = std::max(now + Minute, user.SpecialOffer->PausedUntil)});
    }
}

} // namespace

// Replaces the whole entry, so other offers and a pause are gone too. It starts as active and
// therefore never passes through BeginOffers.
void GiveOffer(UserProfileEntry& user, int goodId) {
    user.SpecialOffer = Game::Common::Entities::SpecialOffer::UserSpecialOfferEntry{
        .Slots = {UserSpecialOfferSlotEntry{.GroupId = 1,
                                            .GoodId = goodId,
                                            .State = SpecialOfferState::Active,
                                            .ExpireTime = Core::PreciseDateTime::Now() +
                                                          Core::TimeSpan::FromHours(24)}}};
}

void AwaitOffers(UserProfileEntry& user, Core::DateTime begin) {
    user.SpecialOffer = Core::New;
    user.SpecialOffer->PausedUntil = begin;
    // With an empty history no offer needs its rest, and conditions find nothing that happened
    // before. The pause must be set first, as the slots take their beginning from it.
    AddOffers(user, {}, Core::PreciseDateTime::Now());
}

void RenewOffers(Player& player, Core::DateTime now) {
    auto& user = player.Profile;
    if (!user.SpecialOffer) return;
    auto& slots = user.SpecialOffer->Slots;
    const auto isUseless = [&](const auto& slot) { return IsUseless(slot->GoodId, user); };
    // Useless ones go before new ones are added, so their groups are free again. Whether a
    // remaining one is still for him isn't asked here; GreetInShop does that for pending ones.
    slots.erase(std::ranges::remove_if(slots, isUseless).begin(), slots.end());
    AddOffers(user, player.History, now);
}

void RememberForOffers(Player& player, OfferConditions::EventKind kind, int id, int value) {
    const auto now = Core::PreciseDateTime::Now();
    // Remembered first, so the conditions of new offers already see this event.
    Remember(player.History, {.Kind = kind, .At = now, .Id = id, .Value = value});
    RenewOffers(player, now);
}

bool BeginOffers(Player& player, Core::DateTime now) {
    if (!player.Profile.SpecialOffer) return false;
    bool hasBegun = false;
    for (auto& slot : player.Profile.SpecialOffer->Slots) {
        if (slot->State != SpecialOfferState::PendingOffer || now + Early < slot->ExpireTime) continue;
        slot->State = SpecialOfferState::Active;
        // From here the time means the end, counted from now and not from when it was due. An
        // offer that waited while he was away still has its full length.
        slot->ExpireTime = now + BaseDataFacade::Instance().Shop().GetSpecialOffer(slot->GoodId).Expire;
        // Starts the three days in which AddOffers passes over this offer, even if it is closed
        // soon after.
        player.History.Offers[slot->GoodId] = now;
        hasBegun = true;
    }
    return hasBegun;
}

void CloseOffers(Player& player, const Core::List<int>& goodIds, Core::DateTime now) {
    if (!player.Profile.SpecialOffer) return;
    auto& slots = player.Profile.SpecialOffer->Slots;
    const auto gone = std::ranges::remove_if(
        slots, [&](const auto& slot) { return std::ranges::find(goodIds, slot->GoodId) != goodIds.end(); });
    slots.erase(gone.begin(), gone.end());
    // Runs even when nothing was removed, so an empty list still brings offers for groups that
    // have none.
    RenewOffers(player, now);
}

bool TakeGift(UserProfileEntry& user, int goodId) {
    const auto& good = BaseDataFacade::Instance().Shop().GetGoodById(goodId);
    auto& gift = good.IsVipDailyReward() ? user.VipDailyReward : user.DailyReward;
    if (good.IsVipDailyReward() && !IsVip(user)) return false;
    // The good has to be the one that waits, and only then is the gift marked as taken. Asking
    // again gives false until Renew makes it available.
    return gift && gift->GoodId == goodId && std::exchange(gift->IsAvailable, false);
}

void AddLicence(UserProfileEntry& user, int licenceId, Core::DateTime now) {
    const auto& licence = BaseDataFacade::Instance().LicenceDefs().At(licenceId);
    const bool wasVip = IsVip(user);
    // Starts at the latest end among the licence's flags, or now if none lies ahead. With 10 days
    // left, 30 more last for 40 days from now. The old times must be read before KeepLicences
    // drops them.
    auto begin = now;
    for (const auto flag : licence.Flags)
        if (const auto until = user.Licences.Get(flag)) begin = std::max(begin, *until);
    // Flags with a subscription modifier go, so only that of the new plan is left; the others stay
    // with their time.
    KeepLicences(user, [](LicenceFlags flag, Core::DateTime) { return GetSubscriptionModifier(flag) == 0; });
    for (const auto flag : licence.Flags) user.Licences[flag] = begin + licence.Duration;
    if (!wasVip && IsVip(user)) WearStyleOfVips(user);
}

bool RenewVideos(UserProfileEntry& user, Core::DateTime now) {
    // Counts by calendar day: last renewed on Monday, at whatever hour, they come back from
    // midnight on Tuesday. AdRewards has to be there.
    if (now < user.AdRewards->UpdateTime.Date() + Day) return false;
    user.AdRewards->Points.clear();
    user.AdRewards->CurrentTvShopSlot = 0;
    user.AdRewards->UpdateTime = now.Date();
    return true;
}

bool LetTimePass(Player& player, Core::DateTime now) {
    auto& user = player.Profile;
    bool hasNews = RenewVideos(user, now);
    for (auto* gift : {&user.DailyReward, &user.VipDailyReward})
        if (*gift && Renew(**gift, now)) hasNews = true;
    // EndLicences stands first because the second operand may be skipped; the other way round, a
    // new gift would keep licences from ending.
    return EndLicences(player, now) || hasNews;
}

void GreetInShop(Player& player, Core::DateTime now) {
    auto& user = player.Profile;
    // The day and the licences come before the offers, whose conditions look at both the history
    // and the profile.
    OfferConditions::CountDay(player.History, now);
    LetTimePass(player, now);
    if (!user.SpecialOffer) return;
    // Those that have run out, or have waited for him until they weren't for him any more.
    Core::List<int> over = Core::New;
    // Collected first and closed afterwards, since closing removes slots from the list that is
    // being read.
    for (const auto& slot : user.SpecialOffer->Slots) {
        const auto offer = BaseDataFacade::Instance().Shop().SpecialOffers().Get(slot->GoodId);
        const bool isOver = slot->State == SpecialOfferState::Active
                                ? slot->ExpireTime <= now
                                : offer && !IsForHim(*offer, user, player.History, now);
        if (isOver) over.push_back(slot->GoodId);
    }
    CloseOffers(player, over, now);
    // Begins those that came due while he was away. Offers just added by CloseOffers wait for
    // their minute and don't begin here.
    BeginOffers(player, now);
}

void AddShopAnswers(Service& service) {
    service.On<CheckRewardTimerC2S>([&service](Connection& client, const CheckRewardTimerC2S& request) {
        CheckRewardTimerS2C reply;
        // Stays like this when he has no such gift, so the client has no time to wait for.
        reply.TimeUpdate = Core::DateTime::MaxValue;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            auto& user = player.Profile;
            if (request.RewardTimerType == RewardTimerType::DailyLoginReward) {
                reply.WasUpdated = CountLogin(user);
                reply.TimeUpdate = Core::PreciseDateTime::Now().Date() + Day;
                return;
            }
            auto& gift = request.RewardTimerType == RewardTimerType::DailyRewardVip ? user.VipDailyReward
                                                                                    : user.DailyReward;
            if (!gift) return;
            reply.WasUpdated = Renew(*gift, Core::PreciseDateTime::Now());
            reply.TimeUpdate = gift->ExpireTime;
        });
        return reply;
    });
    service.On<GetUpdateSpecialOfferC2S>([&service](Connection& client, const auto&) {
        service.ChangePlayer(*client.Player,
                             [](Player& player) { BeginOffers(player, Core::PreciseDateTime::Now()); });
    });
    service.On<SkipSpecialOfferStateC2S>(
        [&service](Connection& client, const SkipSpecialOfferStateC2S& message) {
            service.ChangePlayer(*client.Player, [&](Player& player) {
                CloseOffers(player, message.SpecialOfferIds, Core::PreciseDateTime::Now());
            });
        });
}

} // namespace Tools::GameService
