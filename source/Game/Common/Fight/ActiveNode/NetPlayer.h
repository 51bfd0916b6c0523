#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Collections/SlotSet.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"

namespace Game::Common::Fight::inline ActiveNode {

/// A participant of a fight: the server, a user or a bot.
class NetPlayer {
public:
    NetPlayer(int64_t playerId, uint8_t netPlayerId) : PlayerId(playerId), NetPlayerId(netPlayerId) {}

    const int64_t PlayerId;    // of the account; 0 for the server, negative for a bot
    const uint8_t NetPlayerId; // within the fight; 0 for the server

    int EntityUK = 0;  // the id given last
    int OwnPartUK = 0; // the same, counted down, for what only this side makes for his entities
    Core::SlotMap<int, Link<Entity>> Entities;
    bool HasState = false;
    int LastSentEventIdx = -1;
    int LastSyncedFrameIdx = 0; // of his input, the last frame that the server has applied

    bool IsServer() const { return NetPlayerId == 0; }
    bool IsPlayer() const { return PlayerId > 0; }
    bool IsBot() const { return PlayerId < 0; }
    std::string ToString() const;
};

class NetPlayerManager {
public:
    static constexpr uint8_t ServerNetPlayerId = 0;
    static constexpr uint8_t ObserverNetPlayerId = 200;
    static constexpr uint8_t UndefinedNetPlayerId = 255;

    NetPlayer& CreateNetPlayer(uint8_t netPlayerId, int64_t playerId, bool isCurrentNetPlayer);

    const std::vector<Core::Ref<NetPlayer>>& Players() const { return _players; }
    /// The local side of this fight.
    Core::Ptr<NetPlayer> CurrentNetPlayer() const { return _current; }
    Core::Ptr<NetPlayer> GetNetPlayerById(int64_t playerId) const;
    NetPlayer& GetNetPlayerByNetPlayerId(uint8_t netPlayerId) const;
    /// For a log.
    std::string IdsToLog() const;

    bool NetPlayerIsCurrent(uint8_t netPlayerId) const;
    /// Neither the server nor a bot.
    bool NetPlayerIsUser(uint8_t netPlayerId) const;
    bool NetPlayerIsBot(uint8_t netPlayerId) const { return Bots.contains(netPlayerId); }
    static bool NetPlayerIsServer(uint8_t netPlayerId) { return netPlayerId == ServerNetPlayerId; }

    Core::SlotSet<uint8_t> Bots;

private:
    std::vector<Core::Ref<NetPlayer>> _players;
    Core::Ptr<NetPlayer> _current;
};

} // namespace Game::Common::Fight::inline ActiveNode
