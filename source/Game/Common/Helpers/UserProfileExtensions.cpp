/*
 * Answers two questions about a profile: whether a thing is already owned, and how a character
 * reads in a log. IsHanded picks the collection to search by the type of the thing, while ToString
 * looks up the hero through his skin.
 */
#include "Game/Common/Helpers/UserProfileExtensions.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Common::Helpers {

using Definitions::Enums::StuffTypeCode;

bool UserProfileExtensions::IsHanded(const Entities::Profile::UserProfileEntry& profile,
                                     const Definitions::Derived::StuffDef& stuff) {
    const int id = stuff.EntityId;
    // Cards of a hero share his type and entity id and differ only in the slot. Without this test,
    // owning the hero would make his cards count as owned too.
    const bool isItself = stuff.SlotId == Definitions::Enums::SlotCode::InventorySelf;
    const auto contains = [&](const Core::List<int>& ids) { return std::ranges::find(ids, id) != ids.end(); };
    switch (stuff.TypeId) {
    case StuffTypeCode::Avatar: return contains(profile.AvatarIds);
    case StuffTypeCode::NameStyle: return contains(profile.NameStyleIds);
    case StuffTypeCode::BattlePassPremium: return contains(profile.BpPremiums);
    case StuffTypeCode::Character: return isItself && profile.Characters.Contains(id);
    case StuffTypeCode::Inventory: {
        const auto item = profile.CustomizationItems.Get(id);
        // An entry at level 0 is present in the profile but doesn't count as owned.
        return isItself && item && item->Level > 0;
    }
    default: return false;
    }
}

std::string UserProfileExtensions::ToString(const Entities::Inventory::UserCharacterDto& character) {
    std::string name;
    const auto& definitions = Definitions::BaseDataFacade::Instance();
    // A log line must not fail for want of definitions: the name then stays empty, as it does for
    // an unknown skin, and the ids are still printed.
    try {
        if (const auto skin = definitions.InventoryModel().CharacterSkinDefs().Get(character.Skin)) {
            const auto known = definitions.CharacterDefs().Get(skin->CharacterId);
            name = Core::Format("{0}, {1}", skin->CharacterId, known ? known->Name : Core::Text());
        }
    } catch (const Core::Error&) { // none are in use, or they are being exchanged
    }
    return Core::Format("Character[{0}] s:{1} m:{2} r:{3} p:{4}", name, character.Skin, character.MainWeapon,
                        character.RageWeapon, character.Perk);
}

} // namespace Game::Common::Helpers
