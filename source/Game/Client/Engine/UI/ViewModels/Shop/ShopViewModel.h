/*
 * Describes the shop as one scrolled row of categories, each with groups of cards. ShopView
 * reports its width to ShopViewModel, which computes a layout from it and uses that to translate
 * between categories and scroll positions. Tabs and purse buttons only announce a category through
 * the models; the scrolling follows from the shop model's event. Sizes in the group table are in
 * units of their own and are multiplied by UnitOfGroups for display.
 */
#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/GoodViewModels.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Shop/ShopModel.h"
#include "Kit/Base/Vector4.h"
#include "Kit/Scene/UiRect.h"

namespace Game::Client::Engine::UI::ViewModels::Shop {

using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// How many of our units one of the table's is.
constexpr float UnitOfGroups = 1280.0f / 2436;

class ShopGroupViewModel : public ViewModelBase<ShopGroupModel> {
    CLASS(ShopGroupViewModel, ViewModelBase<ShopGroupModel>)
    COMPUTED(Spacing, float) { return GroupOf(Model->Type()).Offset * UnitOfGroups; }
    COMPUTED(Padding, Kit::Vector4) {
        const auto& group = GroupOf(Model->Type());
        // Each group takes half of the gap on either side, so two neighbours make up a whole one.
        // Borders of 10 and a gap of 20 give (10 + 10) * 0.525, about 10.5.
        const float side = (group.Borders + group.Gap / 2) * UnitOfGroups;
        return {side, 0, side, 0};
    }
    PROPERTY(Cards, ViewModelCollection<Core::Client::UI::ViewModel, &ShopGroupModel::Cards>);
};

/// A stall, and the tab that leads to it.
class ShopCategoryViewModel : public ViewModelBase<ShopCategoryModel> {
    CLASS(ShopCategoryViewModel, ViewModelBase<ShopCategoryModel>)
    COMPUTED(CategoryType, ClientStoreGroupType) { return Model->CategoryType(); }
    COMPUTED(IsActive, bool) { return Model->IsActive(); }
    COMPUTED(NameLabel, std::string);
    // Only the DailyReward tab can carry the marker; for other categories the model's flag is not
    // asked.
    COMPUTED(IsMarkerActive, bool) {
        return CategoryType() == ClientStoreGroupType::DailyReward && Model->IsFreeMarkerAvailable();
    }
    PROPERTY(Groups, ViewModelCollection<ShopGroupViewModel, &ShopCategoryModel::Groups>);
    // Does not light the tab itself: IsActive is set by ShopViewModel::Highlight, from the scroll
    // position.
    METHOD(ClickOnCategory) { Model->OnCategorySelected.Invoke(CategoryType()); }
    METHOD(MakeSeen) { Model->MakeSeen(); }
};

/// One long row of stalls.
class ShopViewModel : public ViewModelBase<ShopModel>, public App::IBackButton {
    CLASS(ShopViewModel, ViewModelBase<ShopModel>, Screen<"prefabs_screens_shopscreen">)
    PROPERTY(Categories, ViewModelCollection<ShopCategoryViewModel, &ShopModel::Categories>);
    // Holds until ShopView reports the real width. FindLayout reads it, so a new width leads to a
    // new layout.
    PROPERTY(ViewWidth, float) = 1280;
    // Only X is read here, as the row runs sideways; it decides which tab is lit.
    PROPERTY(ScrollNormalizedValue, Kit::Vector2);
    PROPERTY(ScrollToValue, float) = 0;
    EVENT(Scroll); // goes there, also when it was there before
    COMPUTED(CurrencyVudovazCount, int) { return Model->GetResourceValue(Purchasing::ResourceType::Vudovaz); }
    COMPUTED(CurrencyZidaDurududCount, int) {
        return Model->GetResourceValue(Purchasing::ResourceType::ZidaDurudud);
    }
    COMPUTED(CurrencyDiverOdodaduCount, int) {
        return Model->GetResourceValue(Purchasing::ResourceType::DiverOdodadu);
    }
    // This and the next two go through the model instead of calling ShowCategory, which runs when
    // OnCategorySelected fires.
    METHOD(SetCategoryVudovazClickHandler) { Model->SetCategory(ClientStoreGroupType::SoftCurrency); }
    METHOD(SetCategoryZidaDurududClickHandler) { Model->SetCategory(ClientStoreGroupType::HardCurrency); }
    METHOD(SetCategorySuperLeagueClickHandler) { Model->SetCategory(ClientStoreGroupType::SuperLeague); }
    METHOD(CloseClickHandler) override;

public:
    // Refers to the member that is assigned again whenever the layout changes, so read it anew
    // instead of keeping values from it.
    const ShopLayout& Layout() const { return _layout; }

protected:
    void OnInitialize() override;

private:
    ShopLayout FindLayout() const;
    void ShowCategory(ClientStoreGroupType type);
    // Expects the normalized horizontal scroll position, the same scale on which the layout looks
    // up categories.
    void Highlight(float position);

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None}; // the board has purses of its own
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    // Written only by the follower of FindLayout that OnInitialize sets up; ShowCategory and
    // Highlight read it.
    ShopLayout _layout;
};

/// Tells how much of the board is seen at once.
class ShopView final : public Core::Client::Engine::UI::ViewBase<ShopViewModel> {
    CLASS(ShopView, Core::Client::Engine::UI::ViewBase<ShopViewModel>)
protected:
    // Reports the width once at the start, since a change of the rect that came before the source
    // was skipped.
    void OnInitialize() override { OnRectChanged(); }
    void OnRectChanged() override;
};

} // namespace Game::Client::Engine::UI::ViewModels::Shop
