#pragma once

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"

namespace Tools::GameService {

using namespace Game::Common::Fight;

/// Where murbles are, and how they came and went. It stands in a server's fight and hears what brings them
/// in, and what takes them away.
class Ledger final : public Entity, public IListener {
    CLASS(Ledger, Entity, IListener)
public:
    int Rewarded = 0;       // for kill assists
    int LostWithGraves = 0; // what was in a grave that went
    int Drawn = 0;          // from wells
    int Deaths = 0;

    void Rules(ListenerContext& context) override;

    /// Carried, delivered, and in graves.
    int Held() const;
    /// Taken from the ground.
    int Taken() const;
    /// What Held() should be, but for what the flag earns.
    int Expected() const { return Taken() + Rewarded + Drawn - LostWithGraves; }

private:
    std::map<uint8_t, int> _carried;
    std::pair<uint8_t, int> _lastGain; // a well gives nothing to the dead, nor to who is full
};

} // namespace Tools::GameService
