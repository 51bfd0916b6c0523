/*
 * Works out the look, grave and pedestal of the selected character from what it wears. Without a
 * character the look is a blank descriptor and the ids are 0.
 */
#include "Game/Client/Contexts/TitleScreenContext.h"

#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"

namespace Game::Client::Contexts {

MEMBERS(TitleScreenContext);

using Common::Definitions::BaseDataFacade;
using UserProfile::WornItems;

Client::PlayerDescriptor TitleScreenContext::PlayerDescriptor() const {
    return Character() ? WornItems::Of(PlayerId(), *Character()).Look() : Client::PlayerDescriptor();
}

int TitleScreenContext::CurrentGraveId() const {
    const int id = Character() ? WornItems::Of(PlayerId(), *Character()).Grave : 0;
    // A worn id that the definitions don't contain counts as none: if 7 is worn but not defined,
    // the result is 0.
    return BaseDataFacade::Instance().InventoryModel().GraveDefs().Contains(id) ? id : 0;
}

int TitleScreenContext::CurrentPedestalId() const {
    const int id = Character() ? WornItems::Of(PlayerId(), *Character()).Pedestal : 0;
    // The same check as for graves, against the pedestals' own definitions.
    return BaseDataFacade::Instance().InventoryModel().PedestalDefs().Contains(id) ? id : 0;
}

} // namespace Game::Client::Contexts
