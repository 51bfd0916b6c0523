#pragma once

#include "Kit/Draw/Camera.h"

namespace Kit {

/// What a finger or the mouse does.
struct PointerEvent {
    int Id = 0;
    Vector2 Position;      // in pixels, from the lower left corner of the screen
    Vector2 Delta;         // since the frame before
    Handle<Camera> Camera; // that shows what was pressed; none for what lies on the screen itself
};

/// Components that take touches implement these. An event goes to the nearest object, from the top-most
/// graphic under the pointer upwards, that has such a component; all of them on that object get it.
class IPointerPress {
public:
    virtual void OnPointerDown(const PointerEvent& event) {}
    /// Goes to whoever got the press, wherever the pointer is.
    virtual void OnPointerUp(const PointerEvent& event) {}

protected:
    ~IPointerPress() = default;
};

class IPointerHover {
public:
    virtual void OnPointerEnter(const PointerEvent& event) {}
    virtual void OnPointerExit(const PointerEvent& event) {}

protected:
    ~IPointerHover() = default;
};

class IPointerClick {
public:
    /// Pressed and let go on the same object, without a drag between.
    virtual void OnPointerClick(const PointerEvent& event) = 0;

protected:
    ~IPointerClick() = default;
};

class IPointerDrag {
public:
    /// The pointer went ten pixels from where it was pressed.
    virtual void OnDragBegin(const PointerEvent& event) {}
    virtual void OnDrag(const PointerEvent& event) {}
    virtual void OnDragEnd(const PointerEvent& event) {}

protected:
    ~IPointerDrag() = default;
};

/// A component that lets some touches on its object and below pass to what lies behind.
class IPointFilter {
public:
    /// The camera is that of the canvas, if it has one.
    virtual bool AcceptsPoint(Vector2 screenPoint, const Handle<Camera>& camera) const = 0;

protected:
    ~IPointFilter() = default;
};

} // namespace Kit
