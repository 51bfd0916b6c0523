/*
 * Binds the bar to the device's back button, lists the groups of controls to show, and leads to
 * the shop. The model's flags decide in each case, and they are read at the moment of the press or
 * the query. The subscription goes into CompositeDisposable().
 */
#include "Game/Client/Engine/UI/ViewModels/TopControlsContainer/TopControlsContainerViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TopControlsContainer {

MEMBERS(TopControlsContainerViewModel);

/// The device's button does what the bar's own does, unless something else is in front of the bar's screen.
void TopControlsContainerViewModel::OnInitialize() {
    CompositeDisposable()->Add(
        _nativeButtons->AfterScreens().Subscribe([this](const Core::Ref<Client::App::ClickInfo>& click) {
            // BackButtonAvailable() reads the same flag that puts "BackButton" into
            // ControlsGroups(), so the device's button does nothing here while the bar's own is
            // hidden.
            if (click->Handled || Model->IgnoreNativeBackBtn() || !BackButtonAvailable()) return;
            // Marked before the handler runs, so whoever checks Handled during or after it leaves
            // this click alone.
            click->Handled = true;
            BackButtonClickHandler();
        }));
}

Core::List<std::string> TopControlsContainerViewModel::ControlsGroups() const {
    Core::List<std::string> groups = Core::New;
    if (Model->ShowBackButton()) groups.push_back("BackButton");
    if (Model->ShowSoftCurrenciesPanel()) groups.push_back("SoftCurrencyPanel");
    if (Model->ShowHardCurrenciesPanel()) groups.push_back("HardCurrencyPanel");
    if (Model->ShowSuperCurrenciesPanel()) groups.push_back("SuperCurrencyPanel");
    return groups;
}

void TopControlsContainerViewModel::OpenShop(ClientStoreGroupType category) {
    if (!Core::HasFlags(Model->AvailableFeatures(), Common::Definitions::Enums::FeatureCodes::Shop)) {
        Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                          "MESSAGE_SHOP_NOT_AVAILABLE");
        return;
    }
    Core::Client::GameEventSystem::Publish(Analytics::GameViewEventShopScreenOpen{.ScreenId = 2});
    // The event above goes out even if Open() yields no shop; the category is set only on one that
    // did open.
    if (const auto shop = Open<Shop::ShopViewModel>()) shop->SetCategory(category);
}

} // namespace Game::Client::Engine::UI::ViewModels::TopControlsContainer
