/*
 * Passes the check of entity classes on to Metatype and keeps no result.
 */
#include "Game/Client/Fight/MetatypeCacheService.h"

#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Client::Fight {

void MetatypeCacheService::Initialize() {
    Common::Fight::Metatype::CheckAll();
}

} // namespace Game::Client::Fight
