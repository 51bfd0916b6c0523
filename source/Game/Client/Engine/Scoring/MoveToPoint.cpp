/*
 * Moves an object along a straight way, bent aside by a curve, to the place that a target had when
 * AddTo ran. AddTo works out both ends once, in the space of the object's parent, and OnUpdate
 * steps between them until the time is up. A target that moves later is therefore not followed.
 */
#include "Game/Client/Engine/Scoring/MoveToPoint.h"

#include "Kit/Base/Time.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Motion/Animator.h"
#include "Kit/Scene/ObjectLayers.h"
#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::Scoring {

MEMBERS(MoveToPoint);

namespace {

/// Where something stands for who looks at the screen's widgets.
Kit::Vector3 PlaceOnScreen(const Kit::Transform& target) {
    const auto place = target.Position();
    const auto map = Kit::Camera::Main();
    // A target on the UI layer already has a place among the widgets. One in the map goes through
    // the main camera to the screen, and from there through the UI camera to the widgets.
    if (target.Object()->Layer() == Kit::ObjectLayers::Number("UI") || !map) return place;
    const auto screen = map->ToScreen(place);
    const auto uiCamera = Kit::Scene::FindTagged("UICamera");
    if (!uiCamera) return screen;
    const auto widgets = uiCamera->Get<Kit::Camera>()->ToWorld(screen);
    return {widgets.X, widgets.Y, 0};
}

} // namespace

Kit::Handle<MoveToPoint> MoveToPoint::AddTo(const Kit::Handle<Kit::SceneObject>& object,
                                            const Kit::Transform& target, Flight flight) {
    const auto mover = object->Add<MoveToPoint>();
    const auto parent = object->Parent();
    const auto end = PlaceOnScreen(target);
    mover->_start = object->Transform().LocalPosition().Flat();
    mover->_end = (parent ? parent->Transform().ToLocal(end) : end).Flat();
    mover->_ease = Tween::EasingFunction::GetEasingFunction(flight.Ease);
    mover->_flight = std::move(flight);
    return mover;
}

void MoveToPoint::OnUpdate() {
    if (_hasArrived) return;
    _elapsedTime += _flight.IsUnscaledTime ? Kit::Time::UnscaledDelta() : Kit::Time::ScaledDelta();
    // Tested before the division below, so a Time of 0 arrives at the first update instead of
    // dividing by zero.
    if (_elapsedTime >= _flight.Time) {
        Transform()->SetLocalPosition(_end);
        _hasArrived = true;
        return;
    }
    const float share = _ease(0, 1, _elapsedTime / _flight.Time);
    // An ease may overshoot; the clamp keeps the straight part between start and end.
    const auto way = (_end - _start) * std::clamp(share, 0.0f, 1.0f);
    Transform()->SetLocalPosition(_start + way + _flight.Bend.Evaluate(share));
    // The exchange runs only beyond the share, so "End" is set once at most.
    if (share <= _flight.EndAnimationTriggerPercent || std::exchange(_isEndTriggered, true)) return;
    if (const auto animator = Object()->Get<Kit::Animator>()) animator->SetTrigger("End");
}

} // namespace Game::Client::Engine::Scoring
