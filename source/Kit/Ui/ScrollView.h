#pragma once

#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/PointerEvents.h"

namespace Kit {

/// Moves its content behind a viewport, by drags and by code. The content is a child of the viewport.
///
/// A position runs from 0 to 1 on each axis, from the left and from the bottom. Content that isn't larger
/// than the viewport is at 0 and stays there.
class ScrollView : public Component, public IPointerDrag {
    CLASS(ScrollView, Component)
    FIELD(Content, Handle<UiRect>) = {};
    FIELD(Viewport, Handle<UiRect>) = {}; // none is its own rectangle
    FIELD(Horizontal, bool) = false;      // which ways it can be dragged
    FIELD(Vertical, bool) = true;
    EVENT(Changed, Vector2) // it has another position, whoever moved the content
public:
    using Needs = NeedsOf<UiRect>;

    /// What its content is seen through.
    const UiRect& View() const { return Viewport ? *Viewport : *Rectangle(); }
    COMPUTED(Position, Vector2);
    void SetPosition(Vector2 position);
    void SetPositionX(float x) { SetPosition({x, Position().Y}); }
    void SetPositionY(float y) { SetPosition({Position().X, y}); }
    /// Brings the middle of a part of the content as near to that of the viewport as it can be.
    void Show(const UiRect& part);
    /// The content stops where it is.
    void StopMovement() { _speed = {}; }
    /// A finger has just come down on it, or on something in it.
    bool IsPressed() const;

    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override {
        if (event.Id == _pointer) _pointer.reset();
    }

protected:
    void OnVanish() override;
    void OnLateUpdate() override;

private:
    Rect ContentInView() const;
    /// By how much the content is larger.
    Vector2 Room() const { return Content->Size() - View().Size(); }
    void Move(Vector2 way);
    void Tell();

    std::optional<int> _pointer; // that drags; others don't count
    Vector2 _dragPoint;          // where the drag began, in the viewport's space
    Vector2 _dragPlace;          // where the content was then
    Vector2 _place;              // of the content in the last frame
    Vector2 _speed;              // units in a second
    Vector2 _toldPosition;
};

} // namespace Kit
