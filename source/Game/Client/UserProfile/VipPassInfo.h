#pragma once

#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UserProfile {

/// Whether the player has the VIP pass, and whether he has asked to see what it offers.
class VipPassInfo : public Core::Rx::ReactiveObject {
    CLASS(VipPassInfo, Core::Rx::ReactiveObject)
    COMPUTED(IsVipPassActive, bool) { return _profile->Licences().HasLicence(LicenceFlags::RoleVipPass); }
    PROPERTY(IsUserWantVipPass, bool) = false;

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UserProfile
