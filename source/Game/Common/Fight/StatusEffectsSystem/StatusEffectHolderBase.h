#pragma once

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Common/Fight/ActiveNode/MDictionary.h"
#include "Game/Common/Fight/FightTickTimer.h"

namespace Game::Common::Fight::Actors {
class Actor;
}

namespace Game::Common::Fight::StatusEffectsSystem {

using Definitions::Models::StatusEffects::StatusEffectType;

/// Something that lasts on an actor, for example ice on him.
class IBaseStatusEffect {
public:
    virtual ~IBaseStatusEffect() = default;
    virtual StatusEffectsSystem::StatusEffectType StatusEffectType() const = 0;
    virtual uint8_t InitiatorId() const = 0; // the net id of whoever caused it
    virtual Link<Actors::Actor> Target() const = 0;
    virtual int DurationMs() const = 0;
    virtual Link<FightTickTimer> DestroyTimer() const = 0;
};

/// How the client shows a burning actor.
ENUM(BurningStatusEffectViewType, uint8_t, None, Invisible, Bubble);

using StatusEffectMap = MDictionary<StatusEffectType, Link<IBaseStatusEffect>>;

/// The effects on an actor, one of each type.
class StatusEffectHolderBase : public Entity {
    CLASS(StatusEffectHolderBase, Entity)
    PROPERTY(StatusEffects, Sub<StatusEffectMap>) = {};

public:
    /// Ends an effect before its time.
    virtual void Deactivate(IBaseStatusEffect&) {}
};

} // namespace Game::Common::Fight::StatusEffectsSystem

namespace Game::Common::Fight {
// Described in one place: hundreds of sources see it.
extern template const Core::ClassInfo& StatusEffectsSystem::StatusEffectMap::ClassOf_();
} // namespace Game::Common::Fight
