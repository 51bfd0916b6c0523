#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/Hundredths.h"
#include "Game/Common/Fight/Input/InputAxisState.h"
#include "Game/Common/Fight/TickPhases.h"

namespace Game::Common::Fight::Input {

/// What a participant does in a tick. His client writes it, and both sides simulate from it.
class InputDTO final : public Entity, public INetController, public IClientUpdatable {
    CLASS(InputDTO, Entity, INetController, IClientUpdatable, Code<Protocol::EntityTypeCode::Input>)
    PROPERTY(FrameIdx, int) = 0; // the client's frame that it belongs to
    PROPERTY(OwnerId, uint8_t) = 255;
    PROPERTY(WalkAxis, Hundredths) = {};
    PROPERTY(PerkAxis, Hundredths) = {};
    PROPERTY(AttackAxis, Hundredths) = {};
    PROPERTY(AttackAxisCurrentType, ActiveAttackAxis) = ActiveAttackAxis::None;
    PROPERTY(AttackAxisState, InputAxisState) = InputAxisState::None;
    PROPERTY(PerkAxisState, InputAxisState) = InputAxisState::None;
    PROPERTY(ShootWasMade, bool) = false;

public:
    static constexpr float MinPossibleVectorSqrMagnitude = 0.0002f;

    uint8_t NetPlayerOwner() const override { return OwnerId(); }
    /// Who only aims does not attack yet.
    bool IsAttackWith(ActiveAttackAxis weapon) const {
        return AttackAxisCurrentType() == weapon && IsAttack(AttackAxisState());
    }
    /// Stamps it with the present frame.
    void ClientUpdate() override;
    /// All but frame, owner and shot.
    void Clear();
};

} // namespace Game::Common::Fight::Input
