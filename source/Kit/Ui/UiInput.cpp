#include "Kit/Ui/UiInput.h"

#include "Kit/Base/Say.h"
#include "Kit/Ui/Canvas.h"

namespace Kit {

MEMBERS(UiInput);

namespace {

constexpr float DragDistance = 10; // in pixels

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
    auto receivers = std::exchange(memory, {});
    receivers.clear();
    object->EachHere([&](Component& component) {
        if (component.IsActive() && dynamic_cast<Receiver*>(&component)) receivers.emplace_back(component);
        return true;
    });
    for (const auto& receiver : receivers)
        if (receiver) Guarded(*receiver, [&] { (dynamic_cast<Receiver&>(*receiver).*callback)(event); });
    memory = std::move(receivers);
}

} // namespace

UiInput::Pointer& UiInput::Know(int id, Vector2 position) {
    for (auto& pointer : _pointers)
        if (pointer.Event.Id == id) return pointer;
    return _pointers.emplace_back(Pointer{.Event = {.Id = id, .Position = position}});
}

void UiInput::Point(int id, Vector2 position, bool isDown) {
    if (!IsActive()) return;
    const size_t count = _pointers.size();
    Pointer& pointer = Know(id, position);
    const bool isNew = _pointers.size() > count;
    const bool wasDown = std::exchange(pointer.IsDown, isDown);
    pointer.Event.Delta = position - pointer.Event.Position;
    pointer.Event.Position = position;
    if (!isNew && wasDown == isDown && pointer.Event.Delta == Vector2()) return;
    if (wasDown && isDown) Drag(pointer);
    if (pointer.IsDragging && isDown) return;

    const auto hits = Graphic::Hits(position);
    const auto hit = hits.empty() ? nullptr : hits.front();
    Hover(pointer, hit);
    if (isDown && !wasDown) Press(pointer, hit);
    if (wasDown && !isDown) Release(pointer, hit);
}

void UiInput::Leave(int id) {
    const auto gone =
        std::ranges::find(_pointers, id, [](const Pointer& pointer) { return pointer.Event.Id; });
    if (gone == _pointers.end()) return;
    Pointer pointer = std::move(*gone);
    _pointers.erase(gone);
    Release(pointer, nullptr);
    Hover(pointer, nullptr);
}

void UiInput::Hover(Pointer& pointer, const Handle<Graphic>& hit) {
    const auto object = Find<IPointerHover>(hit);
    if (object == pointer.Hovered) return;
    const auto before = std::exchange(pointer.Hovered, object);
    Send(before, &IPointerHover::OnPointerExit, pointer.Event);
    Send(object, &IPointerHover::OnPointerEnter, pointer.Event);
}

void UiInput::Press(Pointer& pointer, const Handle<Graphic>& hit) {
    const auto canvas = hit ? hit->Context().Canvas : nullptr;
    pointer.Event.Camera = canvas ? canvas->Camera : nullptr;
    pointer.PressPosition = pointer.Event.Position;
    pointer.Pressed = Find<IPointerPress>(hit);
    pointer.Clicked = Find<IPointerClick>(hit);
    pointer.Dragged = Find<IPointerDrag>(hit);
    Send(pointer.Pressed, &IPointerPress::OnPointerDown, pointer.Event);
}

void UiInput::Drag(Pointer& pointer) {
    if (!pointer.IsDragging) {
        if (!pointer.Dragged || Distance(pointer.Event.Position, pointer.PressPosition) < DragDistance)
            return;
        pointer.IsDragging = true;
        pointer.Clicked = {};
        if (pointer.Pressed != pointer.Dragged) // a button in a list is let go when the list moves
            Send(std::exchange(pointer.Pressed, {}), &IPointerPress::OnPointerUp, pointer.Event);
        Send(pointer.Dragged, &IPointerDrag::OnDragBegin, pointer.Event);
    }
    Send(pointer.Dragged, &IPointerDrag::OnDrag, pointer.Event);
}

void UiInput::Release(Pointer& pointer, const Handle<Graphic>& hit) {
    const bool wasDragging = std::exchange(pointer.IsDragging, false);
    const auto pressed = std::exchange(pointer.Pressed, {});
    const auto clicked = std::exchange(pointer.Clicked, {});
    const auto dragged = std::exchange(pointer.Dragged, {});
    const bool isClick = clicked && Find<IPointerClick>(hit) == clicked;
    const PointerEvent event = pointer.Event;
    Send(pressed, &IPointerPress::OnPointerUp, event);
    if (isClick) Send(clicked, &IPointerClick::OnPointerClick, event);
    if (wasDragging) Send(dragged, &IPointerDrag::OnDragEnd, event);
}

void UiInput::OnDisable() {
    for (auto& pointer : _pointers) pointer.Clicked = {};
}

} // namespace Kit
