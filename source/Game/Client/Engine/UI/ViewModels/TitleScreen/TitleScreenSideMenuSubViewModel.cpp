/*
 * Handles the title screen's side menu: settings, gift codes, sound, account linking and the
 * choice of server box. Most clicks just open a window. The box selector takes more: the regions
 * are refreshed, given to the selector as its listener, and a native button is bound to close it.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenSideMenuSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenSideMenuSubViewModel);

using Common::Protocol::PlatformCode;

// Both of the panel's tweens use the same 719 and 0.2 and differ only in their easing.
TitleScreenSideMenuSubViewModel::TitleScreenSideMenuSubViewModel()
    : _panel({719, 0.2f, Tween::Ease::EaseOutExpo}, {719, 0.2f, Tween::Ease::EaseInSine}) {}

std::string TitleScreenSideMenuSubViewModel::PlatformAccountLinkLabel() const {
    switch (_identity->Platform()) {
    case PlatformCode::MobileApple: return Localize("TITLE_SCREEN_MENU_PLATFORM_APPLE");
    case PlatformCode::MobileAndroid: return Localize("TITLE_SCREEN_MENU_PLATFORM_GOOGLE");
    // Platforms other than these two share one neutral text.
    default: return Localize("TITLE_SCREEN_MENU_PLATFORM_DEFAULT");
    }
}

std::string TitleScreenSideMenuSubViewModel::DevButtonRegionLabel() const {
    // The box id is part of the text key: box 2 looks up SERVER_BOX_NAME_2.
    return "Change box: " + Localize(fmt::format("SERVER_BOX_NAME_{}", _servers->BoxId()));
}

void TitleScreenSideMenuSubViewModel::SettingsButtonClickHandler() {
    Open<Settings::SettingsViewModel>();
}

void TitleScreenSideMenuSubViewModel::GiftCodeButtonClickHandler() {
    Open<Promocode::PromocodeViewModel>();
}

void TitleScreenSideMenuSubViewModel::SwitchSoundClickHandler() {
    // The present state is the argument: sound that is on gets muted, sound that is off comes
    // back. UpdateSound then follows the new state.
    _sounds->Mute(IsSoundOn());
    UpdateSound();
}

void TitleScreenSideMenuSubViewModel::PlatformAccountLinkClickHandler() {
    // The model gets the question to the player ready made, with the services that it needs.
    Model->LinkAccount(AccountLink::AskToChangeUser(_services->Resolve<Core::Client::UI::IUIManager>(),
                                                    _services->Resolve<Core::Client::ILocalizer>()));
}

void TitleScreenSideMenuSubViewModel::OpenBoxSelector() {
    // Asked for before the selector opens, even if no window comes of it.
    _regions->Refresh();
    const auto selector = Open<Dialogs::ElementSelectorViewModel>();
    if (!selector) return;
    // Converted in two steps, through the endpoint interface, to the listener type that the
    // selector takes.
    selector->Set(Core::Ref<Client::UI::IElementSelectorListener>(
        Core::Ref<ServerDiscovery::IServerDiscoveryEndpoint>(_regions)));
    // Tied to the selector's own disposable, because the handler holds a bare pointer to it and
    // mustn't outlive it.
    selector->CompositeDisposable()->Add(_nativeButtons->OnNativeButtonClicked().Subscribe(
        [model = selector.Get()](const Core::Ref<Client::App::ClickInfo>& click) {
            // The exchange marks the click as handled and returns the old value, so a click that
            // another handler has already taken doesn't close the selector.
            if (!std::exchange(click->Handled, true)) model->Dispose();
        }));
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
