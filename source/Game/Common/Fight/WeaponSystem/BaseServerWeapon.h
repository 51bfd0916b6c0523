#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/WeaponSystem/RavuvevaWeaponModel.h"

namespace Game::Common::Fight::WeaponSystem {

/// Goes through the states of its attacks tick by tick, and fires. Each kind of weapon says what a shot does.
class BaseServerWeapon : public RavuvevaWeaponModel {
    CLASS(BaseServerWeapon, RavuvevaWeaponModel)
public:
    void InitWeapon(BattleProfileCommon& owner, const Definitions::Models::Inventory::WeaponDef& weaponDef,
                    const Definitions::Models::Inventory::WeaponSkinDef& weaponSkinDef, int level);
    void ConnectPlayer(Actors::PlayerCommon& player);

    /// Once in every tick.
    void ServerWeaponUpdate();
    /// False when it isn't ready, or the player may not attack.
    bool ServerPerformMainAttack(bool isAutoShoot, bool isAttackContinues);
    /// Breaks off what the weapon is doing.
    bool ServerPerformRageAttack(bool isAutoShoot);
    /// Shows for a tick that the attack was cancelled.
    void ServerCancelActions();

    bool IsReadyToNextShoot() const override { return _states.IsEmpty(); }
    bool IsActing() const;

protected:
    int ShootNumber = 0; // within the attack, from 0

    int BulletsPerFrame() const { return _bulletsPerFrame; }
    int TickDurationMs() const { return _tickDurationMs; }

    virtual void OnInitialize() {}
    virtual void PerformShoot() = 0;

private:
    bool BeginAttack(bool isAutoShoot, bool isAttackContinues);
    void OpenNextState();
    void Rest();

    WeaponStatesQueue _states;
    int _bulletsPerFrame = 1;
    int _tickDurationMs = 0;
    const Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<Entity>();
};

} // namespace Game::Common::Fight::WeaponSystem
