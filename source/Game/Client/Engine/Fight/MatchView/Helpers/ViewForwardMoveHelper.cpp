/*
 * Teleports a view or eases it towards a point one tick ahead of its actor, in two stages:
 * _hardPosition glides to the target, and the view follows it at a limited speed.
 */
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Helpers {

void ViewForwardMoveHelper::SetStart(Kit::Vector2 position) {
    _transform->SetPosition(position);
    // Both positions move together, or the next update would pull the view back towards the old
    // place.
    _hardPosition = position;
}

void ViewForwardMoveHelper::Update(const ShownActor& actor) {
    const float speed = Length(actor.Velocity);
    _speedMax = std::max(_speedMax, speed);
    const auto target = actor.Position + actor.Velocity * _tick;
    const auto here = _transform->Position().Flat();

    // Farther than it could have gone in a second.
    if (actor.IsDead || Distance(here, target) > _speedMax) _teleports = true;
    if (std::exchange(_incarnation, actor.Incarnation) != actor.Incarnation) _teleports = true;
    if (std::exchange(_teleports, false)) {
        SetStart(actor.Position);
        _speed = 0;
        return;
    }

    const float seconds = Kit::Time::ScaledDelta();
    // An actor that has nearly stopped would leave its view crawling, so the view closes the gap
    // at top speed.
    const bool isCatchingUp = Distance(here, target) > 1e-5f && speed < 0.1f * _speedMax;
    _speed = Kit::Lerp(_speed, isCatchingUp ? _speedMax : speed, Kit::Clamp01(seconds * 15));
    _hardPosition = Kit::Lerp(_hardPosition, target, Kit::Clamp01(seconds * 10));
    _transform->SetPosition(Kit::MoveTowards(here, _hardPosition, seconds * _speed));
}

} // namespace Game::Client::Engine::Fight::MatchView::Helpers
