#pragma once

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::KillAssistTrack {

using Definitions::Models::StatusEffects::StatusEffectType;

/// How the assists of a status effect are counted.
std::span<const Impacts::KillAssistTag> KillAssistTagsOf(StatusEffectType type);

/// Stands for an effect that one player has put on another, also for a while after its end.
class StatusEffectKillAssistance final : public Entity, public Impacts::IKillAssistance {
    CLASS(StatusEffectKillAssistance, Entity, Impacts::IKillAssistance,
          Code<Protocol::EntityTypeCode::StatusEffectKillAssistance, Side::Server>)
    PROPERTY(StatusEffectTypeInt, int) = 0;

public:
    uint8_t KillAssistNetId = 255;

    KillAssistTrack::StatusEffectType StatusEffectType() const {
        return static_cast<KillAssistTrack::StatusEffectType>(StatusEffectTypeInt());
    }
    void SetStatusEffectType(KillAssistTrack::StatusEffectType type) {
        SetStatusEffectTypeInt(static_cast<int>(type));
    }

    uint8_t GetKillAssistNetId(uint8_t) const override { return KillAssistNetId; }
    Link<Entity> KillAssistReason() const override { return const_cast<StatusEffectKillAssistance&>(*this); }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override {
        return KillAssistTagsOf(StatusEffectType());
    }
};

} // namespace Game::Server::Fight::KillAssistTrack
