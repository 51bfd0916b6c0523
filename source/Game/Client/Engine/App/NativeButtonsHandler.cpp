/*
 * Polls the Escape key on each pass of a coroutine and offers a press as one ClickInfo to three
 * takers in turn: the subscribers of _clicks, then BackKey, then the subscribers of _lateClicks.
 * Initialize starts the polling and Dispose ends it.
 */
#include "Game/Client/Engine/App/NativeButtonsHandler.h"

#include "Core/Client/Engine/UI/BackKey.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Input/Input.h"

namespace Game::Client::Engine::App {

void NativeButtonsHandler::Initialize() {
    // A repeated call leaves the subjects and the count of blocks as they are.
    if (_clicks) return;
    _blockRequests = 0;
    _clicks = Core::Rx::RxExtensions::CreateSubject<Core::Ref<ClickInfo>>();
    _lateClicks = Core::Rx::RxExtensions::CreateSubject<Core::Ref<ClickInfo>>();
    _coroutines.Run(Watch());
}

void NativeButtonsHandler::EnqueueDisable() {
    if (_clicks) ++_blockRequests;
}

void NativeButtonsHandler::DequeueDisable() {
    // A surplus release is ignored, so the count can't fall below zero.
    if (_clicks && _blockRequests > 0) --_blockRequests;
}

Core::Coroutines::Coroutine NativeButtonsHandler::Watch() {
    for (;;) {
        if (_blockRequests == 0 && Kit::Input::WentDown(Kit::Key::Escape)) Press();
        co_yield 0;
    }
}

void NativeButtonsHandler::Press() {
    const auto click = Core::Make<ClickInfo>();
    // The temporary reference keeps the subject alive if a subscriber disposes of this handler
    // during the call; for the same reason _lateClicks is tested again below.
    Core::Ref(_clicks)->OnNext(click);
    if (!click->Handled) click->Handled = Core::Client::Engine::UI::BackKey::PressInFront();
    if (!click->Handled && _lateClicks) Core::Ref(_lateClicks)->OnNext(click);
}

void NativeButtonsHandler::Reset() {
    Dispose();
    Initialize();
}

void NativeButtonsHandler::Dispose() {
    _blockRequests = 0;
    _coroutines.Kill();
    if (const auto clicks = std::exchange(_clicks, nullptr)) clicks->Dispose();
    if (const auto clicks = std::exchange(_lateClicks, nullptr)) clicks->Dispose();
}

} // namespace Game::Client::Engine::App
