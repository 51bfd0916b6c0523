#pragma once

#include "Game/Common/Fight/Actors/Actor.h"

#include <limits>

namespace Game::Client::Fight::Actors::InteractiveObjects {

using namespace Common::Fight;

class Grave final : public Common::Fight::Actors::Actor {
    CLASS(Grave, Common::Fight::Actors::Actor, Code<Protocol::EntityTypeCode::Grave, Side::Client>)
    PROPERTY(ResourceAmount, int) = 0;
    PROPERTY(IsTransferring, bool) = false;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(GraveDefId, int) = NoDef;

public:
    static constexpr int NoDef = std::numeric_limits<int>::min();

    /// 0 until its definition is known.
    float Radius() const;
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
