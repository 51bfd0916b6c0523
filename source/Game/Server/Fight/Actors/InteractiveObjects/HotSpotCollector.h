#pragma once

#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Fight/InteractiveObjects/HotSpotCollectorTeamScore.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/CollectorPipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Common::Fight::InteractiveObjects::HotSpotCollectorTeamScore;

/// Every team fills it for itself. It stays when all have done so.
class HotSpotCollector final : public Actor, public ISteppable, public ICollector, public IManagedLifetime {
    CLASS(HotSpotCollector, Actor, ISteppable, ICollector, IManagedLifetime,
          Code<Protocol::EntityTypeCode::HotSpotCollector, Side::Server>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(Capacity, int) = 0; // for each team
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    bool CanCollectForTeam(uint8_t teamId) const;
    int TransferPackSize() const override { return CollectorInfo().TransferPackSize; }
    /// What doesn't fit any more is lost.
    bool LoadVudovaz(Player& player, int amount) override;

    void OnStart() override;
    void OnFinish() override;
    void Step() override;

private:
    static constexpr int CheckPlayersInsideZoneTickInterval = 200;

    const Definitions::Models::Level::HotSpotCollectorInfo& CollectorInfo() const;
    /// Empty for a team that came later.
    Link<HotSpotCollectorTeamScore> ScoreOf(uint8_t teamId) const;

    std::vector<Link<HotSpotCollectorTeamScore>> _scores;
    Pipes::CollectorPipes _pipes;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
