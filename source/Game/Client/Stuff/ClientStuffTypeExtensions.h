#pragma once

#include "Game/Client/Stuff/ClientStuffType.h"

namespace Game::Client::Stuff {

/// A hero, or something that makes heroes look different.
constexpr bool IsItCustomization(ClientStuffType type) {
    return type == ClientStuffType::Character ||
           (type >= ClientStuffType::InventoryPedestal && type <= ClientStuffType::InventorySkin);
}

/// What lies in a purse, and battle points.
constexpr bool IsItCurrencyOrBattlePoint(ClientStuffType type) {
    return type >= ClientStuffType::Resources_Vudovaz && type <= ClientStuffType::Resources_DiverOdodadu;
}

} // namespace Game::Client::Stuff
