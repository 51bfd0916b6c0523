/*
 * Plays a match against a server. Build sets up the players, the core and the game session;
 * StartSession starts the frames and tries UDP if the join context allows it. Whether the link
 * opens, fails or breaks, its events end in DoStartSession, which sends the ready message once.
 * Results arrive as a message, wait in the loop provider's queue, then stop the session and go to
 * the match context. OnDispose undoes all this before the base lets go of the fight.
 */
#include "Game/Client/Fight/Rooms/BattleRoom.h"

namespace Game::Client::Fight::Rooms {

using ClientSide::ClientGameSession;
using ClientSide::Ether::ClientBattleNetwork;
using Common::Protocol::MatchResultsS2C;
using Fight::Contexts::PlayerMatchResult;
using GameServer::IUdpClient;

MEMBERS(BattleRoom);

namespace {

::Core::Ref<IUdpClient> IfSupported(const ::Core::Maybe<IUdpClient>& client) {
    // Null stands both for no client and for one that isn't supported, so the rest of the room
    // needs just one check.
    return client && client->IsSupported() ? ::Core::Ref<IUdpClient>(client) : nullptr;
}

} // namespace

BattleRoom::BattleRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                       ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
                       ::Core::Dep<::Core::Coroutines::ICoroutineManager> coroutineManager,
                       ::Core::Dep<Helpers::PrivateUserProfileData> user, ::Core::Maybe<IUdpClient> udpClient,
                       ::Core::Maybe<HighScores::IHighScoreService> highScoreService,
                       ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
                       RoomDescriptorRef descriptor, const JoinContext& context)
    : BaseBattleRoom(std::move(gameServerApi), std::move(contextManager), std::move(coroutineManager),
                     std::move(user), std::move(errorHandler), std::move(log), std::move(descriptor))
    , _context(context)
    , _udpClient(IfSupported(udpClient))
    , _highScoreService(std::move(highScoreService))
    , _battleNetwork(::Core::Make<ClientBattleNetwork>(GameServerApi, _udpClient)) {
    // Fails early on a wrong descriptor, because PvpDescriptor casts it without a fallback.
    if (!dynamic_cast<const Pvp*>(BaseDescriptor.Get()))
        ::Core::Fail(::Core::ErrorKind::InvalidCast, "{0} describes no match",
                     BaseDescriptor->Record().ShortName());
}

std::span<const std::string_view> BattleRoom::SupportedContexts() const {
    // Static, because the returned span only points to the array.
    static constexpr std::string_view contexts[] = {"TutorialContext", "MatchContext", "QuestsContext",
                                                    "BonusGiftContext", "DecorationContext"};
    return contexts;
}

/// The one of the user who has signed in.
const UserProfileBattleEntry& BattleRoom::OwnEntry() const {
    const UserProfileBattleEntry* own = nullptr;
    // The search goes on after a hit to find duplicates. For user 7, the ids 7, 9, 7 fail, and so
    // do 8, 9. Empty entries are skipped.
    for (const auto& entry : Players()) {
        if (!entry || entry->Id != User->UserId) continue;
        if (own)
            ::Core::Fail(::Core::ErrorKind::InvalidData, "User {0} takes part in the match twice", own->Id);
        own = &*entry;
    }
    if (!own)
        ::Core::Fail(::Core::ErrorKind::InvalidData, "User {0} takes no part in the match", User->UserId);
    return *own;
}

void BattleRoom::Build() {
    if (_highScoreService) _highScoreService->ChangeState(Services::ApiService::Mode::Paused);
    _onResults = GameServerApi->Subscribe<MatchResultsS2C>(
        [this](const auto& message) { HandleMatchResult(message); });

    // If this throws, Build ends before there is a core, and OnInitialize reports the error.
    const auto& own = OwnEntry();
    if (_difficultySnapshot) // a team has come without a lobby, which would have taken it
        _difficultySnapshot->SaveSnapshot(own.Character->Level, own.Character->Rank);
    // Only the user and the server get a player here; the other participants don't.
    const auto players = ::Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(own.NetPlayerId, own.Id, true);
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, false);
    // In a replay the user steers nobody, so the observer's id takes the place of his own.
    const auto controlled =
        PvpDescriptor().IsReplay ? NetPlayerManager::ObserverNetPlayerId : own.NetPlayerId;
    BuildCore(PvpDescriptor().BattleTickDuration, players, controlled,
              [this](MatchStaticParameters& parameters) {
                  parameters.SetLocationId(LocationId());
                  parameters.Config = PvpDescriptor().Config;
              });

    ListenToLink();
    // The session is given the core by reference, so BuildCore must come before it.
    _gameSession = std::make_unique<ClientGameSession>(*Core(), _battleNetwork);
    // The room is entered when the first state has been applied, not when the link opens. The flag
    // lives in the lambda, which is why it is mutable.
    _gameSession->OnStateApplied.Add([this, isFirst = true]() mutable {
        if (std::exchange(isFirst, false)) RoomEnter(); // others come after a link that broke
    });
}

/// Whatever becomes of the link: the session begins, over the link or without it. The network has heard of it
/// before.
void BattleRoom::ListenToLink() {
    // Without UDP there are no events to wait for, and StartSession starts the session itself.
    if (!_udpClient) return;
    _onConnected = _udpClient->OnConnected.Add([this] { DoStartSession(); });
    _onNetworkError = _udpClient->OnNetworkError.Add([this](int) { DoStartSession(); });
    _onDisconnected =
        _udpClient->OnDisconnected.Add([this](const GameServer::UdpDisconnection&) { DoStartSession(); });
}

void BattleRoom::StartSession() {
    // The frames come first, because Poll updates the UDP client from them while it connects.
    StartFrames();
    // Without a UDP client, a join context or a token there is nothing to connect with, so the
    // session starts at once.
    if (!_udpClient || !_context || _context->Token.IsNil()) return DoStartSession();
    const auto [address, port] = std::pair(_context->UdpAddress, _context->UdpPort);
    // A port of 70000 is out of range, as the limit is 65535. The match then goes on without UDP
    // instead of failing.
    if (!std::in_range<uint32_t>(address) || !std::in_range<uint16_t>(port)) {
        Log->Error("There is no fight server at {0}:{1}", address, port);
        return DoStartSession();
    }
    _udpClient->Connect({static_cast<uint32_t>(address), port}, _context->Token.String());
}

void BattleRoom::DoStartSession() {
    // The exchange returns the old value, so the first call sends and later ones do nothing. A
    // link that opens and then breaks calls this twice.
    if (!std::exchange(_isSessionStarted, true)) _gameSession->SendEmptyReadyMessage();
}

void BattleRoom::Poll() {
    // Runs before the tick of the same frame. It may end the room, which RunFrame checks for
    // afterwards.
    if (_udpClient) _udpClient->Update();
}

/// Between two ticks, so that no screen opens in the middle of one.
void BattleRoom::HandleMatchResult(const ::Core::Ref<const MatchResultsS2C>& message) {
    // Weak, so that a post still waiting in the queue doesn't keep the room alive.
    const std::weak_ptr room = weak_from_this();
    if (const auto core = Core())
        core->LoopProvider.Post([this, room, message] {
            // By now the room may be gone, or disposed of but still held by someone. In both cases
            // the results are dropped.
            if (const auto kept = room.lock(); kept && Core()) EndMatch(*message);
        });
}

void BattleRoom::EndMatch(const MatchResultsS2C& message) {
    // Stops the session even if there turns out to be no match context to tell.
    _gameSession->StopProcessing();
    if (const auto context = RequestContext<Fight::Contexts::IMatchContextInternal>())
        context->EndMatch(ReadResults(message), message.Reward, message.UpdatedTreasury, GameModeIdent(),
                          SquadId());
}

std::vector<PlayerMatchResult> BattleRoom::ReadResults(const MatchResultsS2C& message) const {
    std::vector<PlayerMatchResult> results;
    for (const auto& row : message.Results) {
        if (!row) continue;
        // A bad row costs only itself: of four rows with one unknown user, three results come
        // back.
        try {
            results.push_back(ReadResult(*row));
        } catch (...) {
            Log->Error(::Core::Format("The result of user {0} is left out", row->ProfileId),
                       std::current_exception());
        }
    }
    return results;
}

// Joins a row of the results with the same user's entry in the descriptor. Name, team and looks
// come from the entry, the figures of the match from the row. It throws if the user has no entry.
PlayerMatchResult
BattleRoom::ReadResult(const Common::Entities::MatchResult::PlayerMatchResultDto& row) const {
    const auto found = std::ranges::find_if(
        Players(), [&](const auto& entry) { return entry && entry->Id == row.ProfileId; });
    if (found == Players().end())
        ::Core::Fail(::Core::ErrorKind::InvalidData, "He takes no part in the match");
    // One dereference is for the iterator and one for the box, which the search has found to be
    // filled.
    const auto& entry = **found;
    const auto& character = *entry.Character;
    // The level is the entry's plus one, so 0 becomes 1 and 9 becomes 10. Rank is taken from the
    // row, not from the character.
    return {.UserId = row.ProfileId,
            .TeamId = entry.TeamId,
            .Name = entry.Name,
            .PlayerDescriptor = PlayerDescriptor::FromSkinId(character.Skin),
            .PedestalId = character.Pedestal,
            .Level = character.Level + 1,
            .IsCurrent = row.ProfileId == User->UserId,
            .UserBadges = row.Badges,
            .NameStyleId = row.NameStyleId,
            .Place = row.Place,
            .Score = row.Score,
            .TransferredVudovaz = row.TransferredVudovaz,
            .ZombiesKilled = row.ZombiesKilled,
            .KillAssists = row.KillAssists,
            .Rank = row.Rank,
            .Reputation = row.Reputation,
            .ReputationDiff = row.ReputationDiff,
            .IsTired = row.IsTired,
            .BattleCount = row.BattleCount};
}

void BattleRoom::OnDispose() {
    Log->Info("Pvp room dispose");
    // The subscription and the session are made in Build, which may have failed before it reached
    // them, so both are checked. The network exists since the constructor.
    if (_onResults) _onResults->Dispose();
    if (_gameSession) _gameSession->Dispose();
    _battleNetwork->Dispose();
    if (_udpClient) {
        // The listeners hold a bare `this`. They are removed before the client is disposed of, so
        // that nothing it raises while closing reaches this room.
        _udpClient->OnConnected.Remove(_onConnected);
        _udpClient->OnNetworkError.Remove(_onNetworkError);
        _udpClient->OnDisconnected.Remove(_onDisconnected);
        _udpClient->Dispose();
    }
    // Comes last, because the session was given a reference to the core that is released here.
    BaseBattleRoom::OnDispose();
}

} // namespace Game::Client::Fight::Rooms
