#pragma once

#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"
#include "Game/Common/Fight/WeaponSystem/ClientWeaponAdapters.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::WeaponSystem {

using namespace Common::Fight::WeaponSystem;

/// Turns a player's input into attacks, as his client predicts them.
class ServerWeaponAdapter final : public IServerWeaponAdapter {
public:
    /// `rageUsed` empties the bar.
    ServerWeaponAdapter(Actors::PlayerCommon& player, BaseServerWeapon& main, BaseServerWeapon& rage,
                        std::function<void()> rageUsed);

    /// Once in every tick.
    void ClientCheckPlayerInputOnTick() override;
    void Reset() override;

private:
    void CheckRageWeapon();
    void CheckMainWeapon();
    void LogRefusal(std::string_view shot, const BaseServerWeapon& weapon) const;

    Actors::PlayerCommon& _player;
    const Input::InputDTO& _input;
    BaseServerWeapon& _mainWeapon;
    BaseServerWeapon& _rageWeapon;
    std::function<void()> _rageUsed;
    std::optional<WeaponClipController> _clip;
    bool _isMainAttackContinuing = false; // has fired, and the input still attacks
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<ServerWeaponAdapter>();
};

} // namespace Game::Server::Fight::WeaponSystem
