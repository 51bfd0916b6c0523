/*
 * Loads the player's skeleton ahead of the title screen, then opens that screen. PrepareAsync ties
 * the loaded data to _character, which bridges the time until ShowViewAsync.
 */
#include "Game/Client/Engine/ViewTriggers/TitleScreenViewTrigger.h"

#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"

namespace Game::Client::Engine::ViewTriggers {

using Core::Coroutines::Coroutine;

Coroutine TitleScreenViewTrigger::PrepareAsync() {
    co_yield 0;
    const auto look = _context->PlayerDescriptor();
    // Without a skin there is nothing to load, and _character stays empty.
    if (!look.SkinDef) co_return;
    _character = Core::Make<Core::Rx::CompositeDisposable>();
    const auto loading = _skeletonManager->Create<Kit::SkeletonGraphic>(
        Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(look), _character);
    while (!loading->IsDone()) co_yield 0;
}

Coroutine TitleScreenViewTrigger::ShowViewAsync() {
    UIManager->ShowView<UI::ViewModels::TitleScreen::TitleScreenViewModel>();
    // Let go only after ShowView, or the data would have no holder here while the screen opens.
    _character = nullptr;
    co_return;
}

} // namespace Game::Client::Engine::ViewTriggers
