/*
 * Fetches the badges model from the shared definitions whenever it is asked for, and keeps no
 * copy.
 */
#include "Game/Client/Contexts/Player/DecorationContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Contexts {

MEMBERS(DecorationContext);

const Common::Definitions::Derived::BadgesModel& DecorationContext::Badges() const {
    return Common::Definitions::BaseDataFacade::Instance().BadgesModel();
}

} // namespace Game::Client::Contexts
