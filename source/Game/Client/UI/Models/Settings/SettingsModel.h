#pragma once

#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/UI/Models/AccountLink/AccountLinkModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::Settings {

/// Who the player is, and how he likes to play.
class SettingsModel : public AccountLink::AccountLinkModel {
    CLASS(SettingsModel, AccountLink::AccountLinkModel)
    COMPUTED(UserName, std::string) { return _profile->Name(); }
    COMPUTED(ProfileId, int64_t) { return _profile->ProfileId(); }
    COMPUTED(BuildVersion, std::string) { return std::to_string(Identity->Version()); }
    COMPUTED(IsFacebookConnected, bool);
    PROPERTY(IsMoveJoyFollowToFinger, bool) = true; // the stick comes to where the finger is
    PROPERTY(InputScheme, App::InputScheme){};
    PROPERTY(SelectedLanguage, std::string); // one of those that the game speaks, by its English name
    EVENT(DeleteAccountFailure)

public:
    const std::vector<App::InputScheme>& AvailableInputSchemes() const {
        return _platform->AvailableInputSchemes();
    }
    void ChangeFollowToFingerMode();
    void ChangeInputScheme(App::InputScheme scheme);
    /// Begins the game anew, in that language.
    void ChangeLanguage(const std::string& language);
    void ShareFeedback(App::FeedbackLincCode code) { _feedback->ShareFeedback(code); }
    /// Also ends the game, if the server agrees.
    void DeleteAccount();

protected:
    void OnInitialize() override;

private:
    Core::Dep<App::IShareFeedbackManager> _feedback = Core::Service;
    Core::Dep<GameStates::IGameStateMachine> _states = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<App::Localizer> _localizer = Core::Service;
    Core::Dep<App::IPlatformInfo> _platform = Core::Service;
};

} // namespace Game::Client::UI::Models::Settings
