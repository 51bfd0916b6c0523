#pragma once

#include "Game/Client/Social/TeamData.h"

#include <set>

namespace Game::Client::Social {

/// Whom the player has invited to which team, as long as the program runs.
class SocialClientState {
public:
    void SetTeamInviteState(const Core::Ref<TeamData>& team, int64_t userId, bool invited) {
        if (!team) return;
        if (invited)
            _invited.emplace(team->TeamId(), userId);
        else
            _invited.erase({team->TeamId(), userId});
    }
    bool IsTeamInviteSent(int64_t teamId, int64_t userId) const {
        return _invited.contains({teamId, userId});
    }

private:
    std::set<std::pair<int64_t, int64_t>> _invited;
};

} // namespace Game::Client::Social
