#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Kit/Ui/UiGroup.h"

namespace Core::Client::Engine::UI {

/// An object of the scene on which screens are shown. What comes later in the tree lies above.
class UILayer : public Kit::Component {
    CLASS(UILayer, Kit::Component)
    FIELD(IsStack, bool) = false;           // a new screen hides the one before; else it ends it
    FIELD(IgnoreLayersLogic, bool) = false; // never has the focus, and navigation leaves it alone
    /// Whose screens end when one opens here, as they would cover it.
    FIELD(Windows, Kit::Handle<UILayer>) = {};
    /// Isn't drawn while a screen is here, and doesn't hear of it.
    FIELD(Covered, Kit::Handle<Kit::UiGroup>) = {};

public:
    /// A screen leaves by itself when its view model ends, at any depth; `ended` runs then.
    void Add(Ref<Client::UI::ViewModel> viewModel, std::function<void()> ended);

    size_t Count() const { return _shown.size(); }
    /// A window is open on a layer in front of this one.
    bool IsBehindWindow() const;
    bool IsVisible() const { return !_shown.empty() && _shown.back().ViewModel->IsShown(); }
    /// The one on top has it.
    void SetFocus(bool isFocused);
    /// Ends the one on top, and shows the one below.
    void CloseTop();
    /// Ends all, without showing one of them on the way.
    void Reset();

protected:
    void OnDestroy() override { Reset(); }

private:
    struct Shown {
        Ref<Client::UI::ViewModel> ViewModel;
        Ref<Rx::CompositeDisposable> Following;
    };
    void Remove(const Client::UI::ViewModel& viewModel);
    void ShowCovered() const;

    std::vector<Shown> _shown; // the last is on top
};

} // namespace Core::Client::Engine::UI
