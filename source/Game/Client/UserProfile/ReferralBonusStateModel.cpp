/*
 * Holds just the member definitions; the header does the rest.
 */
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"

namespace Game::Client::UserProfile {

MEMBERS(ReferralBonusStateModel);

} // namespace Game::Client::UserProfile
