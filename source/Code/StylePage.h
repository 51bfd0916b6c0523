#pragma once

#include "Core/Client/UI/IUIManager.h"

namespace Code {

class StylePageModel : public Core::Client::UI::ModelBase {
    CLASS(StylePageModel, Core::Client::UI::ModelBase)
public:
    std::function<void()> Leave;
};

/// Shows the parts that screens are made of, side by side. The program opens it as long as there is no hub.
class StylePageViewModel : public Core::Client::UI::ViewModelBase<StylePageModel> {
    CLASS(StylePageViewModel, Core::Client::UI::ViewModelBase<StylePageModel>,
          Core::Client::UI::Screen<"screens/stylepage">)
    METHOD(LeaveClickHandler); // asks first

public:
    explicit StylePageViewModel(Core::Dep<Core::Client::UI::IUIManager> uiManager)
        : _uiManager(std::move(uiManager)) {}

private:
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
};

} // namespace Code
