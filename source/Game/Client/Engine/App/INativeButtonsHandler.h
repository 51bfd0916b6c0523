#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::App {

using Client::App::ClickInfo;
using Client::App::INativeButtonsHandler;

/// A screen that the back button can close.
class IBackButton {
public:
    virtual ~IBackButton() = default;
    virtual void CloseClickHandler() = 0;
};

/// As long as the screen's model lasts, the button closes the screen when that has the focus.
template <class TViewModel>
void SubscribeNativeBackButton(TViewModel& viewModel, INativeButtonsHandler& nativeButtonsHandler) {
    viewModel.GetModel()->CompositeDisposable()->Add(nativeButtonsHandler.OnNativeButtonClicked().Subscribe(
        [&viewModel](const Core::Ref<ClickInfo>& click) {
            if (click->Handled || !viewModel.IsFocused() || !viewModel.GetModel()->IsInitialized()) return;
            click->Handled = true;
            viewModel.CloseClickHandler();
        }));
}

} // namespace Game::Client::Engine::App
