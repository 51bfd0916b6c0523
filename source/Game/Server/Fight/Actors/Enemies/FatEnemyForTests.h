#pragma once

#include "Game/Server/Fight/Actors/Enemies/EnemyKinds.h"

namespace Game::Server::Fight::Actors::Enemies {

/// Walks to and fro on test maps, as developers tell it.
class FatEnemyForTests final : public FatEnemy {
    CLASS(FatEnemyForTests, FatEnemy, Code<Protocol::EntityTypeCode::FatEnemyForTests, Side::Server>)
public:
    void StartMove() { _isWalkAllowed = true; }
    void StopMove() { _isWalkAllowed = false; }
    void Speedup() { _walkSpeed += _speedChangeStep; }
    void SlowDown() { _walkSpeed -= _speedChangeStep; }
    void StartGodMod() { _isGodMod = true; }

    void OnReturningToGame() override;
    void Step() override;

private:
    static constexpr float WalkDistance = 4;

    float _speedChangeStep = 0; // half of its greatest speed
    float _walkSpeed = 0;
    bool _isWalkAllowed = false;
    bool _isWalkToRight = false;
    bool _isGodMod = false;
    Base::Vector2 _spawnPoint;
};

} // namespace Game::Server::Fight::Actors::Enemies
