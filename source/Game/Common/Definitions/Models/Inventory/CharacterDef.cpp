/*
 * Registers the fields of the character records and answers what a character's upgrades cost. The
 * prices are not part of a character: they sit in one list in the data facade, so every character
 * gives the same list. The facade therefore has to be filled before anyone asks.
 */
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(CharacterDef::CharacterDefaultItems, MainWeapon, RageWeapon, Perk, Skin, Pedestal, Grave);
FIELDS(CharacterDef::LevelChangeInfo, Attribute, Delta, UnlockedSlot);
// Only the character's own fields stand here; Id, Name and the attribute maps belong to the base
// records.
FIELDS(CharacterDef, DefaultItems, CameraZoomOutSize, UpgradesByLevels, Liveliness, RestTime, Difficulty,
       Endurance, Speed, Attack, Vitality, Bully);
FIELDS(CharacterPowerDef, ModChRChPMul, LeaguePowerBoundaries, DifficultyLevelRecommendation);
FIELDS(CharacterRankDef, Reputation);

const Core::List<Core::Box<UpgradeRequirementsDef>>& CharacterDef::UpgradeRequirementsDefs() const {
    return BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
}

} // namespace Game::Common::Definitions::Models::Inventory
