/*
 * Goals that depend on where players stand: at a point, across a line, or near a collector or an
 * enemy. Nothing is listened to; each step looks at the current positions, and one player who fits
 * is enough. One step object serves many rows, so `Reset` has to clear the chosen mode and
 * distance.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PositionGoals.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Server::Fight::Actors::Player;
using Server::Fight::Actors::Enemies::Enemy;
using Server::Fight::Actors::InteractiveObjects::Collector;

MEMBERS(PlayerAtPositionScenarioGoal);
MEMBERS(DistanceGoal);
MEMBERS(CollectorAtDistanceScenarioGoal);
MEMBERS(EnemyAgrredScenarioGoal);

namespace {

float Distance(const Player& player, Vector2 point) {
    // Measured from the player's edge, not the centre, and 0 when the point lies within the body.
    // With a radius of 1, a centre 3 away gives 2.
    return std::max(Vector2::Distance(player.Position(), point) - Common::Fight::Actors::PlayerCommon::Radius,
                    0.0f);
}

} // namespace

void PlayerAtPositionScenarioGoal::SetPlayerTargetPosition(Vector2 targetPosition, float tolerance) {
    _targetPosition = targetPosition;
    _tolerance = tolerance;
}

// The four lines share one test, so the last one set applies. A point may be set as well, and then
// either of them ends the goal.
void PlayerAtPositionScenarioGoal::SetVerticalLineLeftToRight(float x) {
    _isAcross = [x](Vector2 position) { return position.x > x; };
}
void PlayerAtPositionScenarioGoal::SetVerticalLineRightToLeft(float x) {
    _isAcross = [x](Vector2 position) { return position.x < x; };
}
void PlayerAtPositionScenarioGoal::SetHorizontalLineDownToUp(float y) {
    _isAcross = [y](Vector2 position) { return position.y > y; };
}
void PlayerAtPositionScenarioGoal::SetHorizontalLineUpToDown(float y) {
    _isAcross = [y](Vector2 position) { return position.y < y; };
}

bool PlayerAtPositionScenarioGoal::Condition() {
    // With neither a point nor a line the goal could never be met, so it is logged and passes, and
    // the scenario doesn't hang.
    if (!_tolerance && !_isAcross) {
        Core::LogManager::GetLogger<Entity>()->Error("Incorrect value - {0} of enum {1}", "None",
                                                     "WorkingMode");
        return true;
    }
    return (_tolerance && CheckPositionAtPoint()) || (_isAcross && CrossLineCheck());
}

bool PlayerAtPositionScenarioGoal::CheckPositionAtPoint() const {
    return std::ranges::any_of(GetAll<Player>(*this), [this](Link<Player> player) {
        return Distance(*player, _targetPosition) < *_tolerance;
    });
}

bool PlayerAtPositionScenarioGoal::CrossLineCheck() {
    const auto isAcross = [this](Link<Player> player) { return _isAcross(player->Position()); };
    // Filled at the first check after the start, not when the line is set, so it tells who was
    // before the line when the goal began.
    if (!_playersBeforeLine) {
        _playersBeforeLine.emplace();
        for (const auto player : GetAll<Player>(*this))
            if (!isAcross(player)) _playersBeforeLine->push_back(player);
    }
    // Someone has to cross: players who began beyond the line don't count while others are before
    // it. If nobody was before it, the goal is met at once.
    return _playersBeforeLine->empty() || std::ranges::any_of(*_playersBeforeLine, isAcross);
}

void PlayerAtPositionScenarioGoal::Reset() {
    BaseScenarioGoal::Reset();
    _tolerance.reset();
    _isAcross = nullptr;
    _playersBeforeLine.reset();
}

// Compares each thing with each player, from the player's edge to the thing's position. Without
// things or without players it is false, and the goal goes on waiting.
template <class Thing> bool DistanceGoal::IsAnyPlayerNear() const {
    return std::ranges::any_of(GetAll<Thing>(*this), [this](Link<Thing> thing) {
        return std::ranges::any_of(GetAll<Player>(*this), [&](Link<Player> player) {
            return Distance(*player, thing->Position()) <= _targetDistance;
        });
    });
}

void DistanceGoal::Reset() {
    BaseScenarioGoal::Reset();
    // The default is no limit: a row that sets no distance is content as soon as there is a player
    // and a thing.
    _targetDistance = std::numeric_limits<float>::max();
}

bool CollectorAtDistanceScenarioGoal::Condition() {
    return IsAnyPlayerNear<Collector>();
}

bool EnemyAgrredScenarioGoal::Condition() {
    return IsAnyPlayerNear<Enemy>();
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
