#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Server/Fight/Actors/Player.h"

/// Steps that wait until a player is somewhere. Distances count from his edge.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

/// At a point, or across a line; he must have stood before it.
class PlayerAtPositionScenarioGoal final : public BaseScenarioGoal {
    CLASS(PlayerAtPositionScenarioGoal, BaseScenarioGoal,
          Code<Protocol::EntityTypeCode::PlayerAtPositionScenarioGoal>)
public:
    void SetPlayerTargetPosition(Vector2 targetPosition, float tolerance);
    // The last of these counts.
    void SetVerticalLineLeftToRight(float x);
    void SetVerticalLineRightToLeft(float x);
    void SetHorizontalLineDownToUp(float y);
    void SetHorizontalLineUpToDown(float y);
    void Reset() override;

private:
    using Player = Server::Fight::Actors::Player;

    bool Condition() override;
    bool CheckPositionAtPoint() const;
    bool CrossLineCheck();

    Vector2 _targetPosition;
    std::optional<float> _tolerance;
    std::function<bool(Vector2)> _isAcross;
    std::optional<std::vector<Link<Player>>> _playersBeforeLine; // at the first look
};

/// Near anything of one kind.
class DistanceGoal : public BaseScenarioGoal {
    CLASS(DistanceGoal, BaseScenarioGoal)
public:
    void SetupTargetDistance(float targetDistance) { _targetDistance = targetDistance; }
    void Reset() override;

protected:
    template <class Thing> bool IsAnyPlayerNear() const;

private:
    float _targetDistance = std::numeric_limits<float>::max();
};

class CollectorAtDistanceScenarioGoal final : public DistanceGoal {
    CLASS(CollectorAtDistanceScenarioGoal, DistanceGoal,
          Code<Protocol::EntityTypeCode::CollectorAtDistanceScenarioGoal>)
    bool Condition() override;
};

class EnemyAgrredScenarioGoal final : public DistanceGoal {
    CLASS(EnemyAgrredScenarioGoal, DistanceGoal, Code<Protocol::EntityTypeCode::EnemyAgredScenarioGoal>)
    bool Condition() override;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
