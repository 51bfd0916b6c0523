/*
 * Asks for consent as a coroutine: Verify shows the dialog and looks for its answer on each pass,
 * and CancelVerification disposes of the open dialog.
 */
#include "Game/Client/Engine/App/PrivacyPolicyApplier.h"

#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"

namespace Game::Client::Engine::App {

Core::Coroutines::Coroutine PrivacyPolicyApplier::Verify() {
    if (IsAccepted()) co_return;
    if (_question) Core::Fail(Core::ErrorKind::InvalidOperation, "Run privacy policy verification twice!");
    _question = _uiManager->ShowView<UI::ViewModels::Dialogs::PrivacyPolicyViewModel>();
    // Without a dialog the flow ends unanswered, and _isUserAgreed stays false.
    if (!_question) co_return;
    while (!_question->IsAccepted()) co_yield 0;
    _isUserAgreed = *_question->IsAccepted();
    _question = nullptr;
}

void PrivacyPolicyApplier::CancelVerification() {
    if (const auto question = std::exchange(_question, nullptr)) question->SafeDispose();
}

} // namespace Game::Client::Engine::App
