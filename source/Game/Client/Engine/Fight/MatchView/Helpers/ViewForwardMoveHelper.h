#pragma once

#include "Kit/Scene/Transform.h"

namespace Game::Client::Engine::Fight::MatchView::Helpers {

/// Where an actor is shown to be in this frame.
struct ShownActor {
    Kit::Vector2 Position;
    Kit::Vector2 Velocity; // units in a second
    bool IsDead = false;
    int Incarnation = 0;
};

/// Moves a view after its actor. Actors move in ticks and views in frames, so a view aims one tick ahead,
/// eases its speed, and jumps only when the actor has.
class ViewForwardMoveHelper {
public:
    ViewForwardMoveHelper(Kit::Handle<Kit::Transform> transform, float tickSeconds)
        : _transform(std::move(transform))
        , _tick(tickSeconds) {}

    void SetStart(Kit::Vector2 position);
    /// The next update puts the view where its actor is.
    void ForceTeleport() { _teleports = true; }
    /// Once in a frame.
    void Update(const ShownActor& actor);

private:
    Kit::Handle<Kit::Transform> _transform;
    float _tick;
    float _speed = 0;
    float _speedMax = 0; // the actor's highest so far
    Kit::Vector2 _hardPosition;
    bool _teleports = false;
    int _incarnation = 0;
};

} // namespace Game::Client::Engine::Fight::MatchView::Helpers
