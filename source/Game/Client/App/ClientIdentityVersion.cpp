/*
 * Keeps the version facts of this build in a single object, made on the first call, so the
 * reference handed out stays valid while the program runs.
 */
#include "Game/Client/App/ClientIdentityVersion.h"

namespace Game::Client::App {

const Common::Definitions::GameVersion& ClientIdentityVersion() {
    static const Common::Definitions::GameVersion version{
        .Version = 38,
        .Build = "1.0.0.38",
        .GitHash = GIT_HASH,
        .SerializerHash = "05B0A7CC4E79469DF3E5F291BF6A4E1F0DDB3F7D",
        .Branch = "release",
        .BattleProtocolHash = "EB0AEAD57FC00E4A1ABC5BAA6B143EC8B0B69182",
    };
    return version;
}

} // namespace Game::Client::App
