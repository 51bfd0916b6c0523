#pragma once

#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/UI/Models/Competitions/ParticipantModel.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

/// Contests between all players: a page with the table, and the windows that lead on from it.
namespace Game::Client::UI::Models::Competitions {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using ShopPurchasing::PurchaseButtonSubModel;

ENUM(HighScorePage, int, Undefined, Previous, Actual, Next);

class HighscoreModel : public ModelBase {
    CLASS(HighscoreModel, ModelBase)
    PROPERTY(CurrentPage, HighScorePage) = HighScorePage::Undefined;
    PROPERTY(Contest, Core::Ref<HighScores::UserContestRx>); // the one that is shown
    COMPUTED(ContestInfo, Core::Box<HighScores::HighScoresContestInfo>) {
        return Contest() ? Contest()->Info() : Core::Box<HighScores::HighScoresContestInfo>();
    }
    COMPUTED(ContestBoard, Core::Box<HighScores::ContestBoardInfo>) {
        return Contest() ? Contest()->Board() : Core::Box<HighScores::ContestBoardInfo>();
    }
    PROPERTY(SelfPlaceIndex, int) = 0; // the player's row; 0 without one
    COMPUTED(RestorerAmount, int) {
        return _profile->GetResourceValue(UserProfile::ResourceType::HighScoresRestorer);
    }
    COMPUTED(Streak, int) { return _contests->ContestCounter() ? _contests->ContestCounter()->Streak : 0; }
    COMPUTED(CurrentScore, int) {
        return _contests->ContestCounter() ? _contests->ContestCounter()->Counter : 0;
    }
    COMPUTED(IsStreakActive, bool) { return _contests->IsStreakActive(); }

public:
    ModelCollection<ParticipantModel> Participants{*this};
    ModelCollection<ParticipantModel> OverlaidHelper{*this}; // the player's row once more

    /// The contest fills itself with what the server tells.
    void UpdateContestRx(int contestId) { SetContest(_contests->GetContest(contestId)); }

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void ShowBoard();

    Core::Dep<HighScores::IHighScoreService> _contests = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// Where the player has ended in a contest, and what that brings.
class HighscoreResultsModel : public ModelBase {
    CLASS(HighscoreResultsModel, ModelBase)
    PROPERTY(ContestId, int) = 0;
    PROPERTY(ContestType, HighScoresContestType) = HighScoresContestType::Unknown;
    PROPERTY(Place, int) = 0;
    PROPERTY(GroupMaxPlace, int) = 0; // the last place with the same rewards
    PROPERTY(Rewards, RewardItems);

public:
    void SetUserContestShort(const HighScores::UserContestShort& contest);
    /// Collects the rewards.
    Core::Rx::Observable<HighScores::RewardList> FinishContest() { return _contests->FinishContest(); }

private:
    Core::Dep<HighScores::IHighScoreService> _contests = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

/// A streak is broken, but can still be saved.
class HighscoreSaveStreakModel : public ModelBase {
    CLASS(HighscoreSaveStreakModel, ModelBase)
    COMPUTED(ContestCounter, Core::Ref<const HighScores::ContestCounters>) {
        return _contests->ContestCounter();
    }
    PROPERTY(PurchaseButton, Core::Ref<PurchaseButtonSubModel>); // of the means to save it

public:
    Core::Rx::Observable<HighScores::HighScoresRestoreContestResponseCode> RestoreContestState() {
        return _contests->RestoreContestState();
    }
    /// The hub needn't show it again.
    void SetCounterShodBeShowed() { _contests->SetCounterShodBeShowed(false); }

protected:
    void OnInitialize() override;

private:
    Core::Dep<HighScores::IHighScoreService> _contests = Core::Service;
};

} // namespace Game::Client::UI::Models::Competitions
