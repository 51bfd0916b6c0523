/*
 * Plays a whole match in one process, with a server core and a client core that each have their
 * own players and session. Build makes the server first and then the client, StartSession joins
 * the user to the server, and StartMatch hands the client the full state before the match begins.
 * From then on each Tick carries the client's events to the server, updates it, and brings its
 * events back before the client core runs. The end of the match stops both sessions, and later
 * ticks do nothing.
 */
#include "Game/Client/Fight/Tutorial/TutorialRoom.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Fight/Tutorial/PlayerSpeedBooster.h"
#include "Game/Server/Fight/Join.h"

namespace Game::Client::Fight::Tutorial {

using Common::Definitions::Enums::GameModeCode;
using Common::Fight::MatchStaticParameters;
using Common::Fight::NetPlayerManager;
using Common::Fight::RavuVeva;

MEMBERS(TutorialRoom);

TutorialRoom::TutorialRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                           ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
                           ::Core::Dep<::Core::Coroutines::ICoroutineManager> coroutineManager,
                           ::Core::Dep<Helpers::PrivateUserProfileData> user,
                           ::Core::Dep<::Core::Client::GameEventSystem::IGameEventBus> eventBus,
                           ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
                           Rooms::RoomDescriptorRef descriptor, const Rooms::JoinContext&)
    : BaseBattleRoom(std::move(gameServerApi), std::move(contextManager), std::move(coroutineManager),
                     std::move(user), std::move(errorHandler), std::move(log), std::move(descriptor))
    , _eventBus(std::move(eventBus)) {
    // A wrong descriptor is caught here, before Build needs the tutorial's tick duration.
    // BaseDescriptor is read because the parameter has already been moved into the base.
    if (!dynamic_cast<const Descriptor*>(BaseDescriptor.Get()))
        ::Core::Fail(::Core::ErrorKind::InvalidCast, "{0} describes no tutorial",
                     BaseDescriptor->Record().ShortName());
}

std::span<const std::string_view> TutorialRoom::SupportedContexts() const {
    // Static, because the returned span only points at the array and must stay valid after the
    // call.
    static constexpr std::string_view contexts[] = {"MatchContext", "TutorialContext", "DecorationContext"};
    return contexts;
}

void TutorialRoom::Build() {
    // May turn out null, so it is tested wherever it is used later.
    _tutorialContext = RequestContext<Client::Contexts::ITutorialContext>();
    BuildServer();
    BuildClient();
}

// Both cores are described by this one method, so they agree on room type, mode and location.
void TutorialRoom::Describe(MatchStaticParameters& match) const {
    match.RoomType = Type();
    match.GameMode = GameModeIdent();
    match.SetLocationId(LocationId());
}

void TutorialRoom::BuildServer() {
    const auto players = ::Core::Make<NetPlayerManager>();
    // The flag is true for the side this core stands for: the server here, the user in
    // BuildClient.
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, true);
    players->CreateNetPlayer(UserNetId, User->UserId, false);
    _serverCore =
        ::Core::Make<RavuVeva>(TutorialDescriptor().BattleTickDuration, players, Common::Fight::Side::Server);
    auto& container = _serverCore->Container;
    container.Create<Common::Fight::TimersService>();
    container.Create<PlayerSpeedBooster>();
    // Created before the game mode, so that the mode can find the match parameters in the
    // container.
    container.Create<MatchStaticParameters>([this](MatchStaticParameters& match) { Describe(match); });
    if (GameMode() == GameModeCode::Tutorial)
        _match = container.Create<TutorialGameModeIntro>();
    else
        _match = container.Create<TutorialGameModeOutro>();
    // Subscribed before StartMatch can start the match, so its end can't be missed.
    _match->OnFinished.Add([this](const auto&) { OnTutorialFinished(); });
    _serverSession = std::make_unique<TutorialServerGameSession>(*_serverCore);
}

void TutorialRoom::BuildClient() {
    const auto players = ::Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(UserNetId, User->UserId, true);
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, false);
    BuildCore(TutorialDescriptor().BattleTickDuration, players, UserNetId,
              [this](MatchStaticParameters& match) { Describe(match); });
    // Taken after BuildCore, which sets up the client's core.
    _clientCore = Core();
    _clientCore->Container.Create<PlayerSpeedBooster>();
    _clientSession = std::make_unique<TutorialClientGameSession>(*_clientCore);
}

void TutorialRoom::StartSession() {
    // The user joins the server core only; the client learns of him when StartMatch applies the
    // server's state.
    Server::Fight::Join(*_serverCore,
                        {.NetId = UserNetId, .Describe = [this](Common::Fight::ProfileData& data) {
                             const auto& character = *Player().Character;
                             data.SetId(User->UserId);
                             data.SetName(Player().Name);
                             data.SetSkinId(character.Skin);
                             data.SetPerkDefId(character.Perk);
                             data.SetMainWeaponDefId(character.MainWeapon);
                             data.SetRageWeaponDefId(character.RageWeapon);
                         }});
    RoomEnter();
}

void TutorialRoom::StartMatch() {
    // The client needs the full state first, since ticks bring it only events that build on it.
    _clientSession->ApplyState(_serverSession->PrepareState());
    Announce<Analytics::GameEventTutorialStarted>();
    StartFrames();
    _match->Start({.GameMode = GameMode()}, {});
}

void TutorialRoom::Tick(int frame) {
    if (_isMatchFinished) return;
    // Taken out first: should the tick fail, they aren't applied once more.
    std::swap(_events, _clientSession->EventsToServer);
    // The swap has put the previous tick's events into this list. Left there, they would go to the
    // server a second time in the next tick.
    _clientSession->EventsToServer.clear();
    // Set before the events are applied and the loop is updated, so both belong to this frame.
    _serverCore->Container.CurrentFrameId = frame;
    _serverSession->ApplyEventsFromClient(_events);
    _serverCore->LoopProvider.Update();
    // Update may have ended the match through OnTutorialFinished. The sessions are stopped then,
    // so the client gets no more events and no tick.
    if (_isMatchFinished) return;
    _clientSession->ApplyEventsFromServer(_serverSession->EventsToClient,
                                          _serverSession->LastSyncedFrameIdx());
    // The client runs last, and so already works with what the server did in this frame.
    TickCore(frame);
}

/// In the middle of a tick.
void TutorialRoom::OnTutorialFinished() {
    // Only stops and marks things: the server core may still be inside Update, so its destruction
    // is left to OnDispose and later.
    _serverSession->StopProcessing();
    _clientSession->StopProcessing();
    _isMatchFinished = true;
    // The completion is passed on when the context answers. The subscription is kept, so that
    // OnDispose can cancel an answer that is still to come.
    if (_tutorialContext)
        _onTutorialShown =
            _tutorialContext->SetTutorialShown(false).Subscribe([this](bool) { TutorialComplete.Invoke(); });
    Announce<Analytics::GameEventTutorialFinished>();
}

// An event type used here needs these three fields, declared in this order, as designated
// initializers demand.
template <class Event> void TutorialRoom::Announce() {
    _eventBus->Publish(Event{.RoomTypeId = static_cast<int>(Type()),
                             .GamemodeId = static_cast<int>(GameMode()),
                             .LocationId = LocationId()});
}

void TutorialRoom::GoNextRoom() {
    if (_tutorialContext) _tutorialContext->MoveToMatchMaking();
}

void TutorialRoom::OnDispose() {
    // Each member is tested, because the room may be disposed before it was fully built.
    if (_clientSession) _clientSession->StopProcessing();
    if (_serverSession) _serverSession->StopProcessing();
    // Cancelled before the match and the base go, so that a late answer can't reach a room that is
    // being taken down. The exchange clears the field first, so nothing is disposed twice.
    if (const auto shown = std::exchange(_onTutorialShown, nullptr)) shown->Dispose();
    if (const auto match = std::exchange(_match, nullptr)) match->Dispose();
    BaseBattleRoom::OnDispose();
}

} // namespace Game::Client::Fight::Tutorial
