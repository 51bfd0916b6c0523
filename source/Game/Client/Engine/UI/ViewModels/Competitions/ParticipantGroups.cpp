/*
 * Splits the rows of a competition's table into groups by a test that each group carries. The
 * factory functions and constructors choose the test and, for some groups, a localized header;
 * Bind then runs the test over the whole list and keeps the rows that pass, in the order of the
 * list. Groups don't know of each other, so those shown together need tests that exclude one
 * another, or a row appears twice.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantGroups.h"

#include "Game/Client/Engine/UI/ViewModels/Competitions/LeagueTexts.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(ParticipantGroupViewModel);
MEMBERS(ParticipantGroupChampionshipChampionViewModel);
MEMBERS(ParticipantGroupChampionshipQualificationViewModel);

using enum Common::Entities::Champ::UserChampResultStatus;
using Group = ParticipantGroupViewModel;

// The new list is filled first and set once, so the old members stay in place until the split is
// done. The cast is to a reference, so a row with another kind of model throws instead of being
// skipped.
void ParticipantGroupViewModel::Bind(const ParticipantList& all) {
    ParticipantList members = Core::New;
    for (const auto& participant : all)
        if (_belongs(dynamic_cast<const ParticipantModel&>(*participant->GetModel())))
            members.push_back(participant);
    SetParticipants(std::move(members));
}

Core::Ref<Group> HighscoreChampions(int placeMax) {
    return Core::Make<Group>([=](const auto& participant) { return participant.Place() <= placeMax; });
}

// Both bounds belong to the group: 4 and 10 take the places 4 to 10, which fits beside
// HighscoreChampions(3) without overlap. The header names only the upper bound.
Core::Ref<Group> HighscoreParticipants(const Core::Client::ILocalizer& localizer, int placeMin,
                                       int placeMax) {
    return Core::Make<Group>(
        [=](const auto& participant) {
            return placeMin <= participant.Place() && participant.Place() <= placeMax;
        },
        Core::Format(localizer.Localize("HIGHSCORE_PARTICIPANT_GROUP_TOP_NAME"), placeMax));
}

// Statuses are compared by their order in the enum, here and in the groups below, so reordering
// its values would move rows between groups.
Core::Ref<Group> ChampionshipParticipants() {
    return Core::Make<Group>([](const auto& participant) {
        return participant.CurrentStatus() <= Participant && participant.IsQualified();
    });
}

Core::Ref<Group> SuperLeagueParticipants(const Core::Client::ILocalizer& localizer) {
    // This number only fills the header's text. The statuses decide who is in the group.
    constexpr int Leaving = 8;
    return Core::Make<Group>(
        [](const auto& participant) {
            return participant.CurrentStatus() <= Loser && participant.IsQualified();
        },
        Core::Format(localizer.Localize("CHAMPIONSHIP_SUPERLEAGUE_PARTICIPANT_GROUP_OUTSIDERS_DESCRIPTION"),
                     Leaving));
}

Core::Ref<Group> SuperLeagueChampions() {
    return Core::Make<Group>(
        [](const auto& participant) { return participant.CurrentStatus() >= Participant; });
}

// ---- Those who will rise

ParticipantGroupChampionshipChampionViewModel::ParticipantGroupChampionshipChampionViewModel(
    const RewardItems& fastPassRewards)
    : ParticipantGroupViewModel(
          [](const auto& participant) { return participant.CurrentStatus() >= Awardee; })
    , FastPassRewards(RewardViewModel::Of(fastPassRewards)) {}

// Without a fast pass only the flag changes; the other values keep what they had, so they mean
// something only while the flag is set.
void ParticipantGroupChampionshipChampionViewModel::UpdateLeagueData(int leagueId, int userScore,
                                                                     std::optional<int> fastPass) {
    SetIsFastPassAvailable(fastPass.has_value());
    if (!fastPass) return;
    SetFastPassValue(std::to_string(*fastPass));
    // A score of 150 against a fast pass of 200 gives 0.75. A threshold of 0 or less gives 0,
    // which avoids the division.
    SetFastPassProgressBarFillAmount(
        *fastPass > 0 ? static_cast<float>(userScore) / static_cast<float>(*fastPass) : 0);
    SetNextLeagueIcon(LeagueIcon(leagueId + 1));
}

// ---- Those who aren't qualified

ParticipantGroupChampionshipQualificationViewModel::ParticipantGroupChampionshipQualificationViewModel()
    : ParticipantGroupViewModel([](const auto& participant) { return !participant.IsQualified(); }) {}

// The base has to bind first, because the check reads the rows it has just stored. An empty group
// also makes the player count as qualified.
void ParticipantGroupChampionshipQualificationViewModel::Bind(const ParticipantList& all) {
    ParticipantGroupViewModel::Bind(all);
    SetIsQualified(std::ranges::none_of(Participants(), [](const auto& participant) {
        return dynamic_cast<const ParticipantModel&>(*participant->GetModel()).IsSelf();
    }));
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
