#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantGroups.h"
#include "Game/Client/UI/Models/Competitions/HighscoreModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::HighscoreModel;
using Client::UI::Models::Competitions::HighScorePage;
using Core::Client::UI::ViewModelCollection;

/// The page with a contest between all players: the last one, the one that runs, or the next.
class HighscoreViewModel : public ViewModelBase<HighscoreModel> {
    CLASS(HighscoreViewModel, ViewModelBase<HighscoreModel>)
    PROPERTY(CurrentType, std::string); // the page's name
    PROPERTY(IsPageEmpty, bool) = true;
    // Of the contest that was shown last.
    PROPERTY(ContestIconType, std::string);
    PROPERTY(ContestDescriptionLabel, std::string);
    PROPERTY(NextContestTime, Core::DateTime); // when the one that runs ends, or the next one starts

    PROPERTY(Participants, ViewModelCollection<ParticipantViewModel, &HighscoreModel::Participants>);
    PROPERTY(OverlaidHelper, ViewModelCollection<ParticipantViewModel, &HighscoreModel::OverlaidHelper>);
    PROPERTY(ParticipantGroups, ParticipantGroupList); // absent without a table
    COMPUTED(SelfPlaceIndex, int) { return Model->SelfPlaceIndex(); }

    COMPUTED(CurrentScoreLabel, int) { return Model->CurrentScore(); }
    COMPUTED(StreakLabel, std::string);
    COMPUTED(IsStreakActive, bool) { return Model->IsStreakActive(); }
    COMPUTED(RestorerAmountLabel, int) { return Model->RestorerAmount(); }

    METHOD(PreviousRecordButtonClickHandler) { Turn(-1); }
    METHOD(NextRecordButtonClickHandler) { Turn(+1); }
    METHOD(RulesButtonClickHandler);
    METHOD(BuyRestorersButtonClickHandler);
    METHOD(RestoreStreakButtonClickHandler);

protected:
    void OnInitialize() override;

private:
    void Turn(int step);
    void ShowPage(HighScorePage page);
    void ShowContest(const HighScores::HighScoresContestInfo& contest);
    void ShowGroups();
    void ShowResults();
    Core::Coroutines::Coroutine ShowNextResults();
    int ContestOf(HighScorePage page) const;

    Core::Dep<HighScores::IHighScoreService> _contests = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    bool _wasStreakActive = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
