#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Client/GameServer/UdpHost.h"
#include "tools/GameService/Clock.h"
#include "tools/GameService/Matches/Lobby.h"
#include "tools/GameService/Matches/PlayAgain.h"

#include <list>

namespace Tools::GameService {

/// Brings players together and hosts their matches. A participant is reached over UDP once he has come with
/// his token, and over his connection to the meta server until then.
class FightServer : Game::Client::GameServer::IUdpListener {
public:
    explicit FightServer(const LobbyPace& pace);
    ~FightServer();

    /// Comes into the lobby of that descriptor, or of anybody who waits for a match of that mode; into a new
    /// one when there is none. When it is full, the match is made, and all are told where. One that can't be
    /// made is logged. Those of his friends who still look at their results are told that he waits.
    void Wait(Connection& client, const std::string& descriptor, const std::string& mode, int users,
              const Lobby::MakePlan& makePlan, std::span<const int64_t> friends = {});
    /// His match begins as soon as he has entered the lobby, which is his own.
    void WaitAlone(Connection& client, const Lobby::MakePlan& makePlan);
    /// Whether he is in that lobby, and sees it.
    bool IsWaiting(const Connection& client, const std::string& descriptor) const;
    /// Those who have met already play at once. Some may wait in a lobby, and see there who has come.
    void Begin(const std::vector<std::shared_ptr<Connection>>& clients, const Lobby::MakePlan& makePlan);
    /// Somebody who waits looks different now.
    void TellQueues();
    void ShowSticker(Connection& client, MatchmakingStickerCode sticker);
    /// The room of his match; nothing when he plays nowhere.
    std::optional<BattleRoom> Join(const Connection& client);
    /// The same for who comes back after his line was cut, as long as his match goes on. A lesson waits for
    /// him, for half a minute.
    std::optional<BattleRoom> Rejoin(Connection& client);
    /// He can still buy one, or give it back, while his lobby counts down to the match.
    void TakeInsurance(const Connection& client);
    /// His match has begun, and will be paid.
    bool IsPlaying(const Player& player) const;
    /// He has entered the room that he joined last.
    void Enter(const Connection& client);
    /// Whether he waits or plays; a match goes with its last user.
    void Leave(const Connection& client);
    /// He wants a revenge.
    void PlayAgain(Connection& client);
    /// See Battle::SetPause.
    bool SetPause(const Connection& client, bool isPaused);
    void RunCommand(const Connection& client, DevModeGameToolCommandCode command);
    /// What a participant says over his connection to the meta server.
    void Receive(const Connection& client, const PlayerMessage& message);

    /// Ends all matches. It must be done on the thread that has made them.
    void Stop() { _matches.clear(); }

    /// Pays a user for his match, before he is told of it; if he was cut off, nobody is.
    std::function<Game::Common::Protocol::MatchResultsS2C(Player& player, const BattlePlan& plan,
                                                          std::span<const PlayerBattleRawStatsDto> records,
                                                          bool isCutOff)>
        Pay = [](Player&, const BattlePlan& plan, std::span<const PlayerBattleRawStatsDto> records, bool) {
            return ResultsOf(plan.Room, records);
        };

    /// Whether somebody in the hub would come there if he played now.
    std::function<bool(const Lobby& lobby)> IsAnybodyNear = [](const Lobby&) { return false; };
    /// Its match begins: whoever is ready in the hub, and belongs to those who wait there, comes, too.
    std::function<void(Lobby& lobby)> Gather = [](Lobby&) {};
    /// Whether somebody is ready in the hub who would come along if he played on.
    std::function<bool(const Player& user)> HasFriendsInHub = [](const Player&) { return false; };

    /// Lets everybody speak, and the time pass that has gone by.
    void Poll();
    size_t Matches() const { return _matches.size(); }

private:
    using UdpPeer = Game::Client::GameServer::UdpPeer;
    using UdpDisconnectReason = Game::Client::GameServer::UdpDisconnectReason;

    struct Participant {
        Participant(uint8_t number, std::weak_ptr<Connection> client, Player& user)
            : Number(number)
            , User(user)
            , Client(std::move(client)) {}

        const uint8_t Number; // his place in the room, from 1
        Player& User;
        std::weak_ptr<Connection> Client;
        bool HasJoined = false; // the room of the match; that of others is entered with the same message
        bool HasLeft = false;
        std::optional<Clock::time_point> CutOff; // when his line was; who goes by himself doesn't come back
        std::string CalledTo;                    // the lobby in which friends wait for him
        std::string Token;
        std::optional<UdpPeer> Peer;
        Game::Common::Protocol::PlayerMessageProtoFormatter Formatter;
    };
    struct Match {
        Match(FightServer& server, const std::vector<std::weak_ptr<Connection>>& clients,
              const BattlePlan& plan);
        void Send(uint8_t number, const PlayerMessage& message);
        void Tick();
        void TellResults(std::span<const PlayerBattleRawStatsDto> records);
        void TellPlayAgain();
        /// Lets the time for a decision pass. True when there is news.
        bool PollPlayAgain();
        /// Tells him who waits there, if he is one of these friends and still at his results.
        void Call(Participant& participant, Lobby& lobby, std::span<const int64_t> friends);
        /// He comes, he doesn't want to, or nobody waits any more.
        void EndCall(Participant& participant);
        /// They meet again in a lobby of their own.
        void Reunite();
        /// He may have left by his connection's end alone.
        void NoteWhoLeft();
        void Refuse(Participant& participant);
        bool IsEmpty() const;
        /// Nobody comes back, or is to be paid, either.
        bool IsOver() const;

        FightServer& Server;
        std::list<Participant> Participants;
        GameService::Battle Battle;
        bool AreResultsTold = false;
        std::optional<GameService::PlayAgain> PlayAgain; // once it is over
        std::chrono::nanoseconds TickDuration;
        Clock::time_point NextTick = Clock::now();
    };

    bool OnConnectionRequest(UdpPeer peer, std::string_view key) override;
    void OnPeerConnected(UdpPeer) override {}
    void OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason reason) override;
    void OnReceive(UdpPeer peer, std::span<const std::byte> data) override;

    /// Calls with the match and the participant, when there is one for whom the condition holds.
    template <class Condition, class F> bool Find(Condition condition, F call);
    template <class F> bool Find(const Connection& client, F call);

    /// From now on he is reached over his connection, and what the link has lost comes anew.
    static void EndLink(Match& match, Participant& participant);
    Lobby* FindLobby(const std::string& descriptor);
    /// Lets its time pass. True once its match can begin.
    bool Poll(Lobby& lobby) const;
    void Start(const Lobby& lobby);

    const Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger("FightServer");
    std::list<Lobby> _lobbies;
    const LobbyPace _pace;
    std::list<Match> _matches;
    Game::Client::GameServer::UdpHost _host{*this};
};

} // namespace Tools::GameService
