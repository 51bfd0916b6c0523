#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Inventory {

struct PerkSkinDef {
    RECORD(PerkSkinDef);
    int Id = 0;
    Core::Text FlyingEffectColor; // as in HTML
    Core::Text FillColor;         // of the perk's stick
};

} // namespace Game::Common::Definitions::Models::Inventory
