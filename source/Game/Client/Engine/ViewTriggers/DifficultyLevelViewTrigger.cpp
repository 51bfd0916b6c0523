/*
 * Opens the league screen and waits, frame by frame, until that view is no longer initialized. The
 * request is cleared first, so it doesn't stay pending even when the view can't be opened.
 */
#include "Game/Client/Engine/ViewTriggers/DifficultyLevelViewTrigger.h"

#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"

namespace Game::Client::Engine::ViewTriggers {

MEMBERS(DifficultyLevelViewTrigger);

Core::Coroutines::Coroutine DifficultyLevelViewTrigger::ShowViewAsync() {
    _difficulty->RequiredNewLeagueLevelPopup = false;
    const auto shown = UIManager->ShowView<UI::ViewModels::LeagueLevelUpdate::LeagueLevelUpdateViewModel>();
    if (!shown) co_return;
    shown->SetCharacter(nullptr);
    while (shown->IsInitialized()) co_yield 0;
}

} // namespace Game::Client::Engine::ViewTriggers
