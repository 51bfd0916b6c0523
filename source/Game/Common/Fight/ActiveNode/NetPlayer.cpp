/*
 * Registers the participants of a fight and looks them up by either of their two ids.
 * CreateNetPlayer fills the list, the set of bots and the current player together, and the queries
 * below read these three. Lookups walk the list and differ on a miss: the account id gives null,
 * the id within the fight raises an error.
 */
#include "Game/Common/Fight/ActiveNode/NetPlayer.h"

#include <fmt/ranges.h>

namespace Game::Common::Fight::inline ActiveNode {

using Core::ErrorKind;
using Core::Fail;

std::string NetPlayer::ToString() const {
    return Core::Format("[{0}] {1} State:{2}, Last [R:{3}", NetPlayerId, PlayerId,
                        HasState ? "True" : "False", LastSentEventIdx);
}

NetPlayer& NetPlayerManager::CreateNetPlayer(uint8_t netPlayerId, int64_t playerId, bool isCurrentNetPlayer) {
    if (GetNetPlayerById(playerId)) Fail(ErrorKind::DuplicateKey, "{0}: {1} exists", "playerId", playerId);
    if (netPlayerId == ServerNetPlayerId && playerId != 0)
        Fail(ErrorKind::InvalidData, "{0}: {1} not equal {2}", "ServerNetPlayerId", playerId, 0);
    // NetPlayer takes the two ids in the opposite order to this method.
    auto& player = *_players.emplace_back(Core::Make<NetPlayer>(playerId, netPlayerId));
    if (isCurrentNetPlayer) _current = &player;
    if (player.IsBot()) Bots.insert(netPlayerId);
    return player;
}

Core::Ptr<NetPlayer> NetPlayerManager::GetNetPlayerById(int64_t playerId) const {
    const auto found =
        std::ranges::find_if(_players, [&](const auto& player) { return player->PlayerId == playerId; });
    return found != _players.end() ? Core::Ptr<NetPlayer>(*found) : nullptr;
}

NetPlayer& NetPlayerManager::GetNetPlayerByNetPlayerId(uint8_t netPlayerId) const {
    Core::Ptr<NetPlayer> found;
    // Walks on after a match, so that an id held twice raises an error instead of giving the first
    // holder; CreateNetPlayer compares account ids only.
    for (const auto& player : _players) {
        if (player->NetPlayerId != netPlayerId) continue;
        if (found) Fail(ErrorKind::InvalidOperation, "Net player {0} is there twice", netPlayerId);
        found = player;
    }
    if (!found) Fail(ErrorKind::InvalidOperation, "There is no net player {0}", netPlayerId);
    return *found;
}

std::string NetPlayerManager::IdsToLog() const {
    std::vector<int64_t> ids;
    for (const auto& player : _players) ids.push_back(player->PlayerId);
    return fmt::format("{}", fmt::join(ids, ", "));
}

bool NetPlayerManager::NetPlayerIsCurrent(uint8_t netPlayerId) const {
    return netPlayerId == CurrentNetPlayer()->NetPlayerId;
}

bool NetPlayerManager::NetPlayerIsUser(uint8_t netPlayerId) const {
    // An id that nobody holds counts as a user too: 255 gives true as long as it isn't in Bots.
    return netPlayerId != ServerNetPlayerId && !NetPlayerIsBot(netPlayerId);
}

} // namespace Game::Common::Fight::inline ActiveNode
