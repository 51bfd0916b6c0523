#pragma once

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Common/Fight/Actors/Actor.h"
#include "Game/Server/Fight/SharedNames.h"

#include <algorithm>

namespace Game::Server::Fight::StatusEffectsSystem {

using namespace Common::Fight::StatusEffectsSystem;

/// Who is under one of these is left alone by the negative effects of others.
inline constexpr StatusEffectType ShieldFromAllNegativeEffects[] = {
    StatusEffectType::Shield, StatusEffectType::Vigour, StatusEffectType::ShieldAfterTeleport};

constexpr bool IsNegative(StatusEffectType type) {
    switch (type) {
    case StatusEffectType::Boost:
    case StatusEffectType::Shield:
    case StatusEffectType::ShieldAfterTeleport:
    case StatusEffectType::Mark:
    case StatusEffectType::Vigour:
    case StatusEffectType::FlagOwner: return false;
    default: return true;
    }
}

struct StatusEffectMath {
    /// Of an effect that somebody else puts on the target, which may withstand the negative ones.
    static int CalculateDurationMs(StatusEffectType type, int startDurationMs,
                                   const Actors::IStatusEffectsTarget& target) {
        if (!IsNegative(type)) return startDurationMs;
        const float multiplier = target.StatusEffectDurationMultiplier();
        return std::max(Core::ToInt(multiplier * static_cast<float>(startDurationMs)), 1);
    }
};

} // namespace Game::Server::Fight::StatusEffectsSystem
