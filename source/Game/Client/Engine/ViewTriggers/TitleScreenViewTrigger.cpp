#include "Game/Client/Engine/ViewTriggers/TitleScreenViewTrigger.h"

#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"

namespace Game::Client::Engine::ViewTriggers {

MEMBERS(TitleScreenViewTrigger);

Core::Coroutines::Coroutine TitleScreenViewTrigger::ShowViewAsync() {
    UIManager->ShowView<UI::ViewModels::TitleScreen::TitleScreenViewModel>();
    co_return;
}

} // namespace Game::Client::Engine::ViewTriggers
