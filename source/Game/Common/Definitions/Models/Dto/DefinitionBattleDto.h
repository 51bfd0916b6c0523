#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionBattleDto {
    RECORD(DefinitionBattleDto);
    Core::Box<Models::CommonSettings> CommonSettings;
    Core::Box<Models::PlayerDef> PlayerDef;
    /// By weapon and character skin: the weapon skin in place of the character skin's own.
    Core::Map<int, Core::Map<int, int>> WeaponSkinIdOverrides;
};

} // namespace Game::Common::Definitions::Models::Dto
