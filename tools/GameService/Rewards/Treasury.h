#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"

/// The store from which matches pay.
namespace Tools::GameService {

using Game::Common::Entities::Profile::UserProfileEntry;

/// Adds half of what it can hold.
void FillHalf(UserProfileEntry& user);

/// Adds what the time until then has brought. False when it isn't time for more.
bool RefillTreasury(UserProfileEntry& user, Core::DateTime now);

/// After any change of what it holds or can hold: more comes as long as it isn't full.
void KeepRefilling(UserProfileEntry& user, Core::DateTime now);

/// When more comes; never while it is full.
Core::DateTime NextRefill(const UserProfileEntry& user);

} // namespace Tools::GameService
