/*
 * Works out for each character which items it can wear, what it has by default and from which
 * level its slots open. The collection builds all models in its constructor, and lookups
 * afterwards only read them. Each model filters the same shared definitions by character id, with
 * weapons split further by type into main and rage.
 */
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"

namespace Game::Common::Definitions::Derived {

using Enums::InventoryItemType;
using namespace Models::Inventory;

namespace {

// An empty list of valid characters means that everybody can wear the item. The extra condition in
// fits is checked on top of that.
template <class Def, class Fits>
CharacterModel::Items<Def> WornBy(int character, const Models::Defs<Def>& defs, Fits fits) {
    CharacterModel::Items<Def> worn;
    for (const auto& [id, def] : defs) {
        const auto valid = def->ValidCharacters();
        const bool isValid = valid.empty() || std::ranges::find(valid, character) != valid.end();
        if (isValid && fits(*def)) worn.Add(def->Id, def.Get());
    }
    return worn;
}
template <class Def> CharacterModel::Items<Def> WornBy(int character, const Models::Defs<Def>& defs) {
    return WornBy(character, defs, [](const Def&) { return true; });
}

bool IsMain(const WeaponDef& weapon) {
    return weapon.WeaponType == WeaponType::Main;
}
bool IsRage(const WeaponDef& weapon) {
    return weapon.WeaponType == WeaponType::Rage;
}

} // namespace

CharacterModel::CharacterModel(const Models::Dto::DefinitionCustomizationDto& defs,
                               const CharacterDef& character)
    : SlotUnlockLevels{{InventoryItemType::Skin, 0},       {InventoryItemType::Pedestal, 0},
                       {InventoryItemType::Grave, 0},      {InventoryItemType::MainWeapon, 0},
                       {InventoryItemType::RageWeapon, 0}, {InventoryItemType::Perk, 0}}
    , Skins(WornBy(character.Id, defs.CharacterSkinDefs))
    , Pedestals(WornBy(character.Id, defs.PedestalDefs))
    , Graves(WornBy(character.Id, defs.GraveDefs))
    , MainWeapons(WornBy(character.Id, defs.WeaponDefs, IsMain))
    , RageWeapons(WornBy(character.Id, defs.WeaponDefs, IsRage))
    , Perks(WornBy(character.Id, defs.PerkDefs)) {
    const auto& items = *character.DefaultItems;
    // The ids carry no slot with them, so a reader can tell them apart only by this order.
    DefaultInventory = {items.MainWeapon, items.RageWeapon, items.Perk,
                        items.Skin,       items.Grave,      items.Pedestal};
    int level = 0;
    // The level is the position in the list, counted from 1: if the third entry unlocks the perk
    // slot, that slot gets level 3.
    for (const auto& change : character.UpgradesByLevels) {
        ++level;
        const auto slot = SlotUnlockLevels.find(change->UnlockedSlot);
        // Zero also marks a slot without an unlock level so far, so only the first entry that
        // unlocks a slot counts. Slots that no entry names stay at 0, and entries for slots
        // outside the map are skipped.
        if (slot != SlotUnlockLevels.end() && slot->second == 0) slot->second = level;
    }
}

bool CharacterModel::IsSlotUnlocked(InventoryItemType slot, int level) const {
    const auto found = SlotUnlockLevels.find(slot);
    // With an unlock level of 3, level 2 gives false and level 3 gives true.
    return found == SlotUnlockLevels.end() || level >= found->second;
}

CharacterModelCollection::CharacterModelCollection(const Models::Dto::DefinitionCustomizationDto& defs) {
    for (const auto& [id, character] : defs.CharacterDefs) _models.try_emplace(id, defs, *character);
}

const CharacterModel& CharacterModelCollection::operator[](int characterId) const {
    const auto found = _models.find(characterId);
    // Unlike operator[] of std::map, this one fails on an unknown id and adds no entry.
    if (found == _models.end()) Core::Fail(Core::ErrorKind::Argument, "Unknown character: {0}", characterId);
    return found->second;
}

} // namespace Game::Common::Definitions::Derived
