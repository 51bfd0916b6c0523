/*
 * Opens notice screens through the UI manager and fills in their models once they are shown. The
 * box helpers accept an empty box and hand back what they got, so calls can be nested without a
 * check between them.
 */
#include "Core/Client/Engine/UI/Extensions.h"

namespace Core::Client::Engine::UI::Extensions {

Ref<InfoMessageModel> InfoMessage(IUIManager& manager, std::string message) {
    const auto model = manager.ShowView<Views::InfoMessage::InfoMessageViewModel>();
    if (model) model->SetMessageText(std::move(message));
    return model;
}

Ref<MessageBoxModel> SystemMessage(IUIManager& manager, std::string title, std::string message) {
    const auto model = manager.ShowView<Views::MessageBox::MessageBoxViewModel>();
    if (!model) return nullptr;
    model->SetTitle(std::move(title));
    model->SetMessage(std::move(message));
    return model;
}

// The box is returned even when it is empty, so the next helper in a chain does nothing either.
Ref<MessageBoxModel> WithButton(Ref<MessageBoxModel> box, std::string caption, std::function<void()> action,
                                bool isHighlighted) {
    if (box) box->AddButton(std::move(caption), std::move(action), isHighlighted);
    return box;
}

Ref<MessageBoxModel> WithCloseButton(Ref<MessageBoxModel> box, std::function<void()> action) {
    if (box) box->AddCloseCommand(std::move(action));
    return box;
}

void NonCriticalErrorNotification(IUIManager& manager) {
    // The inner call shows the box before the button is added. The null action means that the
    // button brings nothing of its own to run.
    WithButton(SystemMessage(manager, "ERROR_FATAL_TITLE", "ERROR_FATAL_MESSAGE_TRY_AGAIN"),
               "ERROR_MESSAGEBOX_BUTTON_OK", nullptr, true);
}

} // namespace Core::Client::Engine::UI::Extensions
