#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions {

/// What a build of the program says of itself.
struct GameVersion {
    RECORD(GameVersion);
    int Version = 0; // counts builds
    std::string Build;
    std::string GitHash;
    std::string SerializerHash; // tells one message schema from another
    std::string Branch;
    std::string BattleProtocolHash; // the same for the fight

    /// One line of JSON, in which every value is a text.
    std::string ToString() const;
};

} // namespace Game::Common::Definitions
