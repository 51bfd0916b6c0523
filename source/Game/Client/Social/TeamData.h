/*
 * Describes teams, their members and invitations as data that views can observe. A team holds
 * references to its members, so a change to one player shows on that player's object and the list
 * need not be replaced. The current team and a remembered one share the same member type but fill
 * it to a different depth.
 */
#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Entities/Social/TeamInfo.h"

namespace Game::Client::Social {

using Common::Definitions::Enums::GameModeCode;
using Common::Entities::Profile::UserProfileBattleEntry;
using Common::Entities::Social::ShortUserInfo;
using Common::Entities::Social::TeamConfigFlag;
using Common::Entities::Social::TeamInfo;
using Common::Entities::Social::TeamMemberInfo;
using Common::Entities::Social::TeamMemberStatus;
using Common::Entities::Social::TeamRuntimeStatus;
using Common::Entities::Social::TeamStatusInfo;
using Common::Entities::Social::UserTeamHistoryEntryDto;

// Filled from two sources: the short info brings identity and looks, the battle entry brings the
// character. Members of a HistoryTeamData get only the short info, so their CharacterId and Level
// stay 0.
class TeamMemberData : public Core::Rx::ReactiveObject {
    CLASS(TeamMemberData, Core::Rx::ReactiveObject)
    PROPERTY(Id, int64_t) = 0;
    PROPERTY(Name, std::string);
    COMPUTED(UserName, std::string) { return Name(); } // as all other players have it
    PROPERTY(NameStyleId, int) = 0;
    PROPERTY(AvatarId, int) = 0;
    PROPERTY(CountryCode, std::string);
    PROPERTY(CharacterId, int) = 0;
    PROPERTY(Level, int) = 0; // of the character, from 1 on
    PROPERTY(Descriptor, PlayerDescriptor);
    PROPERTY(MemberStatus, TeamMemberStatus) = TeamMemberStatus::NotReady;
    PROPERTY(IsLeader, bool) = false;
    PROPERTY(IsCurrent, bool) = false; // the player himself

public:
    void Update(ShortUserInfo info);
    // Leaves the id, avatar and country alone.
    void Update(const UserProfileBattleEntry& profile);
};

using TeamMembers = std::vector<Core::Ref<TeamMemberData>>;

/// The player's team.
class TeamData : public Core::Rx::ReactiveObject {
    CLASS(TeamData, Core::Rx::ReactiveObject)
    PROPERTY(LeaderId, int64_t) = 0;
    PROPERTY(GameMode, GameModeCode) = GameModeCode::Undefined;
    PROPERTY(Flags, TeamConfigFlag) = TeamConfigFlag::None;
    PROPERTY(Members, TeamMembers); // in the order in which they came
    COMPUTED(MembersCount, int) { return static_cast<int>(Members().size()); }
    // Counts the members whose status is Ready, the leader like the others.
    COMPUTED(MembersReady, int);
    COMPUTED(CurrentMemberIsLeader, bool);
    // NotReady also when the player is not among the members.
    COMPUTED(CurrentMemberStatus, TeamMemberStatus);

public:
    // currentUserId settles for the object's whole life which member is marked as IsCurrent.
    TeamData(const TeamInfo& info, const Core::List<Core::Box<TeamMemberInfo>>& slots, int64_t currentUserId);

    int64_t TeamId() const { return _teamId; }
    /// By which others join.
    const std::string& TeamCode() const { return _teamCode; }
    // Comes from the team's description and does not move with Add or Remove, unlike MembersCount.
    int SlotCount() const { return _slotCount; }

    /// Empty when nobody has that id.
    Core::Ref<TeamMemberData> Find(int64_t userId) const;
    void Add(const TeamMemberInfo& info);
    void Remove(int64_t userId);
    // Sets LeaderId and the flag of every member together; with the id of a stranger no member is
    // marked as leader.
    void ChangeLeader(int64_t leaderId);

private:
    // Looked up anew at each call, so it follows Add and Remove; empty when the player is not in
    // the list.
    Core::Ref<TeamMemberData> Current() const { return Find(_currentUserId); }

    // These four are fixed at construction, so another team needs another TeamData.
    const int64_t _teamId;
    const std::string _teamCode;
    const int _slotCount;
    const int64_t _currentUserId;
};

/// A team to which the player once belonged, which has invited him, or where a friend is.
class HistoryTeamData : public Core::Rx::ReactiveObject {
    CLASS(HistoryTeamData, Core::Rx::ReactiveObject)
    PROPERTY(TeamId, int64_t) = 0;
    PROPERTY(TeamCode, std::string);
    PROPERTY(Size, int) = 0;
    // Comes with the status and not from Members, so the two can differ until both have been
    // updated.
    PROPERTY(MembersCount, int) = 0;
    PROPERTY(ComputedRank, int64_t) = 0;
    PROPERTY(Status, TeamRuntimeStatus) = TeamRuntimeStatus::Empty;
    PROPERTY(IsRequest, bool) = false; // an invitation waits
    PROPERTY(Members, TeamMembers);

public:
    // The three updates write different properties and may come in any order; none of them touches
    // IsRequest.
    void Update(const UserTeamHistoryEntryDto& entry);
    /// Nothing stands for an empty team.
    void Update(Core::Ptr<const TeamStatusInfo> status);
    void UpdateMembers(const Core::List<Core::Box<ShortUserInfo>>& members, int64_t currentUserId);
};

using HistoryTeamList = std::vector<Core::Ref<HistoryTeamData>>;

struct SocialTeamInvite {
    Core::Box<ShortUserInfo> UserInfo; // who invites
    Core::Box<Common::Entities::Social::TeamInfo> TeamInfo;

    // Inviter and team must both match, so the same team offered by another player is a different
    // invitation.
    friend bool operator==(const SocialTeamInvite&, const SocialTeamInvite&) = default;
};

} // namespace Game::Client::Social
