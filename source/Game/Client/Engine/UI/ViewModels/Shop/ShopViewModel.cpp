/*
 * Keeps the long row of goods and its tabs in step. A layout is computed from the number of cards
 * in each group and the width of the view; choosing a category looks up its border there to scroll
 * to, and scrolling looks up the position to light the matching tab. Layout and position are both
 * followed, so a change in either lights the tabs anew.
 */
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"

#include "Core/Base/Ascii.h"

namespace Game::Client::Engine::UI::ViewModels::Shop {

MEMBERS(ShopGroupViewModel);
MEMBERS(ShopCategoryViewModel);
MEMBERS(ShopViewModel);
MEMBERS(ShopView);

std::string ShopCategoryViewModel::NameLabel() const {
    // DailyReward, for example, looks up SHOP_CATEGORY_DAILYREWARD_BUTTON.
    return Localize(fmt::format("SHOP_CATEGORY_{}_BUTTON", Core::ToUpper(Core::NameOf(CategoryType()))));
}

ShopLayout ShopViewModel::FindLayout() const {
    std::vector<std::pair<ClientStoreGroupType, size_t>> goods;
    for (const auto& category : Model->Categories.Items())
        for (const auto& group : category->Groups.Items())
            goods.emplace_back(group->Type(), group->Cards().size());
    // Turns the width into the units of the group table: 1280 / (1280 / 2436) = 2436.
    return LayOut(goods, ViewWidth() / UnitOfGroups);
}

void ShopViewModel::OnInitialize() {
    const auto selected =
        Model->OnCategorySelected.Add([this](ClientStoreGroupType type) { ShowCategory(type); });
    // The event belongs to the model, so the handler, which captures this, is removed on disposal.
    CompositeDisposable()->Add([this, selected] { Model->OnCategorySelected.Remove(selected); });
    Core::Rx::Follow([this] { return FindLayout(); },
                     [this](const ShopLayout& layout) {
                         // Stored before Highlight reads it; new borders can put another category
                         // under an unchanged scroll position.
                         _layout = layout;
                         Highlight(ScrollNormalizedValue().X);
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return ScrollNormalizedValue().X; },
                     [this](float position) { Highlight(position); })
        .AddTo(CompositeDisposable());
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void ShopViewModel::ShowCategory(ClientStoreGroupType type) {
    const auto found =
        std::ranges::find(_layout.Borders, CategoryOf(type), &ShopGroupScrollBorders::GroupType);
    // A category without a border in the layout scrolls to the start, and the target is set before
    // Scroll fires.
    SetScrollToValue(found != _layout.Borders.end() ? found->BorderValue : 0);
    Scroll.Invoke();
}

void ShopViewModel::Highlight(float position) {
    // The tab lit until now is collected before the last loop rewrites the flags, because
    // CategoryAt takes it into account.
    auto before = ClientStoreGroupType::Undefined;
    for (const auto& category : Model->Categories.Items())
        if (category->IsActive()) before = category->CategoryType();
    const auto seen = _layout.CategoryAt(position, before);
    for (const auto& category : Model->Categories.Items())
        category->SetIsActive(category->CategoryType() == seen);
}

void ShopViewModel::CloseClickHandler() {
    Model->HandleClose();
    Model->SafeDispose();
}

void ShopView::OnRectChanged() {
    // The rect may change before there is a source, and then there is no view model to tell.
    if (Source()) ViewModel().SetViewWidth(Object()->Get<Kit::UiRect>()->Size().X);
}

} // namespace Game::Client::Engine::UI::ViewModels::Shop
