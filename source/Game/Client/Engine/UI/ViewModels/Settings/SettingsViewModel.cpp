/*
 * Carries out the longer actions of the settings window: sound, language, and linking or deleting
 * an account. Changing the language and deleting the account ask first through a system message,
 * whose confirming button holds the call to the model and whose other button holds none. A failed
 * deletion comes back as an event of the model and is shown in a message of its own.
 */
#include "Game/Client/Engine/UI/ViewModels/Settings/SettingsViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"

namespace Game::Client::Engine::UI::ViewModels::Settings {

MEMBERS(SettingsViewModel);

using Common::Protocol::PlatformCode;
using Core::Client::Engine::UI::Extensions::SystemMessage;
using Core::Client::UI::IUIManager;

void SettingsViewModel::OnInitialize() {
    SetIsSoundOn(!_sounds->IsSoundMute());
    Model->DeleteAccountFailure.Add(Guard([this] { OnDeleteAccountFailure(); }));
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void SettingsViewModel::SoundEnableClickHandler() {
    // IsSoundOn still holds the state from before the click, so true mutes and false unmutes. The
    // flag is then read back from the sound system and not simply flipped, so it shows what took
    // effect.
    _sounds->Mute(IsSoundOn());
    SetIsSoundOn(!_sounds->IsSoundMute());
}

void SettingsViewModel::ChangeLanguage(std::string language) {
    if (language == Model->SelectedLanguage()) return;
    const auto box = SystemMessage(*_services->Resolve<IUIManager>(), "SETTINGS_CHANGE_LANGUAGE_TITLE",
                                   "SETTINGS_CHANGE_LANGUAGE_MESSAGE");
    if (!box) return;
    // The language is captured by copy, because the button is pressed after this method has
    // returned.
    box->AddButton("SETTINGS_CHANGE_LANGUAGE_YES",
                   Guard([this, language] { Model->ChangeLanguage(language); }));
    box->AddButton("SETTINGS_CHANGE_LANGUAGE_NO", nullptr, true);
}

std::string SettingsViewModel::PlatformLabel() const {
    switch (_identity->Platform()) {
    case PlatformCode::MobileApple: return Localize("SETTINGS_APPLE_HEADER");
    case PlatformCode::MobileAndroid: return Localize("SETTINGS_GOOGLE_HEADER");
    default: return "";
    }
}

void SettingsViewModel::LinkAccountClickHandler() {
    Model->LinkAccount(AccountLink::AskToChangeUser(_services->Resolve<IUIManager>(),
                                                    _services->Resolve<Core::Client::ILocalizer>()));
}

void SettingsViewModel::RequestToDeleteAccount() {
    const auto box =
        SystemMessage(*_services->Resolve<IUIManager>(), "DELETE_ACCOUNT_TITLE", "DELETE_ACCOUNT_TEXT");
    if (!box) return;
    box->AddCloseCommand(nullptr);
    box->AddButton("BUTTON_OKAY_TEXT", Guard([this] { Model->DeleteAccount(); }));
    box->AddButton("CANCEL", nullptr, true);
}

void SettingsViewModel::OnDeleteAccountFailure() {
    const auto box = SystemMessage(*_services->Resolve<IUIManager>(), "DELETE_ACCOUNT_FAILURE_TITLE",
                                   "DELETE_ACCOUNT_FAILURE_TEXT");
    if (!box) return;
    box->AddCloseCommand(nullptr);
    box->AddButton("BUTTON_OKAY_TEXT", nullptr, true);
}

bool SettingsViewModel::Lacks(InputScheme scheme) const {
    const auto& available = Model->AvailableInputSchemes();
    // Reaching the end means that the scheme was not found, so an empty list makes every scheme
    // lacking.
    return std::ranges::find(available, scheme) == available.end();
}

} // namespace Game::Client::Engine::UI::ViewModels::Settings
