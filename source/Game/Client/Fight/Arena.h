#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

namespace Game::Client::Fight {

using namespace Common::Fight;

class Arena final : public Entity, public ISingleton {
    CLASS(Arena, Entity, ISingleton, Code<Protocol::EntityTypeCode::Arena, Side::Client>)
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    const Common::Definitions::Models::Level::InteractiveObjectSettings& InteractiveObjectSettings() const {
        return MatchStaticParameters()->GetInteractiveObjectSettings();
    }
};

} // namespace Game::Client::Fight
