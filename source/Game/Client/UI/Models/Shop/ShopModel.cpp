/*
 * Works out which goods the player can be shown and keeps a tree of categories, groups and cards
 * in step with them. FindGoods walks the board group by group, GoodsOf decides what a group sells,
 * and Candidates supplies the goods it chooses from. The flat list that comes out is all that Fill
 * works from, so its order is the order of categories, groups and cards. Each group remembers its
 * own share, which is how a card outlives a refresh.
 */
#include "Game/Client/UI/Models/Shop/ShopModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Helpers/Prizes.h"

namespace Game::Client::UI::Models::Shop {

MEMBERS(ShopGroupModel);
MEMBERS(ShopCategoryModel);
MEMBERS(ShopModel);

using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Models::StoreShop::GoodSize;
using Common::Definitions::Models::StoreShop::StoreGroupType;
using enum ClientStoreGroupType;

namespace {

/// Where the definitions list its goods. They don't know all groups, and one by another number.
StoreGroupType SourceOf(ClientStoreGroupType type) {
    switch (type) {
    case SuperLeagueSmall: return StoreGroupType::SuperLeague;
    case HighScores: return StoreGroupType::HighScores;
    // Up to SuperLeague both enums share their numbers, so a cast will do. A later group that
    // isn't named above has no list of its own and gets Undefined.
    default: return type <= SuperLeague ? static_cast<StoreGroupType>(type) : StoreGroupType::Undefined;
    }
}

// GoodsOf passes the result to HasFeatures before anything else, so a missing feature empties the
// whole group.
FeatureCodes FeatureFor(ClientStoreGroupType type) {
    switch (type) {
    case Offers:
    case OffersMedium: return FeatureCodes::Offers;
    case VipPassReward: return FeatureCodes::AdBattleBonus;
    case BpMultipliers: return FeatureCodes::Boosters;
    case Championships:
    case SuperLeague:
    case SuperLeagueSmall: return FeatureCodes::Champs;
    case HighScores: return FeatureCodes::HighScores;
    default: return FeatureCodes::None;
    }
}

} // namespace

// ---- A group

Core::Ref<ModelBase> ShopGroupModel::NewCard(const GoodData& good) const {
    const auto add = [&]<class T>(std::type_identity<T>) -> Core::Ref<ModelBase> {
        auto card = Create<T>();
        // The card gets its good before Initialize, which can then rely on it. Card types that
        // aren't a GoodModel are made without one.
        if constexpr (std::is_base_of_v<GoodModel, T>) card->SetCurrentGoodData(good);
        card->Initialize();
        return card;
    };
    switch (good.GroupType) {
    case VipPass: return add(std::type_identity<VipPassShopModel>());
    case AdvertisingReward: return add(std::type_identity<AdsRewardShopModel>());
    case Offers: return add(std::type_identity<OffersGoodModel>());
    default:
        return GroupOf(good.GroupType).IsTwoRows ? add(std::type_identity<PackGoodModel>())
                                                 : add(std::type_identity<GoodModel>());
    }
}

void ShopGroupModel::Fill(const std::vector<GoodData>& goods) {
    // _goods and Cards run in parallel, and the index of a good is the index of its card. An equal
    // list changes nothing, so no card is touched.
    if (goods == _goods) return;
    auto before = Cards();
    Core::List<Core::Ref<ModelBase>> cards = Core::New;
    for (const auto& good : goods) {
        // A good that isn't in the old list gives the index past the end, and so a new card. From
        // A, B, C to B, D: B takes the card at 1, D gets 3 and is made, A and C stay behind in
        // `before`. Each old card can be handed on only once, so the list must not hold two equal
        // goods.
        const auto kept = static_cast<size_t>(std::ranges::find(_goods, good) - _goods.begin());
        cards.push_back(kept < before.size() ? std::exchange(before[kept], nullptr) : NewCard(good));
    }
    _goods = goods;
    SetCards(std::move(cards));
    // Only cards that nobody took over are left here. They go after SetCards, so the property
    // doesn't hold a disposed card.
    for (const auto& card : before)
        if (card) card->SafeDispose();
}

void ShopGroupModel::OnDispose() {
    Fill({});
}

bool ShopCategoryModel::IsFreeMarkerAvailable() const {
    // CategoryType plays no part in this: every category gives the same answer. Without a daily
    // reward the advertising point alone decides.
    const auto& gift = _profile->DailyReward();
    return (gift && gift->IsAvailable) ||
           _bonusGifts->IsAdvertisingPointAvailable(Contexts::AdRewardPointCode::TvShop);
}

void ShopCategoryModel::MakeSeen() {
    // The exchange returns the old value, so only the first call after Forget publishes.
    if (!std::exchange(_isSeen, true))
        Publish(Analytics::GameViewEventShopItemGroupShown{.GroupType = Core::NameOf(CategoryType())});
}

// ---- What is there

std::vector<Core::Ptr<const Contexts::GoodDef>> ShopModel::Candidates(ClientStoreGroupType type) const {
    const auto source = SourceOf(type);
    const auto* own = _shop->StoreGroupDefs().Get(source).Get();
    // Both groups draw on the one dynamic list, whose goods come before those of the definitions.
    // The test at the end of the loop parts them again.
    const bool isDynamic = source == StoreGroupType::Skins || source == StoreGroupType::SuperLeague;
    std::vector<int> ids;
    if (isDynamic && _profile->DynamicShop())
        ids.assign(_profile->DynamicShop()->GoodIds.begin(), _profile->DynamicShop()->GoodIds.end());
    if (own) ids.insert(ids.end(), own->begin(), own->end());

    const auto& shop = Common::Definitions::BaseDataFacade::Instance().Shop();
    std::vector<Core::Ptr<const Contexts::GoodDef>> goods;
    for (const int id : ids) {
        const auto good = shop.Goods().Get(id);
        // This runs anew at each refresh; the set keeps an unknown id from being logged more than
        // once.
        if (!good && _unknownGoods.insert(id).second) Log().Error("The shop lacks the good {0}", id);
        // Of looks and heroes he needs only one each; murbles, cards and chests are sold all the same.
        if (!good || !Common::Helpers::IsOfUse(*_profile->Profile(), good->StuffId) ||
            (source == StoreGroupType::Skins && _battlePass->IsWaiting(good->StuffId)) ||
            std::ranges::find(goods, good) != goods.end())
            continue;
        const bool isOwn = own && std::ranges::find(*own, id) != own->end();
        // A good from the group's own list always passes; a dynamic one must be of the right kind.
        // With dynamic goods 7 and 9, of which 9 is of the Super League, Skins gets 7 and
        // SuperLeague gets 9.
        if (isOwn || good->IsSuperLeague() == (source == StoreGroupType::SuperLeague)) goods.push_back(good);
    }
    return goods;
}

std::vector<GoodData> ShopModel::GoodsOf(ClientStoreGroupType type) const {
    const bool hasVipPass = _profile->GetTestGroup("vip_available") != "b";
    if (!_profile->HasFeatures(FeatureFor(type))) return {};
    if ((type == VipPass || type == VipPassReward) && !hasVipPass) return {};
    // These two are a single card without a GoodDef, so whoever handles a GoodData must look at
    // its group before reading the definition.
    if (type == VipPass || type == AdvertisingReward) return {{.GroupType = type}};

    std::vector<GoodData> goods;
    const auto add = [&](Core::Ptr<const Contexts::GoodDef> good,
                         std::optional<Contexts::SpecialOffer> offer = {}) {
        goods.push_back({.GoodDef = good, .GroupType = type, .Offer = std::move(offer)});
    };
    if (type == Offers || type == OffersMedium) {
        // Large offers go to Offers and those of any other size to OffersMedium, so each offer
        // stands in exactly one of the two groups.
        for (const auto& offer : _offers->SpecialOffers())
            if ((offer.GoodDef->Size == GoodSize::Large) == (type == Offers)) add(offer.GoodDef, offer);
        return goods;
    }
    const auto isSold = [&](const Contexts::GoodDef& good) {
        // Without an entry for the day nothing matches, and the group stays empty.
        const auto isOfTheDay = [&](const auto& entry) { return entry && entry->GoodId == good.Id; };
        switch (type) {
        case DailyReward: return isOfTheDay(_profile->DailyReward());
        case VipPassReward: return isOfTheDay(_profile->VipDailyReward());
        case Championships:
            return _profile->Treasury() &&
                   _shop->TryGetTreasuryBoosterGoodId(_profile->Treasury()->BoosterLevel) == good.Id;
        case MurbleMultipliers:
            // Without the Boosters feature the battle boosters are left out, and the other goods
            // of the group remain.
            return _profile->HasFeatures(FeatureCodes::Boosters) ||
                   !_shop->BattleBoostersGoodIds().contains(good.Id);
        // Both Super League groups get the same candidates and share them by size. A good that is
        // neither medium nor small appears in neither.
        case SuperLeague: return good.Size == GoodSize::Medium;
        case SuperLeagueSmall: return good.Size == GoodSize::Small;
        default: return true;
        }
    };
    for (const auto& good : Candidates(type))
        if (isSold(*good)) add(good);
    return goods;
}

std::vector<GoodData> ShopModel::FindGoods() const {
    std::vector<GoodData> found;
    const auto add = [&](const ShopGroup& group) {
        std::ranges::move(GoodsOf(group.Type), std::back_inserter(found));
    };
    const bool isGoldFirst = IsHardCurrencyAbTestActive(); // behind the offers
    for (const auto& group : ShopGroups()) {
        // In the test gold is put in just before DailyReward and passed over at its usual place,
        // so it appears once. This needs DailyReward to be among the groups.
        if (isGoldFirst && group.Type == DailyReward) add(GroupOf(HardCurrency));
        if (!isGoldFirst || group.Type != HardCurrency) add(group);
    }
    return found;
}

// ---- What shows it

void ShopModel::OnInitialize() {
    Core::Rx::Follow([this] { return FindGoods(); },
                     [this](const auto& goods) {
                         // The new list is stored before Fill runs, and a result equal to the last
                         // one leaves the models alone.
                         if (std::exchange(_goods, goods) != goods) Fill(goods);
                     })
        .AddTo(CompositeDisposable());
    _purchasing->Rewards()
        .Subscribe([this](const auto&) {
            // A purchase result may leave the goods as they are, and then Fill doesn't run. The
            // seen marks are therefore reset here as well.
            for (const auto& category : Categories.Items()) category->Forget();
        })
        .AddTo(CompositeDisposable());
}

/// What is still there keeps its place and its card.
void ShopModel::Fill(const std::vector<GoodData>& goods) {
    // Lists each type once, where it first occurs: goods of types A, B, A give A, B. A category
    // thus stands where its first good does.
    const auto distinct = [&](auto typeOf, auto isWanted) {
        std::vector<ClientStoreGroupType> types;
        for (const auto& good : goods)
            if (const auto type = std::invoke(typeOf, good);
                isWanted(good) && std::ranges::find(types, type) == types.end())
                types.push_back(type);
        return types;
    };
    const auto categoryOf = [](const GoodData& good) { return GroupOf(good.GroupType).Category; };
    const auto all = [](const auto&) { return true; };
    Categories.Match(
        distinct(categoryOf, all), [](const auto& model, auto type) { return model.CategoryType() == type; },
        [this](auto& model, auto type) {
            // The type is set before Initialize, and it is also what the next Match recognises the
            // model by.
            model.SetCategoryType(type);
            model.OnCategorySelected.Add([this](ClientStoreGroupType selected) { SetCategory(selected); });
            model.Initialize();
        });
    for (const auto& category : Categories.Items()) {
        category->Forget();
        const auto isHere = [&](const GoodData& good) {
            return categoryOf(good) == category->CategoryType();
        };
        category->Groups.Match(
            distinct(&GoodData::GroupType, isHere),
            [](const auto& model, auto type) { return model.Type() == type; },
            [](auto& model, auto type) {
                model.SetType(type);
                model.Initialize();
            });
        // Kept groups are filled too, since their goods may have changed while their type didn't.
        // None gets an empty list here, because the groups were derived from these same goods.
        for (const auto& group : category->Groups.Items()) {
            std::vector<GoodData> own;
            std::ranges::copy_if(goods, std::back_inserter(own),
                                 [&](const auto& good) { return good.GroupType == group->Type(); });
            group->Fill(own);
        }
    }
}

} // namespace Game::Client::UI::Models::Shop
