#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Common::Entities::Social {

using Definitions::Enums::GameModeCode;
using Profile::UserProfileBattleEntry;

/// What a team allows. A player calls a team with the open preset public.
ENUM(TeamConfigFlag, int, None, IsJoinByCodeAllowed, IsJoinByIdAllowed, IsAutoJoinAllowed = 4,
     IsMemberInvitationAllowed = 8, IsHistoryAddingAllowed = 16, PresetOpen = 31, PresetClosed = 27,
     Default = 31);

/// Whether all bits of `flag` are set.
constexpr bool IsSet(TeamConfigFlag flags, TeamConfigFlag flag) {
    return Core::HasFlags(flags, flag);
}

ENUM(TeamMemberStatus, uint8_t, NotReady, Ready, InBattle);
ENUM(TeamRuntimeStatus, uint8_t, Empty, InBattle, InMeta);
ENUM(TeamLeaveReason, uint8_t, Request, Offline, Kicked);

struct TeamInfo {
    RECORD(TeamInfo);

    int64_t TeamId = 0;
    Core::Text TeamCode; // by which others join
    GameModeCode GameMode = GameModeCode::Undefined;
    int SlotCount = 0;
    int64_t LeaderId = 0;
    TeamConfigFlag ConfigFlags = TeamConfigFlag::None;
};

struct TeamMemberInfo {
    RECORD(TeamMemberInfo);

    Core::Box<ShortUserInfo> ShortInfo;
    Core::Box<UserProfileBattleEntry> Profile;
    Core::DateTime AddedAt;
    TeamMemberStatus Status = TeamMemberStatus::NotReady;
};

struct TeamStatusInfo {
    RECORD(TeamStatusInfo);

    int MembersCount = 0;
    TeamRuntimeStatus Status = TeamRuntimeStatus::Empty;
};

struct TeamBattleConfig {
    RECORD(TeamBattleConfig);

    GameModeCode GameMode = GameModeCode::Undefined;
};

/// A team to which the player once belonged.
struct UserTeamHistoryEntryDto {
    RECORD(UserTeamHistoryEntryDto);

    int64_t TeamId = 0;
    Core::Text TeamCode;
    int Size = 0;
    int64_t ComputedRank = 0;
};

} // namespace Game::Common::Entities::Social
