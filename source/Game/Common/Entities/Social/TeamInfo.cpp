/*
 * Names the fields of the team records for FIELDS, each list in the order in which its struct
 * declares them.
 */
#include "Game/Common/Entities/Social/TeamInfo.h"

namespace Game::Common::Entities::Social {

FIELDS(TeamInfo, TeamId, TeamCode, GameMode, SlotCount, LeaderId, ConfigFlags);
FIELDS(TeamMemberInfo, ShortInfo, Profile, AddedAt, Status);
FIELDS(TeamStatusInfo, MembersCount, Status);
FIELDS(TeamBattleConfig, GameMode);
FIELDS(UserTeamHistoryEntryDto, TeamId, TeamCode, Size, ComputedRank);

} // namespace Game::Common::Entities::Social
