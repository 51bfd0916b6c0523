#pragma once

#include "Game/Client/Fight/UI/MatchResults/MatchResultSubModels.h"
#include "Game/Client/Fight/UI/MatchResults/Reward.h"
#include "Game/Client/UI/Models/RateUs/RateUsModel.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

namespace Game::Client::Fight::UI::MatchResults {

using Client::UI::Models::RateUs::RatingScenarios;
using Contexts::PlayAgainMemberRx;
using Contexts::PlayAgainMode;
using UserProfile::CharacterLeagueAndDifficultyInfo;

/// Somebody who may want a revenge.
class MatchResultRevengePlayerModel : public ModelBase {
    CLASS(MatchResultRevengePlayerModel, ModelBase)
    PROPERTY(Player, Core::Ref<PlayAgainMemberRx>);
};

/// What the match has brought the user, and what he does next.
class MatchResultPlayerInfoModelRevised : public ModelBase {
    CLASS(MatchResultPlayerInfoModelRevised, ModelBase)
    PROPERTY(QuestsSubModel, Core::Ref<MatchResultQuestsSubModel>);
    PROPERTY(AdButtonSubModel, Core::Ref<MatchResults::AdButtonSubModel>);
    PROPERTY(HighscoreStreakSubModel, Core::Ref<MatchResults::HighscoreStreakSubModel>);
    /// None while a contest runs whose streak is broken.
    COMPUTED(PlayAgainState, PlayAgainMode);
    COMPUTED(IsPlayAgainClicked, bool) { return _match && _match->IsPlayAgainClicked(); }
    /// A friend may want a revenge, too, and its time stands still for nobody's windows.
    COMPUTED(IsRevengeWithFriends, bool);
    COMPUTED(PlayAgainTimerProgressBarFillAmount, float) {
        return _match ? _match->PlayAgainTimerProgressBarFillAmount() : 0;
    }
    COMPUTED(AvailableFeatures, FeatureCodes) { return _profile->AvailableFeatures(); }
    /// The match has opened a door in the hub.
    COMPUTED(HasNewFeature, bool) {
        return _match && !Core::HasFlags(_match->FeaturesBefore, AvailableFeatures());
    }

public:
    FinishedMatch Match;
    TreasuryResult Treasury;
    ResourceChanges Changes;
    bool IsCharacterTired = false;
    bool IsTutorialOrNewbieMode = false;
    bool IsTreasuryRefillAvailable = false; // for a video
    CharacterLeagueAndDifficultyInfo LeagueBeforeMatch, LeagueAfterMatch;
    int LeagueMaxLevel = 0;
    ModelCollection<MatchResultRevengePlayerModel> RevengePlayers{*this};
    /// What a video has paid that was seen on this page.
    Core::Event<ResourceChanges> OnAdActivationBonusReceived;

    /// Of a resource that multiplies rewards: what the player still has.
    int StockOf(Common::Definitions::Enums::ResourceType multipliers) const {
        return _profile->GetResourceValue(multipliers);
    }
    bool IsVipPassActive() const { return _vipPass->IsVipPassActive(); }
    /// With the same players, or with others. All screens may end within the call.
    void PlayAgain() {
        if (_match) _match->PlayAgain();
    }
    /// While a window covers the offer.
    void HoldPlayAgain(bool isHeld) {
        if (_match) _match->HoldPlayAgain(isHeld);
    }
    /// To the hub. All screens end within the call.
    void ExitFromMatchResult() { _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta); }
    /// Why the player may be pleased enough to be asked for stars.
    RatingScenarios GetReasonForRateUs() const;
    /// Whether he may be asked now. Only the first time on this page.
    bool IsRateUsPopupAllowed();

protected:
    void OnInitialize() override;
    void OnDispose() override { RevengePlayers.Clear(); }

private:
    void CompareLeagues();
    bool IsTreasuryRefillAllowed() const;
    void SendTreasurySpending() const;
    void AwaitBattleBonus();

    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
    Core::Dep<UserProfile::CharDifficultySnapshotContainer> _difficultySnapshot = Core::Service;
    Core::Dep<Client::Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<App::IStoreReviewManager> _reviews = Core::Service;
    Core::Dep<UserProfile::MetaTutorialStateModel> _tutorial = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Ref<Contexts::MatchContext> _match;
    bool _wasRateUsOffered = false;
};

} // namespace Game::Client::Fight::UI::MatchResults
