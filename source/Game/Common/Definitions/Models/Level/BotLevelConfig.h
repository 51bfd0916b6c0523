/*
 * Holds the paths that bots walk in a level, each a list of points under an id.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

struct BotPathInfo {
    RECORD(BotPathInfo);
    int Id = 0;
    Core::List<Base::Vector2> Points;
};

struct BotLevelConfig {
    RECORD(BotLevelConfig);
    Core::List<Core::Box<BotPathInfo>> Paths; // on which bots walk
};

} // namespace Game::Common::Definitions::Models::Level
