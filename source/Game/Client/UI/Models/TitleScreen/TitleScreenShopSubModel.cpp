/*
 * Works out whether an ad or the VIP licence has a reward waiting in the shop.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenShopSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenShopSubModel);

using Common::Definitions::Enums::AdRewardPointCode;

bool TitleScreenShopSubModel::IsAdRewardAvailable() const {
    const bool hasVipPass = _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass);
    // Either is enough, but the daily reward of the licence needs the licence, the reward and its
    // flag together.
    return _bonusGifts->IsAdvertisingPointAvailable(AdRewardPointCode::TvShop) ||
           (hasVipPass && _profile->VipDailyReward() && _profile->VipDailyReward()->IsAvailable);
}

} // namespace Game::Client::UI::Models::TitleScreen
