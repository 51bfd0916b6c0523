#pragma once

#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UserProfile {

/// Whether the player has the VIP pass, and whether he has asked to see what it offers.
class VipPassInfo : public Core::Rx::ReactiveObject {
    CLASS(VipPassInfo, Core::Rx::ReactiveObject)
    COMPUTED(IsVipPassActive, bool) { return _profile->Licences().HasLicence(LicenceFlags::RoleVipPass); }
    PROPERTY(IsUserWantVipPass, bool) = false;

public:
    explicit VipPassInfo(Core::Dep<UserProfileController> profile) : _profile(std::move(profile)) {}

private:
    Core::Dep<UserProfileController> _profile;
};

} // namespace Game::Client::UserProfile
