#include "Game/Client/Service/MetatypeCacheService.h"

#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Client::Service {

void MetatypeCacheService::Initialize() {
    Common::Fight::Metatype::CheckAll();
}

} // namespace Game::Client::Service
