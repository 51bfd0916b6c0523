/*
 * Paces along the x axis on the left of its spawn point, at an adjustable speed.
 */
#include "Game/Server/Fight/Actors/Enemies/FatEnemyForTests.h"

namespace Game::Server::Fight::Actors::Enemies {

MEMBERS(FatEnemyForTests);

void FatEnemyForTests::OnReturningToGame() {
    FatEnemy::OnReturningToGame();
    // Zero only before the first life, so a speed set by developers survives the pool.
    if (_speedChangeStep == 0) _walkSpeed = _speedChangeStep = SettingsData().GetMaxSpeed() / 2;
    _isGodMod = false;
    _spawnPoint = Position();
}

void FatEnemyForTests::Step() {
    FatEnemy::Step();
    if (_isGodMod) SetHealth(MaxHealth);
    if (State() == EnemyState::Throwing) return;
    if (!_isWalkAllowed || CannotAct() || Weapon()->IsAttackInProgress()) return SetVelocity({});
    const float x = Position().x;
    // Spawned at x = 10, it walks left to 6, then right to 10.
    _isWalkToRight = _isWalkToRight ? x < _spawnPoint.x : x <= _spawnPoint.x - WalkDistance;
    SetVelocity({_isWalkToRight ? _walkSpeed : -_walkSpeed, 0});
}

} // namespace Game::Server::Fight::Actors::Enemies
