#pragma once

#include "Kit/Ui/Control.h"
#include "Kit/Ui/Label.h"

namespace Kit {

/// A line of text that somebody types. A click begins it; a touch elsewhere and Return end it.
class InputField : public Control, public IPointerClick {
    CLASS(InputField, Control)
    PROPERTY(Text, std::string);
    FIELD(Label, Handle<Kit::Label>) = {}; // shows it; moves when the text is longer
    FIELD(Caret, Handle<UiRect>) = {};     // below the label, at its left side; covers what is selected
    FIELD(Hint, Handle<SceneObject>) = {}; // shown while there is no text
    FIELD(MaxLength, int) = 0;             // in characters; 0 is any
    FIELD(SelectsAllOnFocus, bool) = false;
    EVENT(Changed, std::string) // by typing
    EVENT(Ended, std::string)
    EVENT(Entered) // by Return, unless it is empty
public:
    /// Also opens the keyboard of the screen.
    void Activate();
    /// What is selected stays so.
    void Deactivate();
    bool IsActivated() const { return _isActivated; }

    void Submit() override { Activate(); }
    void OnPointerClick(const PointerEvent& event) override { Activate(); }

protected:
    void OnAppear() override;
    void OnVanish() override;
    void OnUpdate() override;
    void OnChanged(const Core::Member& member) override;

private:
    bool IsTouchedElsewhere() const;
    /// Takes the place of what is selected.
    void Put(std::string_view typed);
    void MoveTo(size_t place);
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    float WidthUpTo(size_t place) const;
    void Show();

    bool _isActivated = false;
    size_t _caret = 0; // bytes before it
    size_t _mark = 0;  // the other end of what is selected
    float _scroll = 0; // how far the label has moved to the left
};

} // namespace Kit
