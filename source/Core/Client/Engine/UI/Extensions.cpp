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

void NonCriticalErrorNotification(IUIManager& manager) {
    const auto box = SystemMessage(manager, "ERROR_FATAL_TITLE", "ERROR_FATAL_MESSAGE_TRY_AGAIN");
    if (box) box->AddButton("ERROR_MESSAGEBOX_BUTTON_OK", nullptr, true);
}

} // namespace Core::Client::Engine::UI::Extensions
