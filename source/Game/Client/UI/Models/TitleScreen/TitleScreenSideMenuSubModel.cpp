/*
 * Starts the account link part, then takes over the user's developer right.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSideMenuSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenSideMenuSubModel);

void TitleScreenSideMenuSubModel::OnInitialize() {
    AccountLinkModel::OnInitialize();
    SetIsDebugAllowed(_user->IsDeveloper());
}

} // namespace Game::Client::UI::Models::TitleScreen
