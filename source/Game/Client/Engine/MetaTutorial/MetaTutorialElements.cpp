#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/UiInput.h"

namespace Game::Client::Engine::MetaTutorial {

bool MetaTutorialUIElementProvider::GetViewVisibility(const Core::ClassInfo& viewModel) const {
    return std::ranges::any_of(_root->GetAllBelow<Core::Client::Engine::UI::View>(), [&](const auto& view) {
        return view->Source() && view->Source()->Class().IsA(viewModel);
    });
}

Kit::Handle<Kit::UiRect> MetaTutorialUIElementProvider::GetUIElementTransform(const std::string& path) const {
    const auto found = FindByPath(_root, path);
    return found ? found->Get<Kit::UiRect>() : Kit::Handle<Kit::UiRect>();
}

bool MetaTutorialUIElementProvider::GetUIElementVisibility(const std::string& path) const {
    const auto found = FindByPath(_root, path);
    return found && found->IsActiveInScene();
}

Kit::Vector3 MetaTutorialUIElementProvider::GetUIElementPosition(const std::string& path) const {
    const auto found = GetUIElementTransform(path);
    return found ? found->ToWorld(found->Own().Center()) : Kit::Vector3();
}

Kit::Vector2 MetaTutorialUIElementProvider::GetUIElementSize(const std::string& path) const {
    const auto found = GetUIElementTransform(path);
    return found ? found->Size() : Kit::Vector2();
}

void MetaTutorialUIElementProvider::WaitButtonClick(const std::string& path,
                                                    std::function<void()> onClick) const {
    const auto found = FindByPath(_root, path);
    const auto button = found ? found->Get<Kit::Button>() : Kit::Handle<Kit::Button>();
    if (!button) return;
    const auto token = std::make_shared<Core::EventBase::Token>();
    *token = button->Click.Add([button, token, onClick] {
        button->Click.Remove(*token);
        onClick();
    });
}

void MetaTutorialInputController::SetInputEnabled(bool isEnabled) const {
    for (const auto& input : Kit::Scene::FindAll<Kit::UiInput>(Kit::Inactive::Include))
        input->SetEnabled(isEnabled); // its object is the canvas, which has to stay
}

} // namespace Game::Client::Engine::MetaTutorial
