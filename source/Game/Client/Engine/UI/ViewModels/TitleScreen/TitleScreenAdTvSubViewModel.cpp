/*
 * Opens the ad TV window on a click; what the button shows is derived in the header.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenAdTvSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenAdTvSubViewModel);

void TitleScreenAdTvSubViewModel::ClickHandler() {
    Open<AdTv::AdTvViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
