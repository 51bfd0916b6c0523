#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/TopControlsContainer/TopControlsContainerModel.h"

namespace Game::Client::Engine::UI {

using Client::UI::TopControlsState;

/// Opens the bar when a screen first wants it, and again when it has ended.
class TopControlsController final : public Client::UI::ITopControlsController {
public:
    ~TopControlsController() override { Forget(); }

    TopControlsState State() const { return _state; }
    void SetState(TopControlsState state) override;
    void Dispose() override { Forget(); }

private:
    void Open();
    void Forget();

    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Ref<Client::UI::Models::TopControlsContainer::TopControlsContainerModel> _topControls;
    Core::Ref<Core::IDisposable> _following; // whether the bar is still there
    TopControlsState _state = TopControlsState::None;
};

} // namespace Game::Client::Engine::UI
