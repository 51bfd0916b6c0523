/*
 * Registers the fields of owned characters, the selected character and customization items;
 * characters and items both carry cards and a level.
 */
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Common::Entities::Inventory {

FIELDS(UserCharacterDto, Cards, Level, Reputation, Rank, ReceivingTime, Skin, MainWeapon, RageWeapon, Perk,
       Pedestal, Grave, Tiredness, RestTimer);
FIELDS(InventorySlotEntry, Character);
FIELDS(CustomizationItemEntry, Cards, Level);

} // namespace Game::Common::Entities::Inventory
