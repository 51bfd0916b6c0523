/*
 * Declares a match with goal zones for moving collectors, and its logic. The mode does the scoring
 * itself, since a point comes from an event and can't be worked out again later. The logic carries
 * the countdown to the next spawn and turns the final scores into rewards.
 */
#pragma once

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PulledCollector.h"
#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"
#include "Game/Server/Fight/GameModes/TimedGameMode.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Models::GameModes::CoopLamaConfig;

/// Each team leads the collectors to its goal. Those that have arrived come again.
class CoopLamaGameMode final : public TimedGameMode {
    CLASS(CoopLamaGameMode, TimedGameMode, Code<Protocol::EntityTypeCode::CoopLamaGameMode, Side::Server>)
    PROPERTY(RespawnTimer, Sub<Timer>) = {}; // one for all that wait

public:
    CoopLamaGameMode();
    void Rules(ListenerContext& context) override;

protected:
    void CreateSpawners() override;
    void OnBegin() override;
    // Looks for arrivals and refreshes the countdown on the logic.
    void Check() override;

private:
    using Collector = Actors::InteractiveObjects::PulledCollector;

    // Expects an id from the level's PulledCollectors.
    void Spawn(int collectorInfoId);
    // Ends the collector's run in any case; the point needs a team with that id.
    void Score(uint8_t teamId, Collector& collector);

    // Ids of collectors that have arrived and wait for RespawnTimer. All of them leave the queue
    // together.
    std::vector<int> _pendingSpawn;
};

class CoopLamaGameModeLogic final : public PlacedGameModeLogic {
    CLASS(CoopLamaGameModeLogic, PlacedGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopLamaGameModeLogic, Side::Server>)
    PROPERTY(TimeTillRespawn, int) = 0; // seconds

public:
    // Used by the mode as well, for the number of collectors that finishes the match.
    const CoopLamaConfig& Def() const { return *MatchStaticParameters()->GetConfig<CoopLamaConfig>(); }
    void UpdateScore(PlayerTeam&) override {} // only by collectors that arrive
    void CalculateFinalResults() override;
};

} // namespace Game::Server::Fight::GameModes
