#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Fight/Installers/ClientRavuvevaInstaller.h"
#include "Game/Client/Fight/IoC/ClientStaticState.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Rooms/BaseRoom.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

namespace Game::Client::Fight::Rooms {

using Client::Rooms::JoinContext;
using Client::Rooms::RoomDescriptorRef;
using Common::Fight::MatchStaticParameters;
using Common::Fight::NetPlayerManager;
using Common::Fight::RavuVeva;

/// A client's fight, with all that its entities point to.
struct ClientFight {
    ClientFight(::Core::Ref<::Core::Coroutines::ICoroutineManager> coroutineManager,
                ::Core::TimeSpan tickDuration, ::Core::Ref<NetPlayerManager> players,
                uint8_t controlledNetId);

    Installers::ClientRavuvevaInstaller Installer;
    IoC::ClientStaticState State;
    RavuVeva Core; // the last: it goes first
};

/// A room with a fight on this phone. It runs at most one tick in each frame, and never catches up.
class BaseBattleRoom : public Client::Rooms::BaseRoom, public std::enable_shared_from_this<BaseBattleRoom> {
    CLASS(BaseBattleRoom, Client::Rooms::BaseRoom)
public:
    /// Empty until the room is built, and after its end. Whoever holds it may do so for longer: all that its
    /// entities point to stays with it.
    ::Core::Ref<RavuVeva> Core() const;
    /// For whoever shows the match, once.
    virtual void StartSession() = 0;

protected:
    BaseBattleRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                   ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
                   ::Core::Dep<::Core::Coroutines::ICoroutineManager> coroutineManager,
                   ::Core::Dep<Helpers::PrivateUserProfileData> user,
                   ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
                   RoomDescriptorRef descriptor);

    /// What it raises leads the player back to the default room.
    virtual void Build() = 0;
    /// Makes the client's core; `describe` fills in what is settled before the match.
    void BuildCore(::Core::TimeSpan tickDuration, ::Core::Ref<NetPlayerManager> players,
                   uint8_t controlledNetId,
                   ::Core::FunctionRef<void(MatchStaticParameters& parameters)> describe);

    /// From now on time passes in the fight. The first tick comes with the clock's next one.
    void StartFrames();
    /// In every frame.
    virtual void Poll() {}
    /// When a new tick of the clock has begun; the number counts from StartFrames.
    virtual void Tick(int frame) { TickCore(frame); }
    void TickCore(int frame);

    void OnInitialize() final;
    /// The last step of a derived room's own. It may be half built.
    void OnDispose() override;

    const ::Core::Dep<Helpers::PrivateUserProfileData> User;

private:
    ::Core::Coroutines::Coroutine RunFrames();
    void RunFrame();
    int64_t ClockTick() const;

    const ::Core::Dep<::Core::Coroutines::ICoroutineManager> _coroutineManager;
    const ::Core::Dep<App::IErrorHandler> _errorHandler;
    ::Core::Ref<ClientFight> _fight;
    int64_t _startTick = 0;
    int _lastFrame = 0;
    ::Core::Coroutines::CoroutineOwner _frames; // the last: it goes first
};

} // namespace Game::Client::Fight::Rooms
