#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Input {

/// What a player does with a stick. The one-shot states stay until the next input is calculated.
ENUM(InputAxisState, int, None, BadAiming, GoodAiming, AutoShoot, AutoShootHold, ManualShoot,
     ManualShootHold);

/// The weapon that the attack input is for.
ENUM(ActiveAttackAxis, int, None, Main, Rage);

constexpr bool IsAiming(InputAxisState state) {
    return state == InputAxisState::BadAiming || state == InputAxisState::GoodAiming;
}
constexpr bool IsAutoAttack(InputAxisState state) {
    return state == InputAxisState::AutoShoot || state == InputAxisState::AutoShootHold;
}
constexpr bool IsManualAttack(InputAxisState state) {
    return state == InputAxisState::ManualShoot || state == InputAxisState::ManualShootHold;
}
constexpr bool IsHoldAttack(InputAxisState state) {
    return state == InputAxisState::AutoShootHold || state == InputAxisState::ManualShootHold;
}
constexpr bool IsAttack(InputAxisState state) {
    return IsAutoAttack(state) || IsManualAttack(state);
}

} // namespace Game::Common::Fight::Input
