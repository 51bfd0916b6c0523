#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalUpgradeRewardViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
