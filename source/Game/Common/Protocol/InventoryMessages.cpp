/*
 * Lists the fields of the inventory messages for FIELDS. The replies to selecting and upgrading
 * items call their result StatusCode, the others Status, and the names here must follow.
 */
#include "Game/Common/Protocol/InventoryMessages.h"

namespace Game::Common::Protocol {

FIELDS(SelectInventoryC2S, SelectedItems, TargetCharacterId);
FIELDS(SelectInventoryS2C, StatusCode);
FIELDS(UpgradeInventoryItemC2S, ItemId);
FIELDS(UpgradeInventoryItemS2C, StatusCode);
FIELDS(UpdateCharacterC2S, CharacterId);
FIELDS(UpdateCharacterS2C, Status);
FIELDS(TryCharacterC2S, CharacterId);
FIELDS(TryCharacterS2C, Status);
FIELDS(SetAvatarC2S, AvatarId);
FIELDS(SetAvatarS2C, Status);
FIELDS(SetNameStyleC2S, NameStyleId);
FIELDS(SetNameStyleS2C, Status);

} // namespace Game::Common::Protocol
