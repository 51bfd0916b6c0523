#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeRewardModel.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalUpgradeRewardModel);

} // namespace Game::Client::UI::Models::Arsenal
