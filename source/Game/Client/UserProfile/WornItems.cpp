/*
 * Turns the server's record of a character into complete item ids and a look. Of fills the gaps
 * from the character's definition, and Look then finds the skin by its id.
 */
#include "Game/Client/UserProfile/WornItems.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client::UserProfile {

using Common::Definitions::BaseDataFacade;

WornItems WornItems::Of(int characterId, const Common::Entities::Inventory::UserCharacterDto& character) {
    // Filled by position, so the order must match the fields of WornItems.
    WornItems items{character.Skin, character.MainWeapon, character.RageWeapon,
                    character.Perk, character.Pedestal,   character.Grave};
    const auto def = BaseDataFacade::Instance().CharacterDefs().Get(characterId);
    // For an unknown character the zeros stay.
    if (!def) return items;
    const auto& defaults = *def->DefaultItems;
    // Replaces only 0: a stored skin 12 stays 12, while 0 becomes the default skin's id.
    const auto fill = [](int& item, int defaultItem) {
        if (item == 0) item = defaultItem;
    };
    fill(items.Skin, defaults.Skin);
    fill(items.MainWeapon, defaults.MainWeapon);
    fill(items.RageWeapon, defaults.RageWeapon);
    fill(items.Perk, defaults.Perk);
    fill(items.Pedestal, defaults.Pedestal);
    fill(items.Grave, defaults.Grave);
    return items;
}

PlayerDescriptor WornItems::Look() const {
    const auto skin = BaseDataFacade::Instance().InventoryModel().CharacterSkinDefs().Get(Skin);
    return skin ? PlayerDescriptor::FromSkin(*skin) : PlayerDescriptor();
}

} // namespace Game::Client::UserProfile
