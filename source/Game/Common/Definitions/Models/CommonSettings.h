#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models {

struct CommonSettings {
    /// How a bait trap draws enemies to itself.
    struct ReaggrSettings {
        RECORD(ReaggrSettings);

        float ReaggrRadius = 0;
        Base::Vector2 AggrBorder;
        int ExtraPassiveEnemies = 0;
        int ExtraAggressiveEnemies = 0;
    };
};

} // namespace Game::Common::Definitions::Models
