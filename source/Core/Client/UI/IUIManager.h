#pragma once

#include "Core/Client/UI/ViewModelBase.h"

namespace Core::Client::UI {

/// Opens the screens, and leads back from them. Whoever closes one disposes its model.
class IUIManager {
public:
    virtual ~IUIManager() = default;

    /// Shows the screen of a view model; gives its model, which the caller may fill. Empty when it can't be
    /// shown: the log says why.
    template <class TViewModel> Ref<typename TViewModel::ModelType> ShowView() {
        using Model = typename TViewModel::ModelType;
        const auto shown = Show(ClassOf<TViewModel>(), [](Container& services) -> Ref<ViewModel> {
            return ViewModel::Create<TViewModel>(services, ModelBase::Create<Model>(services));
        });
        return shown ? As<Model>(shown->GetModel()) : nullptr;
    }

    /// Closes all that lies above the first screen of the lowest layer.
    virtual void ToMainView() = 0;
    virtual void CloseLastView() = 0;
    virtual void ResetLayers() = 0;
    /// Before the hub or one of its pages.
    virtual bool ShowsWindow() const = 0;

protected:
    using Maker = Ref<ViewModel> (*)(Container& services);
    virtual Ref<ViewModel> Show(const ClassInfo& viewModel, Maker create) = 0;
};

template <class TViewModel> Ref<typename TViewModel::ModelType> ViewModel::Open() const {
    return _services->Resolve<IUIManager>()->ShowView<TViewModel>();
}

} // namespace Core::Client::UI
