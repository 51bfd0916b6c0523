#pragma once

#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"

/// Tables of competitions show their participants in groups.
namespace Game::Client::Engine::UI::ViewModels::Competitions {

using ParticipantList = Core::List<Core::Ref<ParticipantViewModel>>;

/// Those who stand under one header. They stay the same until the next Bind.
class ParticipantGroupViewModel : public Core::Rx::ReactiveObject {
    CLASS(ParticipantGroupViewModel, Core::Rx::ReactiveObject)
    PROPERTY(Participants, ParticipantList); // absent while it isn't bound
    COMPUTED(Count, int) { return static_cast<int>(Participants().size()); }
    FIELD(HeaderLabel, std::string); // empty for those without one

public:
    using Test = bool(const ParticipantModel& participant);

    explicit ParticipantGroupViewModel(std::function<Test> belongs, std::string header = {})
        : HeaderLabel(std::move(header))
        , _belongs(std::move(belongs)) {}

    virtual void Bind(const ParticipantList& all);
    void Unbind() { SetParticipants({}); }

private:
    std::function<Test> _belongs;
};

using ParticipantGroupList = Core::List<Core::Ref<ParticipantGroupViewModel>>;

/// Of a contest.
Core::Ref<ParticipantGroupViewModel> HighscoreChampions(int placeMax);
Core::Ref<ParticipantGroupViewModel> HighscoreParticipants(const Core::Client::ILocalizer& localizer,
                                                           int placeMin, int placeMax);
/// Of a championship: those who have qualified, but won't rise.
Core::Ref<ParticipantGroupViewModel> ChampionshipParticipants();
/// The same in the super league, and those who stay there.
Core::Ref<ParticipantGroupViewModel> SuperLeagueParticipants(const Core::Client::ILocalizer& localizer);
Core::Ref<ParticipantGroupViewModel> SuperLeagueChampions();

/// Those who will rise, and how far the player is from rising at once.
class ParticipantGroupChampionshipChampionViewModel : public ParticipantGroupViewModel {
    CLASS(ParticipantGroupChampionshipChampionViewModel, ParticipantGroupViewModel)
    PROPERTY(IsFastPassAvailable, bool) = false;
    PROPERTY(FastPassValue, std::string);
    PROPERTY(FastPassProgressBarFillAmount, float) = 0;
    PROPERTY(NextLeagueIcon, std::string); // a sprite of the leagues' atlas
    FIELD(FastPassRewards, RewardViewModel::List);

public:
    explicit ParticipantGroupChampionshipChampionViewModel(const RewardItems& fastPassRewards);
    void UpdateLeagueData(int leagueId, int userScore, std::optional<int> fastPass);
};

/// Those whose score isn't enough yet.
class ParticipantGroupChampionshipQualificationViewModel : public ParticipantGroupViewModel {
    CLASS(ParticipantGroupChampionshipQualificationViewModel, ParticipantGroupViewModel)
    PROPERTY(ScoreThreshold, int) = 0;   // to see; who belongs to the group follows from the participants
    PROPERTY(IsQualified, bool) = false; // the player isn't one of them

public:
    ParticipantGroupChampionshipQualificationViewModel();
    void Bind(const ParticipantList& all) override;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
