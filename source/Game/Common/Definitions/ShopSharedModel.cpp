/*
 * Builds the shop's lookup tables once, in the constructor, and afterwards only reads them. Goods
 * sold through a platform's store become products, special offers are indexed by good and by
 * group, and on a server goods are also linked by the things they contain. The tables hold
 * pointers into the definitions of the database, which therefore has to outlive this model. Here,
 * getters that return a reference for an id fail with KeyNotFound when it is unknown; the others
 * answer with null, false or an empty list.
 */
#include "Game/Common/Definitions/ShopSharedModel.h"

#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions {

using Core::ErrorKind;
using Enums::StuffTypeCode;
using Models::StoreShop::StorePlatformType;

namespace {

/// How a store calls the product that its good calls `productId`.
std::string IdInStore(const Models::StoreShop::StorageDef& storage, const Core::Text& productId,
                      StorePlatformType platform) {
    // An override for this product on this platform wins and is used as it stands, without the
    // prefix. Otherwise the platform's prefix goes in front: "a." and "gold" give "a.gold". With
    // neither, the id stays unchanged.
    if (const auto ids = storage.OverrideProduct.Get(productId))
        if (const auto id = ids->Get(platform)) return *id;
    const auto prefix = storage.PrefixStoreProduct.Get(platform);
    return prefix ? prefix->String() + productId.String() : productId.String();
}

/// What a good gives in the end: sets stand for the things in them, and cards don't count.
class Content {
public:
    Content(const Derived::StuffModel& stuffModel, const Models::Defs<Models::Stuff::StuffSetDef>& sets)
        : _stuffModel(stuffModel)
        , _sets(sets) {}

    void Add(int stuffId) {
        const auto& stuff = _stuffModel.StuffDefs().At(stuffId);
        switch (stuff.TypeId) {
        case StuffTypeCode::Inventory:
        case StuffTypeCode::Character:
            // Inventory and characters count only in this slot; those of other slots are left out.
            if (stuff.SlotId == Enums::SlotCode::InventorySelf) Stuffs.insert(stuffId);
            break;
        case StuffTypeCode::GameMode:
        case StuffTypeCode::BattlePassPremium: Stuffs.insert(stuffId); break;
        case StuffTypeCode::StuffSet:
            // Marked before its parts are added, so a set that leads back to itself ends the
            // recursion. The set's own id doesn't go into Stuffs.
            if (!_enteredSets.insert(stuffId).second) break; // sets may contain each other
            // The set is found by EntityId, while its parts are stuff ids and go through the same
            // switch, nested sets included.
            for (const auto& reward : _sets.At(stuff.EntityId).Stuffs) Add(reward->StuffId);
            break;
        default: break;
        }
    }

    std::set<int> Stuffs;

private:
    const Derived::StuffModel& _stuffModel;
    const Models::Defs<Models::Stuff::StuffSetDef>& _sets;
    std::set<int> _enteredSets;
};

} // namespace

ShopSharedModel::ShopSharedModel(Models::IDefinitionsDb& db, const Derived::StuffModel& stuffModel,
                                 bool isServer)
    : _db(db) {
    for (const auto& [id, good] : Goods())
        if (good->IsStoreProduct()) AddProduct(*good);
    for (const auto& offer : db.SpecialOffer()) {
        _specialOffers.Add(offer->GoodId, offer.Get());
        _offersByGroup[offer->GroupId].push_back(offer.Get());
    }
    // The stuff model is used only during this call and isn't kept. Elsewhere than on a server the
    // two tables of shared content stay empty.
    if (isServer) FindCompatibleGoods(stuffModel);
}

void ShopSharedModel::AddProduct(const GoodDef& good) {
    Product product{.Def = {.ProductId = good.StoreProductId,
                            .ProductType = good.GoodType == Models::StoreShop::GoodType::Subscription
                                               ? StoreProductType::Subscription
                                               : StoreProductType::Consumable},
                    .Good = &good};
    // A set, since a store's id may equal the good's own id or that of the other store; each
    // distinct id is then added once.
    std::set<std::string> ids = {product.Def.ProductId};
    for (const auto platform : {StorePlatformType::AppleStore, StorePlatformType::GooglePlay}) {
        product.Def.Ids[platform] = IdInStore(*_db.Common()->StorageDef, good.StoreProductId, platform);
        ids.insert(product.Def.Ids[platform]);
    }
    _products.Add(good.StoreProductId, std::move(product));
    // Points at the stored entry, as the local product has been moved from. That entry must keep
    // its address while further products are added.
    for (const auto& id : ids) _productsByAnyId.Add(id, _products.Get(good.StoreProductId));
}

// Takes two passes, because _goodsByStuff must be complete before goods can be joined through it.
// If good 1 holds things 10 and 11, good 2 holds 11 and 12, and good 3 holds 12, then 1 goes with
// 2 and 2 with 3, but 1 not with 3: sharing isn't passed on.
void ShopSharedModel::FindCompatibleGoods(const Derived::StuffModel& stuffModel) {
    std::map<int, std::set<int>> contents;
    for (const auto& [id, good] : Goods()) {
        Content content(stuffModel, _db.StuffSet());
        content.Add(good->StuffId);
        for (const int stuff : content.Stuffs) _goodsByStuff[stuff].push_back(good->Id);
        // Empties content.Stuffs, so this has to follow the loop that reads it.
        contents[good->Id] = std::move(content.Stuffs);
    }
    for (const auto& [good, stuffs] : contents) {
        // Creates the entry even when the good has no content that counts; its set then stays
        // empty.
        auto& compatible = _compatibleGoods[good];
        for (const int stuff : stuffs)
            compatible.insert(_goodsByStuff[stuff].begin(), _goodsByStuff[stuff].end());
    }
}

const Models::Defs<Models::StoreShop::GoodDef>& ShopSharedModel::Goods() const {
    return _db.GoodDefs();
}

const Core::SortedMap<Models::StoreShop::StoreGroupType, Core::List<int>>&
ShopSharedModel::StoreGroupDefs() const {
    return _db.Common()->StorageDef->ShopGroup;
}

const Models::StoreShop::GoodDef& ShopSharedModel::GetGoodById(int goodId) const {
    const auto good = Goods().Get(goodId);
    if (!good) Core::Fail(ErrorKind::KeyNotFound, "Good not found: Id {0}", goodId);
    return *good;
}

bool ShopSharedModel::IsOneBuy(int goodId) const {
    const auto good = Goods().Get(goodId);
    // An unknown good gives false here, where GetGoodById would fail.
    return good && good->IsOneBuy;
}

const Models::StoreShop::GoodDef&
ShopSharedModel::GetGoodByStoreProduct(const std::string& storeProductId) const {
    const auto product = _productsByAnyId.Get(storeProductId);
    if (!product) Core::Fail(ErrorKind::KeyNotFound, "Good not found: ProductId {0}", storeProductId);
    return *product->Good;
}

const std::string& ShopSharedModel::GetSpecificStoreProductId(const std::string& productId,
                                                              StorePlatformType platformType) const {
    const auto product = _productsByAnyId.Get(productId);
    if (!product) Core::Fail(ErrorKind::KeyNotFound, "Store product not found: ProductId {0}", productId);
    return product->Def.GetSpecificStoreProductId(platformType);
}

Core::Ptr<const StoreProductDef> ShopSharedModel::TryGetStoreProduct(const std::string& productId) const {
    // Searches _products and not _productsByAnyId, so an id used only by a store finds nothing.
    const auto product = _products.Get(productId);
    return product ? &product->Def : nullptr;
}

const Models::SpecialOffer::SpecialOfferEntry& ShopSharedModel::GetSpecialOffer(int goodId) const {
    const auto offer = _specialOffers.Get(goodId);
    if (!offer) Core::Fail(ErrorKind::KeyNotFound, "Offer not found: GoodId {0}", goodId);
    return *offer;
}

std::map<int, Core::Ptr<const ShopSharedModel::Conditions>>
ShopSharedModel::GetSpecialOfferConditions() const {
    std::map<int, Core::Ptr<const Conditions>> conditions;
    // Offers with nil conditions get no entry. The pointers lead into the offers themselves, not
    // to copies.
    for (const auto& [goodId, offer] : _specialOffers)
        if (!offer->Conditions.IsNil()) conditions[goodId] = &offer->Conditions;
    return conditions;
}

std::vector<int> ShopSharedModel::GetForStuffCompatibleGoods(std::span<const int> stuffs) const {
    std::vector<int> goods;
    // Follows the order of the given things and keeps repeats: a good that holds both 10 and 11
    // comes twice for {10, 11}. A thing that no good contains adds nothing.
    for (const int stuff : stuffs)
        if (const auto with = _goodsByStuff.Get(stuff)) goods.insert(goods.end(), with->begin(), with->end());
    return goods;
}

} // namespace Game::Common::Definitions
