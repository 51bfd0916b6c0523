#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffects.h"

#include <span>

namespace Game::Server::Fight::StatusEffectsSystem {

/// Applies effects to an actor, and ends them. While one lasts, the actor lacks the capabilities that it
/// blocks, and more enemies may follow him.
class StatusEffectHolder final : public StatusEffectHolderBase {
    CLASS(StatusEffectHolder, StatusEffectHolderBase,
          Code<Protocol::EntityTypeCode::StatusEffectHolder, Side::Server>)
public:
    using Initializer = Core::FunctionRef<void(BaseStatusEffect&)>;

    Link<Actors::TargetableActor> Target;      // before anything is applied
    Core::Ptr<Actors::IAggrTarget> AggrTarget; // only players have it

    /// An effect that is there already starts anew, for the new duration. The function fills in what only
    /// some kinds have.
    void ApplyStatusEffect(
        uint8_t initiatorPlayerId, StatusEffectType type, int durationMs,
        Initializer initialize = [](BaseStatusEffect&) {});
    void Deactivate(IBaseStatusEffect& effect) override;
    /// The actor may do everything again, also what something else has forbidden.
    void ClearAllEffects();

    bool IsActive(StatusEffectType type) const { return static_cast<bool>(TryGetStatusEffect(type)); }
    bool IsActiveOneOf(std::span<const StatusEffectType> types) const;
    Link<IBaseStatusEffect> TryGetStatusEffect(StatusEffectType type) const;

private:
    Actors::Capabilities BlockedByOthers(StatusEffectType type) const;
    /// 1 when the effect begins, -1 when it ends.
    void ChangeAggression(StatusEffectType type, int direction);
};

} // namespace Game::Server::Fight::StatusEffectsSystem
