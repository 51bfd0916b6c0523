#include "tools/GameService/Rewards/Shop.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Licences/LicenceDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Helpers/UserProfileExtensions.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::SpecialOffer;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Models::SpecialOffer::SpecialOfferEntry;
using Game::Common::Entities::DailyReward::DailyRewardEntry;
using Game::Common::Helpers::LicenceData, Game::Common::Definitions::Enums::LicenceFlags;
using namespace Game::Common::Protocol;

namespace {

constexpr Core::TimeSpan Day(Core::TimeSpan::TicksPerDay);
constexpr Core::TimeSpan Minute(Core::TimeSpan::TicksPerMinute);
constexpr Core::TimeSpan Early(Core::TimeSpan::TicksPerSecond); // clients ask by their own clocks

// ---- Gifts

/// True when there is a new one.
bool Renew(DailyRewardEntry& gift, Core::DateTime now) {
    if (gift.GoodId == 0 || now + Early < gift.ExpireTime) return false;
    gift.IsAvailable = true;
    gift.ExpireTime = now + Day;
    return true;
}

// ---- Licences

template <class F> void KeepLicences(UserProfileEntry& user, F isKept) {
    decltype(user.Licences) kept = Core::New;
    for (const auto& [flag, until] : user.Licences)
        if (isKept(flag, until)) kept[flag] = until;
    user.Licences = std::move(kept);
}

// ---- Offers

bool Holds(const Game::Common::Definitions::Models::Stuff::Conditions::UserProfileConditionBase& condition,
           const UserProfileEntry& user) {
    using namespace Game::Common::Definitions::Models::Stuff::Conditions;
    if (const auto* wanted = dynamic_cast<const HasCharacterCondition*>(&condition))
        return user.Characters.Contains(wanted->CharacterId);
    if (const auto* unwanted = dynamic_cast<const DoesNotHaveCharacterCondition*>(&condition))
        return !user.Characters.Contains(unwanted->CharacterId);
    return true; // what else there is holds for whoever comes here
}

/// A thing of the offer.
bool HasFrom(const SpecialOfferEntry& offer, const UserProfileEntry& user) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto isOwned = [&](int stuffId) {
        return Game::Common::Helpers::UserProfileExtensions::IsHanded(
            user, definitions.StuffModel().GetStuffDef(stuffId));
    };
    const int sold = definitions.Shop().GetGoodById(offer.GoodId).StuffId;
    const auto& stuff = definitions.StuffModel().GetStuffDef(sold);
    if (stuff.TypeId != Game::Common::Definitions::Enums::StuffTypeCode::StuffSet) return isOwned(sold);
    return std::ranges::any_of(definitions.StuffSetDefs().At(stuff.EntityId).Stuffs,
                               [&](const auto& part) { return isOwned(part->StuffId); });
}

bool IsFor(const SpecialOfferEntry& offer, const UserProfileEntry& user) {
    return !HasFrom(offer, user) &&
           !(BaseDataFacade::Instance().Shop().IsOneBuy(offer.GoodId) &&
             user.BoughtGoods.Contains(offer.GoodId)) &&
           std::ranges::all_of(offer.Conditions,
                               [&](const auto& condition) { return Holds(*condition, user); });
}

/// Each group that has none gets its next one, which begins in a minute.
void AddOffers(UserProfileEntry& user, const Core::List<int>& gone, Core::DateTime now) {
    auto& slots = user.SpecialOffer->Slots;
    std::vector<const SpecialOfferEntry*> offers;
    for (const auto& [goodId, offer] : BaseDataFacade::Instance().Shop().SpecialOffers())
        offers.push_back(offer.Get());
    std::ranges::sort(offers, {}, &SpecialOfferEntry::OrderId);
    for (const auto* offer : offers) {
        const bool isTaken =
            std::ranges::any_of(slots, [&](const auto& slot) { return slot->GroupId == offer->GroupId; });
        if (isTaken || std::ranges::find(gone, offer->GoodId) != gone.end() || !IsFor(*offer, user)) continue;
        slots.push_back(UserSpecialOfferSlotEntry{.GroupId = offer->GroupId,
                                                  .GoodId = offer->GoodId,
                                                  .State = SpecialOfferState::PendingOffer,
                                                  .ExpireTime = now + Minute});
    }
}

} // namespace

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
    AddOffers(user, {}, begin - Minute);
}

void BeginOffers(UserProfileEntry& user, Core::DateTime now) {
    if (!user.SpecialOffer) return;
    for (auto& slot : user.SpecialOffer->Slots) {
        if (slot->State != SpecialOfferState::PendingOffer || now + Early < slot->ExpireTime) continue;
        slot->State = SpecialOfferState::Active;
        slot->ExpireTime = now + BaseDataFacade::Instance().Shop().GetSpecialOffer(slot->GoodId).Expire;
    }
}

void CloseOffers(UserProfileEntry& user, const Core::List<int>& goodIds, Core::DateTime now) {
    if (!user.SpecialOffer) return;
    auto& slots = user.SpecialOffer->Slots;
    const auto isGone = [&](const auto& slot) {
        const auto offer = BaseDataFacade::Instance().Shop().SpecialOffers().Get(slot->GoodId);
        return std::ranges::find(goodIds, slot->GoodId) != goodIds.end() || (offer && !IsFor(*offer, user));
    };
    const auto gone = std::ranges::remove_if(slots, isGone);
    if (gone.empty()) return;
    slots.erase(gone.begin(), gone.end());
    AddOffers(user, goodIds, now);
}

bool TakeGift(UserProfileEntry& user, int goodId) {
    const auto& good = BaseDataFacade::Instance().Shop().GetGoodById(goodId);
    auto& gift = good.IsVipDailyReward() ? user.VipDailyReward : user.DailyReward;
    if (good.IsVipDailyReward() && !LicenceData{user.Licences}.HasLicence(LicenceFlags::RoleVipPass))
        return false;
    return gift && gift->GoodId == goodId && std::exchange(gift->IsAvailable, false);
}

void AddLicence(UserProfileEntry& user, int licenceId, Core::DateTime now) {
    const auto& licence = BaseDataFacade::Instance().LicenceDefs().At(licenceId);
    auto begin = now;
    for (const auto flag : licence.Flags)
        if (const auto until = user.Licences.Get(flag)) begin = std::max(begin, *until);
    KeepLicences(user, [](LicenceFlags flag, Core::DateTime) { return GetSubscriptionModifier(flag) == 0; });
    for (const auto flag : licence.Flags) user.Licences[flag] = begin + licence.Duration;
}

void GreetInShop(UserProfileEntry& user, Core::DateTime now) {
    for (auto* gift : {&user.DailyReward, &user.VipDailyReward})
        if (*gift) Renew(**gift, now);
    KeepLicences(user, [&](LicenceFlags, Core::DateTime until) { return until > now; });
    if (!user.SpecialOffer) return;
    Core::List<int> expired = Core::New;
    for (const auto& slot : user.SpecialOffer->Slots)
        if (slot->State == SpecialOfferState::Active && slot->ExpireTime <= now)
            expired.push_back(slot->GoodId);
    CloseOffers(user, expired, now);
    AddOffers(user, expired, now);
    BeginOffers(user, now);
}

void AddShopAnswers(Service& service) {
    service.On<CheckRewardTimerC2S>([&service](Connection& client, const CheckRewardTimerC2S& request) {
        CheckRewardTimerS2C reply;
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
        service.ChangePlayer(*client.Player, [](Player& player) {
            BeginOffers(player.Profile, Core::PreciseDateTime::Now());
        });
    });
    service.On<SkipSpecialOfferStateC2S>(
        [&service](Connection& client, const SkipSpecialOfferStateC2S& message) {
            service.ChangePlayer(*client.Player, [&](Player& player) {
                CloseOffers(player.Profile, message.SpecialOfferIds, Core::PreciseDateTime::Now());
            });
        });
}

} // namespace Tools::GameService
