/*
 * Holds only the MEMBERS entry; the model's methods are inline.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeModel.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalUpgradeModel);

} // namespace Game::Client::UI::Models::Arsenal
