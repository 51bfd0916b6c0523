/*
 * Says whether a reward waits in the shop: the daily one straight from the profile, and the one
 * for ads or the VIP licence through the .cpp.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

class TitleScreenShopSubModel : public ModelBase {
    CLASS(TitleScreenShopSubModel, ModelBase)
    COMPUTED(IsFreeRewardAvailable, bool) {
        // The reward can be empty, so it is tested before its flag is read.
        return _profile->DailyReward() && _profile->DailyReward()->IsAvailable;
    }
    COMPUTED(IsAdRewardAvailable, bool);

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
