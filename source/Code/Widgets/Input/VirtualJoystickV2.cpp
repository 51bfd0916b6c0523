/*
 * Follows a press from `OnPointerDown` to `Reset` and tells it as activation, action, zone and
 * axis. `_pressedAt` marks the press: without it drags, releases and the hold timer do nothing.
 * `Evaluate` turns the finger's place into zone, axis and grip, measured from the background's
 * place.
 */
#include "Code/Widgets/Input/VirtualJoystickV2.h"

#include "Kit/Base/Time.h"
#include "Kit/Ui/ScreenPoint.h"

namespace Code::Widgets {

using Game::Client::UI::HUDSubSystems::TapDelay;
using Kit::Time;
using Kit::Vector2;

MEMBERS(VirtualJoystickV2);

void VirtualJoystickV2::OnPointerDown(const Kit::PointerEvent& event) {
    if (!IsInteractable()) return;
    SetActivationState(StickActivationState::Active);
    const auto finger = PlaceOf(event);
    if (IsFixedPosition) {
        // This also sets the zone, so it has to come before the zone is read. A press 60 away from
        // the middle steers at once with the default radii; one 40 away waits for a drag.
        const auto reach = Evaluate(finger);
        const bool isFree = ZoneState() == StickZoneState::Free;
        if (isFree) SetAxisIfMoved(reach.Axis);
        Put(*Grip, isFree ? reach.Grip : Middle());
    } else {
        // `Middle` reads the background, so distances now count from where the finger came down.
        Put(*Background, finger);
        Put(*Grip, finger);
        SetZoneState(StickZoneState::Tap);
    }
    ShowPressed(true);
    _pressedAt = Time::Unscaled();
}

void VirtualJoystickV2::OnDrag(const Kit::PointerEvent& event) {
    if (!IsInteractable() || !_pressedAt) return;
    const auto reach = Evaluate(PlaceOf(event));
    if (ZoneState() == StickZoneState::Tap) {
        // Back in the tap zone the axis is zero, but an action that is already Hold stays so.
        SetAxisIfMoved({});
        Put(*Grip, Middle());
        return;
    }
    // Leaving the tap zone is a hold at once, without waiting for `TapDelay`.
    SetActionState(StickActionState::Hold);
    SetAxisIfMoved(reach.Axis);
    Put(*Grip, reach.Grip);
}

void VirtualJoystickV2::OnPointerUp(const Kit::PointerEvent& event) {
    if (!IsInteractable() || !_pressedAt) return;
    // Set before the action, so that whoever hears Release finds the last direction. It also
    // renews the zone that the tap depends on.
    SetAxisIfMoved(Evaluate(PlaceOf(event)).Axis);
    if (ActionState() == StickActionState::None && ZoneState() == StickZoneState::Tap)
        SetActionState(StickActionState::Tap); // also when the frame took long
    else if (ActionState() == StickActionState::Hold)
        SetActionState(StickActionState::Release);
    Reset();
}

VirtualJoystickV2::Reach VirtualJoystickV2::Evaluate(Vector2 finger) {
    const auto way = finger - Middle();
    const float distance = Length(way);
    const auto direction = Normalized(way);
    const auto grip = direction * std::min(distance, GripMoveRadius);
    const bool follows = IsFollowToFinger && !IsFixedPosition;
    // Within `GripMoveRadius` this is the old middle. With a radius of 250 and a finger 300 away,
    // the middle moves 50 towards it.
    if (follows) Put(*Background, finger - grip);
    SetZoneState(distance <= TapZoneRadius    ? StickZoneState::Tap
                 : distance <= DeadZoneRadius ? StickZoneState::Dead
                                              : StickZoneState::Free);
    const float range = GripMoveRadius - TapZoneRadius;
    // With radii of 30 and 250, a distance of 140 gives 110 / 220 = 0.5.
    const float length = range > 0 ? Kit::Clamp01((distance - TapZoneRadius) / range) : 1;
    return {.Axis = direction * length, .Grip = follows ? finger : Middle() + grip};
}

void VirtualJoystickV2::Reset() {
    // Disabling and any change of focus lead here too, so without a press nothing may change.
    if (!_pressedAt) return;
    ShowPressed(false);
    Put(*Background, _rest);
    Put(*Grip, _rest);
    // Cleared before the setters, so that a listener that disables the stick doesn't run them a
    // second time.
    _pressedAt.reset();
    SetAxisIfMoved({});
    SetZoneState(StickZoneState::None);
    SetActionState(StickActionState::None);
    SetActivationState(StickActivationState::Inactive);
}

void VirtualJoystickV2::OnStart() {
    _rest = Middle();
}

void VirtualJoystickV2::OnUpdate() {
    if (!IsInteractable() || !_pressedAt || ActionState() != StickActionState::None) return;
    // Makes a hold of a finger that rests in the tap zone and sends no drags.
    if (Time::Unscaled() - *_pressedAt > TapDelay) SetActionState(StickActionState::Hold);
}

void VirtualJoystickV2::OnChanged(const Core::Member& member) {
    if (&member == &ActivationStateMember_())
        ActivationStateChanged.Invoke();
    else if (&member == &ActionStateMember_())
        ActionStateChanged.Invoke();
    else if (&member == &ZoneStateMember_())
        ZoneStateChanged.Invoke();
    else if (&member == &AxisMember_())
        AxisChanged.Invoke();
    else if (!IsInteractable())
        Reset();
}

void VirtualJoystickV2::SetAxisIfMoved(Vector2 axis) {
    const auto way = axis - Axis();
    if (Dot(way, way) >= 1e-10f) SetAxis(axis);
}

void VirtualJoystickV2::ShowPressed(bool isPressed) {
    if (AutoHideBackground) Background->Object()->SetActive(isPressed);
    if (RootCanvasGroup) RootCanvasGroup->SetAlpha(isPressed ? ActiveAlpha : InactiveAlpha);
}

Vector2 VirtualJoystickV2::PlaceOf(const Kit::PointerEvent& event) const {
    return Kit::ScreenToLocal(*Rectangle(), event.Position, event.Camera);
}

Vector2 VirtualJoystickV2::PlaceOf(const Kit::UiRect& part) const {
    return Rectangle()->ToLocal(part.Position()).Flat();
}

void VirtualJoystickV2::Put(Kit::UiRect& part, Vector2 place) const {
    part.SetPosition(Rectangle()->ToWorld(place));
}

} // namespace Code::Widgets
