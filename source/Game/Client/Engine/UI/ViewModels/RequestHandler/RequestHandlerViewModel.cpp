/*
 * Follows the number of blocking operations and turns it into a blocked screen, disabled native
 * buttons and a delayed fade.
 */
#include "Game/Client/Engine/UI/ViewModels/RequestHandler/RequestHandlerViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::RequestHandler {

MEMBERS(RequestHandlerViewModel);

void RequestHandlerViewModel::OnInitialize() {
    using AsyncOperationBlocker::IAsyncOperationBlocker;
    // Starting with the current count catches operations that began before this view model did.
    Core::Rx::When<&IAsyncOperationBlocker::BlockCount>(_blocker)
        .StartWith({_blocker->BlockCount()})
        .Subscribe([this](int count) { Block(count > 0); })
        .AddTo(CompositeDisposable());
}

void RequestHandlerViewModel::Block(bool isBlocked) {
    constexpr float LockScreenTime = 0.5f, FadeTime = 1;
    // Passes on real changes alone: a count going from 1 to 2 must not disable the buttons twice,
    // as one release follows.
    if (!SetBlocked(isBlocked)) return;
    // The old fade must end first, or it would go on raising the alpha after the reset below.
    if (const auto fade = std::exchange(_fade, nullptr)) fade->Dispose();
    SetAlpha(0);
    if (!isBlocked) return _nativeButtons->DequeueDisable();
    _nativeButtons->EnqueueDisable();
    _fade = _tweens->BuildTweenChain()
                .Wait(LockScreenTime)
                .Value(0.0f, 1.0f, FadeTime, [this](float alpha) { SetAlpha(alpha); })
                .Sequence();
    _fade->Play();
}

} // namespace Game::Client::Engine::UI::ViewModels::RequestHandler
