/*
 * Lists the record fields of an upgrade's price and of the table holding such prices.
 */
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(UpgradeRequirementsDef, CardsAmount, VudovazAmount);
FIELDS(ItemUpgradeLevelsDef, Id, LevelRequirements);

} // namespace Game::Common::Definitions::Models::Inventory
