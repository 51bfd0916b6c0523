/*
 * Supplies the goals and the scoring of the two newbie matches. Each mode pairs itself with a
 * logic class and reads its target from its own configuration type, while the logic's UpdateScore
 * works out a team's score afresh from its players.
 */
#include "Game/Server/Fight/GameModes/NewbieGameModes.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

using namespace Definitions::Models::GameModes;

MEMBERS(NewbieGameMode);
MEMBERS(NewbieCollectVudovazGameMode);
MEMBERS(NewbieKillAssistsGameMode);
MEMBERS(NewbieGameModeLogic);
MEMBERS(NewbieCollectVudovazGameModeLogic);
MEMBERS(NewbieKillAssistsGameModeLogic);

NewbieCollectVudovazGameMode::NewbieCollectVudovazGameMode()
    : NewbieGameMode(Core::ClassOf<NewbieCollectVudovazGameModeLogic>()) {}

int NewbieCollectVudovazGameMode::TargetScore() const {
    return MatchStaticParameters()->GetConfig<NewbieCollectVudovazConfig>()->VudovazToCollect;
}

NewbieKillAssistsGameMode::NewbieKillAssistsGameMode()
    : NewbieGameMode(Core::ClassOf<NewbieKillAssistsGameModeLogic>()) {}

int NewbieKillAssistsGameMode::TargetScore() const {
    return MatchStaticParameters()->GetConfig<NewbieKillAssistsConfig>()->KillAssistsCount;
}

void NewbieCollectVudovazGameModeLogic::UpdateScore(PlayerTeam& playerTeam) {
    // Starting from 0 lets the score fall as well as rise: players with 3 and 4 give 7, and if the
    // second loses 2, the next call gives 5.
    int score = 0;
    for (const auto player : playerTeam.Players()) score += player->Vudovaz();
    playerTeam.SetScore(score);
}

MatchLogic::RewardDescription NewbieKillAssistsGameModeLogic::GetRewardForKillAssist(const BattleProfile&,
                                                                                     const BattleProfile&) {
    const auto& config = *MatchStaticParameters()->GetConfig<NewbieKillAssistsConfig>();
    // Reads the first entry whoever was killed; an empty list gives 0.
    return {.RewardType = MatchLogic::RewardType::Vudovaz,
            .RewardValue = AtPlace(config.KillAssistMurbleRewards, 0, 0)};
}

void NewbieKillAssistsGameModeLogic::UpdateScore(PlayerTeam& playerTeam) {
    int score = 0;
    for (const auto player : playerTeam.Players())
        score += GameActivityCounter()->Of(player->PlayerNetId()).KillAssists;
    playerTeam.SetScore(score);
}

} // namespace Game::Server::Fight::GameModes
