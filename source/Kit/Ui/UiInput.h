#pragma once

#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/PointerEvents.h"

namespace Kit {

struct Pointer;

/// Turns what fingers, mouse and keys do into events for widgets. A scene has one; while it is inactive,
/// nobody gets any.
class UiInput : public Component {
    CLASS(UiInput, Component)
public:
    static constexpr FrameStep AdvanceStep = FrameStep::Input;

protected:
    void OnAdvance() override;
    void OnVanish() override;

private:
    /// A pointer that presses, with those who got or will get its events.
    struct Touch {
        PointerEvent Event;
        Vector2 PressPosition;
        bool IsDragging = false;
        Handle<SceneObject> Pressed;
        Handle<SceneObject> Clicked;
        Handle<SceneObject> Dragged;
    };

    struct Click {
        float Age = std::numeric_limits<float>::max(); // in seconds; see OnAdvance
        Vector2 Position;
        Handle<SceneObject> Object;
    };

    void Hover(Vector2 position);
    /// It was meant for what the first one has closed, and not for what lies there now.
    bool IsSecondTap(Vector2 position) const;
    void Begin(const Pointer& pointer);
    void Move(Touch& touch);
    void End(Touch touch, bool canClick);

    std::vector<Touch> _touches;
    Click _lastClick;
    Vector2 _hoverPosition;
    Handle<SceneObject> _hovered;
};

} // namespace Kit
