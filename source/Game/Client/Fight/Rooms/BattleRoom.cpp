#include "Game/Client/Fight/Rooms/BattleRoom.h"

namespace Game::Client::Fight::Rooms {

using ClientSide::ClientGameSession;
using ClientSide::Ether::ClientBattleNetwork;
using GameServer::IUdpClient;

MEMBERS(BattleRoom);

namespace {

::Core::Ref<IUdpClient> IfSupported(const ::Core::Maybe<IUdpClient>& client) {
    return client && client->IsSupported() ? ::Core::Ref<IUdpClient>(client) : nullptr;
}

} // namespace

BattleRoom::BattleRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                       ::Core::Maybe<Contexts::IContextsManager> contextManager,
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
    if (!dynamic_cast<const Pvp*>(BaseDescriptor.Get()))
        ::Core::Fail(::Core::ErrorKind::InvalidCast, "{0} describes no match",
                     BaseDescriptor->Record().ShortName());
}

std::span<const std::string_view> BattleRoom::SupportedContexts() const {
    static constexpr std::string_view contexts[] = {"TutorialContext", "MatchContext", "QuestsContext",
                                                    "BonusGiftContext", "DecorationContext"};
    return contexts;
}

/// The one of the user who has signed in.
const UserProfileBattleEntry& BattleRoom::OwnEntry() const {
    const UserProfileBattleEntry* own = nullptr;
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

    const auto& own = OwnEntry();
    const auto players = ::Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(own.NetPlayerId, own.Id, true);
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, false);
    const auto controlled =
        PvpDescriptor().IsReplay ? NetPlayerManager::ObserverNetPlayerId : own.NetPlayerId;
    BuildCore(PvpDescriptor().BattleTickDuration, players, controlled,
              [this](MatchStaticParameters& parameters) {
                  parameters.SetLocationId(LocationId());
                  parameters.Config = PvpDescriptor().Config;
              });

    ListenToLink();
    _gameSession = std::make_unique<ClientGameSession>(*Core(), _battleNetwork);
    _gameSession->OnStateApplied.Add([this] { RoomEnter(); });
}

/// Whatever becomes of the link: the session begins, over the link or without it. The network has heard of it
/// before.
void BattleRoom::ListenToLink() {
    if (!_udpClient) return;
    _onConnected = _udpClient->OnConnected.Add([this] { DoStartSession(); });
    _onNetworkError = _udpClient->OnNetworkError.Add([this](int) { DoStartSession(); });
    _onDisconnected =
        _udpClient->OnDisconnected.Add([this](const GameServer::UdpDisconnection&) { DoStartSession(); });
}

void BattleRoom::StartSession() {
    StartFrames();
    if (!_udpClient || !_context || _context->Token.IsNil()) return DoStartSession();
    _udpClient->Connect({static_cast<uint32_t>(_context->UdpAddress), _context->UdpPort},
                        _context->Token.String());
}

void BattleRoom::DoStartSession() {
    if (!std::exchange(_isSessionStarted, true)) _gameSession->SendEmptyReadyMessage();
}

void BattleRoom::Poll() {
    if (_udpClient) _udpClient->Update();
}

void BattleRoom::OnDispose() {
    Log->Info("Pvp room dispose");
    if (_gameSession) _gameSession->Dispose();
    _battleNetwork->Dispose();
    if (_udpClient) {
        _udpClient->OnConnected.Remove(_onConnected);
        _udpClient->OnNetworkError.Remove(_onNetworkError);
        _udpClient->OnDisconnected.Remove(_onDisconnected);
        _udpClient->Dispose();
    }
    BaseBattleRoom::OnDispose();
}

} // namespace Game::Client::Fight::Rooms
