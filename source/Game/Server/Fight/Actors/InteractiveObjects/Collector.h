#pragma once

#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/CollectorPipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Takes the murbles of all who stand next to it, until it is full. Then it is gone.
class Collector final : public Actor, public ISteppable, public ICollector {
    CLASS(Collector, Actor, ISteppable, ICollector, Code<Protocol::EntityTypeCode::Collector, Side::Server>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false; // the match takes it away
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    const Definitions::Models::Level::CollectorInfo& CollectorInfo() const;
    std::optional<int> Limit; // in place of its capacity
    int RemainingCapacity() const { return Limit.value_or(CollectorInfo().Capacity) - CollectedCount(); }
    int TransferPackSize() const override {
        return std::min(CollectorInfo().TransferPackSize, RemainingCapacity());
    }
    bool LoadVudovaz(Player& player, int amount) override;
    void Step() override;

private:
    static constexpr int CheckPlayersInsideZoneTickInterval = 200;

    Pipes::CollectorPipes _pipes;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
