#pragma once

#include "Game/Client/Rooms/BaseRoom.h"

namespace Game::Client::Rooms {

/// The lobby in which players wait for their match.
class MatchMakingRoom : public BaseRoom {
    CLASS(MatchMakingRoom, BaseRoom, RoomAttribute<RoomTypeCode::MatchMaking>)
public:
    MatchMakingRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                    Core::Maybe<Contexts::IContextsManager> contextManager, Core::Dep<Core::ILogger> log,
                    RoomDescriptorRef descriptor, const JoinContext& context);

    /// An error when the server has described a room of another kind.
    const RoomExtendDescriptor::MatchMaking& Descriptor() const;

protected:
    std::span<const std::string_view> SupportedContexts() const override;
};

} // namespace Game::Client::Rooms
