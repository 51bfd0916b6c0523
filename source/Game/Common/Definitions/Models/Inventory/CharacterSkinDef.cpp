/*
 * Resolves the ids that a skin holds into definitions: its character, the skins of its two weapons
 * and its trail. Both weapon lookups share one helper, in which an exception for a weapon and skin
 * pair beats the id in the skin. Nothing is kept here, so each call looks into the data facade
 * again.
 */
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(TrailSkinDef, Id, ResourceId);
FIELDS(CharacterSkinDef, CharacterId, ResourceId, MainWeaponSkinDefId, RageWeaponSkinDefId, MainPerkSkinDefId,
       TrailSkinDefId);

namespace {

// Exceptions are nested, by weapon id and then by skin id, and usualId holds when either is
// missing. With usualId 5 and a weapon whose exceptions map skin 7 to 9, skin 7 gets weapon skin 9
// and skin 8 gets 5.
const WeaponSkinDef& WeaponSkin(const CharacterSkinDef& skin, const WeaponDef& weapon, int usualId) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto overrides = definitions.WeaponSkinIdOverrides().Get(weapon.Id);
    const auto id = overrides ? overrides->Get(skin.Id) : nullptr;
    return definitions.WeaponSkinDefs().At(id ? *id : usualId);
}

} // namespace

const Inventory::CharacterDef& CharacterSkinDef::CharacterDef() const {
    return BaseDataFacade::Instance().CharacterDefs().At(CharacterId);
}

const WeaponSkinDef& CharacterSkinDef::GetMainWeaponSkinDef(const WeaponDef& weaponDef) const {
    return WeaponSkin(*this, weaponDef, MainWeaponSkinDefId);
}

const WeaponSkinDef& CharacterSkinDef::GetRageWeaponSkinDef(const WeaponDef& weaponDef) const {
    return WeaponSkin(*this, weaponDef, RageWeaponSkinDefId);
}

Core::Ptr<const TrailSkinDef> CharacterSkinDef::GetTrailSkinDef() const {
    // Only a negative id means no trail; 0 is looked up like any other.
    return TrailSkinDefId < 0 ? nullptr : &BaseDataFacade::Instance().TrailSkinDefs().At(TrailSkinDefId);
}

} // namespace Game::Common::Definitions::Models::Inventory
