/*
 * Ties the settings window and its four tabs to the settings model. Most values are read from the
 * model when asked for, and most clicks go straight to it; what the view model holds itself is the
 * open tab, the sound flag and whether the list of languages is unfolded. Each input scheme has
 * two flags, one for being in use and one for not being offered. Links and letters share one call
 * to the model and differ by their code.
 */
#pragma once

#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/UI/Models/Settings/SettingsModel.h"

namespace Game::Client::Engine::UI::ViewModels::Settings {

using Client::App::FeedbackLincCode;
using Client::App::InputScheme;
using Client::UI::Models::Settings::SettingsModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

ENUM(SettingsTab, int, Settings, Controls, Support, About);

class SettingsViewModel : public ViewModelBase<SettingsModel> {
    CLASS(SettingsViewModel, ViewModelBase<SettingsModel>, Screen<"prefabs_screens_settingsscreen">)
    PROPERTY(CurrentTab, SettingsTab) = SettingsTab::Settings;
    // The four page methods only move CurrentTab and leave the model alone, so a new view model
    // starts on Settings again.
    METHOD(OpenSettingsPage) { SetCurrentTab(SettingsTab::Settings); }
    METHOD(OpenControlsPage) { SetCurrentTab(SettingsTab::Controls); }
    METHOD(OpenSupportPage) { SetCurrentTab(SettingsTab::Support); }
    METHOD(OpenAboutPage) { SetCurrentTab(SettingsTab::About); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

    COMPUTED(UserName, std::string) { return Model->UserName(); }
    COMPUTED(PlayerIdLabel, std::string) { return fmt::format("Id: {}", Model->ProfileId()); }
    // The initial true holds until OnInitialize reads the mute state. Setting this property does
    // not itself mute anything; SoundEnableClickHandler does that.
    PROPERTY(IsSoundOn, bool) = true;
    METHOD(SoundEnableClickHandler);
    COMPUTED(SelectedLanguageState, std::string) { return Model->SelectedLanguage(); }
    PROPERTY(IsLanguagesGroupOpen, bool) = false;
    METHOD(LanguagesClickHandler) { SetIsLanguagesGroupOpen(!IsLanguagesGroupOpen()); }
    METHOD(ChangeLanguage, std::string language);
    COMPUTED(PlatformLabel, std::string); // of the account that the device offers; empty without one
    COMPUTED(IsPlatformAccountLinked, bool) { return Model->IsPlatformAccountLinked(); }
    // Depends on the platform account alone; the Facebook connection has a flag of its own and
    // does not change this text.
    COMPUTED(AccountLinkLabel, std::string) {
        return Localize(IsPlatformAccountLinked() ? "SETTINGS_LINKED" : "SETTINGS_LINK");
    }
    // AccountLinkLabel does not look at this, so a view that wants to show the waiting must read
    // both.
    COMPUTED(AccountLinkPending, bool) { return Model->IsPlatformAccountLinkPending(); }
    COMPUTED(IsFacebookConnected, bool) { return Model->IsFacebookConnected(); }
    METHOD(LinkAccountClickHandler);
    METHOD(RequestToDeleteAccount);

    // At most one of these three is true, since they compare the same model value with different
    // schemes.
    COMPUTED(IsControlTouchscreenSelected, bool) { return Uses(InputScheme::Touchscreen); }
    COMPUTED(IsControlKeyboardMouseSelected, bool) { return Uses(InputScheme::MouseAndKeyboard); }
    COMPUTED(IsControlControllerSelected, bool) { return Uses(InputScheme::Controller); }
    // These three ask the list of available schemes, not the scheme in use, so being selected and
    // being disabled are decided independently.
    COMPUTED(IsControlTouchscreenDisabled, bool) { return Lacks(InputScheme::Touchscreen); }
    COMPUTED(IsControlKeyboardMouseDisabled, bool) { return Lacks(InputScheme::MouseAndKeyboard); }
    COMPUTED(IsControlControllerDisabled, bool) { return Lacks(InputScheme::Controller); }
    // The three change methods only ask the model; the selected flags follow its InputScheme and
    // are not set here.
    METHOD(InputSchemeTouchscreenChangeClickHandler) { Model->ChangeInputScheme(InputScheme::Touchscreen); }
    METHOD(InputSchemeMouseAndKeyboardChangeClickHandler) {
        Model->ChangeInputScheme(InputScheme::MouseAndKeyboard);
    }
    METHOD(InputSchemeControllerChangeClickHandler) { Model->ChangeInputScheme(InputScheme::Controller); }
    COMPUTED(IsMoveJoyFollowToFinger, bool) { return Model->IsMoveJoyFollowToFinger(); }
    // Passes no wanted value: the model decides the new mode, and IsMoveJoyFollowToFinger reads it
    // back.
    METHOD(MoveJoyFollowToFingerChangeClickHandler) { Model->ChangeFollowToFingerMode(); }

    COMPUTED(BuildLabel, std::string) { return "Build version: " + Model->BuildVersion(); }
    // The box id becomes part of the localization key, so an id of 3 looks up SERVER_BOX_NAME_3,
    // and each box needs a text under its own key.
    COMPUTED(BoxLabel, std::string) { return Localize(fmt::format("SERVER_BOX_NAME_{}", _servers->BoxId())); }
    // To our pages, and to letters for our support.
    METHOD(FAQClickHandler) { Model->ShareFeedback(FeedbackLincCode::Faq); }
    // Email here and EmailBug in the next method are separate codes, so the model can tell an
    // ordinary letter from a bug report.
    METHOD(EmailClickHandler) { Model->ShareFeedback(FeedbackLincCode::Email); }
    METHOD(FeedbackClickHandler) { Model->ShareFeedback(FeedbackLincCode::EmailBug); }
    METHOD(PrivacyPolicyClickHandler) { Model->ShareFeedback(FeedbackLincCode::PrivacyPolicy); }
    METHOD(TermsOfUseClickHandler) { Model->ShareFeedback(FeedbackLincCode::TermsOfUse); }
    METHOD(GoDiscord) { Model->ShareFeedback(FeedbackLincCode::Discord); }
    METHOD(GoFacebook) { Model->ShareFeedback(FeedbackLincCode::Facebook); }
    METHOD(GoYoutube) { Model->ShareFeedback(FeedbackLincCode::Youtube); }
    METHOD(GoVkontakte) { Model->ShareFeedback(FeedbackLincCode::Vkontakte); }
    METHOD(GoInstagram) { Model->ShareFeedback(FeedbackLincCode::Instagram); }
    METHOD(GoTwitter) { Model->ShareFeedback(FeedbackLincCode::Twitter); }
    METHOD(GoReddit) { Model->ShareFeedback(FeedbackLincCode::Reddit); }
    METHOD(GoTiktok) { Model->ShareFeedback(FeedbackLincCode::Tiktok); }

protected:
    void OnInitialize() override;

private:
    bool Uses(InputScheme scheme) const { return Model->InputScheme() == scheme; }
    bool Lacks(InputScheme scheme) const;
    // Runs from the model's DeleteAccountFailure event, to which OnInitialize subscribes it.
    void OnDeleteAccountFailure();

    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds = Core::Service;
    Core::Dep<Client::App::ClientIdentity> _identity = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<ServerDiscovery::IServerDiscoveryService> _servers = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Settings
