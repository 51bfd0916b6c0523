/*
 * Gathers what the device reports in the _next fields and in a queue of pointer changes; Advance
 * makes the state of a frame from them. Reports that come later show in the next frame, except for
 * sticks, whose values count at once. The mouse and the finger with id 0 are one pointer, which
 * also works the Mouse key.
 */
#include "Kit/Input/Input.h"

#include "Core/Base/Error.h"

namespace Kit {

size_t Input::FindAxis(std::string_view name) {
    const auto found = std::ranges::find(_axes, name, &InputAxis::Name);
    if (found == _axes.end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "There is no input axis \"{0}\"", name);
    return static_cast<size_t>(found - _axes.begin());
}

float Input::Axis(size_t axis) {
    const InputAxis& from = _axes[axis];
    const auto isHeld = [](int key) { return IsHeld(key); };
    // Several held keys on one side count as one, and both sides together cancel out.
    const float keys = static_cast<float>(std::ranges::any_of(from.Higher, isHeld)) -
                       static_cast<float>(std::ranges::any_of(from.Lower, isHeld));
    const bool hasStick = from.Stick >= 0 && static_cast<size_t>(from.Stick) < _sticks.size();
    const float stick =
        (hasStick ? _sticks[static_cast<size_t>(from.Stick)] : 0) * (from.IsReversed ? -1 : 1);
    // Beyond the dead zone the stick counts in full: with a zone of 0.2, 0.2 gives 0 and 0.3 gives
    // 0.3. A held key plus a stick at 0.5 ends at 1.
    return std::clamp(keys + (std::abs(stick) > from.DeadZone ? stick : 0), -1.0f, 1.0f);
}

void Input::SetKey(int key, bool isDown) {
    // A report that changes nothing is dropped, so a key that stays held isn't pressed anew;
    // RepeatKey is the way for repeats.
    if (key < 0 || key >= Key::Count || _nextHeld[static_cast<size_t>(key)] == isDown) return;
    _nextHeld[static_cast<size_t>(key)] = isDown;
    (isDown ? _nextDown : _nextUp)[static_cast<size_t>(key)] = true;
    if (key == Key::Mouse)
        _changes.push_back({0, _nextMouse, isDown ? PointerPhase::Began : PointerPhase::Ended});
}

void Input::RepeatKey(int key) {
    if (key >= 0 && key < Key::Count) _nextStruck[static_cast<size_t>(key)] = true;
}

void Input::MoveMouse(Vector2 position) {
    _nextMouse = position;
    _isNextOverScreen = true;
    if (_nextHeld[Key::Mouse]) _changes.push_back({0, position, PointerPhase::Moved});
}

void Input::Touch(int id, Vector2 position, PointerPhase phase) {
    if (id == 0) {
        // Comes first, because SetKey records the pointer's change at _nextMouse.
        MoveMouse(position);
        if (phase != PointerPhase::Moved) SetKey(Key::Mouse, phase == PointerPhase::Began);
        // MoveMouse has just set this to true, so a lifted finger must correct it afterwards.
        _isNextOverScreen = phase != PointerPhase::Ended;
    } else if (_isMultiTouch || phase != PointerPhase::Began) { // a finger that is down already still ends
        _changes.push_back({id, position, phase});
    }
}

void Input::MoveStick(size_t stick, float value) {
    if (stick < _sticks.size()) _sticks[stick] = value;
}

void Input::Advance() {
    if (_source) _source->Read();
    // A key pressed and released between two frames is both down and up in this one, though not
    // held.
    _down = std::exchange(_nextDown, {});
    _up = std::exchange(_nextUp, {});
    _held = _nextHeld;
    // Needs the new _down: a fresh press counts as struck just like a repeat.
    _struck = std::exchange(_nextStruck, {}) | _down;
    _mouse = _nextMouse;
    _isOverScreen = _isNextOverScreen;
    _typed = std::exchange(_nextTyped, {});

    // An ended pointer has been shown for one frame by now and goes before new changes are taken,
    // so that its id can begin again.
    std::erase_if(_pointers, [](const Pointer& pointer) { return pointer.Phase == PointerPhase::Ended; });
    for (Pointer& pointer : _pointers) pointer.Phase = PointerPhase::Moved;
    // Nobody may miss that a finger came or went: what would hide it waits for the next frame.
    std::erase_if(_changes, [waiting = std::bitset<32>()](const Pointer& change) mutable {
        const size_t id = static_cast<size_t>(change.Id) % waiting.size();
        // Once a change waits, later ones of that finger wait too, which keeps their order. Ids
        // that share a remainder, such as 1 and 33, hold each other up as well.
        waiting[id] = waiting[id] || !Take(change);
        return !waiting[id];
    });
}

// Returns false when the change has to wait. A finger that begins and ends within one frame shows
// Began now; its end is refused, taken in the next frame and removed in the one after.
bool Input::Take(const Pointer& change) {
    const auto known = std::ranges::find(_pointers, change.Id, &Pointer::Id);
    if (known == _pointers.end()) {
        if (change.Phase == PointerPhase::Began) _pointers.push_back(change);
        return true; // others than that are left from a reset
    }
    if (known->Phase != PointerPhase::Moved && change.Phase != PointerPhase::Moved) return false;
    // A movement updates the position but leaves Began or Ended visible for this frame.
    if (known->Phase == PointerPhase::Moved) known->Phase = change.Phase;
    known->Position = change.Position;
    return true;
}

// Forgets held keys and fingers too, so the later release of one has no effect. Axes and the
// source stay.
void Input::Reset() {
    _down = _held = _up = _struck = _nextDown = _nextHeld = _nextUp = _nextStruck = {};
    _pointers.clear();
    _changes.clear();
    _sticks = {};
    _mouse = _nextMouse = {};
    _isOverScreen = _isNextOverScreen = true;
    _typed.clear();
    _nextTyped.clear();
    _isMultiTouch = true;
}

} // namespace Kit
