/*
 * Holds only the MEMBERS entry; the model's methods are inline.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalRoadOfUpgradeModel.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalRoadOfUpgradeModel);

} // namespace Game::Client::UI::Models::Arsenal
