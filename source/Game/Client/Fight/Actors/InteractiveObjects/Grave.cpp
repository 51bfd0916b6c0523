#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

MEMBERS(Grave);

float Grave::Radius() const {
    if (GraveDefId() == NoDef) return 0;
    return Common::Definitions::BaseDataFacade::Instance()
        .InventoryModel()
        .GraveDefs()
        .At(GraveDefId())
        .Radius;
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
