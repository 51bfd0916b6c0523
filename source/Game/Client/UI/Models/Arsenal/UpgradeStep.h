#pragma once

#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::UI::Models::Arsenal {

/// What one level of a character brings, in words and numbers.
struct UpgradeStep {
    std::string Caption; // locale key
    std::string Icon;
    std::string Before, After;
    std::string Delta;

    /// As his last level has changed it. The last step of all has an icon of its own.
    static UpgradeStep Of(const Contexts::RxArsenalCharacter& character, size_t index);
};

} // namespace Game::Client::UI::Models::Arsenal
