#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/ITutorialContext.h"
#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"
#include "Game/Client/Fight/Tutorial/TutorialGameModes.h"
#include "Game/Client/Fight/Tutorial/TutorialSessions.h"

namespace Game::Client::Fight::Tutorial {

using Common::Protocol::RoomTypeCode;

/// A match without a fight server: that runs here, too. Whoever shows the match starts the session, then the
/// match, and goes on to the next room when the tutorial is complete.
class TutorialRoom final : public Rooms::BaseBattleRoom {
    CLASS(TutorialRoom, Rooms::BaseBattleRoom, Client::Rooms::RoomAttribute<RoomTypeCode::Tutorial>)
public:
    TutorialRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                 ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
                 ::Core::Dep<::Core::Coroutines::ICoroutineManager> coroutineManager,
                 ::Core::Dep<Helpers::PrivateUserProfileData> user,
                 ::Core::Dep<::Core::Client::GameEventSystem::IGameEventBus> eventBus,
                 ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
                 Rooms::RoomDescriptorRef descriptor, const Rooms::JoinContext&);

    const Common::Entities::Profile::UserProfileProtectedEntry& Player() const {
        return *TutorialDescriptor().Player;
    }
    int64_t PlayerId() const { return User->UserId; }
    ::Core::Event<> TutorialComplete; // the server has taken note
    /// Of the scenario; for a log.
    int CurrentRow() const { return _match->CurrentRow(); }

    void StartSession() override;
    void StartMatch();
    void GoNextRoom();

protected:
    std::span<const std::string_view> SupportedContexts() const override;
    void Build() override;
    void Tick(int frame) override;
    void OnDispose() override;

private:
    using Descriptor = Client::Rooms::RoomExtendDescriptor::Tutorial;

    const Descriptor& TutorialDescriptor() const { return dynamic_cast<const Descriptor&>(*BaseDescriptor); }
    void Describe(Common::Fight::MatchStaticParameters& match) const;
    void BuildServer();
    void BuildClient();
    void OnTutorialFinished();
    template <class Event> void Announce();

    const ::Core::Dep<::Core::Client::GameEventSystem::IGameEventBus> _eventBus;
    ::Core::Ref<Client::Contexts::ITutorialContext> _tutorialContext;
    ::Core::Ref<Common::Fight::RavuVeva> _clientCore; // the sessions need them to the end
    ::Core::Ref<Common::Fight::RavuVeva> _serverCore;
    Common::Fight::Link<TutorialGameMode> _match;
    std::unique_ptr<TutorialServerGameSession> _serverSession;
    std::unique_ptr<TutorialClientGameSession> _clientSession;
    Events _events; // on their way to the server
    bool _isMatchFinished = false;
    ::Core::Ref<::Core::IDisposable> _onTutorialShown;
};

} // namespace Game::Client::Fight::Tutorial
