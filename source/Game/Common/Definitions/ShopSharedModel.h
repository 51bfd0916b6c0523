#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/SpecialOffer/SpecialOfferEntry.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/StoreProductDef.h"

#include <set>

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}
namespace Game::Common::Definitions::Derived {
class StuffModel;
}

namespace Game::Common::Definitions {

/// The goods of the shop, the products of the platforms' stores and the special offers.
class ShopSharedModel {
public:
    using GoodDef = Models::StoreShop::GoodDef;
    using SpecialOfferEntry = Models::SpecialOffer::SpecialOfferEntry;
    using Offers = std::vector<Core::Ptr<const SpecialOfferEntry>>;
    using Conditions = decltype(SpecialOfferEntry::Conditions);

    /// Only a server needs to know which goods share content.
    ShopSharedModel(Models::IDefinitionsDb& db, const Derived::StuffModel& stuffModel, bool isServer);

    const Models::Defs<GoodDef>& Goods() const;
    /// Ids of the goods in each part of the shop.
    const Core::SortedMap<Models::StoreShop::StoreGroupType, Core::List<int>>& StoreGroupDefs() const;

    const GoodDef& GetGoodById(int goodId) const;
    bool IsOneBuy(int goodId) const;

    /// These know a product by its id in any store.
    const GoodDef& GetGoodByStoreProduct(const std::string& storeProductId) const;
    const std::string& GetSpecificStoreProductId(const std::string& productId,
                                                 Models::StoreShop::StorePlatformType platformType) const;
    /// Only by the id that the good has. Empty when there is none.
    Core::Ptr<const StoreProductDef> TryGetStoreProduct(const std::string& productId) const;

    /// By the id of the offered good.
    const Core::Map<int, Core::Ptr<const SpecialOfferEntry>>& SpecialOffers() const { return _specialOffers; }
    const SpecialOfferEntry& GetSpecialOffer(int goodId) const;
    bool SpecialOfferExists(int goodId) const { return _specialOffers.Contains(goodId); }
    /// Empty when there is no such group.
    Core::Ptr<const Offers> GetSpecialOfferByGroup(int groupId) const { return _offersByGroup.Get(groupId); }
    /// By good, of the offers that have some.
    std::map<int, Core::Ptr<const Conditions>> GetSpecialOfferConditions() const;

    /// The goods that share content with this one, itself included.
    const std::set<int>& GetCompatibleGoods(int goodId) const { return _compatibleGoods.At(goodId); }
    /// The goods with one of these things in them; a good with several comes several times.
    std::vector<int> GetForStuffCompatibleGoods(std::span<const int> stuffs) const;

private:
    struct Product {
        StoreProductDef Def;
        Core::Ptr<const GoodDef> Good;
    };

    void AddProduct(const GoodDef& good);
    void FindCompatibleGoods(const Derived::StuffModel& stuffModel);

    Models::IDefinitionsDb& _db;
    Core::SortedMap<std::string, Product> _products;
    Core::SortedMap<std::string, Core::Ptr<const Product>> _productsByAnyId;
    Core::Map<int, Core::Ptr<const SpecialOfferEntry>> _specialOffers;
    Core::SortedMap<int, Offers> _offersByGroup;
    Core::SortedMap<int, std::set<int>> _compatibleGoods;
    Core::SortedMap<int, std::vector<int>> _goodsByStuff;
};

} // namespace Game::Common::Definitions
