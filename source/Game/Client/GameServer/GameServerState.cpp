/*
 * Takes over what the server sends at sign-in.
 */
#include "Game/Client/GameServer/GameServerState.h"

namespace Game::Client::GameServer {

MEMBERS(GameServerState);

void GameServerState::Init(Core::DateTime serverDatetime, int battlePassSeasonId,
                           const AntiGameModeList& antiGameModes, int privacyPolicyVersion) {
    // Both times must be taken together: with the server at 12:00:05 and the client at 12:00:00,
    // GetServerNow adds 5 seconds from then on.
    SetTimeSync({serverDatetime, Core::PreciseDateTime::Now()});
    SetPrivacyPolicyVersion(privacyPolicyVersion);
    SetCurrentBattlePassSeasonId(battlePassSeasonId);
    if (antiGameModes != AntiGameModes()) SetAntiGameModes(antiGameModes);
}

} // namespace Game::Client::GameServer
