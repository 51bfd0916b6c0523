#pragma once

#include "Game/Client/GameServer/UdpHost.h"
#include "tools/GameService/Battle.h"
#include "tools/GameService/Connection.h"

#include <list>

namespace Tools::GameService {

/// Brings players together and hosts their matches. A participant is reached over UDP once he has come with
/// his token, and over his connection to the meta server until then.
class FightServer : Game::Client::GameServer::IUdpListener {
public:
    explicit FightServer(BattleSetup setup);
    ~FightServer();

    /// When there are as many as the room has places, their match begins, and they are told where.
    void Wait(Connection& client, const BattleRoom& room);
    /// His place in the room, which counts from 1; 0 when he plays nowhere.
    uint8_t NumberOf(const Connection& client);
    /// Whether he waits or plays; a match ends with its last participant.
    void Leave(const Connection& client);
    /// What a participant says over his connection to the meta server.
    void Receive(const Connection& client, const PlayerMessage& message);

    /// Lets everybody speak, and the time pass that has gone by.
    void Poll();
    size_t Matches() const { return _matches.size(); }

private:
    using UdpPeer = Game::Client::GameServer::UdpPeer;
    using UdpDisconnectReason = Game::Client::GameServer::UdpDisconnectReason;

    struct Participant {
        std::weak_ptr<Connection> Client;
        std::string Token;
        std::optional<UdpPeer> Peer;
        Game::Common::Protocol::PlayerMessageProtoFormatter Formatter;
    };
    struct Match {
        Match(FightServer& server, const std::vector<std::weak_ptr<Connection>>& clients,
              const BattleRoom& room);
        void Send(uint8_t number, const PlayerMessage& message);
        bool IsOver() const;

        FightServer& Server;
        std::list<Participant> Participants;
        std::unique_ptr<GameService::Battle> Battle;
        std::chrono::nanoseconds TickDuration;
        std::chrono::steady_clock::time_point NextTick = std::chrono::steady_clock::now();
    };

    bool OnConnectionRequest(UdpPeer peer, std::string_view key) override;
    void OnPeerConnected(UdpPeer) override {}
    void OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason reason) override;
    void OnReceive(UdpPeer peer, std::span<const std::byte> data) override;

    /// Calls with the match, the participant and his number, when there is one for whom the condition holds.
    template <class Condition, class F> bool Find(Condition condition, F call);

    const BattleSetup _setup;
    std::vector<std::weak_ptr<Connection>> _waiting;
    std::list<Match> _matches;
    Game::Client::GameServer::UdpHost _host{*this};
};

} // namespace Tools::GameService
