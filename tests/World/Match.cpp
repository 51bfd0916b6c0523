/*
 * Puts a server and its clients side by side in one process and carries their messages as bytes.
 * Snapshot gives a client the state and News the events since; the client's Hear takes both, and
 * its own News goes back to the server's Hear. The session behind each side does the work, and
 * Difference then tells where a client's picture departs from the server's.
 */
#include "tests/World/Match.h"

#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/EntityDtoConverter.h"

namespace World {

using Game::Common::Protocol::PlayerMessage;

namespace {

constexpr Core::TimeSpan TickDuration(TickMs* Core::TimeSpan::TicksPerMillisecond);

template <class Message> Bytes Format(Message message) {
    // The message is written as a PlayerMessage so that its real type goes with it; Read must ask
    // for the same base to get it back.
    return Core::PlayerProto::Format(Core::Poly<PlayerMessage>(std::move(message)));
}

Core::Poly<PlayerMessage> Read(const Bytes& bytes) {
    return Core::PlayerProto::Reader(bytes).Read<Core::Poly<PlayerMessage>>();
}

} // namespace

Core::RecordedLog& Log() {
    static Core::RecordedLog log;
    return log;
}

/// A test that reads the log itself goes before.
static void NeedLog() {
    if (!Core::LogManager::IsInitialized()) Log();
}

Core::Ref<NetPlayerManager> PlayersOfServer(int clients) {
    NeedLog();
    auto players = Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(0, 0, true);
    // Two clients get the net ids 1 and 2, paired with 1001 and 1002. PlayersOfClient has to use
    // the same pairing.
    for (int id = 1; id <= clients; ++id)
        players->CreateNetPlayer(static_cast<uint8_t>(id), 1000 + id, false);
    return players;
}

Core::Ref<NetPlayerManager> PlayersOfClient(uint8_t netId) {
    NeedLog();
    auto players = Core::Make<NetPlayerManager>();
    // On this side the client is the current player. The server is player 0 on both sides, which
    // Difference relies on.
    players->CreateNetPlayer(netId, 1000 + netId, true);
    players->CreateNetPlayer(0, 0, false);
    return players;
}

// Core has to be built first: the clock is made in its container, and making the players sees to
// the log that Physics asks for.
Server::Server(int clients)
    : Core(TickDuration, PlayersOfServer(clients), Side::Server)
    , Clock(Core.Container.Create<TimersService>())
    , Physics(::Core::LogManager::GetLogger("World.Server"), TickDuration) {
    Core.Container.AddService<PhysicSystem::IPhysicWorldAdapter>(Physics);
    Core.Container.AddService<Game::Common::Fight::StatsTracker::IGameEntityStatsTracker>(_stats);
    _session = std::make_unique<Session>(Core);
}

Bytes Server::Snapshot(uint8_t netId) {
    return Format(_session->PrepareStateForNetPlayer(Client(netId)));
}

Bytes Server::News(uint8_t netId) {
    _events.clear();
    _session->GetDtoEventsForPlayer(Client(netId), _events);
    // Empty bytes mean that there is no message, and both Hear methods pass over them.
    if (_events.empty()) return {};
    Core::PlayerProto::Writer writer;
    Protocol::EventsMsg message;
    // The events are packed together, and the client needs the count to read them.
    message.EventsCount = static_cast<int>(_events.size());
    message.Events = FormatEvents(_events, writer);
    message.LastSyncedFrameIdx = Client(netId).LastSyncedFrameIdx;
    return Format(std::move(message));
}

void Server::Hear(uint8_t netId, const Bytes& bytes) {
    if (bytes.empty()) return;
    const auto message = Read(bytes);
    // A message of another kind throws std::bad_cast here.
    const auto& ready = dynamic_cast<const Protocol::ReadyMsg&>(*message);
    const std::vector<Protocol::NetEventDto> events(ready.NetControllersEventDtos.begin(),
                                                    ready.NetControllersEventDtos.end());
    _session->ApplyEventsFromClient(events, Client(netId));
}

// Looks both ways: first for server entities that the client lacks or knows differently, then for
// mirrors whose entity has ended. Returns at the first find; an empty text means that none was
// found.
std::string Difference(RavuVeva& server, RavuVeva& client) {
    const auto& mirrored = client.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(0);
    for (const auto entity : server.Domain.All()) {
        if (!server.Container.NeedsContainerNetEvent(*entity)) continue;
        // What others want to do stays with the server.
        const auto& controller = entity->Node.Controller;
        if (controller && !client.Domain.NetPlayerManager->NetPlayerIsCurrent(controller->OwnerId()))
            continue;
        const auto mirror = client.Domain.TryGetById(entity->Node.Id, mirrored);
        if (!mirror) return entity->ToString() + " is missing";
        const auto told = EntityDtoConverter::ToDto(*entity), known = EntityDtoConverter::ToDto(*mirror);
        if (told == known) continue;
        // The place of the first differing value: {4, 7, 9} against {4, 8, 9} gives 1. If the
        // client's list is shorter but equal so far, its length comes out.
        const auto differing = std::ranges::mismatch(told.Values, known.Values).in1 - told.Values.begin();
        return Core::Format("{0} differs in its value {1}", entity->ToString(), differing);
    }
    const auto& own = *server.Domain.NetPlayerManager->CurrentNetPlayer();
    for (const auto& [id, mirror] : mirrored.Entities)
        if (!server.Domain.TryGetById(id, own)) return mirror->ToString() + " has ended on the server";
    return "";
}

Client::Client(uint8_t netId)
    : Core(TickDuration, PlayersOfClient(netId), Side::Client)
    , Physics(::Core::LogManager::GetLogger("World.Client"), TickDuration)
    , _session(std::make_unique<Session>(Core)) {
    Core.Container.AddService<PhysicSystem::IPhysicWorldAdapter>(Physics);
}

void Client::Hear(const Bytes& bytes) {
    if (bytes.empty()) return;
    const auto message = Read(bytes);
    // A state is applied and ends the call; whatever else arrives must be events, or the cast
    // below throws.
    if (const auto* state = dynamic_cast<const Protocol::StateMsg*>(&*message))
        return _session->ApplyState(*state, ServerPlayer());
    const auto& events = dynamic_cast<const Protocol::EventsMsg&>(*message);
    _events.clear();
    Protocol::ReadEvents(std::vector(events.Events.begin(), events.Events.end()), events.EventsCount,
                         _events);
    Core.Domain.NetPlayerManager->CurrentNetPlayer()->LastSyncedFrameIdx = events.LastSyncedFrameIdx;
    _session->ApplyEventsFromServer(_events, ServerPlayer());
}

Bytes Client::News() {
    Protocol::ReadyMsg message;
    std::vector<Protocol::NetEventDto> events;
    _session->GetDtoEvents(events);
    if (events.empty()) return {};
    message.NetControllersEventDtos = Core::List<Protocol::NetEventDto>(events.begin(), events.end());
    return Format(std::move(message));
}

} // namespace World
