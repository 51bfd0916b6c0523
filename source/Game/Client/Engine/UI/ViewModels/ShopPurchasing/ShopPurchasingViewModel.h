#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/Models/ShopPurchasing/ShopPurchasingModel.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using Client::Stuff::StuffData;
using Client::UI::Models::ShopPurchasing::PurchasingData;
using Client::UI::Models::ShopPurchasing::ShopPurchasingModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// One of the smaller things of a set.
class OfferItem : public Core::Rx::ReactiveObject {
    CLASS(OfferItem, Core::Rx::ReactiveObject)
    FIELD(ItemData, Core::Ref<StuffData>);
    FIELD(ItemDescriptionLabel, std::string); // how many, or what it is
    FIELD(ItemColor, Kit::Color);
    FIELD(ItemRarenessLabel, std::string); // empty for currencies and whatever is known by its own colour
};

/// What the player is about to buy. It closes once he has got something.
class ShopPurchasingViewModel : public ViewModelBase<ShopPurchasingModel> {
    CLASS(ShopPurchasingViewModel, ViewModelBase<ShopPurchasingModel>,
          Screen<"prefabs_screens_shoppurchasingscreen">)
    COMPUTED(PurchasingDataStates, PurchasingData) { return Model->PurchasingData(); }
    COMPUTED(ForceHideAllWindow, bool); // a gift of the day is taken without a look at it
    PROPERTY(PurchaseButton, Core::Client::UI::SubViewModel<PurchaseButtonSubViewModel,
                                                            &ShopPurchasingModel::PurchaseButton>);

    // The thing, or the first of a set, and the others.
    COMPUTED(Item, Core::Ref<StuffData>) { return Items().empty() ? nullptr : Items().front(); }
    COMPUTED(SmallItems, Core::List<Core::Ref<OfferItem>>);
    COMPUTED(NameLabel, std::string) { return Item() ? Localize(Item()->LabelLocalizationKey) : ""; }
    COMPUTED(RarenessLabel, std::string);
    COMPUTED(IsRarenessGroupActive, bool);
    COMPUTED(IsCurrentAmountGroupActive, bool);
    COMPUTED(CurrentAmount, int) { return Item() ? Item()->CurrentAmount : 0; }
    COMPUTED(AmountLabel, std::string);
    COMPUTED(IsBigItemSize, bool) {
        return Item() && Item()->Type == Client::Stuff::ClientStuffType::InventoryPedestal;
    }
    COMPUTED(DescriptionLabel, std::string);
    COMPUTED(NameColor, Kit::Color);
    COMPUTED(ShopPopupBackgroundColor, Kit::Color) { return Theme().ShopPopupBackgroundSprite; }
    COMPUTED(ShopPopupRightColor, Kit::Color) { return Theme().ShopPopupRightSprite; }

    // Only while there is something to gain, to save or to miss.
    COMPUTED(SaleLabel, std::string);
    COMPUTED(IsSaleLabelActive, bool) { return !SaleLabel().empty(); }
    COMPUTED(ChampionshipScoreAmountLabel, int);
    COMPUTED(IsHaveImpactToChampionshipScore, bool) {
        return ChampionshipScoreAmountLabel() > 0 && Model->IsChampionshipActive();
    }
    COMPUTED(IsLastChance, bool) { return Model->IsLastChance(); }
    COMPUTED(IsTimerActive, bool) { return Model->RefreshTime() && !IsLastChance(); }
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime().value_or(Core::DateTime()); }
    COMPUTED(ContentTypeLabel, std::string) { return ContentText("SPECIAL_OFFER_DESCRIPTION_LABEL_TYPE_"); }
    COMPUTED(ContentDescriptionLabel, std::string) {
        return ContentText("SPECIAL_OFFER_GROUP_TYPE_DESCRIPTION_");
    }
    COMPUTED(IsCharacterOffer, bool);      // has a headline of its own
    COMPUTED(SubHeaderLabel, std::string); // of a hero with what he needs

    COMPUTED(ShowGoodId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(GoodId, std::string) { return Good() ? std::to_string(Good()->Id) : "NULL"; }
    METHOD(CloseClickHandler) { Model->HandleClose(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;

private:
    Core::Ptr<const Client::Purchasing::GoodDef> Good() const {
        return Model->CurrentGood() ? Model->CurrentGood()->GoodDef : nullptr;
    }
    std::vector<Core::Ref<StuffData>> Items() const;
    std::string NameOf(Common::Definitions::Enums::RarenessCode rareness) const;
    const ColorTheme& Theme() const;
    /// For what the offer is; a text for all others where that has none.
    std::string ContentText(std::string_view keyPrefix) const;

    Core::Dep<Client::Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<ColorThemesConfig> _themes = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
    bool _isPurchased = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
