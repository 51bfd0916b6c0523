#pragma once

#include "Core/Client/Engine/UI/UILayer.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/UI/IUIManager.h"
#include "Core/Extensions/IService.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Core::Client::Engine::UI {

/// Shows screens on the layers of the scene, and keeps the focus on the topmost one that is seen. A
/// template's `View` says on which layer it opens.
class UIManager final : public Client::UI::IUIManager, public IService {
    CLASS(UIManager, Client::UI::IUIManager)
public:
    using TemplateFinder = std::function<Ref<const Kit::ObjectTemplate>(std::string_view id)>;

    UIManager(Dep<ILogger> log, Container& services) : _log(std::move(log)), _services(services) {}

    /// Where the templates of screens are that the built-in content lacks.
    void SetTemplateFinder(TemplateFinder find) { _find = std::move(find); }

    void ToMainView() override;
    void CloseLastView() override;
    void ResetLayers() override;
    bool ShowsWindow() const override;

    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    /// Also ends the screens that are kept from one opening to the next.
    void Dispose() override;

protected:
    Ref<Client::UI::ViewModel> Show(const ClassInfo& viewModel, Maker create) override;

private:
    struct Screen {
        Kit::Handle<View> View;
        Ref<Client::UI::ViewModel> ViewModel;
    };
    Screen Open(const ClassInfo& viewModel, Maker create);
    Screen MakeScreen(const ClassInfo& viewModel, Maker create);
    void UpdateCurrentFocus();
    /// From the topmost down.
    static std::vector<Kit::Handle<UILayer>> Layers();
    /// Of those that take part in navigation.
    static std::vector<Kit::Handle<UILayer>> FilledLayers();

    Dep<ILogger> _log;
    Container& _services;
    TemplateFinder _find;
    std::map<const ClassInfo*, Screen> _kept;
};

} // namespace Core::Client::Engine::UI
