#pragma once

#include "Core/Ioc/Container.h"
#include "Core/Logging/ILogger.h"
#include "Core/Reflection/Properties.h"
#include "Game/Client/Contexts/IContextsManager.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"

namespace Game::Client::Rooms {

using Common::Definitions::Enums::GameModeCode;
using Common::Definitions::Enums::GameModeIdent;
using Common::Protocol::RoomExtendDescriptor;
using Common::Protocol::RoomTypeCode;

/// On the class line of a room: for which type the class stands.
template <RoomTypeCode Code> struct RoomAttribute {
    static constexpr RoomTypeCode Mark = Code;
};

ENUM(RoomState, int, None, Initializing, Initialized, Disposed);

using RoomDescriptorRef = Core::Ref<const RoomExtendDescriptor>;
/// What a room is joined for: the match that begins, or nothing.
using JoinContext = Core::Ref<const Common::Protocol::StartMatchS2C>;

/// Where the player is, with the features that there are. A room class takes its services in the constructor,
/// then the descriptor and the join context.
class BaseRoom : public Core::IDisposable, public Core::ContainerMade {
    CLASS(BaseRoom)
public:
    BaseRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
             Core::Maybe<Contexts::IContextsManager> contextManager, Core::Dep<Core::ILogger> log,
             RoomDescriptorRef descriptor);

    RoomTypeCode Type() const { return BaseDescriptor->Descriptor->RoomType; }
    Rooms::GameModeIdent GameModeIdent() const { return BaseDescriptor->Descriptor->GameModeIdent; }
    GameModeCode GameMode() const { return GameModeIdent().Mode; }
    int LocationId() const { return BaseDescriptor->Descriptor->LocationId; }
    RoomState State() const { return _state; }

    /// Again after Dispose, if somebody likes.
    void Initialize();
    /// Tells the server that this side is ready.
    void RoomEnter() { GameServerApi->Send(Common::Protocol::EnterRoomC2S()); }
    /// The server has let the player in.
    virtual void OnEntered() {}
    void Dispose() override;

    /// Empty when the room has no such feature.
    template <class T> Core::Ref<T> RequestContext() const {
        try {
            return _contextManager->GetContext<T>();
        } catch (...) {
            Log->Error(Core::Format("Room: {0}", Type()), std::current_exception());
            return nullptr;
        }
    }

protected:
    /// By their class names.
    virtual std::span<const std::string_view> SupportedContexts() const = 0;
    virtual void OnInitialize() {}
    virtual void OnDispose() {}

    const RoomDescriptorRef BaseDescriptor;
    const Core::Dep<Messaging::IGameServerApi> GameServerApi;
    const Core::Dep<Core::ILogger> Log;

private:
    Core::Maybe<Contexts::IContextsManager> _contextManager;
    RoomState _state = RoomState::None;
};

} // namespace Game::Client::Rooms
