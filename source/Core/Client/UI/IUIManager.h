#pragma once

#include "Core/Client/UI/ViewModelBase.h"

namespace Core::Client::UI {

/// Opens and closes the screens.
class IUIManager {
public:
    virtual ~IUIManager() = default;

    /// Shows the screen of a view model; gives its model, which the caller may fill. Empty when it can't be
    /// shown.
    template <class TViewModel> Ref<typename TViewModel::ModelType> ShowView() {
        using Model = typename TViewModel::ModelType;
        const auto shown = Show(ClassOf<TViewModel>(), [](Container& services) -> Ref<ViewModel> {
            return ViewModel::Create<TViewModel>(services, ModelBase::Create<Model>(services));
        });
        return shown ? As<Model>(shown->GetModel()) : nullptr;
    }

protected:
    virtual Ref<ViewModel> Show(const ClassInfo& viewModel,
                                Ref<ViewModel> (*create)(Container& services)) = 0;
};

} // namespace Core::Client::UI
