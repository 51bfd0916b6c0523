/*
 * Holds the MEMBERS definitions of the four dialog view models, whose methods are all inline in
 * the header.
 */
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"

namespace Game::Client::Engine::UI::ViewModels::Dialogs {

MEMBERS(PrivacyPolicyViewModel);
MEMBERS(SelectInputSchemeViewModel);
MEMBERS(ElementViewModel);
MEMBERS(ElementSelectorViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::Dialogs
