/*
 * Declares the client's copies of status effects, which carry data and hold almost no behaviour.
 * BaseStatusEffect has the fields common to them, EffectOf adds the kind as a template argument,
 * and each final class ties that kind to a protocol type code. A reader can thus work with
 * IBaseStatusEffect alone and ask it for its kind and initiator.
 */
#pragma once

#include "Game/Common/Fight/Actors/Actor.h"
#include "Game/Common/Fight/Impacts/Impacts.h"

/// What the server tells of the effects on an actor. It ends them, and does to the actor what they do.
namespace Game::Client::Fight::StatusEffectsSystem {

using namespace Common::Fight;
using Common::Fight::StatusEffectsSystem::IBaseStatusEffect;
using Type = Common::Fight::StatusEffectsSystem::StatusEffectType;

// Adds nothing to the common holder but the type code under which the client knows it.
class StatusEffectHolder final : public Common::Fight::StatusEffectsSystem::StatusEffectHolderBase {
    CLASS(StatusEffectHolder, Common::Fight::StatusEffectsSystem::StatusEffectHolderBase,
          Code<Protocol::EntityTypeCode::StatusEffectHolder, Side::Client>)
};

// Besides being an effect, it can be named as the help in a kill, with its initiator as the
// helper.
class BaseStatusEffect : public Entity, public IBaseStatusEffect, public Impacts::IKillAssistance {
    CLASS(BaseStatusEffect, Entity, IBaseStatusEffect, Impacts::IKillAssistance)
    PROPERTY(InitiatorId, uint8_t) = 0;
    // A link, so it may be empty, as it is at the start.
    PROPERTY(Target, Link<Common::Fight::Actors::Actor>) = {};
    PROPERTY(DurationMs, int) = 0;
    // Nothing here starts this timer or acts when it runs out, because the client doesn't end
    // effects.
    PROPERTY(DestroyTimer, Sub<FightTickTimer>) = {};

public:
    // The argument is ignored: the answer is the initiator whoever is asked about, and 0 until an
    // id has been set.
    uint8_t GetKillAssistNetId(uint8_t) const override { return InitiatorId(); }
    // The effect itself is the reason. The method is const while the link wants a mutable entity,
    // hence the cast.
    Link<Entity> KillAssistReason() const override { return const_cast<BaseStatusEffect&>(*this); }
};

// Fixes the kind at compile time, so it needs no property and can't change during an effect's
// life. It is a plain helper without a CLASS line, which is why the classes below name
// BaseStatusEffect as their parent there although they derive from this. A new effect needs a
// Type, a protocol code, and a MEMBERS line in the source file.
template <Type Kind> class EffectOf : public BaseStatusEffect {
public:
    Type StatusEffectType() const override { return Kind; }
};

namespace StatusEffects {

class BaitStatusEffect final : public EffectOf<Type::Bait> {
    CLASS(BaitStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::BaitStatusEffect, Side::Client>)
};
class BlurStatusEffect final : public EffectOf<Type::Blur> {
    CLASS(BlurStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::BlurStatusEffect, Side::Client>)
};
class BoostStatusEffect final : public EffectOf<Type::Boost> {
    CLASS(BoostStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::BoostStatusEffect, Side::Client>)
};
class FlagOwnerEffect final : public EffectOf<Type::FlagOwner> {
    // The protocol's code is called FlagOwnerStatusEffect, unlike the class.
    CLASS(FlagOwnerEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::FlagOwnerStatusEffect, Side::Client>)
};
class FreezeStatusEffect final : public EffectOf<Type::Freeze> {
    CLASS(FreezeStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::FreezeStatusEffect, Side::Client>)
};
class InkStatusEffect final : public EffectOf<Type::Ink> {
    CLASS(InkStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::InkStatusEffect, Side::Client>)
};
class MarkStatusEffect final : public EffectOf<Type::Mark> {
    CLASS(MarkStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::MarkStatusEffect, Side::Client>)
};
class NetTrapStatusEffect final : public EffectOf<Type::NetTrap> {
    CLASS(NetTrapStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::NetTrapStatusEffect, Side::Client>)
};
// Its kind differs from Shield, so code that looks for Type::Shield doesn't match this one; both
// must be tested to cover either.
class ShieldAfterTeleportStatusEffect final : public EffectOf<Type::ShieldAfterTeleport> {
    CLASS(ShieldAfterTeleportStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::ShieldAfterTeleportStatusEffect, Side::Client>)
};
// Shield is also the value that RxStatusEffect starts with, so seeing it there doesn't prove that
// an effect has been followed yet.
class ShieldStatusEffect final : public EffectOf<Type::Shield> {
    CLASS(ShieldStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::ShieldStatusEffect, Side::Client>)
};
class SleepStatusEffect final : public EffectOf<Type::Sleep> {
    CLASS(SleepStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::SleepStatusEffect, Side::Client>)
};
class StunStatusEffect final : public EffectOf<Type::Stun> {
    CLASS(StunStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::StunStatusEffect, Side::Client>)
};
class VigourStatusEffect final : public EffectOf<Type::Vigour> {
    CLASS(VigourStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::VigourStatusEffect, Side::Client>)
};
class WallStatusEffect final : public EffectOf<Type::Wall> {
    CLASS(WallStatusEffect, BaseStatusEffect, Code<Protocol::EntityTypeCode::WallStatusEffect, Side::Client>)
};
class WeaknessesStatusEffect final : public EffectOf<Type::Weaknesses> {
    CLASS(WeaknessesStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::WeaknessesStatusEffect, Side::Client>)
};
// The one effect here with a property of its own, on top of those from the base.
class FlamethrowerBurningStatusEffect final : public EffectOf<Type::FlamethrowerBurning> {
    CLASS(FlamethrowerBurningStatusEffect, BaseStatusEffect,
          Code<Protocol::EntityTypeCode::FlamethrowerBurningStatusEffect, Side::Client>)
    /// A BurningStatusEffectViewType. It begins as on the server, which tells only what changes.
    PROPERTY(BurningType, uint8_t) = 1;
};

} // namespace StatusEffects

} // namespace Game::Client::Fight::StatusEffectsSystem
