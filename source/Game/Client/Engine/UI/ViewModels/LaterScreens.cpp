#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(UniversalCardRewardHandlerViewModel);

} // namespace Game::Client::Engine::UI::ViewModels
