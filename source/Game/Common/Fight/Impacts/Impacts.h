#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/ActorType.h"
#include "Game/Common/Definitions/Enums/KillAssistTag.h"
#include "Game/Common/Fight/ActiveNode/Link.h"

#include <span>
#include <variant>

/// What can be done to whoever stands on the map.
namespace Game::Common::Fight::Impacts {

using Definitions::Enums::ActorType;
using Definitions::Enums::KillAssistTag;

/// Knows who gets the credit when a victim dies of something.
class IKillAssistance {
public:
    virtual ~IKillAssistance() = default;
    /// 255 for nobody.
    virtual uint8_t GetKillAssistNetId(uint8_t victimNetId) const = 0;
    virtual Link<Entity> KillAssistReason() const = 0;
    /// Under which the assist is counted.
    virtual std::span<const KillAssistTag> KillAssistTags() const {
        static constexpr KillAssistTag unknown[] = {KillAssistTag::Unknown};
        return unknown;
    }
};

struct DamageImpactData {
    ActorType SourceType = ActorType::None;
    uint8_t SourceNetId = 255;
    int Damage = 0;      // negative heals
    float LifeSteal = 0; // percent of the source's greatest health
    Core::Ptr<IKillAssistance> KillAssistance;
};

struct PushAndDamageImpactData : DamageImpactData {
    Base::Vector2 ThrowsDirection;
    float ThrowPower = 0;
    float ThrowOffDecelerationVelocity = 0;
};

struct SlowImpactData {
    ActorType SourceType = ActorType::None;
    uint8_t OwnerId = 255;
    int SlowDurationMs = 0;
};

using ImpactData = std::variant<DamageImpactData, PushAndDamageImpactData, SlowImpactData>;

/// Players, enemies, and whatever else has health.
class IUniversalImpactApi {
public:
    virtual ~IUniversalImpactApi() = default;
    virtual Definitions::Enums::ActorType ActorType() const = 0;
    virtual Base::Vector2 Position() const = 0;
    virtual float Radius() const = 0;
    virtual bool CanReceiveDamage() const = 0;
    virtual void Impact(const ImpactData& data) = 0;
};

} // namespace Game::Common::Fight::Impacts
