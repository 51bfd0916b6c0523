#pragma once

#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Client::UserProfile {

/// What a character wears. The server gives 0 for a default item; here stands its id.
struct WornItems {
    int Skin = 0;
    int MainWeapon = 0;
    int RageWeapon = 0;
    int Perk = 0;
    int Pedestal = 0;
    int Grave = 0;

    static WornItems Of(int characterId, const Common::Entities::Inventory::UserCharacterDto& character);
    /// Empty when the definitions don't know the skin.
    PlayerDescriptor Look() const;
};

} // namespace Game::Client::UserProfile
