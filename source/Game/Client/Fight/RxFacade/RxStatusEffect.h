#pragma once

#include "Game/Client/Fight/RxFacade/RxEntity.h"
#include "Game/Common/Fight/StatusEffectsSystem/StatusEffectHolderBase.h"

namespace Game::Client::Fight::RxFacade {

/// One effect on somebody. The facade hands none out: whoever wants one makes it, and activates it himself.
class RxStatusEffect final : public RxEntity<Common::Fight::StatusEffectsSystem::IBaseStatusEffect> {
    CLASS(RxStatusEffect, RxEntity<Common::Fight::StatusEffectsSystem::IBaseStatusEffect>)
    PROPERTY(OwnerPlayerId, int) = 255; // who has caused it
    PROPERTY(StatusEffectType, Common::Fight::StatusEffectsSystem::StatusEffectType) =
        Common::Fight::StatusEffectsSystem::StatusEffectType::Shield;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::RxFacade
