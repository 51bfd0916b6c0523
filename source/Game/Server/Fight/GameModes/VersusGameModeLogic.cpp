/*
 * Scores teams by what is delivered and still carried, and keeps the best value in each
 * participant's results. During the match a changed team score reaches the profiles through the
 * listener; at the end the carried amounts are added to the delivered ones.
 */
#include "Game/Server/Fight/GameModes/VersusGameModeLogic.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(VersusGameModeLogic);

// A living player with 5 carried and 10 delivered adds 15; once dead he adds only the 10.
void VersusGameModeLogic::UpdateScore(PlayerTeam& playerTeam) {
    int score = 0;
    for (const auto player : playerTeam.Players())
        score +=
            (player->IsDead() ? 0 : player->Vudovaz()) + player->Profile()->Results()->TransferredVudovaz();
    playerTeam.SetScore(score);
}

void VersusGameModeLogic::CalculateFinalResults() {
    for (const auto player : GetAll<Actors::Player>(*this)) {
        auto& results = *player->Profile()->Results();
        // Must happen once per match: the carried amount is added to the results but not taken
        // from the player here.
        if (!player->IsDead())
            results.SetTransferredVudovaz(results.TransferredVudovaz() + player->Vudovaz());
        player->Profile()->Team()->SetScore(results.TransferredVudovaz());
        results.MaxVudovaz = std::max(results.MaxVudovaz, results.TransferredVudovaz());
    }
}

void VersusGameModeLogic::Rules(ListenerContext& context) {
    context.For<BattleProfile>()
        .On([](const BattleProfile& profile) { return profile.Team() ? profile.Team()->Score() : 0; })
        .BindToValueFrom([this](BattleProfile& profile, int score) {
            // The maximum only rises, so a score that drops after a death leaves it as it was.
            if (const auto results = profile.Results())
                results->MaxVudovaz = std::max(results->MaxVudovaz, score);
            OnScoreChanged();
        });
}

} // namespace Game::Server::Fight::GameModes
