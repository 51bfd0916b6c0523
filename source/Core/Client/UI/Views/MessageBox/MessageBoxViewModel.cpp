#include "Core/Client/UI/Views/MessageBox/MessageBoxViewModel.h"

namespace Core::Client::UI::Views::MessageBox {

MEMBERS(MessageBoxButtonViewModel);
MEMBERS(MessageBoxViewModel);

} // namespace Core::Client::UI::Views::MessageBox
