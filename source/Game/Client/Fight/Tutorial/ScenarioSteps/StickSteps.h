#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Server/Fight/Actors/Player.h"

/// Steps that teach the controls, and give them to the player or take them away.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

/// Waits for a shot with the main weapon.
class AutoMainWeaponAttackStickStep final : public EventGoal {
    CLASS(AutoMainWeaponAttackStickStep, EventGoal, Code<Protocol::EntityTypeCode::AutoAttackStickStep>)
public:
    void Rules(ListenerContext& context) override;
};

/// That was aimed by hand.
class ManualAttackStickStep final : public EventGoal {
    CLASS(ManualAttackStickStep, EventGoal, Code<Protocol::EntityTypeCode::ManualAttackStickStep>)
public:
    void Rules(ListenerContext& context) override;
};

/// Shows the stick, and waits until it is pushed to the right or up.
class MovementStickStep final : public EventGoal {
    CLASS(MovementStickStep, EventGoal, Code<Protocol::EntityTypeCode::MovementStickStep>)
public:
    void Rules(ListenerContext& context) override;
    void Start() override;

private:
    bool _isUsed = false; // since the last start
};

class MoveAvailabilityStep final : public BaseScenarioStep, public ISteppable {
    CLASS(MoveAvailabilityStep, BaseScenarioStep, ISteppable,
          Code<Protocol::EntityTypeCode::MoveAvailabilityStep>)
public:
    /// After so many ticks the player is put a little aside, which turns him round.
    void SetData(bool isAvailable, Vector2 additionalChangePosition = {}, int waitUntilFlipTicks = 0);
    void Start() override;
    void Step() override;

private:
    bool _isAvailable = false;
    Vector2 _additionalChangePosition;
    int _waitUntilFlipTicks = 0;
    int _ticks = 0;
    Link<Server::Fight::Actors::Player> _player;
};

class RageAvailabilityStep final : public InstantStep {
    CLASS(RageAvailabilityStep, InstantStep, Code<Protocol::EntityTypeCode::RageAvailabilityStep>)
public:
    void SetData(bool isRageShouldBeAvailable) { _isAvailable = isRageShouldBeAvailable; }

private:
    void Run() override { ScenarioManager()->RageVisibilityChanged().Call(_isAvailable); }

    bool _isAvailable = false;
};

/// In which ways the main weapon may be aimed.
class WeaponAvailabilityStep final : public InstantStep {
    CLASS(WeaponAvailabilityStep, InstantStep, Code<Protocol::EntityTypeCode::WeaponAvailabilityStep>)
public:
    void SetData(bool autoAim, bool manualAim) {
        _autoAim = autoAim;
        _manualAim = manualAim;
    }

private:
    void Run() override { ScenarioManager()->SetAttackStyle(_autoAim, _manualAim); }

    bool _autoAim = false;
    bool _manualAim = false;
};

/// The views do that, when they hear of its end.
class HidePlayerVudovazCountStep final : public InstantStep {
    CLASS(HidePlayerVudovazCountStep, InstantStep, Code<Protocol::EntityTypeCode::HidePlayerVudovazCountStep>)
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
