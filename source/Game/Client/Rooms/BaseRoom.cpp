/*
 * Leads a room through its states: Initialize makes the contexts and then calls the derived class,
 * and Dispose goes the opposite way.
 */
#include "Game/Client/Rooms/BaseRoom.h"

namespace Game::Client::Rooms {

MEMBERS(BaseRoom);

BaseRoom::BaseRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                   Core::Maybe<Contexts::IContextsManager> contextManager, Core::Dep<Core::ILogger> log,
                   RoomDescriptorRef descriptor)
    : BaseDescriptor(std::move(descriptor))
    , GameServerApi(std::move(gameServerApi))
    , Log(std::move(log))
    , _contextManager(std::move(contextManager)) {}

void BaseRoom::Initialize() {
    if (_state == RoomState::Initializing) return;
    if (_state == RoomState::Initialized)
        Core::Fail(Core::ErrorKind::Plain, "Trying to initialize room which is already initialized!");
    _state = RoomState::Initializing;
    // Comes before OnInitialize, which may already ask for a context.
    if (_contextManager) _contextManager->CreateContexts(SupportedContexts());
    OnInitialize();
    if (_state == RoomState::Initializing) _state = RoomState::Initialized; // it may have been left meanwhile
}

void BaseRoom::Dispose() {
    // The state changes first, so a second call, or one made from within OnDispose, returns at
    // once.
    if (std::exchange(_state, RoomState::Disposed) == RoomState::Disposed) return;
    OnDispose();
    if (_contextManager) _contextManager->DisposeContexts();
}

} // namespace Game::Client::Rooms
