/*
 * Turns an entry of a championship or of a contest into a table row. Both overloads set the user,
 * initialize the model and then fill in place, score, status and rewards, so the rest of the code
 * can treat the rows alike.
 */
#include "Game/Client/UI/Models/Competitions/ParticipantModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::Competitions {

MEMBERS(ParticipantModel);

RewardItems RewardsOfPlace(const Stuff::StuffExtractorService& stuff, const HighScoresClientDef& contests,
                           int place) {
    RewardItems items = Core::New;
    // A place outside the reward groups, or a group without a value, gives an empty list.
    const auto group = contests.Rewards.TryGetValue(place);
    if (group && group->Value)
        for (const auto& reward : group->Value->Stuffs)
            for (const auto& item : stuff.RewardItems(reward.Get())) items.push_back(item);
    return items;
}

void ParticipantModel::OnInitialize() {
    SetUserBadges(CreateSubModel<Profile::UserBadgesSubModel>());
    Core::Rx::Follow([this] { return IsSelf() ? _profile->UserBadges() : User().Badges; },
                     [this](const auto& badges) { UserBadges()->UpdateUserBadgesInfo(badges, true); })
        .AddTo(CompositeDisposable());
}

void ParticipantModel::InitializeFromData(const ChampBinUserEntry& entry,
                                          const ClientChampLeagueInfo& league) {
    // The user goes in before Initialize(), because OnInitialize() reads him to choose whose
    // badges to follow.
    if (entry.UserInfo) SetUser(*entry.UserInfo);
    Initialize();
    SetPlace(entry.Place + 1);
    SetScore(entry.Score);
    SetCurrentStatus(entry.Status);
    SetRequireVudovaz(league.ScoreThreshold);
    // The first reward is that for reaching the league; then they go from the winner's to the loser's.
    const auto status = static_cast<int>(entry.Status);
    // A higher status takes an earlier reward: 4 gives index 1, and 1 gives index 4. Status 0
    // earns nothing.
    if (status > 0 && league.Rewards)
        SetRewards(_stuff->RewardItems(league.Rewards->ByIndex(5 - status).Get()));
}

void ParticipantModel::InitializeFromData(const HighScoresUserEntry& entry,
                                          Core::Ptr<const HighScoresClientDef> configuration,
                                          HighScoresContestType contestType) {
    if (entry.Info) SetUser(*entry.Info);
    Initialize();
    SetContestType(contestType);
    SetPlace(entry.Place);
    SetScore(entry.Counter);
    // The status follows from the place, which counts from 1 here: 1 is Winner, 2 and 3 are
    // Awardee, 4 and on are Participant.
    SetCurrentStatus(entry.Place == 1  ? UserChampResultStatus::Winner
                     : entry.Place < 4 ? UserChampResultStatus::Awardee
                                       : UserChampResultStatus::Participant);
    if (configuration) SetRewards(RewardsOfPlace(*_stuff, *configuration, entry.Place));
}

} // namespace Game::Client::UI::Models::Competitions
