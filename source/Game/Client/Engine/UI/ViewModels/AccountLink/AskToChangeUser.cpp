/*
 * Makes a function that asks the player in a message box whether to change the account and returns
 * the answer as an observable. The two buttons and the close command feed one subject, which gives
 * a single value and completes.
 */
#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Rx/RxExtensions.h"

namespace Game::Client::Engine::UI::ViewModels::AccountLink {

Client::Auth::IAccountLinkProvider::FnChangeUser
AskToChangeUser(Core::Dep<Core::Client::UI::IUIManager> uiManager,
                Core::Dep<Core::Client::ILocalizer> localizer) {
    return [uiManager, localizer](const Core::Ref<const Common::Protocol::UserProfileStatsEntry>& other,
                                  bool isConnected) {
        const auto answer = Core::Rx::RxExtensions::CreateSubject<bool>();
        // The text depends on isConnected, and is localized here because the name and battle count
        // have to be put into it.
        const auto text = localizer->Localize(isConnected ? "CHANGE_USER_ACCOUNT_MESSAGE_RECONNECT"
                                                          : "CHANGE_USER_ACCOUNT_MESSAGE_LOSE");
        const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(
            *uiManager, "CHANGE_USER_ACCOUNT_TITLE",
            Core::Format(text, other ? other->Name.String() : "", other ? other->BattleCount : 0));
        // Builds a callback for either answer; each holds the subject by value, which keeps it
        // alive after this function has returned.
        const auto give = [answer](bool isAgreed) {
            return [=] {
                answer->OnNext(isAgreed);
                answer->OnCompleted();
            };
        };
        if (box) {
            box->AddButton("CHANGE_USER_ACCOUNT_BTN_OK", give(true));
            box->AddButton("CHANGE_USER_ACCOUNT_BTN_CANCEL", give(false), true);
            // Closing the box without a choice counts as a no.
            box->AddCloseCommand(give(false));
        }
        return Core::Rx::Observable<bool>(answer);
    };
}

} // namespace Game::Client::Engine::UI::ViewModels::AccountLink
