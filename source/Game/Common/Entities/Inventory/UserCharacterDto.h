#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::Inventory {

/// A character that the player owns.
struct UserCharacterDto {
    RECORD(UserCharacterDto);

    int Cards = 0;
    uint8_t Level = 0;
    int Reputation = 0;
    uint8_t Rank = 0;
    Core::DateTime ReceivingTime;
    int Skin = 0;
    int MainWeapon = 0;
    int RageWeapon = 0;
    int Perk = 0;
    int Pedestal = 0;
    int Grave = 0;
    int Tiredness = 0; // at the time of RestTimer
    int RestTimer = 0; // seconds since 1970; below 1 the character is not resting
};

struct InventorySlotEntry {
    RECORD(InventorySlotEntry);

    int Character = 0; // the selected one
};

struct CustomizationItemEntry {
    RECORD(CustomizationItemEntry);

    int Cards = 0;
    uint8_t Level = 0;
};

} // namespace Game::Common::Entities::Inventory
