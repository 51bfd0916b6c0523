#pragma once

#include "Core/Client/Engine/UI/Views/InfoMessage/InfoMessageViewModel.h"
#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Core/Client/UI/IUIManager.h"

namespace Core::Client::Engine::UI::Extensions {

using Client::UI::IUIManager;
using Client::UI::Models::InfoMessage::InfoMessageModel;
using Client::UI::Models::MessageBox::MessageBoxModel;

// All texts are locale keys. When a notice can't be shown, its model is empty.

Ref<InfoMessageModel> InfoMessage(IUIManager& manager, std::string message);
Ref<MessageBoxModel> SystemMessage(IUIManager& manager, std::string title, std::string message);
/// The same box, with more to press. Without a box they do nothing.
Ref<MessageBoxModel> WithButton(Ref<MessageBoxModel> box, std::string caption, std::function<void()> action,
                                bool isHighlighted = false);
Ref<MessageBoxModel> WithCloseButton(Ref<MessageBoxModel> box, std::function<void()> action);
/// Something went wrong, and one may try again.
void NonCriticalErrorNotification(IUIManager& manager);

} // namespace Core::Client::Engine::UI::Extensions
