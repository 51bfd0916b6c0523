/*
 * Ties a view's object to its view model. Show starts a follower that switches the object on and
 * off, and ends the view with its view model.
 */
#include "Core/Client/Engine/UI/ViewBase.h"

namespace Core::Client::Engine::UI {

MEMBERS(View);

void View::Show(const Ref<ViewModel>& viewModel) {
    _isInitialized = true;
    // A single view that is shown again already has its follower, and a second would repeat each
    // step.
    if (Source() == viewModel) return OnInitialize();
    SetSource(viewModel);
    OnInitialize();
    const auto read = [viewModel = Ptr<ViewModel>(viewModel)] {
        return std::pair(viewModel->IsInitialized(), viewModel->IsShown());
    };
    _following.push_back(Rx::Follow(read, [this](const auto& state) {
        const auto [isInitialized, isShown] = state;
        Object()->SetActive(isShown);
        if (isInitialized) return;
        End();
        if (!IsSingle) Object()->Destroy();
    }));
}

void View::End() {
    // Both the follower and OnDestroy come here, and the flag lets OnDispose run once for each
    // Show.
    if (std::exchange(_isInitialized, false)) OnDispose();
}

void View::OnDestroy() {
    for (const auto& following : std::exchange(_following, {})) following.Dispose();
    End();
    Panel::OnDestroy();
}

} // namespace Core::Client::Engine::UI
