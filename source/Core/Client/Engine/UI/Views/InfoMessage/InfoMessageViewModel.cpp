/*
 * Supplies the member definitions of the info message's view model.
 */
#include "Core/Client/Engine/UI/Views/InfoMessage/InfoMessageViewModel.h"

namespace Core::Client::Engine::UI::Views::InfoMessage {

MEMBERS(InfoMessageViewModel);

} // namespace Core::Client::Engine::UI::Views::InfoMessage
