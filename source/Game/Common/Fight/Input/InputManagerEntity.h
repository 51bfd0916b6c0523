#pragma once

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::Input {

/// What the sticks of a player do. The HUD writes it, or the behaviour of a bot.
class IUserInputController {
public:
    virtual ~IUserInputController() = default;
    virtual void SetWalkRawAxis(Base::Vector2 axis) = 0;
    virtual void SetPerkRawAxis(Base::Vector2 axis) = 0;
    virtual void SetMainWeaponRawAxis(Base::Vector2 axis) = 0;
    virtual void SetRageWeaponRawAxis(Base::Vector2 axis) = 0;
    virtual void SetMainWeaponAxisState(InputAxisState state) = 0;
    virtual void SetRageWeaponAxisState(InputAxisState state) = 0;
    virtual void SetPerkAxisState(InputAxisState state) = 0;
    virtual void ResetInputForBot() = 0;
    virtual void CalculateInputDTO() = 0;
};

/// Turns the sticks into the input record once in each tick. A one-shot state holds its stick until then, and
/// the two weapons' sticks keep each other out.
class InputManagerEntity : public Entity, public IUserInputController, public IPredictionClientInput {
    CLASS(InputManagerEntity, Entity, IUserInputController, IPredictionClientInput)
    PROPERTY(Player, Link<Actors::PlayerCommon, Owner>) = {};
    PROPERTY(WalkAxis, Base::Vector2) = {};
    PROPERTY(PerkAxis, Base::Vector2) = {};
    PROPERTY(AttackAxis, Base::Vector2) = {}; // of the stick that attacks
    PROPERTY(ActiveAttackAxis, Input::ActiveAttackAxis) = Input::ActiveAttackAxis::None;
    PROPERTY(AttackAxisState, InputAxisState) = InputAxisState::None;

public:
    void SetWalkRawAxis(Base::Vector2 axis) override { SetWalkAxis(axis); }
    void SetPerkRawAxis(Base::Vector2 axis) override;
    void SetMainWeaponRawAxis(Base::Vector2 axis) override;
    void SetRageWeaponRawAxis(Base::Vector2 axis) override;
    void SetMainWeaponAxisState(InputAxisState state) override;
    void SetRageWeaponAxisState(InputAxisState state) override;
    COMPUTED(PerkAxisState, InputAxisState);
    void SetPerkAxisState(InputAxisState state) override;
    void ResetInputForBot() override;
    /// Nothing while the player isn't complete.
    void CalculateInputDTO() override;
    void CalculateInput() override { CalculateInputDTO(); }

private:
    void SetRawAxis(Input::ActiveAttackAxis stick, Base::Vector2 axis);
    void SetState(Input::ActiveAttackAxis stick, InputAxisState state);
    void WriteAttack(InputDTO& record);
    void ReleaseShots();
    void StopAttack();
    void StopPerk();
    void ChangePerkAxisState(InputAxisState state);

    Base::Vector2 GetWeaponAimDirection(const WeaponSystem::RavuvevaWeaponModel& weapon) const;
    Base::Vector2 CalculateWeaponAutoAimDirection(const WeaponSystem::RavuvevaWeaponModel& weapon) const;
    Base::Vector2 GetWalkDirection() const;
    Base::Vector2 RedirectAlongObstacle(Base::Vector2 walk) const;
    bool IsConfused() const;

    InputAxisState _perkAxisState = InputAxisState::None;
};

/// The tutorial can take a way of shooting away.
class InputManagerTutorialEntity final : public InputManagerEntity {
    CLASS(InputManagerTutorialEntity, InputManagerEntity)
public:
    bool IsManualShootDisabled = false;
    bool IsAutoShootDisabled = false;

    void SetMainWeaponAxisState(InputAxisState state) override;
    void ResetMainWeaponState();
};

} // namespace Game::Common::Fight::Input
