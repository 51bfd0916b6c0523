#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/UI/MatchResults/Reward.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::Fight::UI::MatchResults {

using Contexts::PlayAgainMemberRx;
using Contexts::PlayAgainMode;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using UserProfile::CharacterLeagueAndDifficultyInfo;

/// Somebody who may want a revenge.
class MatchResultRevengePlayerModel : public ModelBase {
    CLASS(MatchResultRevengePlayerModel, ModelBase)
    PROPERTY(Player, Core::Ref<PlayAgainMemberRx>);
};

/// What the match has brought the user, and what he does next.
class MatchResultPlayerInfoModelRevised : public ModelBase {
    CLASS(MatchResultPlayerInfoModelRevised, ModelBase)
    COMPUTED(PlayAgainState, PlayAgainMode) {
        return _match ? _match->PlayAgainState() : PlayAgainMode::Disabled;
    }
    COMPUTED(IsPlayAgainClicked, bool) { return _match && _match->IsPlayAgainClicked(); }
    COMPUTED(PlayAgainTimerProgressBarFillAmount, float) {
        return _match ? _match->PlayAgainTimerProgressBarFillAmount() : 0;
    }
    COMPUTED(AvailableFeatures, FeatureCodes) { return _profile->AvailableFeatures(); }

public:
    MatchResultPlayerInfoModelRevised(
        Core::Dep<Client::Rooms::IRoomController> rooms, Core::Dep<UserProfile::UserProfileController> profile,
        Core::Dep<UserProfile::VipPassInfo> vipPass,
        Core::Dep<UserProfile::CharDifficultyLevelCalculator> difficulty,
        Core::Dep<UserProfile::CharDifficultySnapshotContainer> difficultySnapshot)
        : _rooms(std::move(rooms))
        , _profile(std::move(profile))
        , _vipPass(std::move(vipPass))
        , _difficulty(std::move(difficulty))
        , _difficultySnapshot(std::move(difficultySnapshot)) {}

    FinishedMatch Match;
    TreasuryResult Treasury;
    ResourceChanges Changes;
    bool IsCharacterTired = false;
    bool IsTutorialOrNewbieMode = false;
    CharacterLeagueAndDifficultyInfo LeagueBeforeMatch, LeagueAfterMatch;
    int LeagueMaxLevel = 0;
    ModelCollection<MatchResultRevengePlayerModel> RevengePlayers{*this};

    /// Of a resource that multiplies rewards: what the player still has.
    int StockOf(Common::Definitions::Enums::ResourceType multipliers) const {
        return _profile->GetResourceValue(multipliers);
    }
    /// With the same players, or with others. All screens may end within the call.
    void PlayAgain() {
        if (_match) _match->PlayAgain();
    }
    /// To the hub. All screens end within the call.
    void ExitFromMatchResult() { _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta); }

protected:
    void OnInitialize() override;
    void OnDispose() override { RevengePlayers.Clear(); }

private:
    void CompareLeagues();

    Core::Dep<Client::Rooms::IRoomController> _rooms;
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<UserProfile::VipPassInfo> _vipPass;
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty;
    Core::Dep<UserProfile::CharDifficultySnapshotContainer> _difficultySnapshot;
    Core::Ref<Contexts::MatchContext> _match;
};

} // namespace Game::Client::Fight::UI::MatchResults
