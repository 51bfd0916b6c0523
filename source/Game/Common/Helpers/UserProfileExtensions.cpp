#include "Game/Common/Helpers/UserProfileExtensions.h"

#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Common::Helpers {

using Definitions::Enums::StuffTypeCode;

bool UserProfileExtensions::IsHanded(const Entities::Profile::UserProfileEntry& profile,
                                     const Definitions::Derived::StuffDef& stuff) {
    const int id = stuff.EntityId;
    const bool isItself = stuff.SlotId == Definitions::Enums::SlotCode::InventorySelf;
    const auto contains = [&](const Core::List<int>& ids) { return std::ranges::find(ids, id) != ids.end(); };
    switch (stuff.TypeId) {
    case StuffTypeCode::Avatar: return contains(profile.AvatarIds);
    case StuffTypeCode::NameStyle: return contains(profile.NameStyleIds);
    case StuffTypeCode::BattlePassPremium: return contains(profile.BpPremiums);
    case StuffTypeCode::Character: return isItself && profile.Characters.Contains(id);
    case StuffTypeCode::Inventory: {
        const auto item = profile.CustomizationItems.Get(id);
        return isItself && item && item->Level > 0;
    }
    default: return false;
    }
}

} // namespace Game::Common::Helpers
