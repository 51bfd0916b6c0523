#pragma once

#include "Game/Client/UI/HUDSubSystems/StickStates.h"
#include "Kit/Ui/PointerEvents.h"
#include "Kit/Ui/UiGroup.h"

namespace Code::Widgets {

using Game::Client::UI::HUDSubSystems::StickActionState;
using Game::Client::UI::HUDSubSystems::StickActivationState;
using Game::Client::UI::HUDSubSystems::StickZoneState;

/// A stick under a finger. All distances are in the units of its own rectangle, so that they are as far on
/// every screen. It doesn't tell fingers apart.
class VirtualJoystickV2 final : public Kit::Component, public Kit::IPointerPress, public Kit::IPointerDrag {
    CLASS(VirtualJoystickV2, Kit::Component)
    PROPERTY(ActivationState, StickActivationState) = StickActivationState::Inactive;
    PROPERTY(ActionState, StickActionState) = StickActionState::None;
    PROPERTY(ZoneState, StickZoneState) = StickZoneState::None;
    PROPERTY(Axis, Kit::Vector2) = {}; // up to 1 long
    EVENT(ActivationStateChanged);
    EVENT(ActionStateChanged);
    EVENT(ZoneStateChanged);
    EVENT(AxisChanged);

    PROPERTY(IsInteractable, bool) = true;
    FIELD(IsFixedPosition, bool) = true;   // otherwise it jumps under the finger
    FIELD(IsFollowToFinger, bool) = false; // and then trails it, if it isn't fixed
    FIELD(TapZoneRadius, float) = 30;
    FIELD(DeadZoneRadius, float) = 50;
    FIELD(GripMoveRadius, float) = 250; // there the axis is 1 long

    FIELD(Background, Kit::Handle<Kit::UiRect>) = {}; // its place is the stick's middle
    FIELD(Grip, Kit::Handle<Kit::UiRect>) = {};
    FIELD(RootCanvasGroup, Kit::Handle<Kit::UiGroup>) = {}; // fades the whole stick
    FIELD(InactiveAlpha, float) = 0.5f;
    FIELD(ActiveAlpha, float) = 1;
    FIELD(AutoHideBackground, bool) = false;

public:
    void OnPointerDown(const Kit::PointerEvent& event) override;
    void OnDrag(const Kit::PointerEvent& event) override;
    void OnPointerUp(const Kit::PointerEvent& event) override;

protected:
    void OnStart() override;
    void OnEnable() override { ShowPressed(false); }
    void OnDisable() override { Reset(); }
    void OnFocus(bool hasFocus) override { Reset(); }
    void OnUpdate() override;
    void OnChanged(const Core::Member& member) override;

private:
    struct Reach {
        Kit::Vector2 Axis, Grip;
    };
    /// Moves the middle after the finger, where it follows, and tells the zone.
    Reach Evaluate(Kit::Vector2 finger);
    Kit::Vector2 PlaceOf(const Kit::PointerEvent& event) const;
    Kit::Vector2 Middle() const { return PlaceOf(*Background); }
    Kit::Vector2 PlaceOf(const Kit::UiRect& part) const;
    void Put(Kit::UiRect& part, Kit::Vector2 place) const;
    void SetAxisIfMoved(Kit::Vector2 axis);
    void ShowPressed(bool isPressed);
    void Reset();

    std::optional<double> _pressedAt;
    Kit::Vector2 _rest;
};

} // namespace Code::Widgets
