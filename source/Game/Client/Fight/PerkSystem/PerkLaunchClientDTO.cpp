/*
 * Expands MEMBERS for PerkLaunchClientDTO, which has properties but no methods.
 */
#include "Game/Client/Fight/PerkSystem/PerkLaunchClientDTO.h"

namespace Game::Client::Fight::PerkSystem {

MEMBERS(PerkLaunchClientDTO);

} // namespace Game::Client::Fight::PerkSystem
