/*
 * Stamps a participant's input record with the client's present frame and puts its sticks back to
 * rest.
 */
#include "Game/Common/Fight/Input/InputDTO.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight::Input {

MEMBERS(InputDTO);

void InputDTO::ClientUpdate() {
    SetFrameIdx(Node.RavuVeva->Container.CurrentFrameId);
}

void InputDTO::Clear() {
    SetWalkAxis({});
    SetPerkAxis({});
    SetAttackAxis({});
    // Main rather than None: the same resting value that InputManagerEntity::WriteAttack records
    // when nobody attacks.
    SetAttackAxisCurrentType(ActiveAttackAxis::Main);
    SetAttackAxisState(InputAxisState::None);
    SetPerkAxisState(InputAxisState::None);
}

} // namespace Game::Common::Fight::Input
