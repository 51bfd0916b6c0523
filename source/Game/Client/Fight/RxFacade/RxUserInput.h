/*
 * Carries input both ways between screens and the input entity. RxAcceptedInput copies the
 * entity's accepted values into properties, while RxUserInput derives from it and sends the raw
 * values of the screens to the entity. What is sent shows up in the properties only after the
 * entity has taken it.
 */
#pragma once

#include "Game/Client/Fight/RxFacade/RxEntity.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"

namespace Game::Client::Fight::RxFacade {

using Common::Base::Vector2;
using Input::InputAxisState;
using Input::InputManagerEntity;

/// What the fight has taken of the player's input. After a shot it is zero and None again.
class RxAcceptedInput : public RxEntity<InputManagerEntity> {
    CLASS(RxAcceptedInput, RxEntity<InputManagerEntity>)
    PROPERTY(WalkAxis, Vector2) = {};
    PROPERTY(PerkAxis, Vector2) = {};
    PROPERTY(AttackAxis, Vector2) = {};
    PROPERTY(ActiveAttackAxis, Input::ActiveAttackAxis) = Input::ActiveAttackAxis::None;
    PROPERTY(AttackAxisState, InputAxisState) = InputAxisState::None;
    PROPERTY(PerkAxisState, InputAxisState) = InputAxisState::None;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

/// How screens steer the own player. Without an entity it does nothing.
class RxUserInput final : public RxAcceptedInput {
    CLASS(RxUserInput, RxAcceptedInput)
public:
    using RxAcceptedInput::RxAcceptedInput;

    // Hides the base's setter of the same name, which would change only the property and leave the
    // entity unaware.
    void SetWalkAxis(Vector2 axis) { Tell(&InputManagerEntity::SetWalkRawAxis, axis); }
    void SetPerkAxis(Vector2 axis) { Tell(&InputManagerEntity::SetPerkRawAxis, axis); }
    // Main and rage weapon have separate raw axes here, though the base shows a single AttackAxis.
    void SetMainAttackAxis(Vector2 axis) { Tell(&InputManagerEntity::SetMainWeaponRawAxis, axis); }
    void SetRageAttackAxis(Vector2 axis) { Tell(&InputManagerEntity::SetRageWeaponRawAxis, axis); }
    void SetPerkAxisState(InputAxisState state) { Tell(&InputManagerEntity::SetPerkAxisState, state); }
    void SetMainWeaponAxisState(InputAxisState state) {
        Tell(&InputManagerEntity::SetMainWeaponAxisState, state);
    }
    void SetRageWeaponAxisState(InputAxisState state) {
        Tell(&InputManagerEntity::SetRageWeaponAxisState, state);
    }

private:
    // Value is deduced from both the setter and the argument, so the two types must match exactly.
    template <class Value> void Tell(void (InputManagerEntity::*set)(Value), Value value) {
        if (Entity) ((*Entity).*set)(value);
    }
};

} // namespace Game::Client::Fight::RxFacade
