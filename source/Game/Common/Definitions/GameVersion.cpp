/*
 * Lists the fields of GameVersion and writes them out as JSON.
 */
#include "Game/Common/Definitions/GameVersion.h"

namespace Game::Common::Definitions {

FIELDS(GameVersion, Version, Build, GitHash, SerializerHash, Branch, BattleProtocolHash);

std::string GameVersion::ToString() const {
    // Doubled braces come out as single ones. The indices follow the arguments below, whose order
    // differs from that of FIELDS.
    return Core::Format(R"({{"Version": "{0}", "Build": "{1}", "Branch": "{2}", "GitHash": "{3}", )"
                        R"("SerializerHash": "{4}", "BattleProtocolHash": "{5}"}})",
                        Version, Build, Branch, GitHash, SerializerHash, BattleProtocolHash);
}

} // namespace Game::Common::Definitions
