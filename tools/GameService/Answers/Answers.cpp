/*
 * Takes clients from finding the server through sign-in to the rooms in which they play.
 * AddAnswers registers handlers that capture the service by reference, so it must outlive them.
 * After AuthC2S has bound a player to the connection, the later handlers work on that player. Join
 * is the crossroads: it returns a client to a running match, or sends it to the tutorial, to the
 * menu or to a lobby. For a lobby it hands Fights a plan from PlanMatch, which is a function, as
 * the room can only be made once it is known who plays.
 */
#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Io/Files.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Clock.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"

#include <random>

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::GameModeIdent;
using Game::Common::Definitions::Enums::IsNewbieMode;
using Game::Common::Definitions::Enums::IsTutorial;
using Game::Common::Entities::Room::RoomDescriptor;
using Game::Common::Fight::Protocol::ReadyMsg;

namespace {

/// The time of its last change, so that clients fetch a file again after it; 0 for none.
int VersionOf(const std::filesystem::path& file) {
    // With the error code a missing file gives 0 and doesn't throw. The time is converted from the
    // file clock, whose epoch is its own, to system time, and then cut to whole seconds.
    std::error_code error;
    const auto time = std::filesystem::last_write_time(file, error);
    if (error) return 0;
    return static_cast<int>(std::chrono::duration_cast<std::chrono::seconds>(
                                std::chrono::file_clock::to_sys(time).time_since_epoch())
                                .count());
}

void AddDiscovery(Service& service) {
    // The body is made anew for each request, so clients hear of a replaced file without a
    // restart. Doubled braces are literal for fmt; the four single pairs are the port and the
    // versions of resources, definitions and locale, in the order of the arguments.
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
        // A refused path and an unreadable file both leave no bytes, so the log and the 404 treat
        // them alike.
        const auto bytes = file ? Core::Files(service.Settings.Content).Read(*file) : std::nullopt;
        service.Settings.Log(request.Path + (bytes ? " is downloaded" : " isn't there"));
        if (!bytes) return Http::HttpReply{.Body = "not found", .Status = 404};
        return Http::HttpReply{.Body = {reinterpret_cast<const char*>(bytes->data()), bytes->size()},
                               .MediaType = "application/octet-stream"};
    });
}

/// The modes of the matches, each once, with all places where it is played.
Core::List<Core::Box<AntiGameModeDto>> ModesOf(const Core::List<PackDefinitions::MatchSetup>& matches) {
    // Only the mode is compared and not its slot, so variants of a mode share one entry. Matches
    // of A at 1, A at 2, B at 1 and A at 1 again give A with 1 and 2, and B with 1, in the order
    // in which they first appear. A mode gets its first place in the same round in which it is
    // added, so no list of places stays empty.
    Core::List<Core::Box<AntiGameModeDto>> modes = Core::New;
    for (const auto& match : matches) {
        auto known =
            std::ranges::find(modes, match.GameMode.Mode, [](const auto& mode) { return mode->Mode; });
        if (known == modes.end()) {
            modes.push_back(AntiGameModeDto{.Mode = match.GameMode.Mode});
            // It still is the end from before the insertion and must point to the new entry before
            // it is used below.
            known = modes.end() - 1;
        }
        auto& places = (*known)->Locations;
        if (std::ranges::find(places, match.LocationId) == places.end()) places.push_back(match.LocationId);
    }
    return modes;
}

void AddSession(Service& service) {
    service.On<ClientIdentityC2F>([&service](Connection&, const ClientIdentityC2F& identity) {
        const auto& hash = service.Settings.DefinitionHash;
        ClientIdentityF2C reply;
        // An empty hash in the settings switches the check off. A client with other definitions
        // only gets the status; the connection isn't closed here.
        if (!hash.empty() && identity.DefinitionHash.String() != hash)
            reply.Status = IdentityStatusCode::DefinitionNotValid;
        return reply;
    });
    service.On<AuthC2S>([&service](Connection& client, const AuthC2S& request) {
        AuthS2C reply;
        // The refusal is sent before the connection is closed, or the client wouldn't learn the
        // reason. Nothing below runs without a player.
        if (!service.SignIn(client, request.Token.String())) {
            reply.Status = LoginResultTypeCode::NoService;
            client.Reply(request, reply);
            return client.Close();
        }
        reply.Code = StatusCode::Ok;
        reply.SessionId = 1;
        if (service.Settings.AllowsDeveloperCommands) reply.UserRole = UserRoleCode::Moderator;
        // SignIn has set the player by now, so his id can be read.
        reply.UserId = client.Player->Profile.Id;
        client.Reply(request, reply);
    });
    service.On<InitialStateC2S>([&service](Connection& client, const auto&) {
        client.Send(AccountsOf(*client.Player)); // programs listen to it from now on
        // A reference, so that the login is counted in the player's own profile and not in a copy.
        auto& user = client.Player->Profile;
        InitialStateS2C reply;
        reply.ServerDatetime = Core::PreciseDateTime::Now();
        // Uses the very time that the client is told, so that both sides measure from the same
        // moment.
        EndWhatIsTooFarAhead(*client.Player, reply.ServerDatetime);
        reply.LocationsByGameModes = ModesOf(service.Settings.Matches);
        reply.BattlePassSeasonId = EnterSeason(*client.Player);
        CountLogin(user);
        GreetInShop(*client.Player, Core::PreciseDateTime::Now());
        reply.PrivacyPolicyVersion = PrivacyPolicyVersion;
        reply.ReferralCode = CodeOf(user.Id);
        reply.ReferralCodeMaxActivationsPerWeek = InvitationsPerWeek;
        reply.WarmupCommonResource =
            Game::Common::Definitions::Enums::WarmupCommonResourceCode::IgnoreWarmupCommonResource;
        return reply;
    });
    service.On<GetProfileC2S>([](Connection& client, const auto&) {
        GetProfileS2C reply;
        // Hands out what is stored and brings nothing up to date: season, login and shop are taken
        // care of in the answer to InitialStateC2S.
        reply.Profile = client.Player->Profile;
        reply.RuntimeProfile = client.Player->Runtime;
        return reply;
    });
    service.On<PingDtoA2A>([](Connection&, const PingDtoA2A& ping) { return ping; });
}

template <class TRoom> JoinRoomS2C Joined(RoomTypeCode type, TRoom room) {
    // Some rooms come with a descriptor that names the mode and the place, others with none. An
    // existing one is kept and only completed.
    if (!room.Descriptor) room.Descriptor = Core::New;
    room.Descriptor->RoomType = type;
    room.Descriptor->RoomInstanceId = "local";
    JoinRoomS2C joined;
    joined.Descriptor = std::move(room);
    return joined;
}

const PackDefinitions::MatchSetup& FindMatch(const Settings& settings, const GameModeIdent& mode) {
    const auto match = std::ranges::find(settings.Matches, mode, &PackDefinitions::MatchSetup::GameMode);
    // Fail mustn't return, as the end would be dereferenced below. In a request to join, the
    // failure ends in Guarded, and the client is told to quit the room.
    if (match == settings.Matches.end())
        Core::Fail(Core::ErrorKind::InvalidOperation, "No match is described for {0}", mode);
    return *match;
}

/// By the usual rules of the mode where there are none for newcomers.
PackDefinitions::MatchSetup FindMatchOrUsual(const Settings& settings, const GameModeIdent& mode) {
    const auto match = std::ranges::find(settings.Matches, mode, &PackDefinitions::MatchSetup::GameMode);
    if (match != settings.Matches.end()) return *match;
    // A copy of the rules for the default slot, renamed to the mode that was asked for, so that
    // the room still carries the newcomer's slot. It fails when the default isn't described
    // either.
    auto usual = FindMatch(settings, GameModeIdent::DefaultFor(mode.Mode));
    usual.GameMode = mode;
    return usual;
}

PackDefinitions::MatchSetup FindNextMatch(const Settings& settings, const Player& player) {
    return FindMatchOrUsual(settings, NextMode(player.Profile));
}

int64_t SeedOfMatch(const Service& service) {
    // A seed from the settings makes matches repeatable; without one each call draws another.
    return service.Settings.Seed.value_or(std::random_device()());
}

} // namespace

// Fixes the rules, the seed and the forced league now, and leaves the room to the returned
// function, which is called with the users who really play. That function holds the service and
// the player by reference, so both must live until the match is made.
Lobby::MakePlan PlanMatch(Service& service, const Player& player) {
    const auto& settings = service.Settings;
    const auto mode = NextMode(player.Profile);
    const auto [location, league] = service.NextMatch;
    const auto describe = [&](const GameModeIdent& mode) {
        auto match = FindMatchOrUsual(settings, mode);
        // A negative number leaves the place of the rules. Others wrap around the places of the
        // mode: 5 with three places picks index 2. The modulo never divides by zero, because
        // ModesOf gives each mode at least one place.
        if (location >= 0)
            for (const auto& known : ModesOf(settings.Matches))
                if (known->Mode == mode.Mode)
                    match.LocationId = known->Locations[location % known->Locations.size()];
        if (settings.Setup) match.Teams = {};
        return match;
    };
    // Stories are told to who plays alone: in company the first match of a mode still waits for him.
    return [&service, &player, own = describe(mode), shared = describe(GameModeIdent::DefaultFor(mode.Mode)),
            forced = league, seed = SeedOfMatch(service)](const Users& users) {
        // Another one of his team may come alone: he plays as himself.
        const auto& first = users.size() == 1 ? *service.Players.Find(users.front().Id) : player;
        // Only the player for whom the plan was made, and only when he is alone, gets the rules of
        // his own slot. Two users, or a lone one who is somebody else, play by the default slot of
        // the mode.
        const auto& match = users.size() > 1 || &first != &player ? shared : own;
        // A forced league goes before everything, even 0. Next, a given setup means league 0, and
        // only then does the league of the first user count.
        const int league = forced >= 0 ? forced : service.Settings.Setup ? 0 : LeagueOf(first.Profile);
        const RivalsWanted rivals{
            .Seed = seed, .League = league, .Championship = first.Profile.Champ->LeagueCur};
        // The rivals use the seed drawn above, but the plan takes the one of the settings, which
        // stays empty if none is set.
        return BattlePlan{.Room = MakeRoom(match, users, rivals),
                          .DurationInSeconds = match.DurationInSeconds,
                          .Seed = service.Settings.Seed,
                          .Setup = service.Settings.Setup,
                          .League = league};
    };
}

namespace {

/// The client plays it by itself.
JoinRoomS2C JoinTutorial(const Service& service, const Player& player, const GameModeIdent& mode) {
    // The match isn't handed to Fights: the room with the place and the player's battle profile is
    // all that the client gets. A mode without a described match fails in FindMatch.
    RoomExtendDescriptor::Tutorial room;
    room.BattleTickDuration = Battle::TickDuration;
    room.Descriptor =
        RoomDescriptor{.GameModeIdent = mode, .LocationId = FindMatch(service.Settings, mode).LocationId};
    room.Player = player.Profile.ToBattleProfile();
    return Joined(RoomTypeCode::Tutorial, room);
}

void SendToLobby(Connection& client, const GameModeIdent& mode, int delay) {
    RoomExtendDescriptor::MatchMaking lobby;
    lobby.Descriptor = RoomDescriptor{.GameModeIdent = mode};
    lobby.MatchmakingDelay = delay;
    client.Send(Joined(RoomTypeCode::MatchMaking, lobby));
}

// The order of the checks matters. Running matches come first, because Leave gives them up; then
// come the tutorial, the menu and the lobbies. A newcomer who asks for the menu isn't let in there
// yet and goes on to his next match instead.
void Join(Service& service, Connection& client, const JoinRoomC2S& request) {
    const auto& player = *client.Player;
    const auto type = request.RequestedRoomType;
    // If Fights has no room for him, he isn't refused but goes on below like anybody who asks for
    // another room.
    if (type == RoomTypeCode::Battle)
        if (auto room = service.Fights.Join(client)) return client.Send(Joined(type, std::move(*room)));
    // A client that names no type may have lost its connection in a match. If there is one to
    // return to, it is sent as a battle, although that wasn't the type asked for.
    if (type == RoomTypeCode::Null)
        if (auto room = service.Fights.Rejoin(client))
            return client.Send(Joined(RoomTypeCode::Battle, std::move(*room)));
    // Only after both attempts to get back into a match, which need the client's place there.
    service.Fights.Leave(client);
    const bool isNew = !player.Profile.IsMetaRoomAllowed();
    const auto next = NextMode(player.Profile);
    if (type == RoomTypeCode::Tutorial)
        return client.Send(JoinTutorial(
            service, player,
            request.Descriptor.empty() ? GameModeIdent::DefaultFor(GameModeCode::Tutorial)
                                       : RoomDescriptor::FromDescriptor(request.Descriptor).GameModeIdent));
    // Whatever he asked for, a newcomer whose next mode is a tutorial gets that first.
    if (isNew && IsTutorial(next.Mode)) return client.Send(JoinTutorial(service, player, next));
    if (type != RoomTypeCode::MatchMaking && !isNew) {
        // Some fell due in his match: programs ask only for those that are still to come.
        if (BeginOffers(*client.Player, Core::PreciseDateTime::Now()))
            service.ChangePlayer(*client.Player, [](auto&) {});
        return client.Send(Joined(RoomTypeCode::Meta, RoomExtendDescriptor::Meta()));
    }
    const int users = service.Settings.PlayersInMatch, delay = service.Settings.Lobby.DelayInSeconds;
    // The delay of 0 and WaitAlone belong together: nobody else is awaited, so the match needn't
    // be held back.
    if (isNew && IsNewbieMode(next.Mode)) { // its lobby shows nothing to wait for
        SendToLobby(client, next, 0);
        return service.Fights.WaitAlone(client, PlanMatch(service, player));
    }
    // The profile is changed by the condition itself. The empty change only takes it through
    // ChangePlayer, as with the offers above.
    if (SwitchHiddenBoostersOff(client.Player->Profile)) service.ChangePlayer(*client.Player, [](auto&) {});
    const auto party = service.PartyOf(player);
    // In a party the one who chooses decides on the mode, not the client who happens to ask.
    const auto mode = FindNextMatch(service.Settings, party ? party->Chooser : player).GameMode;
    SendToLobby(client, mode, delay);
    // Three kinds of waiting: a party under its own name and with its common plan, a newcomer
    // under a name that holds his id, such as "newcomer 7", so that nobody shares it, and everyone
    // else under the name of the mode, where players of the same mode meet.
    if (party)
        service.Fights.Wait(client, request.Descriptor.String(), party->Name, users, party->MakePlan,
                            party->Users);
    else if (isNew) // with others his story wouldn't be told
        service.Fights.Wait(client, "", fmt::format("newcomer {}", player.Profile.Id), 1,
                            PlanMatch(service, player));
    else
        service.Fights.Wait(client, request.Descriptor.String(), fmt::format("{}", mode.Mode), users,
                            PlanMatch(service, player));
}

/// He plays alone against bots, as that character, whether he has him or not, and for nothing.
void TryOut(Service& service, Connection& client, int character) {
    using namespace Game::Common::Definitions::Enums;
    // The slot Demo is also the mark by which the payment knows a trial and gives nothing for it.
    // Without a match described for it this fails before the client has left its fight.
    const auto match =
        FindMatch(service.Settings, {GameModeCode::BattleForVudovaz, GameModeConfigSlot::Demo});
    // The plan is made from this copy, so a character whom he doesn't own can be added for the
    // match. Boosters are taken out, as a trial shouldn't use them.
    auto user = client.Player->Profile;
    user.InventorySlot->Character = character;
    user.ActiveBattleBoosters.clear();
    if (!user.Characters.Contains(character)) user.Characters[character] = NewCharacter(character);
    service.Fights.Leave(client);
    SendToLobby(client, match.GameMode, service.Settings.Lobby.DelayInSeconds);
    const RivalsWanted rivals{.Seed = SeedOfMatch(service), .League = LeagueOf(user)};
    // Everything is captured by value, since the plan is used after this function has returned.
    // The users it is called with don't matter: the room is made for the copy above.
    const auto plan = [match, user, seed = service.Settings.Seed, rivals](const auto&) {
        return BattlePlan{.Room = MakeRoom(match, user, 1, rivals),
                          .DurationInSeconds = match.DurationInSeconds,
                          .Seed = seed,
                          .League = rivals.League};
    };
    // The id in the name, such as "try 7", keeps others out, and one user is enough to begin.
    service.Fights.Wait(client, "", fmt::format("try {}", user.Id), 1, plan); // alone
}

void AddRooms(Service& service) {
    service.On<TryCharacterC2S>([&service](Connection& client, const TryCharacterC2S& request) {
        TryCharacterS2C reply;
        reply.Status = StatusCode::Ok;
        // Replied by hand and not by returning, so that the client has the answer before the lobby
        // that TryOut sends.
        client.Reply(request, reply);
        TryOut(service, client, request.CharacterId);
    });
    service.On<JoinRoomC2S>([&service](Connection& client, const JoinRoomC2S& request) {
        // Join may fail halfway, for example when no match is described for a mode. The client
        // would then wait for a room that doesn't come, so it is told to quit.
        if (Core::Guarded("game service", [&] { Join(service, client, request); })) return;
        QuitRoomS2C quit;
        quit.Reason = QuitRoomReason::RoomInitializationFailed;
        client.Send(quit);
    });
    service.On<EnterRoomC2S>([&service](Connection& client, const auto&) {
        // Fights hears of it before the service does, and the reply goes out after both.
        service.Fights.Enter(client);
        service.RoomEntered(*client.Player);
        return EnterRoomS2C();
    });
    service.On<SetMatchStateC2S>([&service](Connection& client, const SetMatchStateC2S& request) {
        SetMatchStateS2C reply;
        // If Fights refuses the pause, the status keeps its default, and that is the answer.
        if (service.Fights.SetPause(client, request.IsPause)) reply.Status = StatusCode::Ok;
        return reply;
    });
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
