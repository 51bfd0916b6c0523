#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Fight::UI::MatchResults {

using Client::UI::Models::Profile::UserBadgesSubModel;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using UserProfile::CharacterLeagueAndDifficultyInfo;

/// One participant.
class MatchResultsPlayerModel : public ModelBase {
    CLASS(MatchResultsPlayerModel, ModelBase)
    PROPERTY(IsFriend, bool) = false;
    PROPERTY(IsInviteSent, bool) = false; // the user wants him for a friend
    PROPERTY(UserBadges, Core::Ref<UserBadgesSubModel>);
    /// Of the user.
    COMPUTED(AvailableFeatures, Common::Definitions::Enums::FeatureCodes) {
        return _profile->AvailableFeatures();
    }

public:
    PlayerMatchResult Result; // before it is initialised
    /// Of the user's character, as it is now.
    CharacterLeagueAndDifficultyInfo LeagueAndDifficultyInfo;

    void InviteFriend();

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::CharDifficultyLevelCalculator> _difficulty = Core::Service;
    Core::Maybe<Social::ISocialServiceFriends> _friends = Core::Service;
};

/// Who has won, in any mode.
class MatchResultsModel : public ModelBase {
    CLASS(MatchResultsModel, ModelBase)
public:
    FinishedMatch Match;
    ModelCollection<MatchResultsPlayerModel> Players{*this}; // in the order of the results
    bool IsShareAvailable = false;
    /// The page with what he has earned comes next; otherwise this screen leads to the hub by itself.
    bool IsPersonalResultsAvailable = false;
    /// As it was when the match was found.
    std::optional<CharacterLeagueAndDifficultyInfo> LeagueAndDifficultyInfo;

    /// To the hub, when there is no page with what he has earned. All screens end within the call.
    void ExitFromMatchResult() {
        _difficultySnapshot->Clear(); // the next match may begin without one
        _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta);
    }
    /// Tells analytics what the player sees.
    void RequestMatchContext();

protected:
    void OnInitialize() override;
    void OnDispose() override { Players.Clear(); }

private:
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::CharDifficultySnapshotContainer> _difficultySnapshot = Core::Service;
};

/// The end of a newcomer's match, who sees no results yet.
class QuickMatchResultModel : public ModelBase {
    CLASS(QuickMatchResultModel, ModelBase)
public:
    void SendMatchResultEvent();

private:
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
};

} // namespace Game::Client::Fight::UI::MatchResults
