/*
 * Brings waiting clients together in lobbies, turns full lobbies into matches and runs these until
 * everybody is gone. Poll drives it all: it serves the UDP host, ticks the matches that are due,
 * drops finished ones and starts lobbies that are ready. A participant is reached over his UDP
 * link while he has one, otherwise over his connection; Find leads from either to his match. After
 * the results a match stays to ask who plays again, and an agreement opens a new lobby for the
 * same players. The members are called in turn and share the lists of lobbies and matches without
 * locks.
 */
#include "tools/GameService/Matches/FightServer.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"

namespace Tools::GameService {

namespace {

constexpr size_t MostPeers = 64;
constexpr int64_t Loopback = 127 | 1 << 24; // 127.0.0.1, its first number in the lowest byte
constexpr std::chrono::seconds BriefestCall(1);
constexpr std::chrono::seconds TimeToReturn(30); // also for a program that has to start anew
constexpr std::chrono::seconds LongestDelay(1);  // a program that was stopped meanwhile doesn't catch up

// A connection that is gone yields null, which never equals the address of a living one.
bool Is(const std::weak_ptr<Connection>& known, const Connection& client) {
    return known.lock().get() == &client;
}

void SendToLobby(Connection& client, const std::string& descriptor) {
    ApiMsgPlayAgain::GoToMatchmakingS2C next;
    next.Descriptor = descriptor;
    client.Send(Wrap<Game::Common::Protocol::ApiPlayAgainEvent>(next));
}

} // namespace

// The callback given to the battle holds the address of this match, so a match has to stay where
// it was built. The tick length is converted from units of 100 ns: 50 ms are 500,000 of them,
// hence 50,000,000 ns.
FightServer::Match::Match(FightServer& server, const std::vector<std::weak_ptr<Connection>>& clients,
                          const BattlePlan& plan)
    : Server(server)
    , Battle(plan, [this](uint8_t number, const PlayerMessage& message) { Send(number, message); })
    , TickDuration(plan.Room.BattleTickDuration.Ticks() * 100) {
    // Only users of the plan whose connection still lives become participants. Each gets a token
    // of his own, by which his UDP link is recognized later.
    for (const auto& player : plan.Room.Players)
        for (const auto& client : clients)
            if (const auto user = client.lock(); user && user->Player->Profile.Id == player->Id)
                Participants.emplace_back(player->NetPlayerId, client, *user->Player).Token = NewToken();
    const auto& room = *plan.Room.Descriptor;
    Server._log->Info("A match begins: {0} on {1}, {2} players, {3} of them users", room.GameModeIdent,
                      room.LocationId, plan.Room.Players.size(), clients.size());
}

// Numbers without a participant, such as those of bots, are passed over. So is somebody who has
// neither a link nor a connection left.
void FightServer::Match::Send(uint8_t number, const PlayerMessage& message) {
    const auto participant = std::ranges::find(Participants, number, &Participant::Number);
    if (participant == Participants.end()) return;
    if (participant->Peer)
        Server._host.Send(*participant->Peer, participant->Formatter.Format(message));
    else if (const auto client = participant->Client.lock())
        client->Send(message);
}

// Notes departures first, so that the decisions below rest on who is really there. An empty lesson
// stands still, while other matches play on to their results.
void FightServer::Match::Tick() {
    NoteWhoLeft();
    if (IsEmpty()) {
        if (Battle.WaitsForUsers()) return;
        Battle.SetPause(false); // nobody else ends it: a window, or a comic that he doesn't see
    }
    Battle.Tick();
    // The exchange lets the results be told and paid a single time, though the battle keeps them
    // for all later ticks.
    if (Battle.Results() && !std::exchange(AreResultsTold, true)) TellResults(*Battle.Results());
    if (PlayAgain && PollPlayAgain()) TellPlayAgain();
}

void FightServer::Match::TellResults(std::span<const PlayerBattleRawStatsDto> records) {
    for (const auto& record : records)
        Server._log->Info("Place {0}: player {1}, score {2}, {3} murbles, {4} enemies, {5} kill assists",
                          record.Place, record.ProfileId, record.Score, record.VudovazTakenAway,
                          record.ZombiesKilled, record.KillAssists);
    // Three cases: whoever is present is paid and told, whoever was cut off is paid without a
    // message, and whoever left by his own choice gets nothing.
    for (const auto& participant : Participants)
        if (const auto client = participant.Client.lock(); client && !participant.HasLeft)
            client->Send(Server.Pay(participant.User, Battle.Plan(), records, false));
        else if (participant.CutOff) // he hasn't given up, and won't see his results
            Server.Pay(participant.User, Battle.Plan(), records, true);
    // From here on the match is in its second phase, in which pauses and answers concern the vote.
    // Those who have gone refuse at once, so that nobody waits for them.
    PlayAgain.emplace(Battle.Room());
    for (const auto& participant : Participants)
        if (participant.HasLeft) PlayAgain->Decide(participant.Number, PlayAgainMemberStatus::Refused);
    PollPlayAgain();
    TellPlayAgain();
}

bool FightServer::Match::PollPlayAgain() {
    return PlayAgain->Poll(std::ranges::any_of(
        Participants, [this](const auto& participant) { return Server.HasFriendsInHub(participant.User); }));
}

// May end the vote: once all agree, Reunite resets PlayAgain. Callers must not use it afterwards
// without testing it again.
void FightServer::Match::TellPlayAgain() {
    using namespace Game::Common::Protocol;
    for (const auto& participant : Participants)
        if (const auto client = participant.Client.lock(); client && !participant.HasLeft)
            client->Send(Wrap<ApiPlayAgainEvent>(PlayAgain->StateFor(participant.Number)));
    if (PlayAgain->IsAgreed()) Reunite();
}

// Opens a lobby under a fresh token and sends the clients there. The plan is copied into the
// lobby's function, because this match may be gone by the time the lobby is full.
void FightServer::Match::Reunite() {
    auto plan = Battle.Plan();
    plan.IsRevenge = true;
    const auto descriptor = NewToken();
    const auto users = static_cast<int>(Participants.size());
    Server._lobbies.emplace_back(
        descriptor, users,
        [plan](const Users& users) {
            auto again = plan;
            for (auto& player : again.Room.Players) {
                if (IsBot(*player)) continue;
                // Looked up by identifier, as the users may arrive in another order than the one
                // they were seated in.
                const auto user = std::ranges::find(users, player->Id, &UserProfileBattleEntry::Id);
                // As he is now; a bot plays for who doesn't come.
                auto next = user != users.end() ? *user : StandInFor(*player);
                // Keeps number and team, so the sides of the first match are the same in the
                // revenge.
                TakePlace(*player, std::move(next));
            }
            return again;
        },
        Server._pace);
    for (const auto& participant : Participants)
        if (const auto client = participant.Client.lock()) SendToLobby(*client, descriptor);
    PlayAgain.reset();
}

void FightServer::Match::NoteWhoLeft() {
    for (auto& participant : Participants) {
        // The order matters: the flag is set only when the connection is gone, and the exchange
        // skips those who were already noted or had left by themselves.
        if (!participant.Client.expired() || std::exchange(participant.HasLeft, true)) continue;
        // Tells a lost connection from a deliberate departure. Rejoin, payment and the match's
        // lifetime depend on it.
        participant.CutOff = Clock::now();
        if (!Battle.WaitsForUsers()) Battle.Leave(participant.Number); // otherwise nothing happens to him
        Refuse(participant);
    }
}

// Ends any call first, so that the other lobby no longer counts on him. Callers have marked him as
// gone by then, which keeps EndCall from sending him anything.
void FightServer::Match::Refuse(Participant& participant) {
    EndCall(participant);
    if (PlayAgain && PlayAgain->Decide(participant.Number, PlayAgainMemberStatus::Refused)) TellPlayAgain();
}

// Invites a participant who is deciding about another round to a friend's lobby, in the form of a
// vote. Nothing happens unless his match has ended, he is still there and he is among the friends
// given.
void FightServer::Match::Call(Participant& participant, Lobby& lobby, std::span<const int64_t> friends) {
    using namespace Game::Common::Protocol;
    const auto client = participant.Client.lock();
    const auto isFriend = [&](int64_t id) { return std::ranges::find(friends, id) != friends.end(); };
    if (!PlayAgain || participant.HasLeft || !client || !isFriend(client->Player->Profile.Id)) return;
    // The lobby counts whom it awaits, so a call is added once, even if he is called again to
    // refresh the list. A call to another lobby is taken back first.
    if (participant.CalledTo != lobby.Descriptor) {
        EndCall(participant);
        participant.CalledTo = lobby.Descriptor;
        lobby.Await(1);
    }
    // He has already said yes to another round, so he goes to the lobby without being asked.
    if (PlayAgain->HasAgreed(participant.Number)) return SendToLobby(*client, lobby.Descriptor);
    ApiMsgPlayAgain::StateS2C state;
    state.Mode = PlayAgainMode::Revenge;
    // Without any time nothing would be offered.
    state.UntilTimerFinish = Core::TimeSpan::FromSeconds(
        std::chrono::duration<double>(std::max<Clock::duration>(Server._pace.Patience, BriefestCall))
            .count());
    state.Members = Core::New;
    const auto add = [&](const UserProfileBattleEntry& player, PlayAgainMemberStatus status) {
        state.Members.push_back(Game::Common::Entities::PlayAgain::PlayAgainMemberDto{
            .UserId = player.Id, .SkinId = player.Character->Skin, .Status = status});
    };
    // Friends from this match who haven't come to the lobby yet appear as undecided. Those already
    // there are added as guests below, so nobody is listed twice.
    for (const auto& player : Battle.Room().Players)
        if (player->Id != client->Player->Profile.Id && isFriend(player->Id) && !lobby.Has(player->Id))
            add(*player, PlayAgainMemberStatus::Pending);
    for (const auto& guest : lobby.Guests()) // whether they have played here or elsewhere
        add(SeenInMatch(guest.User->Profile), PlayAgainMemberStatus::Agreed);
    client->Send(Wrap<ApiPlayAgainEvent>(state));
}

// Counterpart of Call: lowers the lobby's count again and shows him the vote of his own match in
// place of the invitation.
void FightServer::Match::EndCall(Participant& participant) {
    if (participant.CalledTo.empty()) return;
    // The name is cleared as it is read, so a second call does nothing. The lobby may have been
    // erased already, and then there is no count to lower.
    if (auto* lobby = Server.FindLobby(std::exchange(participant.CalledTo, {}))) lobby->Await(-1);
    if (const auto client = participant.Client.lock(); client && PlayAgain && !participant.HasLeft)
        client->Send(
            Wrap<Game::Common::Protocol::ApiPlayAgainEvent>(PlayAgain->StateFor(participant.Number)));
}

bool FightServer::Match::IsEmpty() const {
    return std::ranges::all_of(Participants, &Participant::HasLeft);
}

// An empty match lives on for those who were cut off: a lesson for up to 30 seconds, since it
// stands still, and other matches until their results are told. If all left by their own choice,
// or nobody ever took part, it is over at once.
bool FightServer::Match::IsOver() const {
    const auto isAwaited = [&](const Participant& participant) {
        return participant.CutOff &&
               (!Battle.WaitsForUsers() || Clock::now() - *participant.CutOff < TimeToReturn);
    };
    return IsEmpty() && (AreResultsTold || std::ranges::none_of(Participants, isAwaited));
}

FightServer::FightServer(const LobbyPace& pace) : _pace(pace) {
    // Port 0 lets the system choose a free one; Start tells clients which it is.
    if (!_host.Listen(0, MostPeers)) Core::Fail(Core::ErrorKind::InvalidOperation, "No UDP port is free");
}

FightServer::~FightServer() = default;

// Calls the function for the first participant who fits and is still there, and returns whether
// there was one. Participants who have left are skipped, so Rejoin has to search by itself.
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

Lobby* FightServer::FindLobby(const std::string& descriptor) {
    const auto lobby = std::ranges::find(_lobbies, descriptor, &Lobby::Descriptor);
    return lobby != _lobbies.end() ? &*lobby : nullptr;
}

// Puts a client into a lobby: the one named, else an open one for the mode, else a new one that
// bears the mode's name so that later clients find it. Friends who are deciding after a match are
// then called to it.
void FightServer::Wait(Connection& client, const std::string& descriptor, const std::string& mode, int users,
                       const Lobby::MakePlan& makePlan, std::span<const int64_t> friends) {
    const auto find = [&](const std::string& name) {
        return std::ranges::find_if(
            _lobbies, [&](const auto& known) { return known.IsOpen() && known.Descriptor == name; });
    };
    auto lobby = find(descriptor);
    if (lobby == _lobbies.end()) lobby = find(mode); // others have given up the one that was meant
    if (lobby == _lobbies.end()) lobby = _lobbies.emplace(_lobbies.end(), mode, users, makePlan, _pace);
    lobby->Join(client);
    for (auto& match : _matches)
        for (auto& participant : match.Participants) match.Call(participant, *lobby, friends);
    // The one who just joined may have been the last one needed. The match then starts at once,
    // and the lobby must go, or the next poll would start it again.
    if (!Poll(*lobby)) return;
    Start(*lobby);
    _lobbies.erase(lobby);
}

// The name is a fresh token, so nobody looking for a mode comes upon this lobby. Poll starts the
// match later.
void FightServer::WaitAlone(Connection& client, const Lobby::MakePlan& makePlan) {
    _lobbies.emplace_back(NewToken(), 1, makePlan, LobbyPace{.Patience = _pace.Patience}).Join(client);
}

void FightServer::Start(const Lobby& lobby) {
    std::vector<std::weak_ptr<Connection>> clients;
    for (const auto& guest : lobby.Guests()) clients.push_back(guest.Client);
    // Making the plan or the match may fail. Then no match was added, the clients get no start
    // message, and the last entry of the list must not be touched.
    if (!Core::Guarded("fight server", [&] { _matches.emplace_back(*this, clients, lobby.Plan()); })) return;
    for (const auto& participant : _matches.back().Participants) {
        Game::Common::Protocol::StartMatchS2C start;
        start.Token = participant.Token;
        start.UdpAddress = Loopback;
        // The link is opened by the client: he is told where to connect, and shows his token
        // there.
        start.UdpPort = _host.Port();
        if (const auto client = participant.Client.lock()) client->Send(start);
    }
}

// Starts a match for given clients at once, with a lobby that never enters the list. Each first
// leaves whatever he was in, as he would otherwise be found in his old match; they enter once all
// have joined.
void FightServer::Begin(const std::vector<std::shared_ptr<Connection>>& clients,
                        const Lobby::MakePlan& makePlan) {
    Lobby lobby("", static_cast<int>(clients.size()), makePlan, {});
    for (const auto& client : clients) {
        Leave(*client);
        lobby.Join(*client);
    }
    for (const auto& client : clients) lobby.Enter(*client);
    lobby.Poll();
    Start(lobby);
}

bool FightServer::IsWaiting(const Connection& client, const std::string& descriptor) const {
    return std::ranges::any_of(_lobbies, [&](const Lobby& lobby) {
        return lobby.Descriptor == descriptor && lobby.HasEntered(client);
    });
}

// A young lobby is held back while somebody is near who might still come. One that is ready
// gathers its guests before the caller starts it.
bool FightServer::Poll(Lobby& lobby) const {
    if ((lobby.IsYoung() && IsAnybodyNear(lobby)) || !lobby.Poll()) return false;
    Gather(lobby);
    return true;
}

void FightServer::TellQueues() {
    for (auto& lobby : _lobbies) lobby.TellQueue();
}

void FightServer::ShowSticker(Connection& client, MatchmakingStickerCode sticker) {
    for (auto& lobby : _lobbies)
        if (lobby.Has(client)) lobby.ShowSticker(client, sticker);
}

// Returns the room of the match he is in, or nothing. It also notes that he has joined, without
// which Enter wouldn't count him as present in the match.
std::optional<BattleRoom> FightServer::Join(const Connection& client) {
    std::optional<BattleRoom> room;
    Find(client, [&](Match& match, Participant& participant) {
        participant.HasJoined = true;
        room = match.Battle.Room();
    });
    return room;
}

// Gives a user's place to his new connection, if he was cut off and the results are still open.
// Whoever left by his own choice has no CutOff and isn't taken back.
std::optional<BattleRoom> FightServer::Rejoin(Connection& client) {
    for (auto& match : _matches) {
        match.NoteWhoLeft(); // he may be back before its next tick
        for (auto& participant : match.Participants) {
            if (!participant.CutOff || &participant.User != client.Player || match.AreResultsTold) continue;
            // The participant is made whole before Join, which finds him only with his new
            // connection and without the mark of having left. The emptied peer lets his token be
            // accepted for a new link.
            participant.Client = client.weak_from_this();
            participant.HasLeft = false;
            participant.CutOff.reset();
            participant.Peer.reset();
            match.Battle.Return(participant.Number);
            return Join(client);
        }
    }
    return {};
}

void FightServer::TakeInsurance(const Connection& client) {
    Find(client, [](Match& match, const Participant& participant) {
        const auto& boosters = participant.User.Profile.ActiveBattleBoosters;
        const auto insurance = std::ranges::find(
            boosters, Game::Common::Definitions::Enums::BattleBoosterType::VudovazInsurance);
        // Sets the insurance both ways, by whether the booster is among his active ones at this
        // moment.
        match.Battle.SetInsurance(participant.Number, insurance != boosters.end());
    });
}

// Users are compared by address, so the same player object must be passed. Somebody cut off still
// counts as playing; a match that hasn't begun or has told its results doesn't.
bool FightServer::IsPlaying(const Player& player) const {
    return std::ranges::any_of(_matches, [&](const Match& match) {
        return !match.AreResultsTold && match.Battle.HasBegun() &&
               std::ranges::any_of(match.Participants, [&](const Participant& participant) {
                   return &participant.User == &player && (!participant.HasLeft || participant.CutOff);
               });
    });
}

// A lobby takes precedence: a client waiting in one isn't reported to a match that he may still
// belong to.
void FightServer::Enter(const Connection& client) {
    for (auto& lobby : _lobbies)
        if (lobby.Has(client)) return lobby.Enter(client);
    Find(client, [](Match& match, const Participant& participant) {
        if (participant.HasJoined) match.Battle.Enter(participant.Number);
    });
}

// Takes the client out of lobbies and his match for good. No CutOff is set, so he can neither
// rejoin nor be paid later.
void FightServer::Leave(const Connection& client) {
    for (auto& lobby : _lobbies)
        if (lobby.Has(client)) lobby.Leave(client);
    _lobbies.remove_if([](const Lobby& lobby) { return lobby.IsAbandoned(); }); // the next one makes his own
    Find(client, [&](Match& match, Participant& participant) {
        // Set before Refuse, so that neither the ended call nor the vote sends him another
        // message.
        participant.HasLeft = true;
        match.Battle.Leave(participant.Number);
        match.Refuse(participant);
        if (participant.Peer) _host.Disconnect(*participant.Peer);
    });
}

void FightServer::PlayAgain(Connection& client) {
    Find(client, [&](Match& match, const Participant& participant) {
        // While he is called to a friend's lobby, his yes means that lobby and not the vote of his
        // old match.
        if (!participant.CalledTo.empty()) return SendToLobby(client, participant.CalledTo);
        if (match.PlayAgain && match.PlayAgain->Decide(participant.Number, PlayAgainMemberStatus::Agreed))
            match.TellPlayAgain();
    });
}

bool FightServer::SetPause(const Connection& client, bool isPaused) {
    bool hasChanged = false;
    Find(client, [&](Match& match, const auto&) {
        // Once the results are told, a pause stops the vote instead of the battle.
        hasChanged = match.PlayAgain ? match.PlayAgain->SetPause(isPaused) : match.Battle.SetPause(isPaused);
    });
    return hasChanged;
}

void FightServer::RunCommand(const Connection& client, DevModeGameToolCommandCode command) {
    Find(client, [&](Match& match, const Participant& participant) {
        match.Battle.RunCommand(participant.Number, command);
    });
}

void FightServer::Receive(const Connection& client, const PlayerMessage& message) {
    Find(client, [&](Match& match, Participant& participant) {
        // The link is ended before the message is handled, so that answers to it already take the
        // connection. If the host reports the disconnection later, no participant has that peer
        // any more, and the state isn't sent twice.
        if (participant.Peer) { // he speaks here once his end of the link is gone
            _host.Disconnect(*participant.Peer);
            EndLink(match, participant);
        }
        match.Battle.Receive(participant.Number, message);
    });
}

// Accepts a link only by a participant's token, and only while he has none: a second one with the
// same token is refused until the first has ended.
bool FightServer::OnConnectionRequest(UdpPeer peer, std::string_view key) {
    return Find([&](const auto& participant) { return !participant.Peer && participant.Token == key; },
                [&](auto&, Participant& participant) { participant.Peer = peer; });
}

void FightServer::OnPeerDisconnected(UdpPeer peer, UdpDisconnectReason) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [](Match& match, Participant& participant) { EndLink(match, participant); });
}

// The peer is cleared first, because Send prefers it: the full state then goes over the connection
// and makes up for news lost with the link.
void FightServer::EndLink(Match& match, Participant& participant) {
    participant.Peer.reset();
    match.Battle.SendAnew(participant.Number);
}

void FightServer::OnReceive(UdpPeer peer, std::span<const std::byte> data) {
    Find([&](const auto& participant) { return participant.Peer == peer; },
         [&](Match& match, Participant& participant) {
             // A failure while reading must not stop the other matches. The formatter is then
             // reset, so that remains of the broken data don't spoil what comes next.
             const bool isReadable = Core::Guarded("fight server", [&] {
                 for (const auto& [code, message] : participant.Formatter.ReadMessages(data))
                     if (message) match.Battle.Receive(participant.Number, *message);
             });
             if (!isReadable) participant.Formatter.Reset();
         });
}

// One round of the server, to be called again and again. The host comes first, so that messages
// already here count in the ticks that follow.
void FightServer::Poll() {
    _host.Poll();
    const auto now = Clock::now();
    for (auto& match : _matches) {
        // Limits how much is caught up: with ticks of 50 ms, at most 21 run in one round, from a
        // second ago up to now. The step forward is outside the guard, so a failing tick isn't
        // repeated forever.
        match.NextTick = std::max(match.NextTick, now - LongestDelay);
        for (; match.NextTick <= now; match.NextTick += match.TickDuration)
            Core::Guarded("fight server", [&] { match.Tick(); });
    }
    _matches.remove_if([](const auto& match) { return match.IsOver(); });
    for (auto lobby = _lobbies.begin(); lobby != _lobbies.end();) {
        // Stays true if asking throws, so a lobby that fails is erased instead of failing again in
        // every round.
        bool isFull = true; // also when it can't be asked
        Core::Guarded("fight server", [&] {
            isFull = Poll(*lobby);
            if (isFull) Start(*lobby);
        });
        lobby = isFull || lobby->IsAbandoned() ? _lobbies.erase(lobby) : std::next(lobby);
    }
    // Comes after the lobbies were cleared, so that invitations to those that just started or were
    // given up end in the same round.
    for (auto& match : _matches)
        for (auto& participant : match.Participants)
            if (!participant.CalledTo.empty() && !FindLobby(participant.CalledTo)) match.EndCall(participant);
}

} // namespace Tools::GameService
