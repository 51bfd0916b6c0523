/*
 * Lists the kinds of status effects in one table and derives their classes from it. A row gives
 * the type, the entity code and the capabilities that are blocked; the template makes a class of
 * it, while burning, which has data and a step of its own, gets a separate class. The base holds
 * what they share: who applied the effect, to whom, for how long, and the timer after which the
 * holder ends it. These fields must be filled in before Apply, which starts the timer from them.
 */
#pragma once

#include "Game/Common/Fight/Actors/Actor.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Server/Fight/KillAssistTrack/StatusEffectKillAssistance.h"
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectMath.h"

namespace Game::Server::Fight::StatusEffectsSystem {

// The holder's header includes this one, so a declaration has to do here; including it back would
// close a circle.
class StatusEffectHolder;

/// Who burns takes damage. Players don't.
class IBurnable {
public:
    virtual ~IBurnable() = default;
    virtual void OnAttackReceived(uint8_t ownerId, int damage, float lifeSteal, bool visualize) = 0;
};

// A row that names no capabilities blocks nothing, as with Bait or Mark.
struct StatusEffectKind {
    StatusEffectType Type;
    Protocol::EntityTypeCode Code;
    Actors::Capabilities Blocks = Actors::Capabilities::None;
};

namespace Detail {
using enum Actors::Capabilities;
// Everything leaves out ReceiveDamage, so who is frozen or asleep can still be hurt. The shields
// and Vigour block that one instead.
inline constexpr auto Attacks = UseMainWeapon | UseRage, Everything = Attacks | Rotation | Movement | UsePerk;
} // namespace Detail

/// In the order of the types.
inline constexpr StatusEffectKind StatusEffectKinds[] = {
    {StatusEffectType::Bait, Protocol::EntityTypeCode::BaitStatusEffect},
    {StatusEffectType::FlamethrowerBurning, Protocol::EntityTypeCode::FlamethrowerBurningStatusEffect},
    {StatusEffectType::Boost, Protocol::EntityTypeCode::BoostStatusEffect},
    {StatusEffectType::Freeze, Protocol::EntityTypeCode::FreezeStatusEffect, Detail::Everything},
    {StatusEffectType::Ink, Protocol::EntityTypeCode::InkStatusEffect, Detail::Attacks},
    {StatusEffectType::Shield, Protocol::EntityTypeCode::ShieldStatusEffect, Detail::ReceiveDamage},
    {StatusEffectType::ShieldAfterTeleport, Protocol::EntityTypeCode::ShieldAfterTeleportStatusEffect,
     Detail::ReceiveDamage},
    {StatusEffectType::Stun, Protocol::EntityTypeCode::StunStatusEffect, Detail::Movement},
    {StatusEffectType::Wall, Protocol::EntityTypeCode::WallStatusEffect, Detail::Attacks},
    {StatusEffectType::Mark, Protocol::EntityTypeCode::MarkStatusEffect},
    {StatusEffectType::Sleep, Protocol::EntityTypeCode::SleepStatusEffect, Detail::Everything},
    {StatusEffectType::NetTrap, Protocol::EntityTypeCode::NetTrapStatusEffect, Detail::Movement},
    {StatusEffectType::Weaknesses, Protocol::EntityTypeCode::WeaknessesStatusEffect},
    {StatusEffectType::Vigour, Protocol::EntityTypeCode::VigourStatusEffect, Detail::ReceiveDamage},
    {StatusEffectType::FlagOwner, Protocol::EntityTypeCode::FlagOwnerStatusEffect},
    {StatusEffectType::Blur, Protocol::EntityTypeCode::BlurStatusEffect, Detail::Attacks},
};

// Looks up by position, without a search or a check of the range. This holds as long as the rows
// follow the values of the enum, which StatusEffects.cpp asserts.
constexpr const StatusEffectKind& KindOf(StatusEffectType type) {
    return StatusEffectKinds[static_cast<size_t>(type)];
}

/// Lasts until its timer ends; its holder ends it then.
class BaseStatusEffect : public Entity,
                         public IListener,
                         public IBaseStatusEffect,
                         public Impacts::IKillAssistance {
    CLASS(BaseStatusEffect, Entity, IListener, IBaseStatusEffect, Impacts::IKillAssistance)
    PROPERTY(InitiatorId, uint8_t) = 0; // who applied it last
    PROPERTY(Target, Link<Actors::Actor>) = {};
    // Apply reads this, so a new duration has to be set before that call to count.
    PROPERTY(DurationMs, int) = 0;
    PROPERTY(DestroyTimer, Sub<FightTickTimer>) = {};

public:
    Link<StatusEffectHolder> OwnerEffectHolder;

    /// At first, and each time that it is applied anew.
    virtual void Apply() { DestroyTimer()->Start(DurationMs()); }
    void Rules(ListenerContext& context) override;

    // The argument plays no part: the assist goes to whoever applied the effect last.
    uint8_t GetKillAssistNetId(uint8_t) const override { return InitiatorId(); }
    // The link needs an entity that can be changed, while the interface asks from a const method;
    // hence the cast.
    Link<Entity> KillAssistReason() const override { return const_cast<BaseStatusEffect&>(*this); }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override {
        return KillAssistTrack::KillAssistTagsOf(StatusEffectType());
    }
};

template <StatusEffectType Type> class StatusEffect final : public BaseStatusEffect {
    CLASS(StatusEffect, BaseStatusEffect, Code<KindOf(Type).Code, Side::Server>)
public:
    // Inside the class the method hides the enum of the same name, so the return type is written
    // with its namespace.
    StatusEffectsSystem::StatusEffectType StatusEffectType() const override { return Type; }
};

class FlamethrowerBurningStatusEffect final : public BaseStatusEffect, public ISteppable {
    CLASS(FlamethrowerBurningStatusEffect, BaseStatusEffect, ISteppable,
          Code<Protocol::EntityTypeCode::FlamethrowerBurningStatusEffect, Side::Server>)
    PROPERTY(BurningType, uint8_t) = static_cast<uint8_t>(BurningStatusEffectViewType::Invisible);

public:
    // Both numbers come from whoever applies the burning, through the initializer. Left at 0, the
    // delay makes Step return at once.
    int Damage = 0;
    int DamageDelayMs = 0; // between two hits; without it nothing is hurt

    StatusEffectsSystem::StatusEffectType StatusEffectType() const override {
        // Before a :: the language looks for types and namespaces alone, so the enum is found here
        // in spite of the method.
        return StatusEffectType::FlamethrowerBurning;
    }
    void Apply() override;
    void Step() override;

private:
    // Refilled by Apply and after each hit, lowered by the length of a tick in Step.
    int _timeBeforeDamageMs = 0;
};

} // namespace Game::Server::Fight::StatusEffectsSystem
