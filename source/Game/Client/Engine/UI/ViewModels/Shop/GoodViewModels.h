/*
 * Describes the cards of the shop: plain goods, packs, offers, the VIP pass and the reward for an
 * ad. GoodViewModel derives the footer, badges, timer and colours from its model, the store's
 * price and the colour themes; packs add a size to it and offers a split of their rewards. The VIP
 * and ad cards build on ViewModelBase directly and have no price. Small private helpers settle
 * what is a gift, what it costs and which theme applies, so the values shown agree with each
 * other.
 */
#pragma once

#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodReward.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UI/Models/Shop/GoodModels.h"

/// The cards on the shop's shelves.
namespace Game::Client::Engine::UI::ViewModels::Shop {

using namespace Client::UI::Models::Shop;
using Core::Client::UI::ViewModelBase;

/// What the button of a card looks like.
ENUM(FooterStates, int, Yellow, Pink, Green, Grey);
/// And what stands on it: a text, a price beside what it was before, or a clock until the store has told one.
ENUM(FooterViews, int, Text, TwoPrices, Waiting);

class GoodViewModel : public ViewModelBase<GoodModel> {
    CLASS(GoodViewModel, ViewModelBase<GoodModel>)
    COMPUTED(Reward, Core::Ref<ShopPurchasing::GoodReward>) { return RewardOf(Model->CurrentStuff()); }
    // CurrentStuff must be set here and in Theme; the ad card below is the one that allows for
    // none.
    COMPUTED(StuffType, Client::Stuff::ClientStuffType) { return Model->CurrentStuff()->Type; }
    COMPUTED(IsAvailable, bool) { return Model->IsAvailable(); }
    COMPUTED(ShopCardBackgroundColor, Kit::Color) { return Theme().ShopCardBackgroundSprite; }
    COMPUTED(ShopCardBackgroundColor2, Kit::Color) { return Theme().ShopCardBackgroundSprite2; }

    COMPUTED(FooterState, FooterStates);
    COMPUTED(FooterLabel, std::string); // empty where the price stands
    // Gives the label if there is one and the price otherwise, so a view needs just this for a
    // single line of text.
    COMPUTED(FooterText, std::string) { return FooterLabel().empty() ? NewPriceValue() : FooterLabel(); }
    COMPUTED(FooterView, FooterViews);
    COMPUTED(NewPriceValue, std::string) { return Price().Now; }
    COMPUTED(OldPriceValue, std::string) { return Price().Old; }

    COMPUTED(SaleLabel, std::string);
    COMPUTED(IsSaleLabelActive, bool) { return !SaleLabel().empty(); }
    // A discount of 30 reads -30%. With no discount it would read -0%, so it is meant to be shown
    // together with IsHotSaleActive.
    COMPUTED(HotSaleLabel, std::string) {
        return fmt::format("-{}%", Model->CurrentGood()->DiscountPercents);
    }
    COMPUTED(IsHotSaleActive, bool);
    // Marks a gift that can be taken now; paid goods never get this mark.
    COMPUTED(IsNew, bool) { return IsGift() && Model->IsAvailable(); }
    // The timer gives way to the last chance, so the two are not shown together. A gift on its
    // last chance shows neither, because IsLastChance leaves gifts out.
    COMPUTED(IsTimerActive, bool) { return Model->RefreshTime() && !Model->IsLastChance(); }
    // The default time only fills in for a missing one; IsTimerActive is false in that case.
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime().value_or(Core::DateTime()); }
    COMPUTED(IsLastChance, bool) { return Model->IsLastChance() && !IsGift(); }
    // The developer settings are optional, so their presence is tested before they are read.
    COMPUTED(ShowGoodId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(GoodId, int) { return Model->CurrentGood()->Id; }
    METHOD(ClickOnGood);

public:
    /// Each kind of card has a model of its own.
    template <class Self>
    static constexpr auto MarkOf_ = ViewModelBase<typename Self::ModelType>::template MarkOf_<Self>;

protected:
    // Shared with derived cards, so OffersGoodViewModel builds its small rewards in the same way
    // as Reward.
    Core::Ref<ShopPurchasing::GoodReward> RewardOf(const Core::Ref<Client::Stuff::StuffData>& stuff) const {
        return ShopPurchasing::GoodReward::Of(stuff, *_localizer);
    }

private:
    // The footer, the new mark, the last chance and the click all rest on this test, so another
    // kind of free good has to be added here to be treated as a gift throughout.
    bool IsGift() const {
        return Model->CurrentGood()->IsDailyReward() || Model->CurrentGood()->IsVipDailyReward();
    }
    // Nothing is kept between calls: each reading asks for the price again, so what is shown can
    // move from waiting to a price.
    ShopPurchasing::GoodPrice Price() const {
        return ShopPurchasing::PriceOf(*Model->CurrentGood(), *_store);
    }
    // The rareness comes from the model, whereas the ad card takes it from the thing itself.
    const ColorTheme& Theme() const {
        return _themes->GetTheme(Model->CurrentStuff()->Type, Model->Rareness());
    }

    Core::Dep<Purchasing::IStorePurchasing> _store = Core::Service;
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<ColorThemesConfig> _themes = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Dep<Client::UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

// MarkOf_ in the base reads ModelType from the derived class, so each kind of card declares its
// own to be tied to the right model.
class PackGoodViewModel : public GoodViewModel {
    CLASS(PackGoodViewModel, GoodViewModel)
    COMPUTED(Size, Common::Definitions::Models::StoreShop::GoodSize) { return Model->CurrentGood()->Size; }

public:
    using ModelType = PackGoodModel;
    using GoodViewModel::GoodViewModel;
};

class OffersGoodViewModel : public GoodViewModel {
    CLASS(OffersGoodViewModel, GoodViewModel)
    COMPUTED(MainReward, Core::Ref<Client::Stuff::StuffData>);
    COMPUTED(SmallRewards, Core::List<Core::Ref<ShopPurchasing::GoodReward>>);

public:
    using ModelType = OffersGoodModel;
    using GoodViewModel::GoodViewModel;
};

class VipPassShopViewModel : public ViewModelBase<VipPassShopModel> {
    CLASS(VipPassShopViewModel, ViewModelBase<VipPassShopModel>)
    COMPUTED(IsVipPassActive, bool) { return Model->IsVipPassActive(); }
    // Only the wording depends on the pass; ClickHandler opens the same window either way.
    COMPUTED(ButtonLabel, std::string) {
        return Localize(IsVipPassActive() ? "VIP_OFFER_INFO_BUTTON" : "VIP_OFFER_BUY_BUTTON");
    }
    METHOD(ClickHandler);
};

class AdsRewardShopViewModel : public ViewModelBase<AdsRewardShopModel> {
    CLASS(AdsRewardShopViewModel, ViewModelBase<AdsRewardShopModel>)
    COMPUTED(Reward, Core::Ref<ShopPurchasing::GoodReward>) {
        return ShopPurchasing::GoodReward::Of(Model->CurrentStuff(), *_localizer);
    }
    // No current thing is an expected state, for which Theme, ShowGoodId and GoodId each have a
    // branch.
    COMPUTED(IsOver, bool) { return !Model->CurrentStuff(); } // until tomorrow
    COMPUTED(ShopCardBackgroundColor, Kit::Color) { return Theme().ShopCardBackgroundSprite; }
    COMPUTED(ShopCardBackgroundColor2, Kit::Color) { return Theme().ShopCardBackgroundSprite2; }
    COMPUTED(ShowGoodId, bool) {
        return Model->CurrentStuff() && _developers && _developers->MetaSettings.ShowDebugInfo();
    }
    // This is the id of the thing, not of a good as in GoodViewModel, and 0 when there is none.
    COMPUTED(GoodId, int) { return Model->CurrentStuff() ? Model->CurrentStuff()->StuffId : 0; }
    PROPERTY(AdButton,
             Core::Client::UI::SubViewModel<AdButton::AdButtonViewModel, &AdsRewardShopModel::AdButtonModel>);

private:
    const ColorTheme& Theme() const;

    Core::Dep<ColorThemesConfig> _themes = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Shop
