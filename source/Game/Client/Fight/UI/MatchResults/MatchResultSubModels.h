#pragma once

#include "Game/Client/Contexts/Rewards/QuestsContext.h"
#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/Fight/UI/MatchResults/VipPassOfferModel.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UI/Models/Quests/QuestItemModels.h"

/// The panels of the page with what a match has brought.
namespace Game::Client::Fight::UI::MatchResults {

using Client::UI::Models::AdButton::AdButtonModel;
using Client::UI::Models::Quests::MatchResultQuestItemModel;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

/// The quests that the match has advanced.
class MatchResultQuestsSubModel : public ModelBase {
    CLASS(MatchResultQuestsSubModel, ModelBase)
public:
    ModelCollection<MatchResultQuestItemModel> Quests{*this}; // as they are listed

protected:
    void OnInitialize() override;
    void OnDispose() override { Quests.Clear(); }

private:
    Core::Dep<Client::Contexts::IQuestsContext> _quests = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// Where the match has taken the user in the contest that runs.
class HighscoreStreakSubModel : public ModelBase {
    CLASS(HighscoreStreakSubModel, ModelBase)
    COMPUTED(IsStreakActive, bool) { return _highScores->IsStreakActive(); }
    /// None until one comes: the one before is older than the match.
    COMPUTED(ContestCounter, Core::Ref<const HighScores::ContestCounters>) {
        const auto& counter = _highScores->ContestCounter();
        return counter != _before ? counter : nullptr;
    }

public:
    void RestoreContestState() { _highScores->RestoreContestState(); }
    /// The hub offers to save the streak. All screens end within the call.
    void GoToMeta();

protected:
    void OnInitialize() override;

private:
    Core::Dep<HighScores::IHighScoreService> _highScores = Core::Service;
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Ref<const HighScores::ContestCounters> _before;
};

/// A video for more in the next matches, or what frees from videos.
class AdButtonSubModel : public VipPassOfferModel {
    CLASS(AdButtonSubModel, VipPassOfferModel)
    PROPERTY(AdButton, Core::Ref<AdButtonModel>);

public:
    using VipPassOfferModel::VipPassOfferModel;

    bool IsAdBattleBonusBlocked = false;
    bool IsTutorialGameMode = false;
    bool AdConditionsMet = false; // this match has had no such bonus yet

protected:
    void OnInitialize() override;
};

} // namespace Game::Client::Fight::UI::MatchResults
