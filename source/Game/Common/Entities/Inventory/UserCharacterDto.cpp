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
    std::string character;
    const auto& definitions = Definitions::BaseDataFacade::Instance();
    if (definitions.CurrentGeneration()) {
        if (const auto skin = definitions.InventoryModel().CharacterSkinDefs().Get(Skin)) {
            const auto known = definitions.CharacterDefs().Get(skin->CharacterId);
            character = Core::Format("{0}, {1}", skin->CharacterId, known ? known->Name : Core::Text());
        }
    }
    return Core::Format("Character[{0}] s:{1} m:{2} r:{3} p:{4}", character, Skin, MainWeapon, RageWeapon,
                        Perk);
}

} // namespace Game::Common::Entities::Inventory
