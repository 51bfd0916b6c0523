/*
 * Runs the simple steps: waiting by the clock, removing doors and killing the enemies that are
 * left.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"

#include "Game/Client/Fight/Tutorial/Actors/TutorialDoor.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Server::Fight::Actors::Player;
using Server::Fight::Actors::Enemies::Enemy;

MEMBERS(AnalyticScenarioStep);
MEMBERS(DelayScenarioStep);
MEMBERS(DoorRemoveStep);
MEMBERS(KillAliveEnemiesStep);

void AnalyticScenarioStep::Reset() {
    InstantStep::Reset();
    _analyticEvent = GameViewEventTutorialSteps::None;
}

void DelayScenarioStep::Start() {
    _startTime = Core::PreciseDateTime::Now();
    BaseScenarioGoal::Start();
}

bool DelayScenarioStep::Condition() {
    // A delay of 0 ends at the first step for which the clock has moved on.
    return (Core::PreciseDateTime::Now() - _startTime).TotalSeconds() > _targetDuration;
}

void DelayScenarioStep::Reset() {
    BaseScenarioGoal::Reset();
    // Needed because `SetupTargetDelay` adds up; otherwise the next row would wait for this one's
    // time as well.
    _targetDuration = 0;
}

void DoorRemoveStep::Run() {
    DestroyAll<Actors::TutorialDoor>(*this);
    ScenarioManager()->DestroyPhysicsBodies();
}

void KillAliveEnemiesStep::Run() {
    const auto killer = Node.RavuVeva->Domain.Get<Player>();
    // Without a player there is no net id to attack with, so the enemies stay and the scenario
    // goes on.
    if (!killer) return;
    constexpr int surely = 1'000'000;
    Node.RavuVeva->Domain.ForEachAlive<Enemy>([&](Enemy& enemy) {
        // Disabled or dead enemies are passed over, so none is killed twice.
        if (enemy.Enabled() && !enemy.IsDead())
            enemy.OnAttackReceived(killer->PlayerNetId(), surely, 0, true);
    });
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
