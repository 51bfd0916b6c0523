#pragma once

#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/PointerEvents.h"

namespace Kit {

/// What the graphic of a control is multiplied by in each of its states.
struct ColorBlock {
    RECORD(ColorBlock);
    Color Normal = Color::White;
    Color Highlighted = {0.96f, 0.96f, 0.96f};
    Color Pressed = {0.78f, 0.78f, 0.78f};
    Color Selected = {0.96f, 0.96f, 0.96f};
    Color Disabled = {0.78f, 0.78f, 0.78f, 0.5f};
    float Multiplier = 1;
    float FadeTime = 0.1f; // in seconds, also while game time stands still
};

/// Something to press. It shows by colours how it is; the one that was pressed last is selected.
class Control : public Component, public IPointerPress, public IPointerHover {
    CLASS(Control, Component)
    PROPERTY(Interactable, bool) = true;
    PROPERTY(Colors, ColorBlock);
    FIELD(Target, Handle<Graphic>) = {}; // takes on the colours; none is the graphic of its own object
    FIELD(PressedScale, float) = 1;      // of the whole object, reached as the colours are
public:
    /// Interactable with all groups above.
    bool CanInteract() const;
    /// As if it were clicked.
    virtual void Submit() {}

    static Handle<Control> Selected() { return _selected; }
    /// None takes the selection away.
    static void Select(Handle<Control> control);

    /// Turns to the colour of its state.
    void ShowState();

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

protected:
    void OnAppear() override;
    void OnVanish() override;
    void OnAdvance() override;
    void OnChanged(const Core::Member& member) override { ShowState(); }

private:
    Color ColorOfState() const;
    void ShowScale(float scale);
    Handle<Graphic> Shown() const { return Target ? Target : Object()->Get<Graphic>(); }

    static inline Handle<Control> _selected;

    bool _isPressed = false;
    bool _isUnderPointer = false;
    Color _from; // of the fade that is under way
    Color _to = Color::White;
    float _scaleFrom = 1;
    float _scaleTo = 1;
    float _scale = 1; // that it has given the object
    float _fade = 1;  // how far it is
};

} // namespace Kit
