/*
 * Notes each read of an actor's position and reports a change only if the new value differs from
 * the old one; death is reported after OnDie.
 */
#include "Game/Common/Fight/Actors/Actor.h"

namespace Game::Common::Fight::Actors {

MEMBERS(Actor);
MEMBERS(TargetableActor);
MEMBERS(BaseActorRavuvevaGameNode);

Base::Vector2 Actor::Position() const {
    NoteRead_(PositionMember_());
    return _position;
}

void Actor::SetPosition(Base::Vector2 value) {
    if (value.Equals(_position)) return;
    _position = value;
    Changed_(PositionMember_());
}

void Actor::Die() {
    if (IsDead()) return;
    OnDie();
    SetIsDead(true);
}

} // namespace Game::Common::Fight::Actors
