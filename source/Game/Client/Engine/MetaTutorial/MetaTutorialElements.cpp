/*
 * Answers the tutorial's questions about the live screens by looking up objects below one root,
 * anew at each call, so a screen may come or go between two calls. What isn't found gives an empty
 * handle, false or a zero vector instead of an error. The input controller at the end keeps no
 * state; its caller has to remember what it has switched.
 */
#include "Game/Client/Engine/MetaTutorial/MetaTutorialElements.h"

#include "Core/Client/Engine/UI/UILayer.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/UiInput.h"

namespace Game::Client::Engine::MetaTutorial {

bool MetaTutorialUIElementProvider::GetViewVisibility(const Core::ClassInfo& viewModel) const {
    // A view without a source has no class to compare and is passed over. IsA lets a class derived
    // from the wanted one count, too.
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

bool MetaTutorialUIElementProvider::CanBePressed(const std::string& path) const {
    const auto object = FindByPath(_root, path);
    const auto button = object ? object->Get<Kit::Button>() : Kit::Handle<Kit::Button>();
    if (!button || !button->CanInteract()) return false;
    const auto rect = object->Get<Kit::UiRect>();
    const auto middle = rect->ToWorld(rect->Own().Center());
    // A canvas with a camera has its points in the world, which the camera must turn into screen
    // points; without one they are taken as screen points already.
    const auto canvas = Kit::UiScope::ContextAt(*object).Canvas;
    const auto hit =
        Kit::Graphic::TopHit(canvas && canvas->Camera ? canvas->Camera->ToScreen(middle) : middle.Flat());
    // The topmost graphic may be a label or picture inside the button, so the button above it is
    // compared. Anything else on top, such as another window, makes this false.
    return hit && hit->Object()->GetAbove<Kit::Button>() == button;
}

Core::Ref<Core::IDisposable>
MetaTutorialUIElementProvider::WaitButtonClick(const std::string& path, std::function<void()> onClick) const {
    const auto found = FindByPath(_root, path);
    const auto button = found ? found->Get<Kit::Button>() : Kit::Handle<Kit::Button>();
    if (!button) return nullptr;
    // Shared, because the listener needs the token that Add returns only after the listener has
    // been made, and the disposable needs the same one.
    const auto token = std::make_shared<Core::EventBase::Token>();
    const auto stop = [button, token] {
        if (button) button->Click.Remove(std::exchange(*token, 0));
    };
    *token = button->Click.Add([stop, onClick = std::move(onClick)] {
        // Stops listening before it tells, so onClick runs at most once even if it leads to
        // another press.
        stop();
        onClick();
    });
    return Core::Make<Core::Rx::AnonymousDisposable>(stop);
}

bool MetaTutorialUIElementProvider::IsMessageShown() const {
    const auto messages = _root->Find("Messages");
    const auto layer = messages ? messages->Get<Core::Client::Engine::UI::UILayer>()
                                : Kit::Handle<Core::Client::Engine::UI::UILayer>();
    return layer && layer->Count() > 0;
}

void MetaTutorialInputController::SetInputEnabled(bool isEnabled) const {
    // Hidden inputs are included, so that a screen shown again later has the right state.
    for (const auto& input : Kit::Scene::FindAll<Kit::UiInput>(Kit::Inactive::Include))
        input->SetEnabled(isEnabled); // its object is the canvas, which has to stay
}

} // namespace Game::Client::Engine::MetaTutorial
