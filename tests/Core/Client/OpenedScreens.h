#pragma once

#include "Core/Client/UI/IUIManager.h"

#include <set>

namespace Core::Client::UI {

/// Models and view models of screens, without anything to look at.
class OpenedScreens : public IUIManager {
public:
    explicit OpenedScreens(Container& services) : _services(services) {}

    /// Of those that are open, in order.
    std::string Names() const {
        std::string names;
        for (const auto& screen : All)
            if (screen->IsInitialized()) names += std::string(screen->Class().ShortName()) + " ";
        return names;
    }
    template <class TViewModel> Ref<TViewModel> Last() const {
        return All.empty() ? nullptr : As<TViewModel>(All.back());
    }

    void ToMainView() override {}
    void CloseLastView() override {
        if (!All.empty()) All.back()->GetModel()->SafeDispose();
    }
    void ResetLayers() override {}
    bool ShowsWindow() const override { return false; }

    std::vector<Ref<ViewModel>> All;
    std::set<std::string, std::less<>> Broken; // view models of screens that can't be opened

protected:
    Ref<ViewModel> Show(const ClassInfo& type, Maker create) override {
        if (Broken.contains(type.ShortName())) return nullptr;
        const auto screen = create(_services);
        screen->GetModel()->Initialize();
        screen->Initialize();
        All.push_back(screen);
        return screen;
    }

private:
    Container& _services;
};

} // namespace Core::Client::UI
