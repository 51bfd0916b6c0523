#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Common::Entities::Inventory {

FIELDS(UserCharacterDto, Cards, Level, Reputation, Rank, ReceivingTime, Skin, MainWeapon, RageWeapon, Perk,
       Pedestal, Grave, Tiredness, RestTimer);
FIELDS(InventorySlotEntry, Character);
FIELDS(CustomizationItemEntry, Cards, Level);

std::string UserCharacterDto::ToString() const {
    const auto& definitions = Definitions::BaseDataFacade::Instance();
    const auto& character =
        definitions.CharacterDefs().At(definitions.InventoryModel().CharacterSkinDefs().At(Skin).CharacterId);
    return Core::Format("Character[{0}, {1}] s:{2} m:{3} r:{4} p:{5}", character.Id, character.Name, Skin,
                        MainWeapon, RageWeapon, Perk);
}

} // namespace Game::Common::Entities::Inventory
