/*
 * Moves its object along X between From and To, and mirrors it while it goes back.
 */
#include "Code/Stroller.h"

#include "Kit/Base/Time.h"
#include "Kit/Scene/Transform.h"

namespace Code {

MEMBERS(Stroller);

void Stroller::OnUpdate() {
    Kit::Vector3 place = Transform()->LocalPosition();
    place.X += Speed * Kit::Time::ScaledDelta();
    if (place.X < From || place.X > To) {
        // Back on the edge before turning, or a shorter next frame could turn it again.
        place.X = std::clamp(place.X, From, To);
        Speed = -Speed;
    }
    Transform()->SetLocalPosition(place);
    Transform()->SetLocalScale({Speed < 0 ? -1.0f : 1.0f, 1, 1});
}

} // namespace Code
