/*
 * Gives the hub one flag for referral rewards still to be taken, looked up in the profile on each
 * reading and not stored.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

class TitleScreenReferralBonusSubModel : public ModelBase {
    CLASS(TitleScreenReferralBonusSubModel, ModelBase)
    COMPUTED(HaveUnclaimedRewards, bool);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
