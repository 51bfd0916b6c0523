/*
 * Reads the day's video rewards for the TvShop point from the bonus gift context, and copes with
 * rewards that haven't come yet.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAdTvSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenAdTvSubModel);

using Common::Definitions::Enums::AdRewardPointCode;

int TitleScreenAdTvSubModel::TotalCount() const {
    return _bonusGifts->GetAdvertisingPointDailyViewsCount(AdRewardPointCode::TvShop);
}

int TitleScreenAdTvSubModel::WatchedCount() const {
    const auto rewards = _bonusGifts->AdRewards();
    const auto used = rewards ? rewards->Points.Get(AdRewardPointCode::TvShop) : nullptr;
    // No entry for the point counts as 0 watched, which also makes IsNew true.
    return used ? used->UsedCount : 0;
}

bool TitleScreenAdTvSubModel::IsAvailable() const {
    return _bonusGifts->IsAdvertisingPointAvailable(AdRewardPointCode::TvShop);
}

Core::DateTime TitleScreenAdTvSubModel::RefreshTime() const {
    const auto rewards = _bonusGifts->AdRewards();
    // One day after the last update; without rewards it is a default DateTime.
    return rewards ? rewards->UpdateTime + Core::TimeSpan::FromDays(1) : Core::DateTime();
}

} // namespace Game::Client::UI::Models::TitleScreen
