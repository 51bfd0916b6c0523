#pragma once

#include "Kit/Ui/Control.h"
#include "Kit/Ui/Label.h"

namespace Kit {

/// Shows one of several texts. A click opens the list of all, a click on one of them chooses it.
class Dropdown : public Control, public IPointerClick {
    CLASS(Dropdown, Control)
    PROPERTY(Options, Core::List<std::string>) = Core::New;
    PROPERTY(Selected, std::string); // an unknown one shows the first
    FIELD(Caption, Handle<Label>) = {};
    FIELD(List, Handle<SceneObject>) = {}; // shown while it is open; lays out its rows
    /// Copied into the list for each text: a button with a label below it.
    FIELD(Row, Handle<SceneObject>) = {};
    EVENT(Changed, std::string) // by a choice
public:
    int Index() const;
    void Submit() override;
    void OnPointerClick(const PointerEvent& event) override { Submit(); }

protected:
    void OnAppear() override;
    void OnChanged(const Core::Member& member) override;

private:
    void Open();
    void Choose(const std::string& option);
    void ShowCaption();
};

} // namespace Kit
