/*
 * Keeps the player's settings and carries out his changes to them. Each is read into a property at
 * the start; a change updates the property and is handed on to the stored preferences or the
 * platform. A new language and a deleted account go further and set a disconnect state on the
 * game's state machine, after the preferences have been brought up to date.
 */
#include "Game/Client/UI/Models/Settings/SettingsModel.h"

#include "Game/Common/Definitions/Enums/LanguageCode.h"

namespace Game::Client::UI::Models::Settings {

MEMBERS(SettingsModel);

using Common::Definitions::Enums::LanguageCode;
using GameStates::DisconnectCodes;

namespace {

// Read at the start and written on each change; under another name the stored choices would no
// longer be found.
constexpr const char* FollowToFingerKey = "MoveJoyFollowToFinger";

} // namespace

void SettingsModel::OnInitialize() {
    AccountLinkModel::OnInitialize();
    SetSelectedLanguage(_localizer->LoadedLanguage);
    // Who has never chosen gets true.
    SetIsMoveJoyFollowToFinger(_prefs->GetBool(FollowToFingerKey, true));
    SetInputScheme(_platform->InputScheme());
}

bool SettingsModel::IsFacebookConnected() const {
    const auto account = Accounts->GetUserAccountInfo(Account::AccountTypeCode::Facebook);
    return account && account->IsConnected();
}

void SettingsModel::ChangeFollowToFingerMode() {
    SetIsMoveJoyFollowToFinger(!IsMoveJoyFollowToFinger());
    _prefs->SetBool(FollowToFingerKey, IsMoveJoyFollowToFinger());
}

void SettingsModel::ChangeInputScheme(App::InputScheme scheme) {
    const auto& available = AvailableInputSchemes();
    // The check for availability stands first, so a scheme that isn't on offer never reaches the
    // property. The platform is told only if the setter returns true.
    if (std::ranges::find(available, scheme) == available.end() || !SetInputScheme(scheme)) return;
    _platform->SetInputScheme(scheme, true);
}

void SettingsModel::ChangeLanguage(const std::string& language) {
    // An unknown name is refused before anything is stored.
    if (!Core::ParseEnum<LanguageCode>(language))
        return Log().Error("Unable to change language! \"{0}\" is unknown language code", language);
    _prefs->SetString(App::Localizer::ChoiceKey, language);
    SetSelectedLanguage(language);
    _states->SetDisconnectState(DisconnectCodes::LANGUAGE_CHANGE);
}

void SettingsModel::DeleteAccount() {
    constexpr const char* Failure = "Error occurred during account deletion";
    // A refusal by the server and a failed request end alike for the window, with
    // DeleteAccountFailure; only the log tells them apart.
    Accounts->DeleteAccount()
        .Subscribe(
            [this](bool isDeleted) {
                if (isDeleted) {
                    Log().Info("Restart after account deletion");
                    // Whoever begins now has seen nothing yet, even if the server gives him the same id.
                    _prefs->DeleteKey(UserProfile::AttentionMarkerTypeCalculator::PlayerKey);
                    _states->SetDisconnectState(DisconnectCodes::AUTH_DELETE_ACCOUNT);
                } else {
                    Log().Error(Failure);
                    DeleteAccountFailure.Invoke();
                }
            },
            [this](std::exception_ptr error) {
                Log().Error(Failure, error);
                DeleteAccountFailure.Invoke();
            })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::UI::Models::Settings
