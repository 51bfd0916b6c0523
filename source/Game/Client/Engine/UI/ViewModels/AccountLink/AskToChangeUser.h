#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Auth/IAccountLinkProvider.h"

namespace Game::Client::Engine::UI::ViewModels::AccountLink {

/// The account belongs to another game already: asks with which of the two the player wants to go on.
Client::Auth::IAccountLinkProvider::FnChangeUser
AskToChangeUser(Core::Dep<Core::Client::UI::IUIManager> uiManager,
                Core::Dep<Core::Client::ILocalizer> localizer);

} // namespace Game::Client::Engine::UI::ViewModels::AccountLink
