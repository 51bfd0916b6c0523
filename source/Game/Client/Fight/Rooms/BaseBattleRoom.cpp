/*
 * Runs a fight on the client. OnInitialize calls the derived room's Build, which makes the fight
 * through BuildCore. StartFrames then begins a coroutine that polls in each frame and ticks the
 * core when the clock has moved on; an exception in a frame is logged and the loop continues.
 * OnDispose stops the loop and lets go of the fight.
 */
#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"

namespace Game::Client::Fight::Rooms {

using ::Core::Coroutines::Coroutine;
using ::Core::Coroutines::ICoroutineManager;

MEMBERS(BaseBattleRoom);

ClientFight::ClientFight(::Core::Ref<ICoroutineManager> coroutineManager, ::Core::TimeSpan tickDuration,
                         ::Core::Ref<NetPlayerManager> players, uint8_t controlledNetId)
    : Installer(std::move(coroutineManager))
    , State(controlledNetId)
    , Core(tickDuration, std::move(players), Common::Fight::Side::Client) {}

BaseBattleRoom::BaseBattleRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
                               ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
                               ::Core::Dep<ICoroutineManager> coroutineManager,
                               ::Core::Dep<Helpers::PrivateUserProfileData> user,
                               ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
                               RoomDescriptorRef descriptor)
    : BaseRoom(std::move(gameServerApi), std::move(contextManager), std::move(log), std::move(descriptor))
    , User(std::move(user))
    , _coroutineManager(std::move(coroutineManager))
    , _errorHandler(std::move(errorHandler))
    , _frames(_coroutineManager) {}

::Core::Ref<RavuVeva> BaseBattleRoom::Core() const {
    // Points to the core but shares ownership of the whole ClientFight, so the installer and the
    // state live as long as the core is held.
    return _fight ? ::Core::Ref<RavuVeva>(_fight, &_fight->Core) : nullptr;
}

void BaseBattleRoom::OnInitialize() {
    try {
        Build();
    } catch (...) {
        const auto error = std::current_exception();
        _errorHandler->Handle({App::AppExceptionCode::ForceToDefaultRoom_RoomInitializationFailed,
                               ::Core::Describe(error), 0, error});
    }
}

void BaseBattleRoom::BuildCore(::Core::TimeSpan tickDuration, ::Core::Ref<NetPlayerManager> players,
                               uint8_t controlledNetId,
                               ::Core::FunctionRef<void(MatchStaticParameters&)> describe) {
    _fight = ::Core::Make<ClientFight>(_coroutineManager, tickDuration, std::move(players), controlledNetId);
    auto& core = _fight->Core;
    core.Container.AddService<ICoroutineManager>(*_coroutineManager);
    core.Container.AddService<IoC::IClientStaticState>(_fight->State);
    core.Container.Create<MatchStaticParameters>(describe);
    // Comes after the services and match parameters, so that they are there for whatever it
    // creates. The loop provider is started last.
    _fight->Installer.InjectIntoRavuVeva(core.Container, Log);
    core.LoopProvider.Init();
}

int64_t BaseBattleRoom::ClockTick() const {
    // Whole ticks of the clock, rounded down: with a tick of 50 ms, 1,234 ms gives 24. It reads
    // the fight, so there must be one.
    return ::Core::PreciseDateTime::Now().Ticks() / _fight->Core.LoopProvider.TickDuration.Ticks();
}

void BaseBattleRoom::StartFrames() {
    _startTick = ClockTick();
    _frames.Run(RunFrames());
}

Coroutine BaseBattleRoom::RunFrames() {
    for (co_yield 0; Core(); co_yield 0) {
        const auto kept = weak_from_this().lock(); // a step may leave the room
        // Keeps the core to the end of the frame even if a step disposes of the room and empties
        // _fight.
        const auto core = Core();
        try {
            RunFrame();
        } catch (...) {
            Log->Error("loop error", std::current_exception());
        }
    }
}

void BaseBattleRoom::RunFrame() {
    Poll();
    // Poll may have ended the fight, which ClockTick would read.
    if (!Core()) return;
    const auto frame = static_cast<int>(ClockTick() - _startTick);
    // If the clock goes from 5 to 9 between frames, only Tick(9) runs. The number is stored before
    // the tick, so one that throws isn't repeated. Number 0 equals the initial _lastFrame and so
    // brings no tick.
    if (std::exchange(_lastFrame, frame) != frame) Tick(frame);
}

void BaseBattleRoom::TickCore(int frame) {
    _fight->Core.Container.CurrentFrameId = frame;
    _fight->Core.LoopProvider.Update();
}

void BaseBattleRoom::OnDispose() {
    // Comes first, so that no frame runs on a fight that is being taken down.
    _frames.Kill();
    const auto fight = _fight; // bullets that still fly end in their core
    if (!fight) return;
    fight->Core.GameNodeMemoryAllocationPool.Shrink();
    // _fight is still set here, so Core() keeps answering while the installer's systems end.
    fight->Installer.Dispose();
    _fight.Reset();
}

} // namespace Game::Client::Fight::Rooms
