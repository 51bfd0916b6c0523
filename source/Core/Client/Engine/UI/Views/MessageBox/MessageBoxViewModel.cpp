/*
 * Supplies the member definitions of the message box's view model and its buttons.
 */
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"

namespace Core::Client::Engine::UI::Views::MessageBox {

MEMBERS(MessageBoxButtonViewModel);
MEMBERS(MessageBoxViewModel);

} // namespace Core::Client::Engine::UI::Views::MessageBox
