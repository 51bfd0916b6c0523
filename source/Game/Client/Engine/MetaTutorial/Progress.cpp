/*
 * Works out from the player's account whether a lesson's moment has come and whether he has
 * already done what it teaches. Each answer is computed afresh from the profile, the static
 * definitions and the contexts of the current room, so nothing is cached here and the methods can
 * be called in whatever order. The two questions about chests share ReachedChests and differ only
 * in whether they look for a chest not yet taken or one already taken. A missing room, season or
 * character definition counts as no.
 */
#include "Game/Client/Engine/MetaTutorial/Progress.h"

#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::Engine::MetaTutorial {

using namespace Common::Definitions;
using Enums::StuffTypeCode;
using Models::Inventory::ISlotInventory;

// Gives the first character in the profile's order that can be paid for, not the cheapest or the
// strongest.
std::optional<int> Progress::CharacterToUpgrade() const {
    const auto& costs = BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
    const int murbles = _profile->GetResourceValue(UserProfile::ResourceType::Vudovaz);
    for (const auto& [id, character] : _profile->Characters()) {
        // The costs are indexed by the level to be reached. With 10 entries a character at level 8
        // is checked against entry 9, while one at level 9 would need entry 10 and is skipped as
        // fully upgraded.
        if (character->Level + 1u >= costs.size()) continue;
        const auto& cost = *costs[character->Level + 1u];
        if (character->Cards >= cost.CardsAmount && murbles >= cost.VudovazAmount) return id;
    }
    return {};
}

std::optional<int> Progress::NewCharacter() const {
    std::optional<int> latest;
    for (const auto& [id, def] : BaseDataFacade::Instance().CharacterDefs()) {
        const auto owned = _profile->Characters().Get(id);
        // The character now selected is left out, since he is being tried already.
        if (!owned || def->WayOfReceiving != Enums::WayOfReceiving::TrophyRoad ||
            id == _profile->SelectedItems().Character)
            continue;
        // The lookup of the latest one can't come back empty, because only owned characters get
        // into it. On equal times the one met first stays.
        if (!latest || owned->ReceivingTime > _profile->Characters().Get(*latest)->ReceivingTime) latest = id;
    }
    return latest;
}

std::optional<Progress::NewItem> Progress::ItemToTry() const {
    const auto& items = BaseDataFacade::Instance().InventoryModel().InventoryItems();
    for (const auto& [id, entry] : _profile->CustomizationItems()) {
        const auto item = items.Get(id);
        if (entry->Level == 0 || !item || item->IsHiddenInArsenal) continue;
        const auto slot = item->ItemType();
        const auto* wearable = dynamic_cast<const ISlotInventory*>(&*item);
        // This relies on the order of the enum: slots after RageWeapon are not weapons or perks
        // that a lesson is about. The cast gives null for items that no character can wear in a
        // slot.
        if (slot > InventoryItemType::RageWeapon || !wearable || wearable->ValidCharacters().empty())
            continue;
        // Only the first valid character is considered, even if the item fits several.
        const int characterId = wearable->ValidCharacters().front();
        const auto owned = _profile->Characters().Get(characterId);
        const auto character = BaseDataFacade::Instance().CharacterDefs().Get(characterId);
        if (!owned || !character) continue;
        const auto worn = UserProfile::WornItems::Of(characterId, *owned);
        const auto& steps = character->UpgradesByLevels;
        // The position of the step that unlocks this slot tells from which level the character can
        // use the item.
        const auto opens =
            std::ranges::find(steps, slot, [](const auto& step) { return step->UnlockedSlot; });
        // A step at index 2 needs level 3: at level 2 the item is passed over, at level 3 it
        // counts. A slot that no step unlocks is passed over too.
        if (opens == steps.end() || opens - steps.begin() >= owned->Level) continue;
        if (id != worn.Perk && id != worn.MainWeapon && id != worn.RageWeapon)
            return NewItem{id, slot, characterId};
    }
    return {};
}

std::vector<std::pair<Core::Ptr<const Models::BattlePass::BattlePassTier>, bool>>
Progress::ReachedChests() const {
    std::vector<std::pair<Core::Ptr<const Models::BattlePass::BattlePassTier>, bool>> chests;
    const auto pass =
        _rooms->Room() ? _rooms->Room()->RequestContext<Contexts::IBattlePassContext>() : nullptr;
    // Outside a room, or between seasons, there is nothing to look through and the list stays
    // empty.
    const auto season = pass ? pass->CurrentSeasonDef() : nullptr;
    if (!season) return chests;
    const auto states = pass->TiersStates();
    for (const auto& tier : season->Tiers) {
        const auto state = states.Get(tier->Id);
        // A tier without a state or without a free reward gives null here and drops out below.
        const auto reward = state && tier->FreeReward
                                ? BaseDataFacade::Instance().StuffDefs().Get(tier->FreeReward->StuffId)
                                : nullptr;
        if (reward &&
            (reward->TypeId == StuffTypeCode::Chest || reward->TypeId == StuffTypeCode::ChestSequence))
            chests.emplace_back(tier.Get(), state->IsFreeRewardReceived);
    }
    return chests;
}

std::optional<int> Progress::TierWithChest() const {
    auto chests = ReachedChests();
    // With chests at 300 (taken), 500 and 900 points, the first is removed here and the one at 500
    // is chosen below.
    std::erase_if(chests, [](const auto& chest) { return chest.second; });
    const auto next =
        std::ranges::min_element(chests, {}, [](const auto& c) { return c.first->BattlePoints; });
    // The search returns the end when no chest is left, so it has to be compared before it is
    // read.
    return next != chests.end() ? std::optional(next->first->Id) : std::nullopt;
}

bool Progress::HasFreeReward() const {
    return _profile->DailyReward() && _profile->DailyReward()->IsAvailable;
}

bool Progress::WaitsOffer() const {
    const auto offers = _rooms->Room() ? _rooms->Room()->RequestContext<Contexts::IOfferContext>() : nullptr;
    return offers && offers->IsReadyToShowPopup();
}

// ---- What he has done already

bool Progress::HasUpgraded() const {
    // Levels count from 0, so a single upgrade is enough.
    return std::ranges::any_of(_profile->Characters(),
                               [](const auto& character) { return character.second->Level > 0; });
}

bool Progress::HasTakenChest() const {
    return std::ranges::any_of(ReachedChests(), [](const auto& chest) { return chest.second; });
}

bool Progress::WearsOtherItem() const {
    return std::ranges::any_of(_profile->Characters(), [](const auto& character) {
        const auto& [id, owned] = character;
        const auto def = BaseDataFacade::Instance().CharacterDefs().Get(id);
        if (!def) return false;
        const auto worn = UserProfile::WornItems::Of(id, *owned);
        // Worn items are compared with the character's own defaults, so one changed slot out of
        // the three is enough.
        const auto& first = *def->DefaultItems;
        return worn.Perk != first.Perk || worn.MainWeapon != first.MainWeapon ||
               worn.RageWeapon != first.RageWeapon;
    });
}

bool Progress::PlaysCharacterOfRoad() const {
    const auto def = BaseDataFacade::Instance().CharacterDefs().Get(_profile->SelectedItems().Character);
    // Looks only at the selected character. It is the counterpart of NewCharacter, which skips
    // him.
    return def && def->WayOfReceiving == Enums::WayOfReceiving::TrophyRoad;
}

} // namespace Game::Client::Engine::MetaTutorial
