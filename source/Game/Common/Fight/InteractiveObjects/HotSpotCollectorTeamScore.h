#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Common::Fight::InteractiveObjects {

/// What one team has brought to one hot-spot collector.
class HotSpotCollectorTeamScore final : public Entity {
    CLASS(HotSpotCollectorTeamScore, Entity, Code<Protocol::EntityTypeCode::HotSpotCollectorTeamScore>)
    PROPERTY(CollectorId, int) = 0;
    PROPERTY(TeamId, uint8_t) = 0;
    PROPERTY(CurrentScore, int) = 0;
    PROPERTY(MaxScore, int) = 0;

public:
    bool IsDone() const { return CurrentScore() >= MaxScore(); }
};

} // namespace Game::Common::Fight::InteractiveObjects
