#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Protocol::Service {

/// The services of the meta server, each of which has a family of messages of its own.
struct ApiService {
    MEMBER_ENUM(Type, uint8_t, Undefined, SocialFriend, SocialTeam, Purchase, Ads, PlayAgain, HighScores);
    MEMBER_ENUM(Mode, uint8_t, Disabled, Enabled, Paused);
};

} // namespace Game::Common::Protocol::Service
