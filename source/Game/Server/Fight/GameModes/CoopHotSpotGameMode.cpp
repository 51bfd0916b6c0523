/*
 * Sets up a match about filling collectors at fixed spots and adds up what the teams have put in.
 * OnBegin creates one collector for each hot spot of the level. The logic then sums the separate
 * hot spot scores into the team's score, and Check hands the configured target to CheckScores.
 */
#include "Game/Server/Fight/GameModes/CoopHotSpotGameMode.h"

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/MatchLogic/DefaultPlayerSpawner.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(CoopHotSpotGameMode);
MEMBERS(CoopHotSpotGameModeLogic);

CoopHotSpotGameMode::CoopHotSpotGameMode()
    : TimedGameMode(Core::ClassOf<CoopHotSpotGameModeLogic>(), Ranking::TeamScore) {}

void CoopHotSpotGameMode::CreateSpawners() {
    Create<MatchLogic::DefaultPlayerSpawner>(*this);
}

void CoopHotSpotGameMode::OnBegin() {
    TimedGameMode::OnBegin();
    auto& objects = Fight::GetSingleton<InteractiveObjects::InteractiveObjectFacade>(*this);
    for (const auto& info : MatchStaticParameters()->GetInteractiveObjectSettings().HotSpotCollectors)
        objects.Create(InteractiveObjects::Descriptors::HotSpotCollectorDescriptor{
            .Position = info->Position, .CollectorInfoId = info->Id, .Capacity = info->Capacity});
}

void CoopHotSpotGameMode::Check() {
    using Definitions::Models::GameModes::CoopHotSpotConfig;
    CheckScores(MatchStaticParameters()->GetConfig<CoopHotSpotConfig>()->TargetScore);
}

void CoopHotSpotGameModeLogic::UpdateScore(PlayerTeam& playerTeam) {
    int total = 0;
    // Scores are kept apart by team. With 3 and 4 for team 1 and 5 for team 2, team 1 gets 7.
    for (const auto score : GetAll<Common::Fight::InteractiveObjects::HotSpotCollectorTeamScore>(*this))
        if (score->TeamId() == playerTeam.Id()) total += score->CurrentScore();
    // The sum replaces the old score instead of adding to it, so calling this again with nothing
    // changed gives the same result.
    playerTeam.SetScore(total);
}

} // namespace Game::Server::Fight::GameModes
