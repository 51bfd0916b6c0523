#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Kit/Scene/SceneObject.h"

namespace Core::Client::Engine::UI {

class UIManager : public Client::UI::IUIManager {
    CLASS(UIManager, Client::UI::IUIManager)
public:
    UIManager(Container& services, Kit::Handle<Kit::SceneObject> root) : _services(services), _root(root) {}

protected:
    Ref<Client::UI::ViewModel> Show(const ClassInfo& viewModel,
                                    Ref<Client::UI::ViewModel> (*create)(Container& services)) override;

private:
    Container& _services;
    Kit::Handle<Kit::SceneObject> _root;
};

} // namespace Core::Client::Engine::UI
