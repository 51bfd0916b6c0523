/*
 * Gathers clients until a room is full, then runs their match and carries messages between its
 * battle and its participants. Wait makes the match and sends each client a token and the UDP
 * port; whoever presents the token becomes that participant's peer. Join must come before Enter.
 * Poll drives it all: it serves the network, ticks each match at its own pace and drops those that
 * everybody has left.
 */
#include "tools/GameService/FightServer.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/MatchMessages.h"

#include <random>

namespace Tools::GameService {

namespace {

constexpr size_t MostPeers = 64;
// The shift binds first: 127 + 16777216 gives 16777343, whose bytes from the lowest up are 127, 0,
// 0 and 1.
constexpr int64_t Loopback = 127 | 1 << 24;     // 127.0.0.1, its first number in the lowest byte
constexpr std::chrono::seconds LongestDelay(1); // a program that was stopped meanwhile doesn't catch up

std::string NewToken() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

// An expired pointer locks to null, which is no client's address, so it matches nobody.
bool Is(const std::weak_ptr<Connection>& known, const Connection& client) {
    return known.lock().get() == &client;
}

} // namespace

// The battle speaks through Send, by participant number. Ticks of a time span last 100 ns, so
// 500,000 of them become 50,000,000 ns, or 50 ms.
FightServer::Match::Match(FightServer& server, const std::vector<std::weak_ptr<Connection>>& clients,
                          const BattlePlan& plan)
    : Server(server)
    , Battle(plan, [this](uint8_t number, const PlayerMessage& message) { Send(number, message); })
    , TickDuration(plan.Room.BattleTickDuration.Ticks() * 100) {
    for (const auto& client : clients) {
        auto& participant = Participants.emplace_back();
        // Taken after the element was added, so the first number is 1, and a number less one is
        // the position in the list.
        participant.Number = static_cast<uint8_t>(Participants.size());
        participant.Client = client;
        participant.Token = NewToken();
    }
    const auto& room = *plan.Room.Descriptor;
    Server._log->Info("A match begins: {0} on {1}, {2} players, {3} of them users", room.GameModeIdent,
                      room.LocationId, plan.Room.Players.size(), clients.size());
}

// The number must be one that the constructor gave. With neither a peer nor a living connection
// the message is dropped.
void FightServer::Match::Send(uint8_t number, const PlayerMessage& message) {
    auto& participant = *std::next(Participants.begin(), number - 1);
    if (participant.Peer)
        Server._host.Send(*participant.Peer, participant.Formatter.Format(message));
    else if (const auto client = participant.Client.lock())
        client->Send(message);
}

void FightServer::Match::Tick() {
    NoteWhoLeft();
    // Remembered so that results are told on the tick that brings them, and not again on later
    // ones.
    const bool hadResults = Battle.Results().has_value();
    Battle.Tick();
    if (!hadResults && Battle.Results()) TellResults(*Battle.Results());
}

void FightServer::Match::TellResults(std::span<const PlayerBattleRawStatsDto> records) {
    for (const auto& record : records)
        Server._log->Info("Place {0}: player {1}, score {2}, {3} murbles, {4} enemies, {5} kill assists",
                          record.Place, record.ProfileId, record.Score, record.VudovazTakenAway,
                          record.ZombiesKilled, record.KillAssists);
    for (const auto& participant : Participants)
        if (const auto client = participant.Client.lock(); client && !participant.HasLeft)
            client->Send(ResultsFor(participant.Number, Battle.Room(), records));
}

void FightServer::Match::NoteWhoLeft() {
    // The exchange marks him as gone in the same step, so the battle hears of it once. Those who
    // went through Leave are marked already.
    for (auto& participant : Participants)
        if (participant.Client.expired() && !std::exchange(participant.HasLeft, true))
            Battle.Leave(participant.Number);
}

bool FightServer::Match::IsOver() const {
    return std::ranges::all_of(Participants, &Participant::HasLeft);
}

FightServer::FightServer() {
    if (!_host.Listen(0, MostPeers)) Core::Fail(Core::ErrorKind::InvalidOperation, "No UDP port is free");
}

FightServer::~FightServer() = default;

// Stops at the first participant who fits. Those who have left are passed over, so a client who
// left one match can be found in his next.
template <class Condition, class F> bool FightServer::Find(Condition condition, F call) {
    for (auto& match : _matches)
        for (auto& participant : match.Participants) {
            if (participant.HasLeft || !condition(participant)) continue;
            call(match, participant);
            return true;
        }
    return false;
}

template <class F> bool FightServer::Find(const Connection& client, F call) {
    return Find([&](const auto& participant) { return Is(participant.Client, client); }, call);
}

void FightServer::Wait(Connection& client, const BattlePlan& plan) {
    std::erase_if(_waiting, [](const auto& waiting) { return waiting.expired(); });
    _waiting.push_back(client.weak_from_this());
    const auto bots = std::ranges::count_if(plan.Room.Players, [](const auto& each) { return IsBot(*each); });
    // Bots need no client: a room of 8 with 5 bots begins with the third client waiting.
    if (_waiting.size() + static_cast<size_t>(bots) < plan.Room.Players.size()) return;
    const auto clients = std::exchange(_waiting, {});
    // The waiting list is already empty here: when the match can't be built, nobody is told and
    // the next client starts a new group.
    if (!Core::Guarded("fight server", [&] { _matches.emplace_back(*this, clients, plan); })) return;
    for (const auto& participant : _matches.back().Participants) {
        Game::Common::Protocol::StartMatchS2C start;
        start.Token = participant.Token;
        start.UdpAddress = Loopback;
        start.UdpPort = _host.Port();
        participant.Client.lock()->Send(start);
    }
}

// Gives the room as he sees it, or nothing when he is in no match. It also sets the mark that
// Enter asks for.
std::optional<BattleRoom> FightServer::Join(const Connection& client) {
    std::optional<BattleRoom> room;
    Find(client, [&](Match& match, Participant& participant) {
        participant.HasJoined = true;
        room = SeenBy(participant.Number, match.Battle.Room());
    });
    return room;
}

void FightServer::Enter(const Connection& client) {
    Find(client, [](Match& match, const Participant& participant) {
        if (participant.HasJoined) match.Battle.Enter(participant.Number);
    });
}

// Covers a client who still waits as well as one who plays. The mark keeps NoteWhoLeft from
// reporting him again when his connection expires.
void FightServer::Leave(const Connection& client) {
    std::erase_if(_waiting, [&](const auto& waiting) { return Is(waiting, client); });
    Find(client, [&](Match& match, Participant& participant) {
        participant.HasLeft = true;
        match.Battle.Leave(participant.Number);
        if (participant.Peer) _host.Disconnect(*participant.Peer);
    });
}

bool FightServer::SetPause(const Connection& client, bool isPaused) {
    bool hasChanged = false;
    Find(client, [&](Match& match, const auto&) { hasChanged = match.Battle.SetPause(isPaused); });
    return hasChanged;
}

void FightServer::RunCommand(const Connection& client, DevModeGameToolCommandCode command) {
    Find(client, [&](Match& match, const Participant& participant) {
        match.Battle.RunCommand(participant.Number, command);
    });
}

void FightServer::Receive(const Connection& client, const PlayerMessage& message) {
    Find(client, [&](Match& match, const Participant& participant) {
        match.Battle.Receive(participant.Number, message);
    });
}

// A token serves one peer at a time; once that peer is gone, it opens the place again.
bool FightServer::OnConnectionRequest(UdpPeer peer, std::string_view key) {
    return Find([&](const auto& participant) { return !participant.Peer && participant.Token == key; },
                [&](auto&, Participant& participant) { participant.Peer = peer; });
}

// He stays in the match: without a peer, Send falls back to his connection.
void FightServer::OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [](auto&, Participant& participant) { participant.Peer.reset(); });
}

void FightServer::OnReceive(UdpPeer peer, std::span<const std::byte> data) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [&](Match& match, Participant& participant) {
             const bool isReadable = Core::Guarded("fight server", [&] {
                 for (const auto& [code, message] : participant.Formatter.ReadMessages(data))
                     if (message) match.Battle.Receive(participant.Number, *message);
             });
             // The formatter lives on between datagrams, so after data it can't read it starts
             // afresh.
             if (!isReadable) participant.Formatter.Reset();
         });
}

void FightServer::Poll() {
    _host.Poll();
    const auto now = std::chrono::steady_clock::now();
    for (auto& match : _matches) {
        // With ticks of 50 ms, a stop of 10 s leaves at most 21 of them to run: one at each step
        // from a second ago up to now.
        match.NextTick = std::max(match.NextTick, now - LongestDelay);
        // NextTick moves on even when a tick fails, so one broken battle doesn't hold up the
        // others.
        for (; match.NextTick <= now; match.NextTick += match.TickDuration)
            Core::Guarded("fight server", [&] { match.Tick(); });
    }
    _matches.remove_if([](const auto& match) { return match.IsOver(); });
}

} // namespace Tools::GameService
