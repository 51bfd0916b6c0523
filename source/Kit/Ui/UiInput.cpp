/*
 * Follows each pointer from press to release and sends hover, press, drag and click events to the
 * objects under it. OnAdvance matches the frame's pointers with the stored touches by id and takes
 * them through Begin, Move and End. The receivers are chosen once, at the press, so a drag keeps
 * its object even when the finger leaves it. Callbacks may change the scene, so handles are
 * checked again before each call.
 */
#include "Kit/Ui/UiInput.h"

#include "Kit/Base/Say.h"
#include "Kit/Base/Time.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Control.h"

namespace Kit {

MEMBERS(UiInput);

namespace {

constexpr float DragDistance = 10; // in pixels
// A second tap so soon and so near is one of two.
constexpr float DoubleTapTime = 0.4f; // in seconds
constexpr float DoubleTapDistance = 40;
// The most that one frame adds to the age of the last click: a frame of 2 s counts as 0.1 s, so
// the 0.4 s for a second tap aren't over after it.
constexpr float LongFrame = 0.1f;

/// The nearest object from the graphic upwards that takes such events.
template <class Receiver> Handle<SceneObject> Find(const Handle<Graphic>& hit) {
    Handle<SceneObject> found;
    if (hit)
        hit->Object()->EachAbove(Inactive::Skip, [&](Component& component) {
            if (component.IsActive() && dynamic_cast<Receiver*>(&component)) found = component.Object();
            return found.IsNone();
        });
    return found;
}

template <class Receiver>
void Send(const Handle<SceneObject>& object, void (Receiver::*callback)(const PointerEvent&),
          const PointerEvent& event) {
    if (!object || object->IsMarked()) return;
    static std::vector<Handle<Component>> memory; // a drag must not allocate each frame
    // The buffer is taken out while in use. A callback that leads to another Send finds an empty
    // vector there and can't change the one this call is walking through.
    auto receivers = std::exchange(memory, {});
    receivers.clear();
    // Collects before it calls, because a callback may add or remove components of the object
    // while they are being walked through.
    object->EachHere([&](Component& component) {
        if (component.IsActive() && dynamic_cast<Receiver*>(&component)) receivers.emplace_back(component);
        return true;
    });
    for (const auto& receiver : receivers)
        if (receiver) Guarded(*receiver, [&] { (dynamic_cast<Receiver&>(*receiver).*callback)(event); });
    memory = std::move(receivers);
}

} // namespace

void UiInput::OnAdvance() {
    // What a click opens may take long frames, and a second tap waits for their end.
    _lastClick.Age += std::min(Time::UnscaledDelta(), LongFrame);
    const auto pointers = Input::Pointers();
    const auto hasMoved = [](const Pointer& pointer) { return pointer.Phase == PointerPhase::Moved; };
    const Vector2 mouse = Input::MousePosition();
    // A resting mouse needs no new hit test while the pointers just move. Any other phase, such as
    // a press or a release, may have changed what lies under it.
    if (std::exchange(_hoverPosition, mouse) != mouse || !std::ranges::all_of(pointers, hasMoved))
        Hover(mouse);

    // The touch leaves the list before End sends anything. It is moved out first, as erasing it
    // invalidates the iterator and any reference to it.
    const auto end = [this](std::vector<Touch>::iterator touch, bool canClick) {
        const Touch ended = std::move(*touch);
        _touches.erase(touch);
        End(ended, canClick);
    };
    for (const Pointer& pointer : pointers) {
        const auto touch =
            std::ranges::find(_touches, pointer.Id, [](const Touch& touch) { return touch.Event.Id; });
        if (pointer.Phase == PointerPhase::Began) {
            if (touch != _touches.end()) end(touch, false); // nobody listened when the one before ended
            Begin(pointer);
            continue;
        }
        if (touch == _touches.end()) continue; // it began while nobody listened
        touch->Event.Delta = pointer.Position - touch->Event.Position;
        touch->Event.Position = pointer.Position;
        // Comes before the end, so the last stretch still counts: a release 12 pixels from the
        // press begins a drag here, if something takes drags, and then clicks nothing.
        if (touch->Event.Delta != Vector2()) Move(*touch);
        if (pointer.Phase == PointerPhase::Ended) end(touch, true);
    }
    // What ended while nobody listened clicks nothing, but nothing may stay pressed.
    for (size_t i = _touches.size(); i-- > 0;)
        if (std::ranges::find(pointers, _touches[i].Event.Id, &Pointer::Id) == pointers.end())
            end(_touches.begin() + static_cast<ptrdiff_t>(i), false);
}

void UiInput::Hover(Vector2 position) {
    const auto object = Find<IPointerHover>(Input::IsOverScreen() ? Graphic::TopHit(position) : nullptr);
    if (object == _hovered) return;
    const auto before = std::exchange(_hovered, object);
    const PointerEvent event{.Position = position};
    Send(before, &IPointerHover::OnPointerExit, event);
    Send(object, &IPointerHover::OnPointerEnter, event);
}

// True if the tap is soon and near enough and the object clicked last is hit at neither place any
// more. After a click at (100, 100) that closed its button, a tap at (110, 100) 0.2 s later is
// swallowed; if the button is still there, it is clicked again.
bool UiInput::IsSecondTap(Vector2 position) const {
    const auto isOnSame = [this](Vector2 place) {
        return Find<IPointerClick>(Graphic::TopHit(place)) == _lastClick.Object;
    };
    return _lastClick.Age < DoubleTapTime && Distance(position, _lastClick.Position) < DoubleTapDistance &&
           !isOnSame(_lastClick.Position) && !isOnSame(position); // it may have moved
}

void UiInput::Begin(const Pointer& pointer) {
    const auto hit = Graphic::TopHit(pointer.Position);
    const auto canvas = hit ? hit->Context().Canvas : nullptr;
    // Without a touch in the list, the later phases of this pointer are skipped until it begins
    // anew.
    if (!canvas) return;
    const Touch touch{
        .Event = {.Id = pointer.Id, .Position = pointer.Position, .Camera = canvas->Camera},
        .PressPosition = pointer.Position,
        .Pressed = Find<IPointerPress>(hit),
        .Clicked = IsSecondTap(pointer.Position) ? nullptr : Find<IPointerClick>(hit),
        .Dragged = Find<IPointerDrag>(hit),
    };
    _touches.push_back(touch);
    Send(touch.Pressed, &IPointerPress::OnPointerDown, touch.Event);
}

void UiInput::Move(Touch& touch) {
    if (!touch.IsDragging) {
        // Measured straight from the press and not along the way, so a trembling finger stays a
        // tap.
        if (!touch.Dragged || Distance(touch.Event.Position, touch.PressPosition) < DragDistance) return;
        touch.IsDragging = true;
        touch.Clicked = {};
        if (touch.Pressed != touch.Dragged) // a button in a list is let go when the list moves
            Send(std::exchange(touch.Pressed, {}), &IPointerPress::OnPointerUp, touch.Event);
        Send(touch.Dragged, &IPointerDrag::OnDragBegin, touch.Event);
    }
    Send(touch.Dragged, &IPointerDrag::OnDrag, touch.Event);
}

void UiInput::End(Touch touch, bool canClick) {
    // Tested before OnPointerUp is sent, since that callback may change what lies under the
    // pointer.
    const bool isClick = canClick && touch.Clicked &&
                         Find<IPointerClick>(Graphic::TopHit(touch.Event.Position)) == touch.Clicked;
    Send(touch.Pressed, &IPointerPress::OnPointerUp, touch.Event);
    // Stored before the click is sent, with age 0, so the time for a second tap runs from here
    // whatever the click does.
    if (isClick) _lastClick = {0, touch.Event.Position, touch.Clicked};
    if (isClick) Send(touch.Clicked, &IPointerClick::OnPointerClick, touch.Event);
    if (touch.IsDragging) Send(touch.Dragged, &IPointerDrag::OnDragEnd, touch.Event);
}

void UiInput::OnVanish() {
    // The touches stay, so that their release and the end of their drag can still be sent once
    // OnAdvance runs again; only the click is lost.
    for (auto& touch : _touches) touch.Clicked = {};
}

} // namespace Kit
