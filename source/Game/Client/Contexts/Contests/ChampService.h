#pragma once

#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Entities/Champ/ClientChampSeasonInfo.h"

namespace Game::Client::Contexts {

class ChampService {
public:
    /// Whether the player has had the reward for reaching that league.
    bool IsLeagueRewardReceived(const Common::Entities::Champ::ClientChampLeagueInfo& league) const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::Contexts
