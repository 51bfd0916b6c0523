/*
 * Names the kinds of inventory item; InventorySharedModel keys its default inventory by them.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(InventoryItemType, int, None, Perk, MainWeapon, RageWeapon, Pedestal, Grave, Character, Skin, Avatar,
     NameStyle);

} // namespace Game::Common::Definitions::Enums
