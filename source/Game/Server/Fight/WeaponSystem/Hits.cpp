/*
 * Carries out what weapons and resolved attacks have in common: finding the status effects of a
 * target, setting it on fire, and placing traps. Burning goes through the effect holder and fills
 * in its own fields by a callback. The traps are made by the factory from a descriptor that is
 * copied together from the attack; a bait trap needs its reaggr settings looked up first.
 */
#include "Game/Server/Fight/WeaponSystem/Hits.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"

namespace Game::Server::Fight::WeaponSystem {

using namespace InteractiveObjects::Descriptors;

Core::Ptr<StatusEffectHolder> EffectsOf(Impacts::IUniversalImpactApi& target) {
    // The two interfaces aren't related by type, so the cast has to ask the object itself, and
    // gives null for a target without effects.
    const auto* actor = dynamic_cast<const Actors::IStatusEffectsTarget*>(&target);
    // A null holder or one of another class also ends up as null, so callers have a single case to
    // check.
    return actor ? dynamic_cast<StatusEffectHolder*>(actor->StatusEffectHolderBase().Get()) : nullptr;
}

void Burn(Impacts::IUniversalImpactApi& target, uint8_t ownerId, const Burning& burning) {
    // Without damage the target isn't even asked for its effects.
    const auto effects = burning.Damage > 0 ? EffectsOf(target) : nullptr;
    if (!effects) return;
    effects->ApplyStatusEffect(
        ownerId, StatusEffectsSystem::StatusEffectType::FlamethrowerBurning, burning.DurationMs,
        [&](StatusEffectsSystem::BaseStatusEffect& effect) {
            // A cast to a reference throws on a mismatch, so the burning type must be created as
            // this very class.
            auto& made = dynamic_cast<StatusEffectsSystem::FlamethrowerBurningStatusEffect&>(effect);
            // For a target that burns already, the latest damage and delay replace the earlier
            // ones; they don't add up.
            made.Damage = burning.Damage;
            made.DamageDelayMs = burning.DelayMs;
            // Without a view the look stays as it is, which for a new effect is Invisible.
            if (burning.View) made.SetBurningType(static_cast<uint8_t>(*burning.View));
        });
}

void PlaceTrap(InteractiveObjects::ITrapFactory& traps, const EnemyTrapAttackDescriptor& attack,
               Base::Vector2 position) {
    // The attack's DurationMs becomes the pause between two hits, while TrapLiveTimeMs says how
    // long the trap stays. AoeSize is handed over whole.
    traps.Create(EnemyTrapDescriptor{.Position = position,
                                     .AoeSize = attack.AoeSize,
                                     .FirstDamage = attack.FirstDamageValue,
                                     .DamagePerHit = attack.DotDamage,
                                     .HitDelayMs = attack.DurationMs,
                                     .LifetimeMs = attack.TrapLiveTimeMs,
                                     .OwnerId = attack.OwnerId,
                                     .OwnerType = attack.OwnerType,
                                     .TrapId = attack.TrapId,
                                     .FirstHeal = attack.FirstHealValue,
                                     .HealPerHit = attack.DotHeal,
                                     .IsDamagePlayers = attack.IsDamagePlayers});
}

void PlaceTrap(InteractiveObjects::ITrapFactory& traps, const EnemyBaitTrapAttackDescriptor& attack,
               Base::Vector2 position, Core::ILogger& log) {
    const auto& settings = Definitions::BaseDataFacade::Instance().CommonSettings()->Aggr->ReaggrSettings;
    const auto found = settings.find(attack.ReaggrSettingsId);
    // Has to be settled before the descriptor is built, which reads the entry that was found.
    if (found == settings.end())
        return log.Warn("Unable to find reaggr settings for id: {0}", attack.ReaggrSettingsId);
    // This trap takes a radius, so an AoeSize of 6 becomes 3.
    traps.Create(EnemyBaitTrapDescriptor{.Position = position,
                                         .AoeRadius = attack.AoeSize * 0.5f,
                                         .Damage = attack.FirstDamageValue,
                                         .LifetimeMs = attack.TrapLiveTimeMs,
                                         .OwnerId = attack.OwnerId,
                                         .OwnerType = attack.OwnerType,
                                         .TrapId = attack.TrapId,
                                         .ReaggrSettings = found->second});
}

} // namespace Game::Server::Fight::WeaponSystem
