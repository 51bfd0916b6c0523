/*
 * Narrows each source down to a skin definition: a profile entry gives a skin id, and the id gives
 * the definition, which is paired with the shared PlayerDef.
 */
#include "Game/Client/PlayerDescriptor.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client {

using Common::Definitions::BaseDataFacade;

PlayerDescriptor PlayerDescriptor::FromSkinId(int skinId) {
    return FromSkin(BaseDataFacade::Instance().InventoryModel().CharacterSkinDefs().At(skinId));
}

PlayerDescriptor PlayerDescriptor::FromUserProfileEntry(
    const Common::Entities::Profile::UserProfileProtectedEntry& profileEntry) {
    // The entry must have a Character.
    return FromSkinId(profileEntry.Character->Skin);
}

PlayerDescriptor PlayerDescriptor::FromSkin(const CharacterSkinDef& skinDef) {
    // Keeps the address, not a copy, so equality can compare pointers.
    return {BaseDataFacade::Instance().PlayerDef(), &skinDef};
}

} // namespace Game::Client
