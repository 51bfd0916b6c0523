/*
 * Lists the record fields of chests: the weighted items, the chests that hold them, the sequences
 * that link chests by id, and the skin names of chest types.
 */
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"

namespace Game::Common::Definitions::Models::Chests {

FIELDS(ChestItem, StuffId, Group, Weight, AmountInterval);
FIELDS(ChestDef, Id, Items, ChestType, Rareness);
FIELDS(ChestSequenceDef, Id, IsCommon, ChestType, ChestIds, NextSequenceId, PreviousSequenceId, Rareness);
FIELDS(ChestTypeDef, Type, ChestSkinName);

} // namespace Game::Common::Definitions::Models::Chests
