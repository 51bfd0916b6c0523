#pragma once

#include "tests/World/Match.h"

/// The stand-ins of the server's side. A program that links this folder has them in place of the real
/// classes.
namespace World {

/// Turns the input that arrives into attacks, as the server's real one does.
class WeaponAdapter final : public WeaponSystem::IServerWeaponAdapter {
public:
    explicit WeaponAdapter(Player<Side::Server>& player);
    void ClientCheckPlayerInputOnTick() override;
    void Reset() override {}

private:
    Player<Side::Server>& _player;
    std::optional<WeaponSystem::WeaponClipController> _clip;
    bool _wasShooting = false;
};

/// A user with all that belongs to him.
struct Participant {
    BattleProfile<Side::Server>& Profile;
    Player<Side::Server>& Player;
    Input::InputDTO& Input;
    Weapon& Main;
    Weapon& Rage;
    std::unique_ptr<WeaponAdapter> Adapter;
};

/// Needs the definitions of Content.
Participant Join(RavuVeva& fight, uint8_t netId, Vector2 position);

} // namespace World
