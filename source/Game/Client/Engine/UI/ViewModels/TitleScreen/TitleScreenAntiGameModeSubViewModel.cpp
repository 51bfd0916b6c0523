/*
 * Shows the name and icon of the current game mode, both looked up by the same mode value, and
 * opens the mode selection on a click.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenAntiGameModeSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/AntiMode/ModeTexts.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenAntiGameModeSubViewModel);

std::string TitleScreenAntiGameModeSubViewModel::ModeNameLabel() const {
    return Localize(AntiMode::ModeNameKey(Model->CurrentGameMode()));
}

std::string TitleScreenAntiGameModeSubViewModel::GameModeSprite() const {
    return AntiMode::ModeIcon(Model->CurrentGameMode());
}

void TitleScreenAntiGameModeSubViewModel::AntiGameModeClickHandler() {
    Open<AntiMode::AntiModeSelectViewModel>();
    // The marker goes with the click itself; whether the window opened isn't checked.
    Model->ResetNewGameModeMarker();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
