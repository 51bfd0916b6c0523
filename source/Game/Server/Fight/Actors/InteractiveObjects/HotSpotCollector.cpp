/*
 * Keeps a score for each team that is there at the start, and adds what that team's players bring.
 * Step renews the pipes to players at intervals, and loads come in through LoadVudovaz; both ask
 * CanCollectForTeam, so a team that is done is refused in either place. The scores are entities of
 * their own, made in OnStart and destroyed in OnFinish.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/HotSpotCollector.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/FindInfo.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(HotSpotCollector);

const Definitions::Models::Level::HotSpotCollectorInfo& HotSpotCollector::CollectorInfo() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().HotSpotCollectors,
                    CollectorInfoId());
}

Link<HotSpotCollectorTeamScore> HotSpotCollector::ScoreOf(uint8_t teamId) const {
    for (const auto score : _scores)
        if (score->TeamId() == teamId) return score;
    return nullptr;
}

bool HotSpotCollector::CanCollectForTeam(uint8_t teamId) const {
    const auto score = ScoreOf(teamId);
    return score && !score->IsDone();
}

// False leaves the score as it was. At 95 of 100, a load of 10 gives 100 and still returns true.
bool HotSpotCollector::LoadVudovaz(Player& player, int amount) {
    const auto team = player.Profile()->Team()->Id();
    if (!CanCollectForTeam(team)) return false;
    const auto score = ScoreOf(team);
    score->SetCurrentScore(std::min(score->CurrentScore() + amount, Capacity()));
    return true;
}

void HotSpotCollector::OnStart() {
    for (const auto team : GetAll<PlayerTeam>(*this))
        _scores.push_back(Create<HotSpotCollectorTeamScore>(*this, [&](HotSpotCollectorTeamScore& score) {
            score.SetTeamId(team->Id());
            score.SetCollectorId(Node.Id);
            score.SetMaxScore(Capacity());
        }));
}

void HotSpotCollector::OnFinish() {
    // The list is emptied before the first score goes, so _scores holds no link to a destroyed
    // one.
    for (const auto score : std::exchange(_scores, {})) Destroy(*this, *score);
}

void HotSpotCollector::Step() {
    // This is also true when there are no scores at all, and the pipes are then cleared.
    const bool isFull = std::ranges::all_of(_scores, [](const auto score) { return score->IsDone(); });
    if (isFull)
        _pipes.Clear();
    else if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckPlayers, CheckPlayersInsideZoneTickInterval))
        _pipes.Update(*this, CollectorInfo().TransferPackLoadTimeMs, [this](const Player& player) {
            return CanCollectForTeam(player.Profile()->Team()->Id());
        });
    SetIsCollecting(!_pipes.IsEmpty());
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
