/*
 * Declares the screen that covers the others during blocking operations. Blocked changes at once,
 * Alpha with a delay, and both are driven by Block, which also keeps the native buttons in step.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/Engine/Tween/TweenManager.h"

namespace Game::Client::Engine::UI::ViewModels::RequestHandler {

using Core::Client::UI::ModelBase;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// Lies above everything while operations block the screen. It is seen only when they take long.
class RequestHandlerViewModel : public ViewModelBase<ModelBase> {
    CLASS(RequestHandlerViewModel, ViewModelBase<ModelBase>, Screen<"prefabs_screens_requesthandlerscreen">)
    PROPERTY(Blocked, bool) = false;
    // Stays at 0 for half a second after blocking, then rises to 1 within a second.
    PROPERTY(Alpha, float) = 0;

protected:
    void OnInitialize() override;
    // Gives the native buttons back if an operation is still running. Otherwise it changes
    // nothing.
    void OnDispose() override { Block(false); }

private:
    void Block(bool isBlocked);

    Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    // Kept so that unblocking can stop it halfway. Null while nothing is blocked.
    Core::Ref<Tween::Tween> _fade;
};

} // namespace Game::Client::Engine::UI::ViewModels::RequestHandler
