/*
 * Ties six properties to the input entity, each by a rule that pairs a read with a setter.
 * RxUserInput adds no rules, so it mirrors the same six.
 */
#include "Game/Client/Fight/RxFacade/RxUserInput.h"

namespace Game::Client::Fight::RxFacade {

using Sticks = InputManagerEntity;

MEMBERS(RxAcceptedInput);
MEMBERS(RxUserInput);

void RxAcceptedInput::Rules(ListenerContext& context) {
    using Self = RxAcceptedInput;
    // Self is the base class, so its setters fill the property; those of the same name in
    // RxUserInput write to the entity.
    Follow(
        context, [](const Sticks& sticks) { return sticks.WalkAxis(); }, &Self::SetWalkAxis);
    Follow(
        context, [](const Sticks& sticks) { return sticks.PerkAxis(); }, &Self::SetPerkAxis);
    Follow(
        context, [](const Sticks& sticks) { return sticks.AttackAxis(); }, &Self::SetAttackAxis);
    Follow(
        context, [](const Sticks& sticks) { return sticks.ActiveAttackAxis(); }, &Self::SetActiveAttackAxis);
    Follow(
        context, [](const Sticks& sticks) { return sticks.AttackAxisState(); }, &Self::SetAttackAxisState);
    Follow(
        context, [](const Sticks& sticks) { return sticks.PerkAxisState(); }, &Self::SetPerkAxisState);
}

} // namespace Game::Client::Fight::RxFacade
