/*
 * Answers game clients on behalf of a service with a single fixed player: where the server is,
 * which content it has, who he is and which room he enters. AddAnswers registers the handlers, and
 * they capture the service by reference, so it must outlive them. A handler either returns its
 * reply or sends messages itself. On the way to a match a client asks for the matchmaking room,
 * which makes it wait in Fights, and then for the battle room, which is built for the number that
 * Fights gives it.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Io/Files.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::GameModeIdent;
using Game::Common::Fight::Protocol::ReadyMsg;

Player::Player() {
    constexpr int Character = 6001; // of the definitions in content/
    Profile.Id = 1;
    Profile.Name = "Player";
    Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
    // The chosen character must be a key of Characters, too, so both lines use the same constant.
    Profile.InventorySlot->Character = Character;
    Profile.Characters[Character] = Game::Common::Entities::Inventory::UserCharacterDto{
        .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001, .Pedestal = 4001, .Grave = 5001};
}

namespace {

/// The time of its last change, so that clients fetch a file again after it; 0 for none.
int VersionOf(const std::filesystem::path& file) {
    // The error code keeps a missing file from throwing. The file clock has an epoch of its own,
    // hence the conversion to system time before the seconds are counted.
    std::error_code error;
    const auto time = std::filesystem::last_write_time(file, error);
    if (error) return 0;
    return static_cast<int>(std::chrono::duration_cast<std::chrono::seconds>(
                                std::chrono::file_clock::to_sys(time).time_since_epoch())
                                .count());
}

void AddDiscovery(Service& service) {
    // The versions are read again at each request, so a replaced file is announced without a
    // restart. Doubled braces are literal ones for fmt; the single pairs take the port and the
    // three versions in this order.
    service.Web().Handle("/server", [&service](const auto&) {
        const auto& content = service.Settings.Content;
        return Http::HttpReply{
            .Body = fmt::format(
                R"({{"boxId":1,"isAutoConnect":true,"errorCode":0,"hosts":[{{"name":"Local","ip":"127.0.0.1",)"
                R"("port":{},"content":{{"contentDir":"local","resourcesVersion":{},"definitionsVersion":{},)"
                R"("localeVersion":{}}}}}]}})",
                service.Port(), VersionOf(content / "resources/data.zip"),
                VersionOf(content / "defs/data.raw"), VersionOf(content / "locale/data.zip"))};
    });
    service.Web().Script("/regions", {.Body = R"({"boxId":1,"errorCode":0,"regions":[]})"});
}

/// Clients ask for content/dir/defs/data.raw and the like.
void AddContent(Service& service) {
    const std::string address = "/content/dir/";
    service.Web().Handle(address, [&service, address](const Http::ReceivedHttpRequest& request) {
        // The rest after the prefix is the path within the content folder. A path that PathBelow
        // refuses and a file that can't be read end alike, in a 404.
        const auto file = Core::PathBelow(service.Settings.Content, request.Path.substr(address.size()));
        const auto bytes = file ? Core::Files(service.Settings.Content).Read(*file) : std::nullopt;
        if (!bytes) return Http::HttpReply{.Body = "not found", .Status = 404};
        return Http::HttpReply{.Body = {reinterpret_cast<const char*>(bytes->data()), bytes->size()},
                               .MediaType = "application/octet-stream"};
    });
}

void AddSession(Service& service) {
    service.On<ClientIdentityC2F>([](Connection&, const auto&) { return ClientIdentityF2C(); });
    // The request isn't looked at: whoever connects is the same player, and the session is 1 for
    // everyone.
    service.On<AuthC2S>([&service](Connection&, const auto&) {
        AuthS2C reply;
        reply.Code = StatusCode::Ok;
        reply.UserId = service.Player.Profile.Id;
        reply.SessionId = 1;
        return reply;
    });
    service.On<InitialStateC2S>([](Connection&, const auto&) {
        InitialStateS2C reply;
        reply.ServerDatetime = Core::PreciseDateTime::Now();
        reply.LocationsByGameModes = Core::New;
        return reply;
    });
    service.On<GetProfileC2S>([&service](Connection&, const auto&) {
        GetProfileS2C reply;
        reply.Profile = service.Player.Profile;
        reply.RuntimeProfile = service.Player.Runtime;
        return reply;
    });
    service.On<PingDtoA2A>([](Connection&, const PingDtoA2A& ping) { return ping; });
}

// Wraps a room of whatever kind into the message for joining. The room comes by value, so that a
// missing descriptor can be created and the type and instance filled in before it is moved into
// the message.
template <class TRoom> JoinRoomS2C Joined(RoomTypeCode type, TRoom room) {
    if (!room.Descriptor) room.Descriptor = Core::New;
    room.Descriptor->RoomType = type;
    room.Descriptor->RoomInstanceId = "local";
    JoinRoomS2C joined;
    joined.Descriptor = std::move(room);
    return joined;
}

/// As the participant of that number sees it: he is the player whom the service knows.
BattleRoom RoomOfMatch(const Service& service, uint8_t own) {
    const auto& profile = service.Player.Profile;
    const auto mode = GameModeIdent::DefaultFor(profile.CurrentGameMode);
    BattleRoom room;
    room.BattleTickDuration = Battle::TickDuration;
    room.Descriptor = Core::New;
    room.Descriptor->GameModeIdent = mode;
    // There is no break, so the last match described for the mode wins. Without one, the location
    // and the config keep their defaults.
    for (const auto& match : service.Settings.Matches) {
        if (match.GameMode != mode) continue;
        room.Descriptor->LocationId = match.LocationId;
        room.Config = match.Config;
    }
    room.Players = Core::New;
    // Everyone in the room is a copy of the same profile, so the ids have to be told apart. With
    // profile id 1, two players and own 2, number 1 gets id 2 and number 2 keeps id 1. Each is a
    // team of his own, since the team's id is the number.
    for (int number = 1; number <= service.Settings.PlayersInMatch; ++number) {
        auto player = profile.ToBattleProfile();
        if (number != own) player.Id += number;
        player.NetPlayerId = player.TeamId = static_cast<uint8_t>(number);
        room.Players.push_back(std::move(player));
    }
    return room;
}

void AddRooms(Service& service) {
    service.On<JoinRoomC2S>([&service](Connection& client, const JoinRoomC2S& request) {
        const auto type = request.RequestedRoomType;
        // The number is asked for while the client still belongs to its fight; the other kinds of
        // room make it leave first.
        if (type == RoomTypeCode::Battle)
            return client.Send(Joined(type, RoomOfMatch(service, service.Fights.NumberOf(client))));
        service.Fights.Leave(client);
        if (type != RoomTypeCode::MatchMaking)
            return client.Send(Joined(RoomTypeCode::Meta, RoomExtendDescriptor::Meta()));
        // The lobby goes out before the wait begins, so that whatever the wait sends comes after
        // it. The room to wait for is built with number 0, which no participant has: all of them
        // get shifted ids.
        client.Send(Joined(type, RoomExtendDescriptor::MatchMaking()));
        service.Fights.Wait(client, RoomOfMatch(service, 0));
    });
    service.On<EnterRoomC2S>([](Connection&, const auto&) { return EnterRoomS2C(); });
    service.On<ReadyMsg>(
        [&service](Connection& client, const ReadyMsg& message) { service.Fights.Receive(client, message); });
}

} // namespace

void AddAnswers(Service& service) {
    AddDiscovery(service);
    AddContent(service);
    AddSession(service);
    AddRooms(service);
}

} // namespace Tools::GameService
