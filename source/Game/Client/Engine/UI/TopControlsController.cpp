/*
 * Translates a set of flags into the switches of the top bar. SetState opens the bar if there is
 * none, and Open follows the model so that Forget drops it when it ends; the next SetState then
 * opens a new one.
 */
#include "Game/Client/Engine/UI/TopControlsController.h"

#include "Game/Client/Engine/UI/ViewModels/TopControlsContainer/TopControlsContainerViewModel.h"

namespace Game::Client::Engine::UI {

void TopControlsController::SetState(TopControlsState state) {
    // Comes before _state is stored, since Forget, which may run while opening, resets it to None.
    if (!_topControls) Open();
    _state = state;
    if (!_topControls) return; // the log says why
    const auto has = [&](TopControlsState part) { return Core::HasFlags(state, part); };
    _topControls->SetIsVisible(has(TopControlsState::Visible));
    _topControls->SetShowBackButton(has(TopControlsState::BackButton));
    _topControls->SetShowSoftCurrenciesPanel(has(TopControlsState::SoftCurrencyPanel));
    _topControls->SetShowHardCurrenciesPanel(has(TopControlsState::HardCurrencyPanel));
    _topControls->SetIgnoreNativeBackBtn(has(TopControlsState::IgnoreNativeBackBtn));
    _topControls->SetShowSuperCurrenciesPanel(has(TopControlsState::SuperCurrencyPanel));
}

void TopControlsController::Open() {
    _topControls = _uiManager->ShowView<ViewModels::TopControlsContainer::TopControlsContainerViewModel>();
    if (!_topControls) return;
    // The model is captured as a bare pointer; _topControls keeps it alive.
    _following = Core::Rx::Follow([model = _topControls.Get()] { return model->IsInitialized(); },
                                  [this](bool isThere) {
                                      if (!isThere) Forget();
                                  });
}

void TopControlsController::Forget() {
    // The following ends before the model is let go, because it reads the model through that bare
    // pointer.
    if (const auto following = std::exchange(_following, nullptr)) following->Dispose();
    _topControls = nullptr;
    _state = TopControlsState::None;
}

} // namespace Game::Client::Engine::UI
