/*
 * Remembers sent team invitations as text keys in one reactive list, which is replaced as a whole
 * at each change.
 */
#pragma once

#include "Game/Client/Social/TeamData.h"

namespace Game::Client::Social {

/// Whom the player has invited to which team, as long as the program runs.
class SocialClientState : public Core::Rx::ReactiveObject {
    CLASS(SocialClientState, Core::Rx::ReactiveObject)
    PROPERTY(Invited, std::vector<std::string>); // "team/user"

public:
    // The key is erased before it is added, so inviting twice leaves one entry. Without a team
    // nothing changes.
    void SetTeamInviteState(const Core::Ref<TeamData>& team, int64_t userId, bool invited) {
        if (!team) return;
        auto all = Invited_;
        std::erase(all, Key(team->TeamId(), userId));
        if (invited) all.push_back(Key(team->TeamId(), userId));
        SetInvited(std::move(all));
    }
    bool IsTeamInviteSent(int64_t teamId, int64_t userId) const {
        return std::ranges::find(Invited(), Key(teamId, userId)) != Invited().end();
    }

private:
    // Team 7 and user 42 give "7/42"; the slash keeps 1/23 apart from 12/3.
    static std::string Key(int64_t teamId, int64_t userId) { return fmt::format("{}/{}", teamId, userId); }
};

} // namespace Game::Client::Social
