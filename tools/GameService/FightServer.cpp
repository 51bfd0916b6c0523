#include "tools/GameService/FightServer.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/MatchMessages.h"

#include <random>

namespace Tools::GameService {

namespace {

constexpr size_t MostPeers = 64;
constexpr int64_t Loopback = 127 | 1 << 24;     // 127.0.0.1, its first number in the lowest byte
constexpr std::chrono::seconds LongestDelay(1); // a program that was stopped meanwhile doesn't catch up

std::string NewToken() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

bool Is(const std::weak_ptr<Connection>& known, const Connection& client) {
    return known.lock().get() == &client;
}

} // namespace

FightServer::Match::Match(FightServer& server, const std::vector<std::weak_ptr<Connection>>& clients,
                          const BattleRoom& room)
    : Server(server)
    , TickDuration(room.BattleTickDuration.Ticks() * 100) {
    for (const auto& client : clients) {
        auto& participant = Participants.emplace_back();
        participant.Client = client;
        participant.Token = NewToken();
    }
    Battle = std::make_unique<GameService::Battle>(
        room, server._setup, [this](uint8_t number, const PlayerMessage& message) { Send(number, message); });
}

void FightServer::Match::Send(uint8_t number, const PlayerMessage& message) {
    auto& participant = *std::next(Participants.begin(), number - 1);
    if (participant.Peer)
        Server._host.Send(*participant.Peer, participant.Formatter.Format(message));
    else if (const auto client = participant.Client.lock())
        client->Send(message);
}

bool FightServer::Match::IsOver() const {
    return std::ranges::all_of(Participants, [](const auto& participant) {
        return !participant.Peer && participant.Client.expired();
    });
}

FightServer::FightServer(BattleSetup setup) : _setup(std::move(setup)) {
    if (!_host.Listen(0, MostPeers)) Core::Fail(Core::ErrorKind::InvalidOperation, "No UDP port is free");
}

FightServer::~FightServer() = default;

template <class Condition, class F> bool FightServer::Find(Condition condition, F call) {
    for (auto& match : _matches) {
        uint8_t number = 0;
        for (auto& participant : match.Participants) {
            ++number;
            if (!condition(participant)) continue;
            call(match, participant, number);
            return true;
        }
    }
    return false;
}

uint8_t FightServer::NumberOf(const Connection& client) {
    uint8_t found = 0;
    Find([&](const auto& participant) { return Is(participant.Client, client); },
         [&](auto&, auto&, uint8_t number) { found = number; });
    return found;
}

void FightServer::Wait(Connection& client, const BattleRoom& room) {
    std::erase_if(_waiting, [](const auto& waiting) { return waiting.expired(); });
    _waiting.push_back(client.weak_from_this());
    if (_waiting.size() < room.Players.size()) return;
    const auto& match = _matches.emplace_back(*this, std::exchange(_waiting, {}), room);
    for (const auto& participant : match.Participants) {
        Game::Common::Protocol::StartMatchS2C start;
        start.Token = participant.Token;
        start.UdpAddress = Loopback;
        start.UdpPort = _host.Port();
        participant.Client.lock()->Send(start);
    }
}

void FightServer::Leave(const Connection& client) {
    std::erase_if(_waiting, [&](const auto& waiting) { return Is(waiting, client); });
    Find([&](const auto& participant) { return Is(participant.Client, client); },
         [&](auto&, Participant& participant, uint8_t) {
             participant.Client.reset();
             if (participant.Peer) _host.Disconnect(*participant.Peer);
         });
}

void FightServer::Receive(const Connection& client, const PlayerMessage& message) {
    Find([&](const auto& participant) { return Is(participant.Client, client); },
         [&](Match& match, auto&, uint8_t number) { match.Battle->Receive(number, message); });
}

bool FightServer::OnConnectionRequest(UdpPeer peer, std::string_view key) {
    return Find([&](const auto& participant) { return !participant.Peer && participant.Token == key; },
                [&](auto&, Participant& participant, uint8_t) { participant.Peer = peer; });
}

void FightServer::OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [](auto&, Participant& participant, uint8_t) { participant.Peer.reset(); });
}

void FightServer::OnReceive(UdpPeer peer, std::span<const std::byte> data) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [&](Match& match, Participant& participant, uint8_t number) {
             const bool isReadable = Core::Guarded("fight server", [&] {
                 for (const auto& [code, message] : participant.Formatter.ReadMessages(data))
                     if (message) match.Battle->Receive(number, *message);
             });
             if (!isReadable) participant.Formatter.Reset();
         });
}

void FightServer::Poll() {
    _host.Poll();
    const auto now = std::chrono::steady_clock::now();
    for (auto& match : _matches) {
        match.NextTick = std::max(match.NextTick, now - LongestDelay);
        for (; match.NextTick <= now; match.NextTick += match.TickDuration)
            Core::Guarded("fight server", [&] { match.Battle->Tick(); });
    }
    _matches.remove_if([](const auto& match) { return match.IsOver(); });
}

} // namespace Tools::GameService
