/*
 * Mirrors a status effect in two properties, each fed by a rule that pairs a read from the effect
 * with a setter.
 */
#include "Game/Client/Fight/RxFacade/RxStatusEffect.h"

namespace Game::Client::Fight::RxFacade {

using Common::Fight::StatusEffectsSystem::IBaseStatusEffect;

MEMBERS(RxStatusEffect);

void RxStatusEffect::Rules(ListenerContext& context) {
    // Widened to int, the type of OwnerPlayerId.
    Follow(
        context, [](const IBaseStatusEffect& effect) { return int(effect.InitiatorId()); },
        &RxStatusEffect::SetOwnerPlayerId);
    Follow(
        context, [](const IBaseStatusEffect& effect) { return effect.StatusEffectType(); },
        &RxStatusEffect::SetStatusEffectType);
}

} // namespace Game::Client::Fight::RxFacade
