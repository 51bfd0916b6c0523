/*
 * Puts status effects on a target and takes them off, with at most one active effect of a type.
 * Each type blocks some of the target's capabilities, and they come back only when no other active
 * effect blocks them. Applying and deactivating also move the enemy limits of AggrTarget up and
 * down by equal steps, so the two must stay paired.
 */
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectHolder.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Server::Fight::StatusEffectsSystem {

using Actors::Capabilities;

MEMBERS(StatusEffectHolder);

void StatusEffectHolder::ApplyStatusEffect(uint8_t initiatorPlayerId, StatusEffectType type, int durationMs,
                                           Initializer initialize) {
    // A negative value turns into a huge one in the cast, so this one test refuses it too.
    if (static_cast<size_t>(type) >= std::size(StatusEffectKinds))
        Core::Fail(Core::ErrorKind::Argument, "Unknown status effect type {0}", static_cast<int>(type));

    const auto fill = [&](BaseStatusEffect& effect) {
        effect.SetInitiatorId(initiatorPlayerId);
        effect.SetTarget(Target);
        effect.SetDurationMs(durationMs);
        initialize(effect);
    };
    // A repeated type renews the running effect and returns. Going on would raise the aggression
    // limits twice, while Deactivate lowers them once.
    if (const auto active = TryGetStatusEffect(type)) {
        auto& effect = dynamic_cast<BaseStatusEffect&>(*active);
        fill(effect);
        effect.Apply();
        return;
    }
    const auto& kind = KindOf(type);
    auto& effect = dynamic_cast<BaseStatusEffect&>(
        Node.RavuVeva->Container.Create(Metatype::Of(kind.Code, Side::Server).Class(), [&](Entity& entity) {
            // The new effect gets its holder and values inside Create, before it is stored or
            // applied.
            auto& made = dynamic_cast<BaseStatusEffect&>(entity);
            made.OwnerEffectHolder = *this;
            fill(made);
        }));
    StatusEffects()->Set(type, effect);
    effect.Apply();

    // If this type blocks A and B and another active one already blocks B, only A is left to take
    // away.
    const auto blocked = Without(kind.Blocks, BlockedByOthers(type));
    Target->SetCurrentCapabilities(Without(Target->CurrentCapabilities(), blocked));
    ChangeAggression(type, 1);
}

void StatusEffectHolder::Deactivate(IBaseStatusEffect& effect) {
    const auto type = effect.StatusEffectType();
    // The effect is still in the collection here, but its own type is passed over. If it blocks A
    // and B and another blocks B, only A comes back.
    const auto freed = Without(KindOf(type).Blocks, BlockedByOthers(type));
    Target->SetCurrentCapabilities(Target->CurrentCapabilities() | freed);
    ChangeAggression(type, -1);
    // Comes last: the type was read before, and the effect isn't touched again.
    Destroy(*this, dynamic_cast<Entity&>(effect));
}

// The loop relies on each Deactivate taking its effect out of the collection.
void StatusEffectHolder::ClearAllEffects() {
    while (StatusEffects()->Count() > 0) Deactivate(*(*StatusEffects()->begin()).Value);
    // Restores the whole player set, including what something other than an effect had taken away.
    Target->SetCurrentCapabilities(Target->CurrentCapabilities() | Capabilities::PlayerCapabilitySet);
}

// False for an empty list of types.
bool StatusEffectHolder::IsActiveOneOf(std::span<const StatusEffectType> types) const {
    return std::ranges::any_of(types, [this](StatusEffectType type) { return IsActive(type); });
}

Link<IBaseStatusEffect> StatusEffectHolder::TryGetStatusEffect(StatusEffectType type) const {
    // The collection may be unset, which counts as having no effects.
    if (!StatusEffects()) return nullptr;
    const auto* found = StatusEffects()->TryGetValue(type);
    return found ? *found : nullptr;
}

// Joins what the active effects of other types block. The type itself is left out, so the answer
// is the same before and after its own effect is stored.
Capabilities StatusEffectHolder::BlockedByOthers(StatusEffectType type) const {
    auto blocked = Capabilities::None;
    for (const auto [other, effect] : *StatusEffects())
        if (other != type) blocked = blocked | KindOf(other).Blocks;
    return blocked;
}

// The direction is 1 on applying and -1 on deactivating: with 2 extra passive enemies the limit
// rises by 2 and later falls by 2. Without an AggrTarget, or settings for the type, nothing
// changes.
void StatusEffectHolder::ChangeAggression(StatusEffectType type, int direction) {
    if (!AggrTarget) return;
    const auto& settings =
        Definitions::BaseDataFacade::Instance().CommonSettings()->Aggr->StatusEffectsReaggrSettings;
    const auto found = settings.find(type);
    if (found == settings.end()) return;
    AggrTarget->ExtraMaxPassiveEnemies += direction * found->second->ExtraPassiveEnemies;
    AggrTarget->ExtraMaxAggressiveEnemies += direction * found->second->ExtraAggressiveEnemies;
}

} // namespace Game::Server::Fight::StatusEffectsSystem
