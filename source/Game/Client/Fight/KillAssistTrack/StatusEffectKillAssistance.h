/*
 * Lets a status effect stand as the reason of a death. The entity gives itself as the reason and
 * names no player as the one who helped.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/NetPlayer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/StatusEffectsSystem/StatusEffectHolderBase.h"

namespace Game::Client::Fight::KillAssistTrack {

using namespace Common::Fight;

/// The effect of a perk, as the reason of a death.
class StatusEffectKillAssistance final : public Entity, public Impacts::IKillAssistance {
    CLASS(StatusEffectKillAssistance, Entity, Impacts::IKillAssistance,
          Code<Protocol::EntityTypeCode::StatusEffectKillAssistance, Side::Client>)
    PROPERTY(StatusEffectTypeInt, int) = 0;

public:
    // The type is kept as a plain int. The cast checks no range, so a number that the enum doesn't
    // name passes through.
    Common::Fight::StatusEffectsSystem::StatusEffectType StatusEffectType() const {
        return static_cast<Common::Fight::StatusEffectsSystem::StatusEffectType>(StatusEffectTypeInt());
    }
    // The same answer whatever id is passed in.
    uint8_t GetKillAssistNetId(uint8_t) const override { return NetPlayerManager::UndefinedNetPlayerId; }
    // The method is const but the link is to a non-const Entity, hence the cast.
    Link<Entity> KillAssistReason() const override { return const_cast<StatusEffectKillAssistance&>(*this); }
};

} // namespace Game::Client::Fight::KillAssistTrack
