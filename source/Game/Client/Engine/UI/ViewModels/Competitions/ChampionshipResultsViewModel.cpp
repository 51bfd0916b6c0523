#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(ChampionshipResultsViewModel);

ResultsLook ResultsLook::Of(UserChampResultStatus status, bool isSuperLeague, bool isFrozen) {
    constexpr const char *Gold = "Gold-State", *Silver = "Silver-State", *Lost = "Loser-State", *None = "None-State",
                         *Next = "NextLeague-State", *Stay = "StayLeague-State", *Previous = "PreviousLeague-State";
    switch (status) {
    case UserChampResultStatus::Winner: return {Gold, Gold, Gold, isSuperLeague ? Gold : Silver, Next};
    case UserChampResultStatus::Awardee: return {Gold, Gold, Silver, Silver, Next};
    case UserChampResultStatus::Participant: return {Silver, Silver, Lost, Lost, Stay};
    case UserChampResultStatus::Loser:
        return {isSuperLeague ? Lost : None, Lost, Lost, Lost, isFrozen ? Stay : Previous};
    default: return {Silver, Silver, Lost, Lost, isFrozen ? Stay : Previous};
    }
}

void ChampionshipResultsViewModel::ClaimRewardsClickHandler() {
    if (Model->CompetitionStatus() >= UserChampResultStatus::Participant)
        if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(Model->Data()->RewardsToReceive);
    Model->MarkFinishedDataSeen();
    Model->SafeDispose();
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
