#pragma once

#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/PointerEvents.h"

namespace Kit {

/// Turns what fingers and the mouse do into pointer events. A scene has one; while it is inactive, nobody
/// gets any.
class UiInput : public Component {
    CLASS(UiInput, Component)
public:
    /// Where a pointer is now, and whether it presses. Events follow from what is different.
    void Point(int id, Vector2 position, bool isDown);
    /// A pointer is gone: a finger was lifted.
    void Leave(int id);

protected:
    void OnDisable() override;

private:
    struct Pointer {
        PointerEvent Event;
        bool IsDown = false;
        bool IsDragging = false;
        Vector2 PressPosition;
        // Who got, or would get, which events.
        Handle<SceneObject> Hovered;
        Handle<SceneObject> Pressed;
        Handle<SceneObject> Clicked;
        Handle<SceneObject> Dragged;
    };

    Pointer& Know(int id, Vector2 position);
    static void Hover(Pointer& pointer, const Handle<Graphic>& hit);
    static void Press(Pointer& pointer, const Handle<Graphic>& hit);
    static void Drag(Pointer& pointer);
    static void Release(Pointer& pointer, const Handle<Graphic>& hit);

    std::vector<Pointer> _pointers;
};

} // namespace Kit
