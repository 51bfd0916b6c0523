/*
 * Pairs a timed mode with its scoring: the mode places the collectors when the match begins and
 * checks the target, while the logic works out a team's score from all hot spots. The score is
 * derived, so nothing else needs to write it.
 */
#pragma once

#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"
#include "Game/Server/Fight/GameModes/TimedGameMode.h"

namespace Game::Server::Fight::GameModes {

/// Teams fill the hot spots of the level. The first with enough wins.
class CoopHotSpotGameMode final : public TimedGameMode {
    CLASS(CoopHotSpotGameMode, TimedGameMode,
          Code<Protocol::EntityTypeCode::CoopHotSpotGameMode, Side::Server>)
public:
    CoopHotSpotGameMode();

protected:
    void CreateSpawners() override;
    void OnBegin() override;
    void Check() override;
};

class CoopHotSpotGameModeLogic final : public PlacedGameModeLogic {
    CLASS(CoopHotSpotGameModeLogic, PlacedGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopHotSpotGameModeLogic, Side::Server>)
public:
    // Overwrites the score with a fresh sum; points set on the team by other means would be lost.
    void UpdateScore(PlayerTeam& playerTeam) override;
};

} // namespace Game::Server::Fight::GameModes
