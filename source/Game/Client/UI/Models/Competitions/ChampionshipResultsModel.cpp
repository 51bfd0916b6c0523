/*
 * Fills the two windows that tell the player how his championship ended and that his place has
 * changed. Each takes its data once through InitializeFromData() and turns the users in it into
 * rows. The results window also splits the rewards into a big one and the rest, while the other
 * window first shows the old places and lets SetSelfIndex() change them.
 */
#include "Game/Client/UI/Models/Competitions/ChampionshipResultsModel.h"

namespace Game::Client::UI::Models::Competitions {

MEMBERS(ChampionshipResultsModel);
MEMBERS(ChampionshipPlaceChangedModel);

// ---- The results

void ChampionshipResultsModel::InitializeFromData(
    const Core::Ref<const Contexts::ChampionshipFinishedData>& data) {
    SetData(data);
    if (!data->ChampLeagueInfo) return; // he still gets what came with the results
    Participants.AddRange(data->Users, [&](ParticipantModel& row, const auto& user) {
        row.InitializeFromData(*user, *data->ChampLeagueInfo);
    });
}

RewardItems ChampionshipResultsModel::DisplayedRewards() const {
    RewardItems items = Core::New;
    if (!Data()) return items;
    for (const auto& reward : Data()->RewardsToDisplay)
        for (const auto& item : _stuff->RewardItems(reward.Get())) items.push_back(item);
    return items;
}

RewardItems ChampionshipResultsModel::ExtraRewards() const {
    auto items = DisplayedRewards();
    // BigReward() shows the first item on its own, so of A, B and C only B and C stay here. A
    // super league has no big reward and keeps all three.
    if (!IsSuperLeague() && !items.empty()) items.erase(items.begin());
    return items;
}

bool ChampionshipResultsModel::IsLeagueRewardAlreadyReceived() const {
    // A big reward proves that Data() is set and RewardsToDisplay has an entry, so the index 0
    // below is in range.
    if (!BigReward()) return false;
    const auto& reward = Data()->RewardsToDisplay[0];
    return !reward || _profile->HasStuffItem(reward->StuffId) ||
           CompetitionStatus() > UserChampResultStatus::Participant;
}

// ---- Another place

void ChampionshipPlaceChangedModel::InitializeFromData(
    const Core::Ref<const Contexts::ChampionshipPlaceChangedData>& data) {
    SetData(data);
    // Marked before the league is checked, so news with a bad league is used up as well.
    _championships->MarkChampionshipPlaceChangedDataSeen();
    const auto& season = data->SeasonInfo;
    if (!season || data->LeagueId < 0 || data->LeagueId >= std::ssize(season->Leagues))
        return Log().Error("The season has no league {0}", data->LeagueId);
    const auto& league = *season->Leagues[static_cast<size_t>(data->LeagueId)];
    Participants.AddRange(data->Users, [&, index = 0](ParticipantModel& row, const auto& user) mutable {
        row.InitializeFromData(*user, league);
        // Rows lie in the new order but show the old places. With PlaceNew 2 and PlaceOld 5, row 2
        // shows 6, and the user with Place 3 shows 3 instead of 4.
        if (index == data->PlaceNew)
            row.SetPlace(data->PlaceOld + 1);
        else if (data->PlaceNew < index && index <= data->PlaceOld)
            row.SetPlace(user->Place); // one better: the player hadn't passed him yet
        ++index;
    });
    for (const auto& row : Participants.Items())
        if (row->IsSelf()) _self = row;
}

void ChampionshipPlaceChangedModel::SetSelfIndex(int index) {
    if (!_self) return;
    const auto& rows = Participants.Items();
    // A negative index would become a huge row number in the cast, and PlaceOld may lie beyond the
    // rows that were sent.
    for (int i = std::max(index, 0); i <= std::min<int>(Data()->PlaceOld, static_cast<int>(rows.size()) - 1);
         ++i)
        rows[static_cast<size_t>(i)]->SetPlace(i + 1); // all whom he has passed
    _self->SetPlace(index + 1);
}

void ChampionshipPlaceChangedModel::OnDispose() {
    _self = nullptr;
    Participants.Clear();
}

} // namespace Game::Client::UI::Models::Competitions
