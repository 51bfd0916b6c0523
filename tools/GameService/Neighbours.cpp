#include "tools/GameService/Neighbours.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"
#include "tools/GameService/Contest.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using Game::Common::Entities::Profile::UserProfileStatsEntry;
using namespace std::chrono_literals;

namespace {

constexpr int64_t FirstUser = 100; // the ids under which users know each other
constexpr int TeamSize = 4;

Core::DateTime HoursAgo(double hours) {
    return Core::PreciseDateTime::Now() -
           Core::TimeSpan(static_cast<int64_t>(hours * 3600 * Core::TimeSpan::TicksPerSecond));
}

Core::DateTime NextMidnight() {
    return Core::PreciseDateTime::Now().Date() + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
}

/// As it is made: it says that nothing came of it.
template <class Message> Core::Poly<Message> Refuse(const Message& request) {
    const auto* record = ReplyTo(request.Record());
    return Core::Poly<Message>(
        std::unique_ptr<Message>(record ? static_cast<Message*>(record->Create()) : nullptr));
}

template <class T> T With(auto set) {
    T message;
    set(message);
    return message;
}

} // namespace

Neighbours::Neighbours(GameService::Service& service) : _service(service) {
    int number = 0;
    for (const auto& [id, name, country] : People) {
        auto& person = _people[id];
        person.Info.UserId = id;
        person.Info.UserName = name;
        person.Info.AvatarId = 8000 + number++ % 3;
        person.Info.NameStyleId = 8200;
        person.Info.CountryCode = country;
    }
    _people[1000].Status = UserRuntimeStatus::InMeta;
    _people[1003].Status = UserRuntimeStatus::InBattle;
    _people[1002].LastOnline = HoursAgo(0.1);
    _people[1001].LastOnline = HoursAgo(30);
    _people[1005].LastOnline = HoursAgo(24 * 6);
}

// ---- Who is who

Neighbours::User& Neighbours::UserOf(Connection& client) {
    if (const auto known = _users.find(&client); known != _users.end()) return known->second;
    std::erase_if(_users, [&](const auto& user) { return _people[user.second.Id].Client.expired(); });
    auto id = FirstUser;
    while (std::ranges::any_of(_users, [&](const auto& user) { return user.second.Id == id; })) ++id;
    auto& user = _users[&client];
    user = {.Id = id, .Asking = {1006}, .Hint = 1007};
    for (const int64_t friendId : {1000, 1001, 1002, 1003, 1005}) user.Friends[friendId];
    user.Friends[1000].From = FriendGiftStatus::Sent;
    auto& person = _people[id];
    const auto& profile = _service.Player.Profile;
    person.Info.UserId = id;
    person.Info.UserName = id == FirstUser
                               ? profile.Name
                               : Core::Text(fmt::format("{} {}", profile.Name.String(), id - FirstUser + 1));
    person.Info.AvatarId = profile.AvatarId;
    person.Info.NameStyleId = profile.NameStyleId;
    person.Client = client.weak_from_this();
    for (auto& [connection, other] : _users)
        if (other.Id != id) {
            Befriend(other, id);
            user.Friends[other.Id];
        }
    SetStatus(id, UserRuntimeStatus::InMeta);
    if (_service.Settings.AreNeighboursLively) Live(client.weak_from_this());
    return user;
}

int64_t Neighbours::Seen(const User& by, int64_t id) const {
    return id == by.Id ? _service.Player.Profile.Id : id;
}

ShortUserInfo Neighbours::InfoFor(const User& user, int64_t id) {
    auto info = _people[id].Info;
    if (id == user.Id) info.UserName = _service.Player.Profile.Name;
    info.UserId = Seen(user, id);
    return info;
}

FriendInfoDto Neighbours::FriendFor(const User& user, int64_t id) {
    const auto& person = _people[id];
    FriendInfoDto info;
    info.ShortInfo = InfoFor(user, id);
    info.Status = person.Status;
    info.LastOnline = person.LastOnline;
    const auto known = user.Friends.find(id);
    if (known == user.Friends.end()) return info;
    info.GiftTo = known->second.To;
    info.GiftFrom = known->second.From;
    return info;
}

template <class F> void Neighbours::TellUsers(F message) {
    for (auto& [connection, user] : _users)
        if (const auto client = _people[user.Id].Client.lock()) message(*client, user);
}

void Neighbours::SetStatus(int64_t id, UserRuntimeStatus status) {
    auto& person = _people[id];
    if (std::exchange(person.Status, status) == status) return;
    if (status == UserRuntimeStatus::Offline) person.LastOnline = Core::PreciseDateTime::Now();
    TellUsers([&](Connection& client, const User& user) {
        if (!user.Friends.contains(id)) return;
        client.Send(
            Wrap<ApiSocialFriendEvent>(With<ApiMsgSocialFriend::UserRuntimeStatusChangedS2C>([&](auto& news) {
                news.UserId = id;
                news.Status = status;
            })));
    });
}

UserProfileStatsEntry Neighbours::CardOf(int64_t id) {
    const auto known = _people.find(id);
    const auto info = known != _people.end() ? known->second.Info : Stranger(id);
    const int number = static_cast<int>(id % 10) + 1;
    return {.Id = id,
            .UserCode = fmt::format("MUR{}", id),
            .Name = info.UserName,
            .AvatarId = info.AvatarId,
            .CountryCode = info.CountryCode,
            .MaxChampLeague = number % 5,
            .BattleCount = 40 * number,
            .BattleWinCount = 13 * number,
            .TotalReputationMax = 35 * number,
            .UnlockedCharacters = 1 + number % 2,
            .NameStyleId = info.NameStyleId};
}

// ---- Friends

void Neighbours::TellFriends(Connection& client) {
    auto& user = UserOf(client);
    ApiMsgSocialFriend::ClientModelInitS2C model;
    model.MyUserCode = fmt::format("MUR{}", user.Id);
    model.Friends = Core::New;
    model.InvitesIn = Core::New;
    model.InvitesOut = Core::New;
    for (const auto& [id, gifts] : user.Friends) model.Friends.push_back(FriendFor(user, id));
    for (const auto id : user.Asking) model.InvitesIn.push_back(InfoFor(user, id));
    for (const auto id : user.Asked) model.InvitesOut.push_back(InfoFor(user, id));
    if (user.Hint) model.FriendHint = ShortUserInfoWithStatus(FriendFor(user, user.Hint));
    model.GiftResetTime = NextMidnight();
    client.Send(Wrap<ApiSocialFriendEvent>(model));
    SetStatus(user.Id, UserRuntimeStatus::InMeta);
}

void Neighbours::Befriend(User& user, int64_t id) {
    if (!user.Friends.try_emplace(id).second) return;
    const auto client = _people[user.Id].Client.lock();
    if (!client) return;
    for (const bool isIncoming : {true, false})
        if ((isIncoming ? user.Asking : user.Asked).erase(id))
            client->Send(
                Wrap<ApiSocialFriendEvent>(With<ApiMsgSocialFriend::InvitationRemovedS2C>([&](auto& news) {
                    news.UserId = id;
                    news.IsIncoming = isIncoming;
                })));
    client->Send(Wrap<ApiSocialFriendEvent>(
        With<ApiMsgSocialFriend::FriendAddedS2C>([&](auto& news) { news.User = FriendFor(user, id); })));
}

/// What happens around a user, every few seconds.
void Neighbours::Live(const std::weak_ptr<Connection>& known) {
    const auto client = known.lock();
    if (!client) return;
    client->After(4s, [this, known] {
        const auto client = known.lock();
        auto& user = UserOf(*client);
        switch (++user.Hour) {
        case 1: SetStatus(1002, UserRuntimeStatus::InMeta); break;
        case 2:
            if (user.Friends.contains(1002)) ExchangeGifts(user, 1002, false, false);
            break;
        case 3:
        case 13: // he asks once more
            if (!TeamOf(user.Id) && user.Friends.contains(1002)) {
                auto* team = TeamOf(1002);
                if (!team) team = &NewTeam("PIP7", {1002, 1003});
                client->Send(Wrap<ApiSocialTeamEvent>(With<ApiMsgSocialTeam::TeamInvitedS2C>([&](auto& news) {
                    news.TeamInfo = team->Info;
                    news.UserInfo = InfoFor(user, 1002);
                })));
            }
            break;
        case 5: SetStatus(1003, UserRuntimeStatus::InMeta); break;
        case 8: SetStatus(1001, UserRuntimeStatus::InMeta); break;
        default: break;
        }
        Live(known);
    });
}

/// Neither way: the friend sends something of his own accord.
void Neighbours::ExchangeGifts(User& user, int64_t id, bool send, bool receive) {
    const auto known = user.Friends.find(id);
    if (known == user.Friends.end()) return;
    auto& [to, from] = known->second;
    if (!send && !receive && from == FriendGiftStatus::NoGift) from = FriendGiftStatus::Sent;
    if (send && to == FriendGiftStatus::NoGift) to = FriendGiftStatus::Sent;
    if (receive && from == FriendGiftStatus::Sent) {
        from = FriendGiftStatus::Received;
        _service.ChangePlayer([](Player& player) { ++player.Profile.FriendGifts->GiftsReceived; });
    }
    ApiMsgSocialFriend::GiftStatusesChangedS2C news;
    news.Incoming = Core::New;
    news.Outgoing = Core::New;
    news.Incoming[id] = from;
    news.Outgoing[id] = to;
    if (const auto client = _people[user.Id].Client.lock()) client->Send(Wrap<ApiSocialFriendEvent>(news));
}

Core::Poly<ApiMsgSocialFriend> Neighbours::Answer(Connection& client, const ApiMsgSocialFriend& request) {
    using Msg = ApiMsgSocialFriend;
    auto& user = UserOf(client);
    const auto ok = []<class T>(T reply) {
        reply.Result = StatusCode::Ok;
        return reply;
    };
    const auto known = [&](int64_t id) { return _people.contains(id) && id != user.Id; };
    if (const auto* invite = dynamic_cast<const Msg::SendInvitationC2S*>(&request)) {
        Msg::SendInvitationS2C reply;
        auto id = invite->UserId;
        for (const auto& [each, person] : _people)
            if (invite->UserCode.String() == fmt::format("MUR{}", each)) id = each;
        if (!known(id)) {
            reply.Result = FriendInvitationResponseCode::UserNotFound;
        } else if (user.Asked.contains(id) || user.Friends.contains(id)) {
            reply.Result = FriendInvitationResponseCode::AlreadyInvited;
        } else {
            user.Asked.insert(id);
            client.Send(Wrap<ApiSocialFriendEvent>(
                With<Msg::InvitationAddedS2C>([&](auto& news) { news.User = InfoFor(user, id); })));
            client.After(5s, [this, &client, id] {
                if (UserOf(client).Asked.contains(id)) Befriend(UserOf(client), id);
            });
        }
        return reply;
    }
    if (const auto* answer = dynamic_cast<const Msg::ResolveInvitationC2S*>(&request)) {
        Msg::ResolveInvitationS2C reply;
        if (user.Asking.contains(answer->UserId))
            Befriend(user, answer->UserId);
        else
            reply.Result = FriendInvitationResponseCode::NotInvited;
        return reply;
    }
    if (const auto* removal = dynamic_cast<const Msg::DeleteUserEntryC2S*>(&request)) {
        const auto id = removal->UserId;
        for (const bool isIncoming : {true, false})
            if ((isIncoming ? user.Asking : user.Asked).erase(id))
                client.Send(Wrap<ApiSocialFriendEvent>(With<Msg::InvitationRemovedS2C>([&](auto& news) {
                    news.UserId = id;
                    news.IsIncoming = isIncoming;
                })));
        if (user.Friends.erase(id))
            client.Send(Wrap<ApiSocialFriendEvent>(
                With<Msg::FriendRemovedS2C>([&](auto& news) { news.UserId = id; })));
        return ok(Msg::DeleteUserEntryS2C());
    }
    if (dynamic_cast<const Msg::UpdateFriendHintsC2S*>(&request)) {
        std::vector<int64_t> strangers;
        for (const auto& [id, person] : _people)
            if (known(id) && id != user.Hint && !user.Friends.contains(id) && !user.Asking.contains(id))
                strangers.push_back(id);
        Msg::UpdateFriendHintsS2C reply;
        if (strangers.empty())
            reply.Result = FriendHintUpdateResponseCode::NoResult;
        else {
            user.Hint = strangers.front();
            client.Send(Wrap<ApiSocialFriendEvent>(With<Msg::FriendHintAddedS2C>([&](auto& news) {
                news.User = ShortUserInfoWithStatus(FriendFor(user, user.Hint));
                news.ByRequest = true;
            })));
        }
        return reply;
    }
    if (const auto* gift = dynamic_cast<const Msg::SendGiftC2S*>(&request)) {
        ExchangeGifts(user, gift->FriendId, true, false);
        return ok(Msg::SendGiftS2C());
    }
    if (const auto* gift = dynamic_cast<const Msg::ReceiveGiftC2S*>(&request)) {
        ExchangeGifts(user, gift->FriendId, false, true);
        return ok(Msg::ReceiveGiftS2C());
    }
    if (dynamic_cast<const Msg::SendAndReceiveAllGiftsC2S*>(&request)) {
        for (const auto& [id, gifts] : std::map(user.Friends)) ExchangeGifts(user, id, true, true);
        return ok(Msg::SendAndReceiveAllGiftsS2C());
    }
    if (dynamic_cast<const Msg::RefreshGiftsC2S*>(&request)) {
        auto reply = ok(Msg::RefreshGiftsS2C());
        reply.GiftResetTime = NextMidnight();
        return reply;
    }
    if (dynamic_cast<const Msg::ClaimPrizeC2S*>(&request)) {
        Msg::ClaimPrizeS2C reply;
        const auto prizes = Game::Common::Definitions::BaseDataFacade::Instance().FriendGiftsDef();
        auto& gifts = *_service.Player.Profile.FriendGifts;
        if (!prizes || gifts.NextPrize >= std::ssize(prizes->Prizes)) return reply;
        const auto& prize = *prizes->Prizes[gifts.NextPrize];
        if (gifts.GiftsReceived < prize.GiftsCount) return reply;
        _service.ChangePlayer([](Player& player) { ++player.Profile.FriendGifts->NextPrize; });
        reply.Rewards = Core::New;
        reply.Rewards.push_back(prize.Reward);
        return ok(reply);
    }
    return Refuse(request);
}

// ---- Teams

Neighbours::Team* Neighbours::TeamOf(int64_t id) {
    const auto team = std::ranges::find_if(
        _teams, [&](const auto& each) { return std::ranges::find(each.Members, id) != each.Members.end(); });
    return team != _teams.end() ? &*team : nullptr;
}

Neighbours::Team& Neighbours::NewTeam(const std::string& code, std::vector<int64_t> members) {
    static int64_t last = 0;
    auto& team = _teams.emplace_back();
    team.Info.TeamId = ++last;
    team.Info.TeamCode = code;
    team.Info.GameMode = _service.Player.Profile.CurrentGameMode;
    team.Info.SlotCount = TeamSize;
    team.Info.LeaderId = members.front();
    team.Info.ConfigFlags = TeamConfigFlag::PresetOpen;
    team.Members = std::move(members);
    for (const auto id : team.Members)
        if (id >= 1000) team.Ready.insert(id);
    return team;
}

template <class F> void Neighbours::TellTeam(const Team& team, F message) {
    TellUsers([&](Connection& client, const User& user) {
        if (std::ranges::find(team.Members, user.Id) != team.Members.end())
            client.Send(Wrap<ApiSocialTeamEvent>(message(user)));
    });
}

TeamMemberInfo Neighbours::MemberFor(const User& user, const Team& team, int64_t id) {
    TeamMemberInfo member;
    member.ShortInfo = InfoFor(user, id);
    auto profile =
        id >= 1000 ? MakeBot(static_cast<int>(id % 10)) : _service.Player.Profile.ToBattleProfile();
    profile.Id = Seen(user, id);
    profile.Name = member.ShortInfo->UserName;
    member.Profile = profile;
    member.AddedAt = Core::PreciseDateTime::Now();
    member.Status = team.Ready.contains(id) ? TeamMemberStatus::Ready : TeamMemberStatus::NotReady;
    return member;
}

void Neighbours::TellTeam(Connection& client) {
    auto& user = UserOf(client);
    ApiMsgSocialTeam::ClientModelInitS2C model;
    model.Teams = Core::New;
    if (_teams.empty()) NewTeam("PIP7", {1002, 1003});
    for (const auto& team : _teams)
        model.Teams.push_back(UserTeamHistoryEntryDto{.TeamId = team.Info.TeamId,
                                                      .TeamCode = team.Info.TeamCode,
                                                      .Size = TeamSize,
                                                      .ComputedRank = std::ssize(team.Members)});
    client.Send(Wrap<ApiSocialTeamEvent>(model));
    if (const auto* team = TeamOf(user.Id)) {
        ApiMsgSocialTeam::TeamJoinedS2C joined;
        joined.Info = team->Info;
        joined.Info->LeaderId = Seen(user, team->Info.LeaderId);
        joined.Slots = Core::New;
        for (const auto id : team->Members) joined.Slots.push_back(MemberFor(user, *team, id));
        client.Send(Wrap<ApiSocialTeamEvent>(joined));
    }
}

void Neighbours::Join(Team& team, int64_t id) {
    if (auto* before = TeamOf(id)) Leave(*before, id, TeamLeaveReason::Request);
    TellTeam(team, [&](const User& user) {
        return With<ApiMsgSocialTeam::TeamMemberAddedS2C>(
            [&](auto& news) { news.Member = MemberFor(user, team, id); });
    });
    team.Members.push_back(id);
    if (const auto client = _people[id].Client.lock()) TellTeam(*client);
    if (id < 1000) return;
    TellUsers([&](Connection& client, const User&) { // the first of them tells the time
        client.After(2s, [this, id] {
            if (auto* joined = TeamOf(id)) SetReady(*joined, id, true);
        });
    });
}

void Neighbours::Leave(Team& team, int64_t id, TeamLeaveReason reason) {
    std::erase(team.Members, id);
    team.Ready.erase(id);
    if (const auto client = _people[id].Client.lock())
        client->Send(Wrap<ApiSocialTeamEvent>(
            With<ApiMsgSocialTeam::TeamLeavedS2C>([&](auto& news) { news.Reason = reason; })));
    TellTeam(team, [&](const User&) {
        return With<ApiMsgSocialTeam::TeamMemberRemovedS2C>([&](auto& news) { news.UserId = id; });
    });
    if (!team.Members.empty() && team.Info.LeaderId == id) SetLeader(team, team.Members.front());
    std::erase_if(_teams, [](const auto& each) { return each.Members.empty(); });
}

void Neighbours::SetLeader(Team& team, int64_t id) {
    team.Info.LeaderId = id;
    TellTeam(team, [&](const User& user) {
        return With<ApiMsgSocialTeam::TeamLeaderChangedS2C>(
            [&](auto& news) { news.LeaderId = Seen(user, id); });
    });
}

void Neighbours::SetReady(Team& team, int64_t id, bool isReady) {
    if (isReady)
        team.Ready.insert(id);
    else
        team.Ready.erase(id);
    TellTeam(team, [&](const User& user) {
        return With<ApiMsgSocialTeam::TeamMemberStatusChangedS2C>([&](auto& news) {
            news.UserId = Seen(user, id);
            news.Status = isReady ? TeamMemberStatus::Ready : TeamMemberStatus::NotReady;
        });
    });
    if (team.Ready.size() == team.Members.size()) Begin(team);
}

/// Its friends take the places of bots.
void Neighbours::Begin(Team& team) {
    std::vector<std::shared_ptr<Connection>> clients;
    std::vector<std::string> bots;
    for (const auto id : team.Members) {
        if (auto client = _people[id].Client.lock()) clients.push_back(std::move(client));
        if (id >= 1000) bots.push_back(_people[id].Info.UserName.String());
    }
    if (clients.empty()) return;
    TellTeam(team, [&](const User&) {
        return With<ApiMsgSocialTeam::TeamBattleStartingS2C>(
            [&](auto& news) { news.Config = TeamBattleConfig{.GameMode = team.Info.GameMode}; });
    });
    _service.Fights.Begin(clients, [plan = PlanMatch(_service), bots](int users) {
        auto match = plan(users);
        auto name = bots.begin();
        for (auto& player : match.Room.Players)
            if (name != bots.end() && IsBot(*player)) player->Name = *name++;
        return match;
    });
    for (const auto id : std::vector(team.Ready.begin(), team.Ready.end()))
        if (id < 1000) team.Ready.erase(id);
}

Core::Poly<ApiMsgSocialTeam> Neighbours::Answer(Connection& client, const ApiMsgSocialTeam& request) {
    using Msg = ApiMsgSocialTeam;
    auto& user = UserOf(client);
    auto* own = TeamOf(user.Id);
    const auto reply = []<class T>(T reply, bool isOk) {
        reply.Result = isOk ? StatusCode::Ok : StatusCode::Error;
        return reply;
    };
    const bool leads = own && own->Info.LeaderId == user.Id;
    if (dynamic_cast<const Msg::CreateTeamC2S*>(&request)) {
        if (own) return reply(Msg::CreateTeamS2C(), false);
        NewTeam(fmt::format("TEAM{}", user.Id - FirstUser + 1), {user.Id});
        TellTeam(client);
        return reply(Msg::CreateTeamS2C(), true);
    }
    if (const auto* join = dynamic_cast<const Msg::JoinTeamC2S*>(&request)) {
        Msg::JoinTeamS2C answer;
        if (own) {
            answer.Result = TeamJoinResponseCode::AlreadyJoined;
            return answer;
        }
        const auto team = std::ranges::find_if(_teams, [&](const auto& each) {
            return join->TeamId ? each.Info.TeamId == join->TeamId
                                : join->TeamCode.empty() || each.Info.TeamCode == join->TeamCode;
        });
        if (team == _teams.end())
            answer.Result = TeamJoinResponseCode::WrongRequest;
        else if (std::ssize(team->Members) >= TeamSize)
            answer.Result = TeamJoinResponseCode::TeamIsFull;
        else
            Join(*team, user.Id);
        return answer;
    }
    if (dynamic_cast<const Msg::LeaveTeamC2S*>(&request)) {
        if (own) Leave(*own, user.Id, TeamLeaveReason::Request);
        return reply(Msg::LeaveTeamS2C(), own);
    }
    if (const auto* invite = dynamic_cast<const Msg::InviteToTeamC2S*>(&request)) {
        Msg::InviteToTeamS2C answer;
        const auto id = invite->UserId;
        if (!own || !_people.contains(id))
            answer.Result = TeamInviteResponseCode::NotAllowed;
        else if (_people[id].Status == UserRuntimeStatus::Offline)
            answer.Result = TeamInviteResponseCode::UserOffline;
        else if (const auto other = _people[id].Client.lock()) {
            for (auto& [connection, each] : _users)
                if (each.Id == id)
                    other->Send(Wrap<ApiSocialTeamEvent>(With<Msg::TeamInvitedS2C>([&](auto& news) {
                        news.TeamInfo = own->Info;
                        news.UserInfo = InfoFor(each, user.Id);
                    })));
        } else
            client.After(2s, [this, id, userId = user.Id] {
                if (auto* team = TeamOf(userId);
                    team && TeamOf(id) != team && std::ssize(team->Members) < TeamSize)
                    Join(*team, id);
            });
        return answer;
    }
    if (const auto* ready = dynamic_cast<const Msg::SetReadyC2S*>(&request)) {
        if (own) SetReady(*own, user.Id, ready->IsReady);
        return reply(Msg::SetReadyS2C(), own);
    }
    if (const auto* leader = dynamic_cast<const Msg::SetLeaderC2S*>(&request)) {
        if (leads) SetLeader(*own, leader->UserId);
        return reply(Msg::SetLeaderS2C(), leads);
    }
    if (const auto* kick = dynamic_cast<const Msg::KickMemberC2S*>(&request)) {
        if (leads) Leave(*own, kick->UserId, TeamLeaveReason::Kicked);
        return reply(Msg::KickMemberS2C(), leads);
    }
    if (const auto* config = dynamic_cast<const Msg::SetConfigC2S*>(&request)) {
        if (leads) {
            own->Info.ConfigFlags = config->Flags;
            TellTeam(*own, [&](const User&) {
                return With<Msg::TeamConfigChangedS2C>([&](auto& news) { news.Flags = config->Flags; });
            });
        }
        return reply(Msg::SetConfigS2C(), leads);
    }
    if (dynamic_cast<const Msg::GetTeamHistoryStatusInfoC2S*>(&request)) {
        Msg::GetTeamHistoryStatusInfoS2C answer;
        answer.Teams = Core::New;
        for (const auto& team : _teams)
            answer.Teams[team.Info.TeamId] =
                TeamStatusInfo{static_cast<int>(team.Members.size()), TeamRuntimeStatus::InMeta};
        return answer;
    }
    if (const auto* members = dynamic_cast<const Msg::GetTeamMembersInfoC2S*>(&request)) {
        Msg::GetTeamMembersInfoS2C answer;
        answer.Members = Core::New;
        for (const auto& team : _teams)
            if (team.Info.TeamId == members->TeamId)
                for (const auto id : team.Members) answer.Members.push_back(InfoFor(user, id));
        return answer;
    }
    return Refuse(request);
}

} // namespace Tools::GameService
