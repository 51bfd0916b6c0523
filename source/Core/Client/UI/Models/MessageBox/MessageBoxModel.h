#pragma once

#include "Core/Client/UI/ModelBase.h"

namespace Core::Client::UI::Models::MessageBox {

class MessageBoxButtonModel : public ModelBase {
    CLASS(MessageBoxButtonModel, ModelBase)
    PROPERTY(Caption, std::string); // a locale key, like the other texts
    PROPERTY(IsHighlighted, bool) = false;

public:
    std::function<void()> Click;
    bool DoesNothing = false; // but end the box
};

/// A question or a notice. Any answer ends it.
class MessageBoxModel : public ModelBase {
    CLASS(MessageBoxModel, ModelBase)
    PROPERTY(Title, std::string);
    PROPERTY(Message, std::string);
    PROPERTY(HaveCloseAction, bool) = false;

public:
    ModelCollection<MessageBoxButtonModel> Buttons{*this};

    struct ButtonData {
        std::string Caption;
        std::function<void()> Action; // may be empty: any button closes the box
        bool IsHighlighted = false;
    };
    void AddButton(std::string caption, std::function<void()> action, bool isHighlighted = false) {
        AddButtons({{std::move(caption), std::move(action), isHighlighted}});
    }
    void AddButtons(const std::vector<ButtonData>& buttons);
    /// Without an answer: he closes the box, or something takes it away.
    void AddCloseCommand(std::function<void()> action);
    void Close();
    /// By the answer that does nothing, if there is one.
    void Refuse();

protected:
    void OnDispose() override;

private:
    void RunCloseActions();

    std::vector<std::function<void()>> _closeActions;
};

} // namespace Core::Client::UI::Models::MessageBox
