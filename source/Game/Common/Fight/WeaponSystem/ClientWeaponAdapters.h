#pragma once

#include "Game/Common/Fight/Actors/Capabilities.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/WeaponSystem/ClientWeaponOwn.h"
#include "Game/Common/Fight/WeaponSystem/WeaponClipController.h"

namespace Game::Common::Fight::WeaponSystem {

/// Turns a player's input into attacks on the server.
class IServerWeaponAdapter {
public:
    virtual ~IServerWeaponAdapter() = default;
    virtual void ClientCheckPlayerInputOnTick() = 0;
    virtual void Reset() = 0;
};

/// Tells the views of a client which weapons a player has, and which one he shoots with.
class BaseClientWeaponAdapter : public Entity {
    CLASS(BaseClientWeaponAdapter, Entity)
    PROPERTY(MainWeapon, Link<BaseWeaponSyncModel>) = {};
    PROPERTY(RageWeapon, Link<BaseWeaponSyncModel>) = {};

public:
    virtual void Init(Actors::PlayerCommon& player);
    /// Empty when he doesn't shoot.
    Link<BaseWeaponSyncModel> GetShootingWeapon() const;
};

/// Of a player whom others steer.
class ClientWeaponAdapterOther final : public BaseClientWeaponAdapter {
    CLASS(ClientWeaponAdapterOther, BaseClientWeaponAdapter)
};

/// Of the own player, or of a bot that is hosted here: shows his attacks at once.
class ClientWeaponAdapterOwn final : public BaseClientWeaponAdapter {
    CLASS(ClientWeaponAdapterOwn, BaseClientWeaponAdapter)
    PROPERTY(Owner, Link<Actors::PlayerCommon>) = {};
    PROPERTY(WeaponClipController,
             Core::Ref<WeaponSystem::WeaponClipController>) = {}; // absent without a clip
    PROPERTY(MainWeaponManualAimingCooldown, Sub<FightTickTimer>) = {};

public:
    void Init(Actors::PlayerCommon& player) override;
    bool IsMainWeaponManualAiming() const { return MainWeaponManualAimingCooldown()->IsInProgress(); }
    void UpdateClip() {
        if (WeaponClipController()) WeaponClipController()->Update();
    }
    void ResetClip() {
        if (WeaponClipController()) WeaponClipController()->Reset();
    }
    /// Once in every tick, after the clip.
    void ClientCheckPlayerInputOnTick();

private:
    void CheckRageWeapon();
    void CheckMainWeapon();
    bool IsAimingStill();
    void StopMainAttack();
    void Launch(Link<ClientWeaponOwn> weapon, bool isAttackContinues);

    Link<ClientWeaponOwn> _mainWeapon; // none for a bot
    Link<ClientWeaponOwn> _rageWeapon;
    Link<Input::InputDTO> _ownerInput;
    int _mainWeaponAimDelayMs = 0;
    bool _wasManualAiming = false; // since the stick is held
    bool _wasMainShooting = false;
};

} // namespace Game::Common::Fight::WeaponSystem
