#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"
#include "Game/Common/Fight/WeaponSystem/RavuvevaWeaponModel.h"

namespace Game::Common::Fight::WeaponSystem {

/// Stands before the mirror of an own weapon, so that a shot shows at once: it runs the attack by itself, and
/// returns to the server's state when that has confirmed it, or doesn't within half a second. It fires
/// nothing.
class ClientWeaponOwn final : public BaseWeaponSyncModel, public IListener {
    CLASS(ClientWeaponOwn, BaseWeaponSyncModel, IListener)
    PROPERTY(ServerWeaponToWrap, Link<RavuvevaWeaponModel>) = {};

public:
    static constexpr int AfterShootMaxPingMs = 500;

    void Init(RavuvevaWeaponModel& serverEntity);
    void Rules(ListenerContext& context) override;

    /// Begins an attack, or goes on with the next.
    void RunShootSimulation(bool isAutoShoot, bool isAttackContinues, Base::Vector2 attackVector);
    /// Once in every tick.
    void OnClientTick() {
        if (IsActing()) ProcessCurrentState();
    }
    /// Shows the server's state again.
    void CancelAttack();

    float Range() const override { return ServerWeaponToWrap()->Range(); }
    bool IsReadyToNextShoot() const override { return !IsActing() || _states.IsEmpty(); }
    bool IsActing() const { return _isOnClientSimulationMode; }

private:
    void FollowServer(WeaponServerStates state);
    void ProcessCurrentState();
    void OpenNextState();

    WeaponStatesQueue _states;
    bool _isOnClientSimulationMode = false;
    int _tickDurationMs = 0;
    int _afterShootMsLeft = 0;
    int _notApprovedShoots = 0; // more than the server has shown
    const Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<Entity>();
};

} // namespace Game::Common::Fight::WeaponSystem
