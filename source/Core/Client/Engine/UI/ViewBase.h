#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Kit/Ui/Panel.h"

namespace Core::Client::Engine::UI {

using Client::UI::ModelBase;
using Client::UI::ViewModel;

/// The root of a screen's template. It is there as long as its view model is initialised, and seen while that
/// is shown.
class View : public Kit::Panel {
    CLASS(View, Kit::Panel)
    FIELD(Layer, Text);            // the name of a UILayer's object
    FIELD(IsSingle, bool) = false; // it is hidden at its end and serves the next time
public:
    /// The view model is initialised. A single view gets the same one each time.
    void Show(const Ref<ViewModel>& viewModel);

protected:
    virtual void OnInitialize() {}
    virtual void OnDispose() {}
    void OnDestroy() override;

private:
    void End();

    std::vector<Rx::Subscription> _following;
    bool _isInitialized = false;
};

/// For a view with code of its own; the template names it in place of "View".
template <class TViewModel> class ViewBase : public View {
    CLASS(ViewBase, View)
protected:
    TViewModel& ViewModel() const { return static_cast<TViewModel&>(*Source()); }
};
template <class TViewModel> TEMPLATE_MEMBERS(ViewBase<TViewModel>)

} // namespace Core::Client::Engine::UI
