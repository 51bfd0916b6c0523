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

/// Near any collector.
class CollectorAtDistanceScenarioGoal final : public BaseScenarioGoal {
    CLASS(CollectorAtDistanceScenarioGoal, BaseScenarioGoal,
          Code<Protocol::EntityTypeCode::CollectorAtDistanceScenarioGoal>)
public:
    void SetupTargetDistance(float targetDistance) { _targetDistance = targetDistance; }
    void Reset() override;

private:
    bool Condition() override;

    float _targetDistance = std::numeric_limits<float>::max();
};

/// Near any enemy.
class EnemyAgrredScenarioGoal final : public BaseScenarioGoal {
    CLASS(EnemyAgrredScenarioGoal, BaseScenarioGoal, Code<Protocol::EntityTypeCode::EnemyAgredScenarioGoal>)
public:
    void SetupTargetDistance(float targetDistance) { _targetDistance = targetDistance; }
    void Reset() override;

private:
    bool Condition() override;

    float _targetDistance = std::numeric_limits<float>::max();
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
