/*
 * Adds a debug entry to the account link model. IsDebugAllowed is false until OnInitialize has
 * read the user's right, and OpenDebug passes the request on to the debug tools.
 */
#pragma once

#include "Game/Client/DebugTools/IDebugToolsManager.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/UI/Models/AccountLink/AccountLinkModel.h"

namespace Game::Client::UI::Models::TitleScreen {

class TitleScreenSideMenuSubModel : public AccountLink::AccountLinkModel {
    CLASS(TitleScreenSideMenuSubModel, AccountLink::AccountLinkModel)
    PROPERTY(IsDebugAllowed, bool) = false; // a right that the server grants

public:
    void OpenDebug() {
        if (_debugTools) _debugTools->RequestDebugToggle();
    }

protected:
    void OnInitialize() override;

private:
    Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
    // Unlike the Dep members this one can be empty, so OpenDebug tests it.
    Core::Maybe<DebugTools::IDebugToolsManager> _debugTools = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
