#include "Core/Client/Engine/UI/ViewBase.h"

namespace Core::Client::Engine::UI {

MEMBERS(View);

void View::Show(Ref<ViewModel> viewModel) {
    SetSource(viewModel);
    OnInitialize();
    const auto read = [viewModel = Ptr<ViewModel>(viewModel)] {
        return std::pair(viewModel->IsInitialized(), viewModel->IsShown());
    };
    _following.push_back(Rx::Follow(read, [this](const auto& state) {
        const auto [isInitialized, isShown] = state;
        Object()->SetActive(isShown);
        if (!isInitialized && !IsSingle) Object()->Destroy();
    }));
}

void View::OnDestroy() {
    for (const auto& following : std::exchange(_following, {})) following.Dispose();
    if (Source()) OnDispose();
    Panel::OnDestroy();
}

} // namespace Core::Client::Engine::UI
