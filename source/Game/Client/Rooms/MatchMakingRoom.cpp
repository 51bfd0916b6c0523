/*
 * Gives the waiting room its two features and typed access to its descriptor.
 */
#include "Game/Client/Rooms/MatchMakingRoom.h"

namespace Game::Client::Rooms {

MEMBERS(MatchMakingRoom);

// The join context is accepted because RoomFactory hands it to each room class, but this one has
// no use for it.
MatchMakingRoom::MatchMakingRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                                 Core::Maybe<Contexts::IContextsManager> contextManager,
                                 Core::Dep<Core::ILogger> log, RoomDescriptorRef descriptor,
                                 const JoinContext&)
    : BaseRoom(std::move(gameServerApi), std::move(contextManager), std::move(log), std::move(descriptor)) {}

const RoomExtendDescriptor::MatchMaking& MatchMakingRoom::Descriptor() const {
    // The kind is checked at each call and not in the constructor, so a wrong descriptor shows
    // only here.
    const auto descriptor = Core::As<const RoomExtendDescriptor::MatchMaking>(BaseDescriptor);
    if (!descriptor)
        Core::Fail(Core::ErrorKind::InvalidCast, "{0} is no descriptor of a matchmaking room",
                   BaseDescriptor->Record().Name());
    return *descriptor;
}

std::span<const std::string_view> MatchMakingRoom::SupportedContexts() const {
    // Static, since the returned span only points to the array.
    static constexpr std::string_view contexts[] = {"MatchmakingContext", "DecorationContext"};
    return contexts;
}

} // namespace Game::Client::Rooms
