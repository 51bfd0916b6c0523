#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "tools/PackDefinitions/ReadDefinitions.h"

/// Those who are made up and play where no user does.
namespace Tools::GameService {

using Game::Common::Entities::Profile::UserProfileBattleEntry;

/// The ids of users count from 1 on, those of who is made up and lives here from this one. Whoever is only
/// met in matches and contests has one below 0.
constexpr int64_t FirstNeighbour = 1000;
inline bool IsBot(const UserProfileBattleEntry& player) {
    return player.Id < 0 || player.Id >= FirstNeighbour;
}

/// He has the same name, hero and taste whenever one meets him. Levels open his slots, as they do a user's.
UserProfileBattleEntry MakeRival(int64_t id, int level);
/// In place of a user who doesn't come, as strong as he.
UserProfileBattleEntry StandInFor(const UserProfileBattleEntry& user);

/// Whom the users of a match meet there.
struct RivalsWanted {
    int64_t Seed = 0;
    int League = 0;       // of their heroes, from 0 on
    int Championship = 0; // the league in which they compete, from 0 on
};
std::vector<UserProfileBattleEntry> FindRivals(const PackDefinitions::MatchSetup& match, size_t count,
                                               const RivalsWanted& wanted,
                                               std::span<const UserProfileBattleEntry> users);

} // namespace Tools::GameService
