#include "Game/Client/UI/Models/Competitions/ChampionshipLeaguesModel.h"

#include <ranges>

namespace Game::Client::UI::Models::Competitions {

MEMBERS(LeagueEntryModel);
MEMBERS(ChampionshipLeaguesModel);

void ChampionshipLeaguesModel::InitializeFromData(int userLeagueId, const ClientChampSeasonInfo& season) {
    SetSeasonInfo(season);
    SetUserLeagueNumber(userLeagueId + 1);
    const auto& champ = _profile->ProfileChamp();
    LeagueEntries.AddRange(std::views::iota(0, LeagueCount()) | std::views::reverse,
                           [&](LeagueEntryModel& entry, int leagueId) {
                               const auto& league = *season.Leagues[static_cast<size_t>(leagueId)];
                               entry.Initialize();
                               entry.SetLeagueId(leagueId);
                               entry.SetIsCurrentLeague(leagueId == userLeagueId);
                               entry.SetIsPassed(champ && leagueId < champ->LeagueMax);
                               entry.SetIsLeagueFireproof(IsFireproof(season, leagueId));
                               entry.SetIsRewardReceived(_champs->IsLeagueRewardReceived(league));
                               entry.SetIsSuperLeague(league.IsSuper);
                               entry.SetDuration(league.Duration);
                               if (league.Rewards)
                                   entry.SetLeagueReward(_stuff->GetData(league.Rewards->FirstTime.Get()));
                               entry.Select = Guard([this, leagueId] { SelectLeague(leagueId); });
                           });
    SelectLeague(userLeagueId);
}

void ChampionshipLeaguesModel::SelectLeague(int leagueId) {
    SetLeagueId(leagueId);
    for (const auto& entry : LeagueEntries.Items()) entry->SetIsSelected(entry->LeagueId() == leagueId);
}

bool ChampionshipLeaguesModel::IsFireproof(const ClientChampSeasonInfo& season, int leagueId) {
    const auto isFrozen = [&](int id) {
        return id >= 0 && id < std::ssize(season.Leagues) &&
               season.Leagues[static_cast<size_t>(id)]->IsFrozen;
    };
    return isFrozen(leagueId) && !isFrozen(leagueId + 1);
}

Core::Ptr<const ClientChampLeagueInfo> ChampionshipLeaguesModel::League() const {
    const auto& leagues = SeasonInfo().Leagues;
    const int id = LeagueId();
    return id >= 0 && id < std::ssize(leagues) ? leagues[static_cast<size_t>(id)].Get() : nullptr;
}

int ChampionshipLeaguesModel::LeagueParticipantsCount() const {
    int count = 0;
    for (size_t i = 0; League() && i < League()->Places.size(); ++i) count += GroupSizeOf(*League(), i);
    return count;
}

Core::Ref<Stuff::StuffData> ChampionshipLeaguesModel::LeagueReward() const {
    return League() && League()->Rewards ? _stuff->GetData(League()->Rewards->FirstTime.Get()) : nullptr;
}

RewardItems ChampionshipLeaguesModel::RewardsOf(int group) const {
    if (!League() || !League()->Rewards) return Core::New;
    return _stuff->RewardItems(League()->Rewards->ByIndex(group).Get());
}

} // namespace Game::Client::UI::Models::Competitions
