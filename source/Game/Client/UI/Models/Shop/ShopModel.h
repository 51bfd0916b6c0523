#pragma once

#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UI/Models/Shop/GoodModels.h"
#include "Game/Client/UI/Models/Shop/ShopGroups.h"

namespace Game::Client::UI::Models::Shop {

/// The cards of one kind, side by side.
class ShopGroupModel : public ModelBase {
    CLASS(ShopGroupModel, ModelBase)
    PROPERTY(Type, ClientStoreGroupType) = ClientStoreGroupType::Undefined;
    PROPERTY(Cards, Core::List<Core::Ref<ModelBase>>) = Core::New;

public:
    /// What was there before keeps its card.
    void Fill(const std::vector<GoodData>& goods);

protected:
    void OnDispose() override;

private:
    Core::Ref<ModelBase> NewCard(const GoodData& good) const;

    std::vector<GoodData> _goods; // as they were found, one for each card
};

/// A stall of the board, and the tab that leads to it.
class ShopCategoryModel : public ModelBase {
    CLASS(ShopCategoryModel, ModelBase)
    PROPERTY(CategoryType, ClientStoreGroupType) = ClientStoreGroupType::Undefined;
    PROPERTY(IsActive, bool) = false; // the player is looking at it
    COMPUTED(IsFreeMarkerAvailable, bool);

public:
    ModelCollection<ShopGroupModel> Groups{*this};
    Core::Event<ClientStoreGroupType> OnCategorySelected;

    /// He has seen the stall. Analytics hears of it once, until something about the board changes.
    void MakeSeen();
    void Forget() { _isSeen = false; }

protected:
    void OnDispose() override { Groups.Clear(); }

private:
    bool _isSeen = false;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
};

/// All that is sold, in the order in which it stands there. Whatever changes about the player, it is found
/// anew: that makes nothing but the cards that are new.
class ShopModel : public ModelBase {
    CLASS(ShopModel, ModelBase)
    COMPUTED(IsHardCurrencyAbTestActive, bool) {
        return _profile->GetTestGroup("hard_currency_location") == "b";
    }

public:
    ModelCollection<ShopCategoryModel> Categories{*this};
    Core::Event<ClientStoreGroupType> OnCategorySelected;

    int GetResourceValue(UserProfile::ResourceType type) const { return _profile->GetResourceValue(type); }
    /// The board goes there, also when it was there before.
    void SetCategory(ClientStoreGroupType type) { OnCategorySelected.Invoke(type); }
    void HandleClose() { _offers->SkipExpireSpecialOffer(); }

protected:
    void OnInitialize() override;
    void OnDispose() override { Categories.Clear(); }

private:
    /// In the order of the board. What they look like is the cards' matter.
    std::vector<GoodData> FindGoods() const;
    std::vector<GoodData> GoodsOf(ClientStoreGroupType type) const;
    std::vector<Core::Ptr<const Contexts::GoodDef>> Candidates(ClientStoreGroupType type) const;
    void Fill(const std::vector<GoodData>& goods);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::IShopContext> _shop = Core::Service;
    Core::Dep<Contexts::IOfferContext> _offers = Core::Service;
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    std::vector<GoodData> _goods;
    mutable std::set<int> _unknownGoods; // that the log has told of
};

} // namespace Game::Client::UI::Models::Shop
