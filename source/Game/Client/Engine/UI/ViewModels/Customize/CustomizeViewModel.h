/*
 * Presents the customization screen: a list of segments, each with its item cards, next to a
 * figure and the labels of the item tried on or worn. What is shown is computed from the models,
 * and clicks are handed back to them. One thing comes from the view instead: each card is told
 * whether it is in sight. The screen works with the nearest new cards out of sight, whose indices
 * switch the upper and lower markers and are the targets of the jumps.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/NewCards.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"

namespace Game::Client::Engine::UI::ViewModels::Customize {

using namespace Client::UI::Models::Customize;
using Core::Client::UI::Screen, Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase, Core::Client::UI::ViewModelCollection;

// One card of the list. Its getters read Model->Def without a test, so a model has to come with
// its definition.
class CustomizeItemViewModel final : public ViewModelBase<CustomizeItemModel> {
    CLASS(CustomizeItemViewModel, ViewModelBase<CustomizeItemModel>)
    COMPUTED(Kind, InventoryItemType) { return Model->Def->ItemType(); }
    // This and the two sprites below each ask for a different kind, so at most one of them is
    // filled. An item of a fourth kind leaves them all empty.
    COMPUTED(SkinSprite, std::string) {
        return Kind() == InventoryItemType::Skin ? std::to_string(Model->Def->Id) : "";
    }
    COMPUTED(GraveSprite, std::string) {
        return Kind() == InventoryItemType::Grave ? ItemSprite("Grave", Model->Def->Id) : "";
    }
    COMPUTED(PedestalSprite, std::string) {
        return Kind() == InventoryItemType::Pedestal ? ItemSprite("Pedestal", Model->Def->Id) : "";
    }
    COMPUTED(Rareness, std::string) { return Core::NameOf(Model->Def->Rareness); }
    COMPUTED(IsSuperLeagueItem, bool) { return Model->Def->IsSuperLeague; }
    // A worn item doesn't count as tried on even while it is presented, so this and IsEquipped are
    // never true together.
    COMPUTED(IsTriedOn, bool) { return Model->IsPresented() && !Model->IsEquipped(); }
    COMPUTED(IsEquipped, bool) { return Model->IsEquipped(); }
    // An item that is equipped but still locked gets no check.
    COMPUTED(IsCheckIconActive, bool) { return Model->IsEquipped() && !Model->IsLocked(); }
    COMPUTED(IsAttentionMarkerActive, bool);
    // The attention marker goes first: a card that has it isn't shown as blocked, even when it is
    // locked.
    COMPUTED(IsBlocked, bool) {
        return !IsAttentionMarkerActive() && (Model->Def->IsHiddenInArsenal || Model->IsLocked());
    }
    // Appears with the first card collected: a locked item with 0 of 10 has no bar, with 3 of 10
    // it has one labelled "3/10". An item hidden in the arsenal has none at any count.
    COMPUTED(IsProgressBarActive, bool) {
        return !Model->Def->IsHiddenInArsenal && Model->IsLocked() && Model->CurrentCards() > 0;
    }
    COMPUTED(ProgressBarValueLabel, std::string) {
        return fmt::format("{}/{}", Model->CurrentCards(), Model->RequiredCards());
    }
    COMPUTED(ProgressBarFill, float);
    COMPUTED(IsBuyAvailable, bool) { return Model->IsLocked() && Model->IsDirectBuyAvailable(); }
    COMPUTED(PriceLabel, std::string);
    // Without the developer settings service this is simply false.
    COMPUTED(ShowStuffId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(StuffId, int) { return Model->Def->Id; }
    // False until the view reports, so a fresh card counts as not seen.
    PROPERTY(IsInViewport, bool) = false; // told by the view
    METHOD(ShowInViewport, bool isSeen) { SetIsInViewport(isSeen); }
    METHOD(Select);

private:
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Purchasing::IStorePurchasing> _store = Core::Service;
    // Maybe, not Dep: the service can be absent, so test it before use.
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

/// Rows of the list: a header, then its items.
class CustomizeSegmentViewModel final : public ViewModelBase<CustomizeSegmentModel> {
    CLASS(CustomizeSegmentViewModel, ViewModelBase<CustomizeSegmentModel>)
    COMPUTED(Title, std::string);
    COMPUTED(CounterValueLabel, std::string) {
        return fmt::format("{}/{}", Model->Current(), Model->Total());
    }
    // A segment needn't have a collection; without one it is neither exclusive nor of the super
    // league.
    COMPUTED(IsSuitExclusive, bool) { return Model->Collection && Model->Collection->IsExclusive; }
    COMPUTED(IsAllItemsReceived, bool) { return Model->IsComplete(); }
    // Goes out once the segment is complete, so it never shows together with IsAllItemsReceived.
    COMPUTED(IsSuperLeague, bool) {
        return Model->Collection && Model->Collection->IsSuperLeague && !Model->IsComplete();
    }
    COMPUTED(DiverOdodaduAmountLabel, std::string) { return std::to_string(Model->CurrencyDiverOdodadu()); }
    METHOD(Select) { Model->Click(); }

public:
    // Has to be declared before Items, which names it as a pointer to member.
    CustomizeItems Shown() const { return Model->Items; }
    PROPERTY(Items, ViewModelCollection<CustomizeItemViewModel, &Self_::Shown>);
};

class CustomizeViewModel final : public ViewModelBase<CustomizeModel> {
    CLASS(CustomizeViewModel, ViewModelBase<CustomizeModel>, Screen<"prefabs_screens_customizescreen">)
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    PROPERTY(Segments, ViewModelCollection<CustomizeSegmentViewModel, &CustomizeModel::Segments>);
    PROPERTY(PurchaseButton,
             SubViewModel<ShopPurchasing::PurchaseButtonSubViewModel, &CustomizeModel::PurchaseButton>);
    COMPUTED(ActiveSection, CustomizationSection) { return Model->ActiveSectionType(); }
    COMPUTED(SectionsWithNew, Core::List<std::string>) { return Model->SectionsWithNew(); }
    COMPUTED(GraveSprite, std::string) { return ItemSprite("Grave", Model->Presented().Grave); }
    COMPUTED(CounterLabel, std::string) {
        return fmt::format("{}/{}", Model->UnlockedItemsCount(), Model->TotalItemsCount());
    }
    COMPUTED(HeaderLabel, std::string);
    COMPUTED(EmptyLabel, std::string); // of a tab without items

    // What is tried on or worn; else the character himself.
    COMPUTED(ItemNameLabel, std::string);
    COMPUTED(ItemTypeLabel, std::string);
    COMPUTED(ItemRarenessLabel, std::string);
    COMPUTED(ItemRarenessColor, Kit::Color);
    COMPUTED(ItemWayOfReceivingLabel, std::string);
    COMPUTED(IsItemLocked, bool);
    // Item is tested because it can be null; then there is nothing to buy.
    COMPUTED(IsBuyAvailable, bool) {
        return IsItemLocked() && Info().Item && Info().Item->IsDirectBuyAvailable();
    }

    PROPERTY(MessageLabel, std::string);
    EVENT(MessageShown);
    // Starts at -1, which is no index.
    PROPERTY(ScrollToIndex, int) = -1;
    // Say cards 0 and 1 are new and above the visible ones, 2 and 3 are in sight, and 4 is new
    // below. Before is then 1 and After is 4, the nearest on each side, and both markers are on.
    // With no card in sight both are -1 and both markers are off.
    COMPUTED(IsUpperNewMarkerActive, bool) { return FindNew().Before >= 0; }
    COMPUTED(IsLowerNewMarkerActive, bool) { return FindNew().After >= 0; }

    METHOD(OpenSection, CustomizationSection section);
    COMPUTED(IsShopOpen, bool) { return Model->IsShopOpen(); }
    METHOD(GoShop);
    // Before is -1 when nothing new is hidden above; IsUpperNewMarkerActive is false in just that
    // case. The same holds for After and the lower marker.
    METHOD(GoToNearestUpperNewSegment) { ScrollTo(FindNew().Before); }
    METHOD(GoToNearestLowerNewSegment) { ScrollTo(FindNew().After); }

protected:
    void OnInitialize() override;
    void OnVisibilityChanged(bool isShown) override;

private:
    const SelectedItemInfo& Info() const { return Model->SelectedItemInfo(); }
    // Can be empty, so test it before reading the code.
    std::optional<Common::Definitions::Enums::RarenessCode> Rareness() const;
    /// All cards of the open tab in their order.
    std::vector<Core::Ref<CustomizeItemViewModel>> Cards() const;
    NewCards FindNew() const;
    /// Also where it has been before.
    void ScrollTo(int index);
    void ScrollToEquipped();
    void ShowMessage(const LookChange& change);

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
    Core::Dep<ColorThemesConfig> _themes = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Customize
