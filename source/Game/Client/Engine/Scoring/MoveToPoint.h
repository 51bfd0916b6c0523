#pragma once

#include "Game/Client/Engine/Scoring/ScoringConfig.h"

namespace Game::Client::Engine::Scoring {

/// Lets its object fly to where another one was at the start.
class MoveToPoint : public Kit::Component {
    CLASS(MoveToPoint, Kit::Component)
public:
    struct Flight {
        Relative2dCurve Bend;
        float Time = 0;
        Tween::EasingFunction::Ease Ease{};
        float EndAnimationTriggerPercent = 1; // its animator gets "End" beyond that share of the way
        bool IsUnscaledTime = false;
    };

    static Kit::Handle<MoveToPoint> AddTo(const Kit::Handle<Kit::SceneObject>& object,
                                          const Kit::Transform& target, Flight flight);
    bool HasArrived() const { return _hasArrived; }

protected:
    void OnUpdate() override;

private:
    Flight _flight;
    Tween::EasingFunction::Function _ease = nullptr;
    Kit::Vector2 _start, _end; // in the parent's space
    float _elapsedTime = 0;
    bool _isEndTriggered = false;
    bool _hasArrived = false;
};

} // namespace Game::Client::Engine::Scoring
