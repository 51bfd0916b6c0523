#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"

namespace Core::Client::UI::Models::MessageBox {

MEMBERS(MessageBoxButtonModel);
MEMBERS(MessageBoxModel);

void MessageBoxModel::AddButton(std::string caption, std::function<void()> action, bool isHighlighted) {
    Buttons.AddNew([&](MessageBoxButtonModel& button) {
        button.SetCaption(std::move(caption));
        button.SetIsHighlighted(isHighlighted);
        button.Click = [this, action = std::move(action)] {
            if (action) action();
            SafeDispose();
        };
        button.Initialize();
    });
}

void MessageBoxModel::AddCloseCommand(std::function<void()> action) {
    _closeActions.push_back(std::move(action));
    SetHaveCloseAction(true);
}

void MessageBoxModel::Close() {
    for (const auto& action : std::vector(_closeActions))
        if (action) action();
    SafeDispose();
}

void MessageBoxModel::OnDispose() {
    Buttons.Clear();
    _closeActions.clear();
    SetHaveCloseAction(false);
}

} // namespace Core::Client::UI::Models::MessageBox
