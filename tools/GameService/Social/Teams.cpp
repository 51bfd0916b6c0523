/*
 * Keeps teams of up to four, answers what users ask about them, and starts a team's match.
 * Requests change the teams and what is kept of each person; the news is then worked out by
 * comparing what a user sees now with what he was last told, so that handlers needn't send each
 * change themselves. Join takes somebody out of his old team first, as TeamOf expects one team at
 * most. Readiness comes from the hub or from waiting in the team's lobby, and what may complete it
 * leads to Begin, which does nothing until all are ready.
 */
#include "tools/GameService/Social/Neighbours.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Flags.h"
#include "tools/GameService/Players/FirstEvening.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace std::chrono_literals;
using TeamMsg = ApiMsgSocialTeam;

constexpr int TeamSize = 4;

// Null for who is in no team. The pointer outlives the adding of other teams, as _teams is a list;
// callers keep it while they change members.
Neighbours::Team* Neighbours::TeamOf(int64_t id) {
    const auto team = std::ranges::find_if(
        _teams, [&](const auto& each) { return std::ranges::find(each.Members, id) != each.Members.end(); });
    return team != _teams.end() ? &*team : nullptr;
}

Neighbours::Team& Neighbours::NewTeam(int64_t founder) {
    // Ids start at 1, since a join request takes 0 as no id. They stay unique only as long as
    // emptied teams are kept in the list.
    const auto number = std::ssize(_teams) + 1;
    auto name = Core::ToUpper(InfoOf(founder).UserName.String());
    // For the first team, "Sir Roll" becomes SIRROLL and the code SIRROL11: six letters at most,
    // then the number plus 10. A name without any Latin letter ends up empty, and gives TEAM11.
    std::erase_if(name, [](char letter) { return letter < 'A' || letter > 'Z'; }); // others type it
    if (name.empty()) name = "TEAM";
    // Not "PLAYER2", as that may be somebody else.
    return _teams.emplace_back(Team{{.TeamId = number,
                                     .TeamCode = fmt::format("{:.6}{}", name, number + 10),
                                     .SlotCount = TeamSize,
                                     .ConfigFlags = TeamConfigFlag::PresetOpen}});
}

/// All play what its leader has chosen, or the first user under a leader who lives here.
const Player& Neighbours::ChooserOf(const Team& team) const {
    // There is no player for a leader who lives here, so the first user in order of arrival
    // decides. The team must have a user in it then, as the result of that search is used
    // unchecked.
    const auto* leader = _service.Players.Find(team.Info.LeaderId);
    const auto user = std::ranges::find_if_not(team.Members, LivesHere);
    return leader ? *leader : *_service.Players.Find(*user);
}

/// Who lives here keeps pace with him.
static int LevelOf(const UserProfileEntry& user) {
    return user.Characters.At(user.InventorySlot->Character).Level;
}

// A snapshot of his team, which TellTeamNews compares with the last one. The mode is filled in
// from the chooser each time, so a change of his mode shows up as news without anybody touching
// the team.
std::optional<TeamMsg::TeamJoinedS2C> Neighbours::TeamWith(int64_t user) {
    const auto* team = TeamOf(user);
    if (!team) return {};
    TeamMsg::TeamJoinedS2C seen;
    seen.Info = team->Info;
    seen.Info->GameMode = ChooserOf(*team).Profile.CurrentGameMode;
    seen.Slots = Core::New;
    for (const auto id : team->Members) {
        auto& member = *seen.Slots.emplace_back(TeamMemberInfo{.ShortInfo = InfoOf(id)});
        // Who lives here gets a made-up profile at the chooser's level; a user shows his real one.
        member.Profile = LivesHere(id) ? MakeRival(id, LevelOf(ChooserOf(*team).Profile))
                                       : _service.Players.Find(id)->Profile.ToBattleProfile();
        // Ready goes first: who waits in the team's lobby counts as ready, though his status is
        // InBattle.
        if (IsReady(*team, id))
            member.Status = TeamMemberStatus::Ready;
        else if (!LivesHere(id) && _people[id].Status == UserRuntimeStatus::InBattle)
            member.Status = TeamMemberStatus::InBattle;
    }
    return seen;
}

// The rank is the id, so it is higher for teams that were founded later.
static UserTeamHistoryEntryDto EntryFor(const TeamInfo& team) {
    return {.TeamId = team.TeamId, .TeamCode = team.TeamCode, .Size = TeamSize, .ComputedRank = team.TeamId};
}

static TeamStatusInfo StatusOf(const std::vector<int64_t>& members) {
    return {static_cast<int>(members.size()),
            members.empty() ? TeamRuntimeStatus::Empty : TeamRuntimeStatus::InMeta};
}

/// Somebody must be there: it is a team that he knows, or one of a friend that is open to all.
std::map<int64_t, TeamStatusInfo> Neighbours::TeamsFor(int64_t user) {
    std::map<int64_t, TeamStatusInfo> teams;
    for (const auto& team : _teams) {
        const auto& known = _people[user].Teams;
        const auto own = known.find(team.Info.TeamId);
        // What is kept of him decides first: true lists the team, and false hides it even if it is
        // a friend's open one. Only a team unknown to him is judged by its flag and his friends.
        const auto isListed = [&] {
            if (own != known.end()) return own->second;
            return IsSet(team.Info.ConfigFlags, TeamConfigFlag::IsAutoJoinAllowed) &&
                   std::ranges::any_of(team.Members, [&](int64_t id) { return Look(user, id).IsFriend; });
        };
        // An empty team is passed over, but his mark for it stays, so it is listed again once
        // somebody is in it.
        if (!team.Members.empty() && isListed()) teams[team.Info.TeamId] = StatusOf(team.Members);
    }
    return teams;
}

/// Those that he can join, and the one in which he is.
void Neighbours::TellTeams(int64_t user) {
    // His program starts with an empty list. Listed becomes an empty map and Team nothing to match
    // that, so the comparisons afterwards find everything new and send it in full.
    Tell<TeamMsg::ClientModelInitS2C>(user, Core::List<Core::Box<UserTeamHistoryEntryDto>>(Core::New));
    _people[user].Listed.emplace();
    _people[user].Team.reset();
    TellNews();
    // The mark is cleared as it is read, so one absence leads to one call.
    if (std::exchange(_people[user].IsMissed, false)) CallToTeam(user);
}

void Neighbours::TellTeamList(int64_t user) {
    // Without a value he hasn't asked for his teams yet, and has no list to correct.
    if (!_people[user].Listed) return;
    const auto now = TeamsFor(user);
    // The new state is stored before anything is sent, so calling this again without a change
    // sends nothing.
    const auto before = std::exchange(*_people[user].Listed, now);
    for (const auto& team : _teams) {
        const auto id = team.Info.TeamId;
        const auto status = now.find(id), old = before.find(id);
        if (status == now.end()) {
            // Null for both entry and status takes the team off his list.
            if (old != before.end()) Tell<TeamMsg::TeamHistoryEntryChangedS2C>(user, id, nullptr, nullptr);
        } else if (old == before.end() || old->second != status->second) {
            // A team that grows from one member to two differs in its status, and is sent again
            // with its whole entry.
            Tell<TeamMsg::TeamHistoryEntryChangedS2C>(user, id, EntryFor(team.Info), status->second);
        }
    }
}

void Neighbours::TellTeamNews(int64_t user) {
    auto& now = _people[user].Team;
    const auto before = std::exchange(now, TeamWith(user));
    // Nothing is sent to who has no team now: Leave has told him already, if there was a reason.
    if (!now) return;
    // With nothing to compare he gets the whole team. That is why Leave, TellTeams and
    // NoteEntrance reset what he was told.
    if (!before) return Send(user, *now);
    const Core::List<int64_t> places;
    // Members are matched by user id, as the rest of their info may have changed in between.
    const auto find = [](const auto& team, const auto& member) {
        return std::ranges::find(team->Slots, member->ShortInfo->UserId,
                                 [](const auto& each) { return each->ShortInfo->UserId; });
    };
    // From members 5 and 6 to 5 and 7, he hears that 6 is removed, then that 7 is added; 5 is
    // mentioned only if something about him differs.
    for (const auto& member : before->Slots)
        if (find(now, member) == now->Slots.end())
            Tell<TeamMsg::TeamMemberRemovedS2C>(user, member->ShortInfo->UserId, places);
    for (const auto& member : now->Slots) {
        const auto known = find(before, member);
        if (known == before->Slots.end()) {
            Tell<TeamMsg::TeamMemberAddedS2C>(user, member, places);
        } else if (*known != member) {
            Tell<TeamMsg::TeamMemberInfoChangedS2C>(user, member->ShortInfo, member->Profile);
            Tell<TeamMsg::TeamMemberStatusChangedS2C>(user, member->ShortInfo->UserId, member->Status);
        }
    }
    // This comes after the members, so that a new leader who has just joined is known by the time
    // he is named.
    const auto &old = *before->Info, &info = *now->Info;
    if (old.LeaderId != info.LeaderId) Tell<TeamMsg::TeamLeaderChangedS2C>(user, info.LeaderId);
    if (old.GameMode != info.GameMode) Tell<TeamMsg::TeamGameModeChangedS2C>(user, info.GameMode);
    if (old.ConfigFlags != info.ConfigFlags) Tell<TeamMsg::TeamConfigChangedS2C>(user, info.ConfigFlags);
}

/// Until he comes, or everybody has gone, he finds it among his teams, even if it had sent him away.
void Neighbours::Invite(int64_t id, Team& team, int64_t from) {
    _people[id].Teams[team.Info.TeamId] = true;
    team.Expelled.erase(id);
    // The list goes first, so that the team is already in it when the invitation arrives.
    TellTeamList(id);
    Tell<TeamMsg::TeamInvitedS2C>(id, team.Info, InfoOf(from));
}

// Callers check for a free place beforehand; nothing here does. Leaving comes first and gives no
// reason, and may itself start the match of the old team if that waited only for him.
void Neighbours::Join(Team& team, int64_t id) {
    Leave(id);
    // This also gives a new team its leader, as NewTeam sets none. Who enters an emptied team
    // takes it over.
    if (team.Members.empty()) team.Info.LeaderId = id;
    team.Members.push_back(id);
    _people[id].Teams[team.Info.TeamId] = true;
    for (const auto member : team.Members) // whose own match ends then
        if (auto& status = _people[member].Status; LivesHere(member) && status == UserRuntimeStatus::InBattle)
            status = UserRuntimeStatus::InMeta;
    if (!LivesHere(id)) return;
    // Who lives here is ready two seconds after he came. His team is looked up again by then, as
    // he may have left it or gone to another.
    After(2s, [this, id] {
        auto* own = TeamOf(id);
        if (!own) return;
        own->Ready.insert(id);
        Begin(*own);
    });
}

void Neighbours::Leave(int64_t id, std::optional<TeamLeaveReason> reason) {
    auto* team = TeamOf(id);
    if (!team) return;
    std::erase(team->Members, id);
    team->Ready.erase(id);
    // Members are in order of arrival, so the one who has been there longest leads next.
    if (team->Info.LeaderId == id && !team->Members.empty()) team->Info.LeaderId = team->Members.front();
    // Who changes teams is thus sent the new one whole, not the differences between two teams.
    _people[id].Team.reset();
    if (reason) Tell<TeamMsg::TeamLeavedS2C>(id, *reason);
    // He may have been the only one who wasn't ready. If A and B are ready and C leaves, two users
    // remain and their match begins; if only A remains, his readiness is withdrawn below.
    if (std::ranges::count_if(team->Members, std::not_fn(LivesHere)) > 1) return Begin(*team);
    for (const auto last : team->Members) // who wanted to play with him doesn't go alone
        if (!LivesHere(last)) team->Ready.erase(last);
}

// The function gets its own copies of the neighbours and the level, since the team may have
// changed by the time it is called.
Lobby::MakePlan Neighbours::PlanFor(const Team& team) const {
    auto others = team.Members;
    std::erase_if(others, std::not_fn(LivesHere));
    const int level = LevelOf(ChooserOf(team).Profile);
    return [plan = PlanMatch(_service, ChooserOf(team)), others, level](const Users& users) {
        auto match = plan(users);
        // A single user is matched by the level of the character he brings; several share the
        // chooser's level, taken when the plan was made.
        const int theirs = users.size() == 1 ? users.front().Character->Level : level;
        // Bots are replaced in the order of the room until either side runs out: with two
        // neighbours and three bots, the third bot stays.
        auto other = others.begin();
        for (auto& player : match.Room.Players)
            if (other != others.end() && IsBot(*player)) TakePlace(*player, MakeRival(*other++, theirs));
        return match;
    };
}

// The lobby's name, such as "team 3". LobbyOf, PartyOf and IsReady must agree on it, or who waits
// there isn't found to be ready.
static std::string NameOf(const TeamInfo& team) {
    return fmt::format("team {}", team.TeamId);
}

std::string Neighbours::LobbyOf(const Player& player) {
    // Alone in a team he is treated as if he had none, as in PartyOf, and meets others by the mode
    // he plays next.
    const auto* team = TeamOf(player.Profile.Id);
    return team && team->Members.size() > 1 ? NameOf(team->Info)
                                            : fmt::format("{}", NextMode(player.Profile).Mode);
}

std::optional<Party> Neighbours::PartyOf(int64_t user) {
    const auto* team = TeamOf(user);
    if (!team || team->Members.size() < 2) return {};
    return Party{.Name = NameOf(team->Info),
                 .Users = team->Members,
                 .Chooser = ChooserOf(*team),
                 .MakePlan = PlanFor(*team)};
}

// Who has no client, as those who live here, can be ready only through the set.
bool Neighbours::IsReady(const Team& team, int64_t id) {
    const auto client = _people[id].Client.lock();
    return team.Ready.contains(id) || (client && _service.Fights.IsWaiting(*client, NameOf(team.Info)));
}

void Neighbours::NoteEntrance(int64_t user) {
    After(0s, [this, user] {
        const auto features = _service.Players.Find(user)->Profile.AvailableFeatures;
        // Offline with a living client means that he hasn't been through the hub, where his status
        // would have been set.
        if (_people[user].Status == UserRuntimeStatus::Offline && !_people[user].Client.expired() &&
            Core::HasFlags(features, Game::Common::Definitions::Enums::FeatureCodes::Friends)) {
            _people[user].Team.reset(); // his program doesn't know of it yet
            TellFriends(user, UserRuntimeStatus::InBattle);
        }
        // This is outside the condition, as he may be the last one awaited however he came.
        if (auto* team = TeamOf(user)) Begin(*team);
    });
}

void Neighbours::Begin(Team& team) {
    if (!std::ranges::all_of(team.Members, [&](int64_t id) { return IsReady(team, id); })) return;
    if (CallFromHub(team).empty()) return; // a lobby in which all wait goes on by itself
    // Gathered again from all members, not only those called from the hub: if A waits in the lobby
    // and B was ready in the hub, both must be in. Those who live here have no client and come in
    // by the plan.
    std::vector<std::shared_ptr<Connection>> clients;
    for (const auto id : team.Members)
        if (auto client = _people[id].Client.lock()) clients.push_back(std::move(client));
    _service.Fights.Begin(clients, PlanFor(team));
}

std::vector<std::shared_ptr<Connection>> Neighbours::CallFromHub(Team& team) {
    // Copied out first, as the loop below erases from Ready.
    std::vector<std::shared_ptr<Connection>> clients;
    for (const auto id : team.Ready)
        if (auto client = _people[id].Client.lock()) clients.push_back(std::move(client));
    // This also stops a team in which only those who live here are left, before ChooserOf would
    // look for a user.
    if (clients.empty()) return clients;
    for (const auto& client : clients) // no lobby shows him what he had switched on for another match
        if (!client->Player->Profile.ActiveBattleBoosters.empty())
            _service.ChangePlayer(*client->Player,
                                  [](Player& user) { user.Profile.ActiveBattleBoosters.clear(); });
    // The news goes out while they still count as ready, ahead of the message that the match
    // begins.
    TellNews();
    const TeamBattleConfig config{.GameMode = ChooserOf(team).Profile.CurrentGameMode};
    for (const auto& client : clients) {
        const auto id = client->Player->Profile.Id;
        Tell<TeamMsg::TeamBattleStartingS2C>(id, config);
        // A user has to get ready anew for the next match. Those who live here stay in Ready, so
        // that one waits for users only.
        team.Ready.erase(id);
        _people[id].Status = UserRuntimeStatus::InBattle;
    }
    return clients;
}

Core::Poly<ApiMsgSocialTeam> Neighbours::Answer(int64_t user, const TeamMsg& request) {
    // Looked up once, before anything changes. The handlers rely on that: creating and leaving
    // report by whether he had a team at the start.
    auto* own = TeamOf(user);
    // He leads his team, and the other one is in it too. For himself it asks just whether he
    // leads.
    const auto leads = [&](int64_t id) { return own && own->Info.LeaderId == user && TeamOf(id) == own; };
    auto reply = AnswerBy(
        request,
        [&](const TeamMsg::CreateTeamC2S&) {
            if (!own) Join(NewTeam(user), user);
            return !own;
        },
        [&](const TeamMsg::JoinTeamC2S& wish) {
            // A code goes before an id, and without either the first open team with a free place
            // is taken. Only a code leads into an empty team.
            const auto team = std::ranges::find_if(_teams, [&](const Team& each) {
                if (!wish.TeamCode.empty()) return each.Info.TeamCode == wish.TeamCode;
                if (each.Members.empty()) return false; // whoever has invited him is gone
                if (wish.TeamId) return each.Info.TeamId == wish.TeamId;
                return IsSet(each.Info.ConfigFlags, TeamConfigFlag::IsAutoJoinAllowed) &&
                       std::ssize(each.Members) < TeamSize;
            });
            // Who is alone leaves nobody behind.
            if (own && own->Members.size() > 1) return TeamJoinResponseCode::AlreadyJoined;
            if (team == _teams.end())
                return wish.TeamCode.empty() ? TeamJoinResponseCode::TeamIsLocked
                                             : TeamJoinResponseCode::WrongRequest;
            if (own == &*team) return TeamJoinResponseCode::AlreadyJoined;
            if (std::ssize(team->Members) >= TeamSize) return TeamJoinResponseCode::TeamIsFull;
            // For who was never sent away this adds an entry with the clock's zero time, which has
            // long passed.
            if (team->Expelled[user] > Clock::now()) return TeamJoinResponseCode::KickTimeout;
            Join(*team, user);
            return TeamJoinResponseCode::Ok;
        },
        [&](const TeamMsg::LeaveTeamC2S&) {
            Leave(user, TeamLeaveReason::Request);
            return own != nullptr;
        },
        [&](const TeamMsg::InviteToTeamC2S& invitation) {
            const auto id = invitation.UserId;
            // Any member may invite, not just the leader. Unknown ids are turned away first, as
            // looking them up with [] would add a person.
            if (!own || !_people.contains(id) || std::ssize(own->Members) >= TeamSize)
                return TeamInviteResponseCode::NotAllowed;
            if (_people[id].Status == UserRuntimeStatus::Offline) return TeamInviteResponseCode::UserOffline;
            Invite(id, *own, user);
            if (LivesHere(id))
                After(2s, [this, id, user] {
                    // He joins the team in which the inviter is by then, if it has room. With the
                    // delay in Join, he is ready about four seconds after the invitation.
                    auto* team = TeamOf(user);
                    if (team && TeamOf(id) != team && std::ssize(team->Members) < TeamSize) Join(*team, id);
                });
            return TeamInviteResponseCode::Ok;
        },
        [&](const TeamMsg::SetReadyC2S& wish) {
            if (!own) return false;
            // The casts give both branches one type, as insert and erase return different ones.
            wish.IsReady ? void(own->Ready.insert(user)) : void(own->Ready.erase(user));
            Begin(*own);
            return true;
        },
        [&](const TeamMsg::SetLeaderC2S& wish) {
            const auto id = wish.UserId;
            if (!leads(id)) return false;
            // Somebody who lives here may lead as well; ChooserOf then turns to the first user.
            own->Info.LeaderId = id;
            return true;
        },
        [&](const TeamMsg::KickMemberC2S& wish) {
            const auto id = wish.UserId;
            if (!leads(id)) return false;
            Leave(id, TeamLeaveReason::Kicked);
            // He can't come back for a minute, unless Invite removes this entry earlier.
            own->Expelled[id] = Clock::now() + 1min;
            return true;
        },
        [&](const TeamMsg::SetConfigC2S& config) {
            if (!leads(user)) return false;
            own->Info.ConfigFlags = config.Flags;
            return true;
        },
        [&](const TeamMsg::GetTeamHistoryStatusInfoC2S&) {
            TeamMsg::GetTeamHistoryStatusInfoS2C teams;
            teams.Teams = Core::New;
            for (const auto& [id, status] : TeamsFor(user)) teams.Teams[id] = status;
            return teams;
        },
        [&](const TeamMsg::GetTeamMembersInfoC2S& wish) {
            TeamMsg::GetTeamMembersInfoS2C team;
            team.Members = Core::New;
            // The leader is put in front, the others keep their order: 5, 6, 7 under leader 6
            // gives 6, 5, 7. An unknown id gives an empty list.
            for (const auto& each : _teams)
                if (each.Info.TeamId == wish.TeamId)
                    for (const auto id : each.Members)
                        team.Members.insert(
                            id == each.Info.LeaderId ? team.Members.begin() : team.Members.end(), InfoOf(id));
            return team;
        },
        [&](const TeamMsg::DeleteTeamHistoryEntryC2S& entry) {
            // Marked false rather than erased, or a friend's open team would be listed again at
            // once. Joining or an invitation sets it back to true.
            _people[user].Teams[entry.TeamId] = false;
            return true;
        });
    // One place for all requests: whatever a handler has changed is told to everybody here, before
    // the reply is returned.
    TellNews();
    return reply;
}

} // namespace Tools::GameService
