#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Common::Entities::Inventory {

FIELDS(UserCharacterDto, Cards, Level, Reputation, Rank, ReceivingTime, Skin, MainWeapon, RageWeapon, Perk,
       Pedestal, Grave, Tiredness, RestTimer);
FIELDS(InventorySlotEntry, Character);
FIELDS(CustomizationItemEntry, Cards, Level);

std::string UserCharacterDto::ToString() const {
    return Core::Format("Character s:{0} m:{1} r:{2} p:{3}", Skin, MainWeapon, RageWeapon, Perk);
}

} // namespace Game::Common::Entities::Inventory
