/*
 * Builds the buttons of a message box and ends it by a button, by Close or from outside. All these
 * ways lead to OnDispose, which runs the close actions that are still in the list.
 */
#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"

namespace Core::Client::UI::Models::MessageBox {

MEMBERS(MessageBoxButtonModel);
MEMBERS(MessageBoxModel);

void MessageBoxModel::AddButtons(const std::vector<ButtonData>& buttons) {
    Buttons.AddRange(buttons, [&](MessageBoxButtonModel& button, const ButtonData& data) {
        button.SetCaption(data.Caption);
        button.SetIsHighlighted(data.IsHighlighted);
        button.DoesNothing = !data.Action;
        button.Click = [this, action = data.Action] {
            // Must precede SafeDispose, whose OnDispose would run them.
            _closeActions.clear(); // he has answered
            if (action) action();
            // The action may have ended the box itself; then this does nothing.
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
    RunCloseActions();
    SafeDispose();
}

void MessageBoxModel::RunCloseActions() {
    // The list is emptied before the first call, so an action that calls Close, or the OnDispose
    // that follows, doesn't run them twice.
    for (const auto& action : std::exchange(_closeActions, {}))
        if (action) action();
}

void MessageBoxModel::Refuse() {
    if (std::ranges::any_of(Buttons.Items(), [](const auto& button) { return button->DoesNothing; })) Close();
}

void MessageBoxModel::OnDispose() {
    RunCloseActions();
    Buttons.Clear();
    SetHaveCloseAction(false);
}

} // namespace Core::Client::UI::Models::MessageBox
