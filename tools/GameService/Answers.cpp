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
    constexpr int Character = 1;
    Profile.Id = 1;
    Profile.Name = "Player";
    Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
    Profile.InventorySlot->Character = Character;
    Profile.Characters[Character] = Core::New;
}

namespace {

/// The time of its last change, so that clients fetch a file again after it; 0 for none.
int VersionOf(const std::filesystem::path& file) {
    std::error_code error;
    const auto time = std::filesystem::last_write_time(file, error);
    if (error) return 0;
    return static_cast<int>(std::chrono::duration_cast<std::chrono::seconds>(
                                std::chrono::file_clock::to_sys(time).time_since_epoch())
                                .count());
}

void AddDiscovery(Service& service) {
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
        const auto file = Core::PathBelow(service.Settings.Content, request.Path.substr(address.size()));
        const auto bytes = file ? Core::Files(service.Settings.Content).Read(*file) : std::nullopt;
        if (!bytes) return Http::HttpReply{.Body = "not found", .Status = 404};
        return Http::HttpReply{.Body = {reinterpret_cast<const char*>(bytes->data()), bytes->size()},
                               .MediaType = "application/octet-stream"};
    });
}

void AddSession(Service& service) {
    service.On<ClientIdentityC2F>([](Connection&, const auto&) { return ClientIdentityF2C(); });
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

Game::Common::Entities::Room::RoomDescriptor RoomOf(const Service& service, RoomTypeCode type) {
    return {.RoomType = type,
            .GameModeIdent = GameModeIdent::DefaultFor(service.Player.Profile.CurrentGameMode),
            .RoomInstanceId = "local"};
}

template <class TDescriptor>
JoinRoomS2C Joined(TDescriptor descriptor, const Service& service, RoomTypeCode type) {
    descriptor.Descriptor = RoomOf(service, type);
    JoinRoomS2C joined;
    joined.Descriptor = std::move(descriptor);
    return joined;
}

RoomExtendDescriptor::PVP BattleRoom(const Service& service) {
    RoomExtendDescriptor::PVP room;
    room.BattleTickDuration = Battle::TickDuration;
    room.Players = Core::New;
    for (int number = 1; number <= service.Settings.PlayersInMatch; ++number) {
        auto player = service.Player.Profile.ToBattleProfile();
        player.NetPlayerId = player.TeamId = static_cast<uint8_t>(number);
        room.Players.push_back(std::move(player));
    }
    return room;
}

void AddRooms(Service& service) {
    service.On<JoinRoomC2S>([&service](Connection& client, const JoinRoomC2S& request) {
        if (request.RequestedRoomType == RoomTypeCode::Battle)
            return client.Send(Joined(BattleRoom(service), service, RoomTypeCode::Battle));
        service.Fights.Leave(client);
        if (request.RequestedRoomType != RoomTypeCode::MatchMaking)
            return client.Send(Joined(RoomExtendDescriptor::Meta(), service, RoomTypeCode::Meta));
        client.Send(Joined(RoomExtendDescriptor::MatchMaking(), service, RoomTypeCode::MatchMaking));
        service.Fights.Wait(client);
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
