#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(CharacterDef::CharacterDefaultItems, MainWeapon, RageWeapon, Perk, Skin, Pedestal, Grave);
FIELDS(CharacterDef::LevelChangeInfo, Attribute, Delta, UnlockedSlot);
FIELDS(CharacterDef, DefaultItems, CameraZoomOutSize, UpgradesByLevels, Liveliness, RestTime, Difficulty,
       Endurance, Speed, Attack, Vitality, Bully);
FIELDS(CharacterPowerDef, ModChRChPMul, LeaguePowerBoundaries, DifficultyLevelRecommendation);
FIELDS(CharacterRankDef, Reputation);

} // namespace Game::Common::Definitions::Models::Inventory
