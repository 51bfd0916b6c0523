/*
 * Handles taps on name styles and on the button that changes the name. A style is selected, sought
 * in the shop, or explained by a message, depending on whether the player has it and where it
 * comes from. Both view models reach the shop through OpenShop, which checks first that the player
 * has that feature.
 */
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Registration {

MEMBERS(NameStyleItemViewModel);
MEMBERS(RegistrationViewModel);

using Client::UI::Models::Shop::ClientStoreGroupType;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Core::Client::UI::IUIManager;

/// Newcomers don't have it yet.
static void OpenShop(Core::Container& services, ClientStoreGroupType category) {
    const auto screens = services.Resolve<IUIManager>();
    const auto profile = services.Resolve<UserProfile::UserProfileController>();
    if (!profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Shop))
        InfoMessage(*screens, "MESSAGE_SHOP_NOT_AVAILABLE");
    else if (const auto shop = screens->ShowView<Shop::ShopViewModel>())
        shop->SetCategory(category);
}

// ---- A style

std::string NameStyleItemViewModel::WayOfReceivingKey() const {
    // VIP styles have a text of their own, whatever way of receiving the model gives.
    if (Model->IsVipStyle()) return "PROFILE_AVATAR_OF_VIPS";
    return "PROFILE_NAMESTYLE_WAY_OF_RECEIVING_" + Core::ToUpper(Core::NameOf(Model->WayOfReceiving()));
}

// Championship is tested first, so a VIP style won there leads to the SuperLeague group. An empty
// result means there is no shop group, and ClickHandler then shows how the style is received.
std::optional<ClientStoreGroupType> NameStyleItemViewModel::ShopCategory() const {
    if (Model->WayOfReceiving() == Common::Definitions::Enums::WayOfReceiving::Championship)
        return ClientStoreGroupType::SuperLeague;
    if (Model->IsVipStyle()) return ClientStoreGroupType::VipPass;
    return {};
}

void NameStyleItemViewModel::ClickHandler() {
    if (Model->IsSelected()) return;
    if (Model->IsAvailable()) {
        // The callback may be unset, and calling an empty one would throw.
        if (Model->Select) Model->Select();
    } else if (const auto category = ShopCategory()) {
        OpenShop(*_services, *category);
    } else {
        InfoMessage(*_services->Resolve<IUIManager>(), WayOfReceivingKey());
    }
}

// ---- The name

void RegistrationViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void RegistrationViewModel::OnVisibilityChanged(bool isShown) {
    // Published at each showing, but not on hiding.
    if (isShown) Publish<Analytics::GameViewEventRegistrationViewEnabled>();
}

std::string RegistrationViewModel::ErrorLabel() const {
    const auto result = Model->ResultCode();
    if (result == ChangeProfileNameResultCode::Success) return "";
    // The key ends in the upper-case name of the result, so each failing code needs a text under
    // that key.
    return Localize("PROFILE_NAME_ERROR_" + Core::ToUpper(Core::NameOf(result)));
}

void RegistrationViewModel::ChangeNameClickHandler() {
    // A free change skips the look at the currency. A paid one that the player can't afford leads
    // to the hard currency in the shop, and the name stays unchanged.
    if (IsFree() || !Model->IsNotEnoughCurrency()) return Model->ChangeName();
    OpenShop(*_services, ClientStoreGroupType::HardCurrency);
}

} // namespace Game::Client::Engine::UI::ViewModels::Registration
