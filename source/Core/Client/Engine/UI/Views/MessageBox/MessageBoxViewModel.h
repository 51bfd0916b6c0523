/*
 * Gives the message box's template localised texts and flags from the models, and passes clicks
 * and closing back to them. The view models keep no copy of the answers, so the models decide what
 * a press does.
 */
#pragma once

#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"
#include "Core/Client/UI/ViewModelBase.h"

namespace Core::Client::Engine::UI::Views::MessageBox {

using namespace Client::UI;
using namespace Client::UI::Models::MessageBox;

class MessageBoxButtonViewModel : public ViewModelBase<MessageBoxButtonModel> {
    CLASS(MessageBoxButtonViewModel, ViewModelBase<MessageBoxButtonModel>)
    COMPUTED(Caption, std::string) { return Localize(Model->Caption()); }
    COMPUTED(IsHighlighted, bool) { return Model->IsHighlighted(); }
    METHOD(ClickHandler) { Model->Click(); }
};

class MessageBoxViewModel : public ViewModelBase<MessageBoxModel> {
    CLASS(MessageBoxViewModel, ViewModelBase<MessageBoxModel>, Screen<"screens/messagebox">)
    COMPUTED(Title, std::string) { return Localize(Model->Title()); }
    COMPUTED(Message, std::string) { return Localize(Model->Message()); }
    COMPUTED(EnableCloseButton, bool) { return Model->HaveCloseAction(); }
    // Taken from the model's buttons, which callers such as WithButton add after the box is shown.
    PROPERTY(Buttons, ViewModelCollection<MessageBoxButtonViewModel, &MessageBoxModel::Buttons>);
    METHOD(Close) { Model->Close(); }
    METHOD(Refuse) { Model->Refuse(); }
};

} // namespace Core::Client::Engine::UI::Views::MessageBox
