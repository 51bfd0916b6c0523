#pragma once

#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/WeaponSystem/AttackDescriptors.h"
#include "Game/Server/Fight/InteractiveObjects/ITrapFactory.h"
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectHolder.h"

/// What weapons and their bullets do to whom they hit.
namespace Game::Server::Fight::WeaponSystem {

using namespace Common::Fight::WeaponSystem;
using StatusEffectsSystem::StatusEffectHolder;

/// Players never hurt each other with weapons.
inline bool IsEligible(const Impacts::IUniversalImpactApi& target) {
    return target.CanReceiveDamage() && target.ActorType() != Impacts::ActorType::Player;
}

/// Of an enemy; empty for whatever carries no status effects.
Core::Ptr<StatusEffectHolder> EffectsOf(Impacts::IUniversalImpactApi& target);

struct Burning {
    int Damage = 0; // without it nothing burns
    int DelayMs = 0;
    int DurationMs = 0;
    std::optional<StatusEffectsSystem::BurningStatusEffectViewType> View;
};
void Burn(Impacts::IUniversalImpactApi& target, uint8_t ownerId, const Burning& burning);

void PlaceTrap(InteractiveObjects::ITrapFactory& traps, const EnemyTrapAttackDescriptor& attack,
               Base::Vector2 position);
/// An attack whose settings are missing places nothing, with a line in the log.
void PlaceTrap(InteractiveObjects::ITrapFactory& traps, const EnemyBaitTrapAttackDescriptor& attack,
               Base::Vector2 position, Core::ILogger& log);

} // namespace Game::Server::Fight::WeaponSystem
