#include "Core/Client/Engine/UI/UIManager.h"

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Logging/LogManager.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Core::Client::Engine::UI {

MEMBERS(UIManager);

using Kit::ObjectTemplate;

Ref<ViewModel> UIManager::Show(const ClassInfo& info, Ref<ViewModel> (*create)(Container& services)) {
    try {
        const auto screen = Kit::Assets::Find<ObjectTemplate>(info.Mark<Client::UI::ScreenResource>()->Id);
        const auto layer = _root->Find(std::string(screen->Root().Get<View>()->Layer));
        const auto view = screen->Root().Copy({.Parent = layer, .IsInactive = true})->Get<View>();

        const auto viewModel = create(_services);
        viewModel->GetModel()->Initialize();
        viewModel->Initialize();
        view->Show(viewModel);
        viewModel->SetIsShown(true);
        return viewModel;
    } catch (const std::exception& error) {
        LogManager::GetLogger<UIManager>()->Error("Unable to show view!", error);
        return nullptr;
    }
}

} // namespace Core::Client::Engine::UI
