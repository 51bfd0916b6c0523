#pragma once

#include "Core/Base/Reference.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"

namespace Game::Client {

/// How a player looks. Two are equal when they point to the same definitions.
struct PlayerDescriptor {
    using CharacterSkinDef = Common::Definitions::Models::Inventory::CharacterSkinDef;

    Core::Ptr<const Common::Definitions::Models::PlayerDef> PlayerDef;
    Core::Ptr<const CharacterSkinDef> SkinDef;

    /// These raise when there is no such skin.
    static PlayerDescriptor FromSkinId(int skinId);
    static PlayerDescriptor
    FromUserProfileEntry(const Common::Entities::Profile::UserProfileProtectedEntry& profileEntry);
    static PlayerDescriptor FromSkin(const CharacterSkinDef& skinDef);

    friend bool operator==(const PlayerDescriptor&, const PlayerDescriptor&) = default;
};

} // namespace Game::Client
