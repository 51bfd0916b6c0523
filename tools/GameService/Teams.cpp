#include "Core/Chron/PreciseDateTime.h"
#include "tools/GameService/Neighbours.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace std::chrono_literals;
using Msg = ApiMsgSocialTeam;

constexpr int TeamSize = 4;

Neighbours::Team* Neighbours::TeamOf(int64_t id) {
    const auto team = std::ranges::find_if(
        _teams, [&](const auto& each) { return std::ranges::find(each.Members, id) != each.Members.end(); });
    return team != _teams.end() ? &*team : nullptr;
}

Neighbours::Team& Neighbours::NewTeam(const std::string& code) {
    const auto id = std::ssize(_teams) + 1;
    return _teams.emplace_back(Team{{.TeamId = id,
                                     .TeamCode = code,
                                     .GameMode = _service.Player.Profile.CurrentGameMode,
                                     .SlotCount = TeamSize,
                                     .ConfigFlags = TeamConfigFlag::PresetOpen}});
}

template <class Message, class F> void Neighbours::TellTeam(const Team& team, F fill) {
    for (const auto user : team.Members) Tell<Message>(user, [&](auto& news) { fill(user, news); });
}

TeamMemberInfo Neighbours::MemberFor(int64_t user, const Team& team, int64_t id) const {
    auto look =
        id >= People[0].Id ? MakeBot(static_cast<int>(id % 10)) : _service.Player.Profile.ToBattleProfile();
    const auto info = InfoFor(user, id);
    look.Id = info.UserId;
    look.Name = info.UserName;
    return {.ShortInfo = info,
            .Profile = look,
            .AddedAt = Core::PreciseDateTime::Now(),
            .Status = team.Ready.contains(id) ? TeamMemberStatus::Ready : TeamMemberStatus::NotReady};
}

/// Those of before, and the one in which he is.
void Neighbours::TellTeams(int64_t user) {
    Tell<Msg::ClientModelInitS2C>(user, [&](auto& model) {
        model.Teams = Core::New;
        for (const auto& team : _teams)
            if (_people[user].Teams.contains(team.Info.TeamId))
                model.Teams.push_back(UserTeamHistoryEntryDto{.TeamId = team.Info.TeamId,
                                                              .TeamCode = team.Info.TeamCode,
                                                              .Size = TeamSize,
                                                              .ComputedRank = team.Info.TeamId});
    });
    if (const auto* team = TeamOf(user))
        Tell<Msg::TeamJoinedS2C>(user, [&](auto& joined) {
            joined.Info = team->Info;
            joined.Info->LeaderId = SeenBy(user, team->Info.LeaderId);
            joined.Slots = Core::New;
            for (const auto id : team->Members) joined.Slots.push_back(MemberFor(user, *team, id));
        });
}

void Neighbours::Join(Team& team, int64_t id) {
    Leave(id, TeamLeaveReason::Request);
    if (team.Members.empty()) team.Info.LeaderId = id;
    TellTeam<Msg::TeamMemberAddedS2C>(
        team, [&](int64_t user, auto& news) { news.Member = MemberFor(user, team, id); });
    team.Members.push_back(id);
    _people[id].Teams.insert(team.Info.TeamId);
    TellTeams(id);
    if (id >= People[0].Id) _service.After(2s, [this, id] { SetReady(id, true); });
}

void Neighbours::Leave(int64_t id, TeamLeaveReason reason) {
    auto* team = TeamOf(id);
    if (!team) return;
    std::erase(team->Members, id);
    team->Ready.erase(id);
    Tell<Msg::TeamLeavedS2C>(id, [&](auto& news) { news.Reason = reason; });
    TellTeam<Msg::TeamMemberRemovedS2C>(*team,
                                        [&](int64_t user, auto& news) { news.UserId = SeenBy(user, id); });
    if (team->Info.LeaderId == id && !team->Members.empty()) SetLeader(*team, team->Members.front());
}

void Neighbours::SetLeader(Team& team, int64_t id) {
    team.Info.LeaderId = id;
    TellTeam<Msg::TeamLeaderChangedS2C>(team,
                                        [&](int64_t user, auto& news) { news.LeaderId = SeenBy(user, id); });
}

void Neighbours::SetReady(int64_t id, bool isReady) {
    auto* team = TeamOf(id);
    if (!team) return;
    isReady ? void(team->Ready.insert(id)) : void(team->Ready.erase(id));
    TellTeam<Msg::TeamMemberStatusChangedS2C>(*team, [&](int64_t user, auto& news) {
        news.UserId = SeenBy(user, id);
        news.Status = isReady ? TeamMemberStatus::Ready : TeamMemberStatus::NotReady;
    });
    if (team->Ready.size() == team->Members.size()) Begin(*team);
}

/// Those who live here take the places of bots, first those in his team.
void Neighbours::Begin(Team& team) {
    std::vector<std::shared_ptr<Connection>> clients;
    std::vector<int64_t> others;
    for (const auto id : team.Members)
        if (auto client = _people[id].Client.lock())
            clients.push_back(std::move(client));
        else if (id >= People[0].Id)
            others.push_back(id);
    if (clients.empty()) return;
    TellTeam<Msg::TeamBattleStartingS2C>(
        team, [&](int64_t, auto& news) { news.Config = TeamBattleConfig{.GameMode = team.Info.GameMode}; });
    _service.Fights.Begin(clients, [plan = PlanMatch(_service), others](int users) {
        auto match = plan(users);
        auto other = others.begin();
        for (auto& player : match.Room.Players)
            if (other != others.end() && IsBot(*player)) {
                player->Id = -*other;
                player->Name = std::ranges::find(People, *other++, &Neighbour::Id)->Name;
            }
        return match;
    });
    for (const auto& client : clients) team.Ready.erase(client->UserId);
}

/// Whoever is his friend, or in his team, hears how he is called and looks now; his team also what it plays.
void Neighbours::TellOfPlayer() {
    const auto& player = _service.Player.Profile;
    const auto before = std::exchange(_known, player);
    const bool isRenamed = before.Name != player.Name || before.AvatarId != player.AvatarId ||
                           before.NameStyleId != player.NameStyleId;
    for (const auto& [user, person] : _people) {
        if (user >= People[0].Id) break;
        for (const auto& [id, other] : _people)
            if (isRenamed && id != user && id < People[0].Id)
                Tell<ApiMsgSocialFriend::UserShortInfoChangedS2C>(
                    user, [&, user = user, id = id](auto& news) { news.Info = InfoFor(user, id); });
        auto* team = TeamOf(user);
        if (!team) continue;
        if (isRenamed || before.InventorySlot != player.InventorySlot ||
            before.Characters != player.Characters)
            TellTeam<Msg::TeamMemberInfoChangedS2C>(*team, [&, user = user](int64_t to, auto& news) {
                const auto member = MemberFor(to, *team, user);
                news.ShortInfo = member.ShortInfo;
                news.Profile = member.Profile;
            });
        if (std::exchange(team->Info.GameMode, player.CurrentGameMode) != player.CurrentGameMode)
            TellTeam<Msg::TeamGameModeChangedS2C>(
                *team, [&](int64_t, auto& news) { news.GameMode = player.CurrentGameMode; });
    }
}

Core::Poly<ApiMsgSocialTeam> Neighbours::Answer(int64_t user, const Msg& request) {
    auto* own = TeamOf(user);
    const bool leads = own && own->Info.LeaderId == user;
    const auto result = [](bool isOk) { return isOk ? StatusCode::Ok : StatusCode::Error; };
    SocialAnswer answer(request);
    answer.To<Msg::CreateTeamC2S>([&](const auto&, auto& reply) {
        reply.Result = result(!own);
        if (!own) Join(NewTeam(fmt::format("TEAM{}", _teams.size())), user);
    });
    answer.To<Msg::JoinTeamC2S>([&](const auto& wish, auto& reply) {
        const auto team = std::ranges::find_if(_teams, [&](const Team& each) {
            if (wish.TeamId) return each.Info.TeamId == wish.TeamId;
            if (!wish.TeamCode.empty()) return each.Info.TeamCode == wish.TeamCode;
            return IsSet(each.Info.ConfigFlags, TeamConfigFlag::IsAutoJoinAllowed) && !each.Members.empty() &&
                   std::ssize(each.Members) < TeamSize;
        });
        if (own)
            reply.Result = TeamJoinResponseCode::AlreadyJoined;
        else if (team == _teams.end())
            reply.Result = TeamJoinResponseCode::WrongRequest;
        else if (std::ssize(team->Members) >= TeamSize)
            reply.Result = TeamJoinResponseCode::TeamIsFull;
        else
            Join(*team, user);
    });
    answer.To<Msg::LeaveTeamC2S>([&](const auto&, auto& reply) {
        Leave(user, TeamLeaveReason::Request);
        reply.Result = result(own);
    });
    answer.To<Msg::InviteToTeamC2S>([&](const auto& invitation, auto& reply) {
        const auto id = SeenBy(user, invitation.UserId);
        if (!own || !_people.contains(id))
            reply.Result = TeamInviteResponseCode::NotAllowed;
        else if (_people[id].Status == UserRuntimeStatus::Offline)
            reply.Result = TeamInviteResponseCode::UserOffline;
        else if (id >= People[0].Id)
            _service.After(2s, [this, id, user] {
                auto* team = TeamOf(user);
                if (team && TeamOf(id) != team && std::ssize(team->Members) < TeamSize) Join(*team, id);
            });
        else
            Tell<Msg::TeamInvitedS2C>(id, [&](auto& news) {
                news.TeamInfo = own->Info;
                news.UserInfo = InfoFor(id, user);
            });
    });
    answer.To<Msg::SetReadyC2S>([&](const auto& wish, auto& reply) {
        SetReady(user, wish.IsReady);
        reply.Result = result(own);
    });
    answer.To<Msg::SetLeaderC2S>([&](const auto& wish, auto& reply) {
        const auto id = SeenBy(user, wish.UserId);
        reply.Result = result(leads && TeamOf(id) == own);
        if (reply.Result == StatusCode::Ok) SetLeader(*own, id);
    });
    answer.To<Msg::KickMemberC2S>([&](const auto& wish, auto& reply) {
        const auto id = SeenBy(user, wish.UserId);
        reply.Result = result(leads && TeamOf(id) == own);
        if (reply.Result == StatusCode::Ok) Leave(id, TeamLeaveReason::Kicked);
    });
    answer.To<Msg::SetConfigC2S>([&](const auto& config, auto& reply) {
        reply.Result = result(leads);
        if (!leads) return;
        own->Info.ConfigFlags = config.Flags;
        TellTeam<Msg::TeamConfigChangedS2C>(*own, [&](int64_t, auto& news) { news.Flags = config.Flags; });
    });
    answer.To<Msg::GetTeamHistoryStatusInfoC2S>([&](const auto&, auto& reply) {
        reply.Teams = Core::New;
        for (const auto& team : _teams)
            reply.Teams[team.Info.TeamId] =
                TeamStatusInfo{static_cast<int>(team.Members.size()),
                               team.Members.empty() ? TeamRuntimeStatus::Empty : TeamRuntimeStatus::InMeta};
    });
    answer.To<Msg::GetTeamMembersInfoC2S>([&](const auto& wish, auto& reply) {
        reply.Members = Core::New;
        for (const auto& team : _teams)
            if (team.Info.TeamId == wish.TeamId)
                for (const auto id : team.Members) reply.Members.push_back(InfoFor(user, id));
    });
    answer.To<Msg::DeleteTeamHistoryEntryC2S>([&](const auto& entry, auto& reply) {
        reply.Result = result(_people[user].Teams.erase(entry.TeamId) > 0);
        Tell<Msg::TeamHistoryEntryChangedS2C>(user, [&](auto& news) { news.TeamId = entry.TeamId; });
    });
    return answer.Reply();
}

} // namespace Tools::GameService
