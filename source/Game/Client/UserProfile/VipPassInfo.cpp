/*
 * Expands the member macro for VipPassInfo, whose logic is in its header.
 */
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::UserProfile {

MEMBERS(VipPassInfo);

} // namespace Game::Client::UserProfile
