/*
 * Opens the daily reward window when the title screen's button is clicked, and does nothing with
 * the window after that.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenDailyRewardSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenDailyRewardSubViewModel);

void TitleScreenDailyRewardSubViewModel::ClickHandler() {
    Open<DailyReward::DailyRewardViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
