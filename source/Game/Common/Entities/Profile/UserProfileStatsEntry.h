/*
 * Holds one player's identity, battle figures, badges and looks as plain data. A record that
 * nobody has filled carries the name UNDEFINED and zero for its numbers.
 */
#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Entities::Profile {

using Badges::UserBadgesEntry;

/// Another player's profile card.
struct UserProfileStatsEntry {
    RECORD(UserProfileStatsEntry);

    int64_t Id = 0;
    Core::Text UserCode;
    Core::Text Name = "UNDEFINED";
    int AvatarId = 0;
    Core::Text CountryCode;
    int MaxChampLeague = 0;
    int BattleCount = 0;
    int BattleWinCount = 0;
    int TotalReputationMax = 0;
    Core::Box<UserBadgesEntry> Badges;
    int UnlockedCharacters = 0;
    int NameStyleId = 0;
};

} // namespace Game::Common::Entities::Profile
