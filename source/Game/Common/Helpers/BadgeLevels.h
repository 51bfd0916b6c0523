#pragma once

#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Helpers {

/// By the badge's own counter; 0 before the first.
int BadgeLevel(Entities::Badges::UserBadgesFlags badge, const Entities::Badges::UserBadgesEntry& user);

} // namespace Game::Common::Helpers
