/*
 * Sends the back key to the view whose view model has the focus, by way of the last BackKey found
 * below it. Without a focused view the key isn't spent.
 */
#include "Core/Client/Engine/UI/BackKey.h"

#include "Core/Client/Engine/UI/UILayer.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"

namespace Core::Client::Engine::UI {

MEMBERS(BackKey);

bool BackKey::PressInFront() {
    const auto views = Kit::Scene::FindAll<View>();
    const auto front = std::ranges::find_if(views, [](const auto& view) {
        const auto screen = As<Client::UI::ViewModel>(view->Source());
        return screen && screen->IsFocused();
    });
    if (front == views.end()) return false;
    const auto& screen = *(*front)->Object();
    if (const auto keys = screen.GetAllBelow<BackKey>(); !keys.empty()) {
        const auto& top = keys.back();
        if (const auto button = top->Object()->Get<Kit::Button>())
            button->Submit();
        else
            top->Pressed.Invoke();
        return true;
    }
    const auto layer = screen.Parent()->Get<UILayer>();
    // A layer that names a Windows layer holds pages. A page without a BackKey lets the key pass
    // on, while other screens spend it.
    const bool isPage = layer && layer->Windows;
    return !isPage;
}

} // namespace Core::Client::Engine::UI
