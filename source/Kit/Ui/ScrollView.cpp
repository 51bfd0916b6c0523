/*
 * Moves a content rectangle behind a viewport, by dragging, by the speed left after a drag, or by
 * a position from 0 to 1. Each of these ways goes through Move, which holds the limits, and then
 * Tell, which reports a position only if it differs from the last one told. OnLateUpdate measures
 * the speed during a drag and uses it up afterwards.
 */
#include "Kit/Ui/ScrollView.h"

#include "Kit/Base/Time.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/ScreenPoint.h"

namespace Kit {

MEMBERS(ScrollView);

namespace {

constexpr float SpeedKept = 0.135f;  // after a second
constexpr float SlowestSpeed = 1;    // units in a second
constexpr float SmallestWay = 0.01f; // less is rounding

} // namespace

bool ScrollView::IsPressed() const {
    return std::ranges::any_of(Input::Pointers(), [&](const Pointer& pointer) {
        if (pointer.Phase != PointerPhase::Began) return false;
        const auto canvas = UiScope::ContextAt(*View().Object()).Canvas;
        return canvas && ContainsScreenPoint(View(), pointer.Position, canvas->Camera);
    });
}

Rect ScrollView::ContentInView() const {
    const Rect own = Content->Own();
    return {own.Min + Content->LocalPosition().Flat(), own.Size};
}

Vector2 ScrollView::Position() const {
    if (!Content) return {};
    const auto position = [](float way, float room) { return room > SmallestWay ? Clamp01(way / room) : 0; };
    const Vector2 way = View().Own().Min - ContentInView().Min, room = Room();
    return {position(way.X, room.X), position(way.Y, room.Y)};
}

void ScrollView::SetPosition(Vector2 position) {
    if (!Content) return;
    // With the content 50 units past its start and a room of 200, a position of 0.5 gives 50 -
    // 100, so the content moves by -50.
    Move(View().Own().Min - ContentInView().Min - Room() * position);
    Tell();
}

void ScrollView::Show(const UiRect& part) {
    if (!Content) return;
    const Vector2 way = part.In(*Content).Center() - Content->Own().Min - View().Size() / 2, room = Room();
    SetPosition({room.X > SmallestWay ? Clamp01(way.X / room.X) : 0,
                 room.Y > SmallestWay ? Clamp01(way.Y / room.Y) : 0});
}

/// The content never leaves a gap at a side; if it is smaller, it never leaves the viewport.
void ScrollView::Move(Vector2 way) {
    const Rect view = View().Own(), content = ContentInView();
    // For a view from 0 to 100 and a content from -50 to 250 these are 50 and -150, the farthest
    // moves either way. For a smaller content toMin is the lesser one, which limit takes as no
    // room.
    const Vector2 toMin = view.Min - content.Min, toMax = view.Max() - content.Max();
    const auto limit = [](float part, float a, float b) {
        if (std::isnan(part) || a <= b + SmallestWay) part = 0; // there is no room
        // This also applies to a part of 0, so a content that has got out of its limits is brought
        // back.
        part = std::clamp(part, std::min(a, b), std::max(a, b));
        return std::abs(part) < SmallestWay ? 0 : part;
    };
    way = {limit(way.X, toMin.X, toMax.X), limit(way.Y, toMin.Y, toMax.Y)};
    Content->SetAnchoredPosition(Content->AnchoredPosition() + way);
}

void ScrollView::Tell() {
    const Vector2 position = Position();
    if (std::exchange(_toldPosition, position) != position) Changed.Invoke(position);
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
    // A second finger can't take over a drag that is under way.
    if (!Content || _pointer) return;
    _pointer = event.Id;
    _dragPoint = ScreenToLocal(View(), event.Position, event.Camera);
    _dragPlace = Content->AnchoredPosition();
    StopMovement();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (event.Id != _pointer || !Content) return;
    const Vector2 point = ScreenToLocal(View(), event.Position, event.Camera);
    // Reckoned from where the drag began, not from the last event, so what Move cuts off at an end
    // doesn't add up to an offset between finger and content.
    const Vector2 way = _dragPlace + point - _dragPoint - Content->AnchoredPosition();
    Move({Horizontal ? way.X : 0, Vertical ? way.Y : 0});
    Tell();
}

void ScrollView::OnLateUpdate() {
    if (!Content) return;
    const float time = Time::UnscaledDelta();
    if (!_pointer) {
        // The power makes the loss independent of the frame rate: 1000 units in a second become
        // 135 after one second, in however many frames.
        _speed *= std::pow(SpeedKept, time);
        if (Length(_speed) < SlowestSpeed || IsPressed()) StopMovement();
        Move(_speed * time); // also when it stands: sizes may have changed
    } else if (time > 0) {
        const Vector2 speed = (Content->AnchoredPosition() - _place) / time;
        // A finger that rests before it lifts throws nothing.
        _speed = Lerp(_speed, speed, Clamp01(time * 10));
    }
    _place = Content->AnchoredPosition();
    Tell();
}

void ScrollView::OnVanish() {
    // Otherwise OnDragBegin would refuse each new drag if this one never ends.
    _pointer.reset();
    StopMovement();
}

} // namespace Kit
