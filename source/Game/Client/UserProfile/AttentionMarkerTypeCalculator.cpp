/*
 * Works out which marker a character, an item or an avatar gets, from what the profile holds, what
 * was seen and what the next upgrade costs. The public methods walk through characters and their
 * items and keep the heaviest result of OfCharacter and OfItem. What the player doesn't own yields
 * None, so whole definition lists can be passed through. The validation sets the seen marks on
 * which the "new" markers rest, so it has to run for a profile before its markers mean anything.
 */
#include "Game/Client/UserProfile/AttentionMarkerTypeCalculator.h"

#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/InventoryItemIds.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::UserProfile {

using Common::Definitions::BaseDataFacade;
using Common::Definitions::InventoryItemIds;
using SeenEntities::SeenCategory;
using enum AttentionMarkerType;

namespace {

// On equal weights the first one stays, so a search that starts with None changes only for
// something that weighs more than 0.
AttentionMarkerType Stronger(AttentionMarkerType a, AttentionMarkerType b) {
    return GetSortingWeight(b) > GetSortingWeight(a) ? b : a;
}

/// Whether the cards pay for the step. There is none beyond the last level.
bool IsPaid(
    const Core::List<Core::Box<Common::Definitions::Models::Inventory::UpgradeRequirementsDef>>& steps,
    size_t step, int cards) {
    // The bound is checked first, as callers pass a step past the end for a character at the last
    // level.
    return step < steps.size() && cards >= steps[step]->CardsAmount;
}

} // namespace

AttentionMarkerTypeCalculator::AttentionMarkerTypeCalculator(const UserProfileController& profile)
    : _profile(profile) {}

AttentionMarkerType AttentionMarkerTypeCalculator::GetMarkerForAllCharacters() const {
    auto marker = None;
    for (const auto& [id, character] : _profile.Characters())
        marker = Stronger(marker, GetMarkerForCharacter(id));
    return marker;
}

AttentionMarkerType AttentionMarkerTypeCalculator::GetMarkerForCharacter(int characterId) const {
    // Ownership is asked for here because the customization part below doesn't ask for it.
    if (!_profile.Characters().Contains(characterId)) return None;
    const auto& model = BaseDataFacade::Instance().CharacterModels()[characterId];
    auto marker = Stronger(OfCharacter(characterId), GetMarkerForCharacterCustomizeOnly(characterId));
    for (const auto& [id, weapon] : model.MainWeapons) marker = Stronger(marker, OfItem(id));
    for (const auto& [id, weapon] : model.RageWeapons) marker = Stronger(marker, OfItem(id));
    for (const auto& [id, perk] : model.Perks) marker = Stronger(marker, OfItem(id));
    return marker;
}

// Works for a character that the player doesn't own too: his skins may be owned and new all the
// same.
AttentionMarkerType AttentionMarkerTypeCalculator::GetMarkerForCharacterCustomizeOnly(int characterId) const {
    const auto& definitions = BaseDataFacade::Instance();
    if (!definitions.CharacterDefs().Contains(characterId)) return None; // none is selected
    const auto& model = definitions.CharacterModels()[characterId];
    auto marker = None;
    for (const auto& [id, skin] : model.Skins) marker = Stronger(marker, OfItem(id));
    for (const auto& [id, grave] : model.Graves) marker = Stronger(marker, OfItem(id));
    for (const auto& [id, pedestal] : model.Pedestals) marker = Stronger(marker, OfItem(id));
    return marker;
}

// The id's range decides the kind. Avatars are handled here because they have no level or cards,
// just owned and seen.
AttentionMarkerType AttentionMarkerTypeCalculator::GetMarkerForId(int id) const {
    if (InventoryItemIds::Character.Contains(id)) return OfCharacter(id);
    if (!InventoryItemIds::Avatar.Contains(id)) return OfItem(id);
    const auto& owned = _profile.AvatarIds();
    const bool isNew =
        std::ranges::find(owned, id) != owned.end() && !_seen->WasSeen(SeenCategory::AvatarItem, id);
    return isNew ? OtherNew : None;
}

AttentionMarkerType AttentionMarkerTypeCalculator::OfCharacter(int characterId) const {
    const auto character = _profile.Characters().Get(characterId);
    if (!character) return None;
    // Being new goes before an upgrade, which shows only after the character was seen.
    if (!_seen->WasSeen(SeenCategory::Character, characterId)) return NewCharacter;
    const auto& steps = BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
    // The list is indexed by the level to be reached: a character stored at level 0 needs what
    // steps[1] asks for. Items differ, as they use their present level as the index.
    const auto next = character->Level + 1u;
    // The cards come first: only when IsPaid has found the step within the list may steps[next] be
    // read for its price.
    const bool isAvailable = IsPaid(steps, next, character->Cards) &&
                             _profile.GetResourceValue(ResourceType::Vudovaz) >= steps[next]->VudovazAmount;
    return isAvailable ? UpdateAvailable : None;
}

AttentionMarkerType AttentionMarkerTypeCalculator::OfItem(int itemId) const {
    const auto item = _profile.CustomizationItems().Get(itemId);
    if (!item) return None;
    // An item at level 0 has cards at most and isn't new yet, but it can still get the marker for
    // enough cards below.
    if (item->Level > 0 && !_seen->WasSeen(SeenCategory::CustomizationItem, itemId)) {
        const bool isEquipment =
            InventoryItemIds::Weapon.Contains(itemId) || InventoryItemIds::Perk.Contains(itemId);
        return isEquipment ? NewBattleEquipment : NewCustomization;
    }
    const auto def = BaseDataFacade::Instance().InventoryModel().UpgradableInventoryItems().Get(itemId);
    if (!def || item->Level >= def->MaxLevel) return None;
    // At level 2 this reads LevelRequirements[2], the step from 2 to 3. Weapons and perks get the
    // same marker as skins here; only the cards count, not the price.
    return IsPaid(def->UpgradeLevelsDef().LevelRequirements, item->Level, item->Cards)
               ? CustomizationWithEnoughCards
               : None;
}

void AttentionMarkerTypeCalculator::ValidateNewAttentionMarkersForProfileData() const {
    const auto id = static_cast<uint64_t>(_profile.ProfileId());
    // Folds the 64-bit id into the 32 bits that a preference holds, by XOR of its halves:
    // 4294967301, which is 1 above and 5 below, gives 4. An id below 2^32 keeps its bits.
    const int hash = static_cast<int>(static_cast<uint32_t>(id ^ id >> 32));
    // Exists is asked first, so that a missing entry can't pass for a known player whose hash
    // happens to equal what GetInt gives.
    const bool isKnown = _prefs->Exists(PlayerKey) && _prefs->GetInt(PlayerKey) == hash;

    std::vector<int> characters, items;
    if (!isKnown) {
        _prefs->SetInt(PlayerKey, hash);
        // The old marks belong to another profile or to none. They have to go before the new ones
        // are set, or these would be deleted as well.
        for (const auto& [category, marks] : SeenEntities::SeenEntitiesManager::Marks(_seen->Known()))
            _seen->Delete(category);
        for (const auto& [characterId, character] : _profile.Characters()) characters.push_back(characterId);
        for (const auto& [itemId, item] : _profile.CustomizationItems())
            if (item->Level > 0) items.push_back(itemId);
        _seen->MarkAsSeen(SeenCategory::Character, characters);
        _seen->MarkAsSeen(SeenCategory::AvatarItem,
                          std::span(_profile.AvatarIds().data(), _profile.AvatarIds().size()));
    }
    // Runs for a known player too, and for characters he doesn't own, so that a character gained
    // later doesn't bring markers for his default items. Ids may be in the list twice after a
    // first run.
    const auto& definitions = BaseDataFacade::Instance();
    for (const auto& [characterId, def] : definitions.CharacterDefs()) {
        const auto& defaults = definitions.CharacterModels()[characterId].DefaultInventory;
        items.insert(items.end(), defaults.begin(), defaults.end());
    }
    _seen->MarkAsSeen(SeenCategory::CustomizationItem, items);
}

} // namespace Game::Client::UserProfile
