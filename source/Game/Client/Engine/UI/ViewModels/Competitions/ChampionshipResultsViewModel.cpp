/*
 * Turns the outcome of a championship into named looks, a sound and, on claiming, a window of
 * rewards. ResultsLook::Of maps the player's status to states for the parts of the screen.
 * OnInitialize follows the model's data and publishes the appearance event once there are rewards
 * to list, with a cue chosen by status. Claiming marks the data as seen and closes the screen,
 * whether or not rewards were shown.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

FIELDS(GameViewEventChampionshipResultScreenAppear, Place, StuffIds);
MEMBERS(ChampionshipResultsViewModel);

// The braces fill Wings, Header, Place, Right and League in that order. A Winner outside the super
// league gets gold for the first three, silver for Right and NextLeague-State for League.
ResultsLook ResultsLook::Of(UserChampResultStatus status, bool isSuperLeague, bool isFrozen) {
    constexpr const char *Gold = "Gold-State", *Silver = "Silver-State", *Lost = "Loser-State",
                         *None = "None-State", *Next = "NextLeague-State", *Stay = "StayLeague-State",
                         *Previous = "PreviousLeague-State";
    switch (status) {
    case UserChampResultStatus::Winner: return {Gold, Gold, Gold, isSuperLeague ? Gold : Silver, Next};
    case UserChampResultStatus::Awardee: return {Gold, Gold, Silver, Silver, Next};
    case UserChampResultStatus::Participant: return {Silver, Silver, Lost, Lost, Stay};
    case UserChampResultStatus::Loser:
        // A frozen league keeps its losers where they are.
        return {isSuperLeague ? Lost : None, Lost, Lost, Lost, isFrozen ? Stay : Previous};
    default: return {Silver, Silver, Lost, Lost, isFrozen ? Stay : Previous};
    }
}

void ChampionshipResultsViewModel::OnInitialize() {
    const auto tell = [this](const auto& data) {
        // A list that is empty but not nil still publishes, just without ids.
        if (!data || data->RewardsToReceive.IsNil()) return;
        using enum UserChampResultStatus;
        GameViewEventChampionshipResultScreenAppear event{.Place = Model->Place(), .StuffIds = Core::New};
        for (const auto& reward : data->RewardsToReceive) event.StuffIds.push_back(reward->StuffId);
        const auto status = Model->CompetitionStatus();
        // Compares by order in the enumeration, so reordering the statuses would change the sound.
        event.Cue.Postfix = status >= Awardee ? "Up" : status == Participant ? "Simple" : "Down";
        Publish(event);
    };
    Core::Rx::Follow([this] { return Model->Data(); }, tell).AddTo(CompositeDisposable());
}

std::string ChampionshipResultsViewModel::RewardReceiveState() const {
    // Checked first, so a reward already received wins over the question of qualifying.
    if (Model->IsLeagueRewardAlreadyReceived()) return "Recieved-State";
    return IsQualified() ? "" : "NotReceived-State";
}

std::string ChampionshipResultsViewModel::LeftStates() const {
    if (Model->IsSuperLeagueFinal()) return "SuperLeagueFinal-State";
    if (!Model->IsSuperLeague()) return "Championship-State";
    return Model->CompetitionStatus() == UserChampResultStatus::Loser ? "SuperLeagueDown-State"
                                                                      : "SuperLeagueUp-State";
}

void ChampionshipResultsViewModel::ClaimRewardsClickHandler() {
    if (IsQualified())
        if (const auto shown = Open<Rewards::RewardSeriesViewModel>())
            shown->SetRewards(Model->Data()->RewardsToReceive);
    // Comes after the rewards are handed over, because they are read from the model that is
    // disposed of here.
    Model->MarkFinishedDataSeen();
    Model->SafeDispose();
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
