#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

MEMBERS(Pickup);

const Common::Definitions::Models::Loot::PickupDef& Pickup::PickupDef() const {
    return Common::Definitions::BaseDataFacade::Instance().PickupDefs().At(PickupDefId());
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
