/*
 * Turns one row of the match results into what a screen shows of a participant. The base class
 * holds what is common to all kinds of match, and its two final subclasses add their rule for the
 * reputation group and choose the pose. OnInitialize reads that pose through PlayerAnimationName,
 * which calls the virtual Animation. The figure is held from OnInitialize until OnDispose.
 */
#pragma once

#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultsModels.h"
#include "Kit/Base/Vector3.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace Client::Fight::UI::MatchResults;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Engine::UI::ViewModels::PlayerFigure;
using Engine::UI::ViewModels::Profile::UserBadgesSubViewModel;

/// How a participant stands there: "1st" for the winner.
std::string AnimationForPlace(int place);

/// One participant, as all results show him.
class BaseMatchResultsPlayerViewModel : public ViewModelBase<MatchResultsPlayerModel> {
    CLASS(BaseMatchResultsPlayerViewModel, ViewModelBase<MatchResultsPlayerModel>)
    COMPUTED(Name, std::string) { return Model->Result.Name; }
    COMPUTED(NameThemeId, int) { return Model->Result.NameStyleId; }
    COMPUTED(IsCurrent, bool) { return Model->Result.IsCurrent; }
    COMPUTED(LevelValue, int) { return Model->Result.Level; }
    COMPUTED(IsFirstPlace, bool) { return Model->Result.Place == 1; }
    COMPUTED(IsFriendButtonChecked, bool) { return Model->IsInviteSent(); }
    COMPUTED(IsFriendButtonShowed, bool);
    COMPUTED(ReputationValue, std::string);
    COMPUTED(IsLowCharacterLevel, bool);
    // The winner gets no warning, however hard his match was.
    COMPUTED(ShowLowLevelWarning, bool) { return !IsFirstPlace() && IsLowCharacterLevel(); }
    COMPUTED(PlayerAnimationName, std::string) { return Animation(); }
    COMPUTED(Scale, Kit::Vector3) {
        // All but the winner stand at four fifths of the full size.
        return IsFirstPlace() ? Kit::Vector3(1, 1, 1) : Kit::Vector3(0.8f, 0.8f, 0.8f);
    }
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    PROPERTY(UserBadges, SubViewModel<UserBadgesSubViewModel, &MatchResultsPlayerModel::UserBadges>);

    METHOD(AddFriendClickHandler);

protected:
    void OnInitialize() override;
    // Lets go of the figure that OnInitialize created; Figure() is null from here on.
    void OnDispose() override { SetFigure(nullptr); }
    // Read when the figure is first shown, so the answer must be known by OnInitialize. A later
    // change doesn't reach the figure by itself.
    virtual std::string Animation() const { return "idle"; }
};

/// Where everybody plays for himself.
class MatchResultsPlayerViewModel final : public BaseMatchResultsPlayerViewModel {
    CLASS(MatchResultsPlayerViewModel, BaseMatchResultsPlayerViewModel)
    COMPUTED(PlaceValue, int) { return Model->Result.Place; }
    COMPUTED(PlaceGroupName, std::string) {
        // First place comes before being the current player: a user who has won is "FirstPlayer",
        // not "CurrentPlayer".
        return IsFirstPlace() ? "FirstPlayer" : IsCurrent() ? "CurrentPlayer" : "OtherPlayer";
    }
    COMPUTED(VudovazCountValue, std::string);
    COMPUTED(IsReputationGroupEnable, bool) {
        // A user who has won doesn't get this group, unlike in the team version below, where the
        // place plays no part.
        return !IsFirstPlace() && IsCurrent() && Model->Result.ReputationDiff != 0;
    }

private:
    std::string Animation() const override { return AnimationForPlace(Model->Result.Place); }
};

/// In a team, which wins or loses as a whole.
class CoopMatchResultsPlayerViewModel final : public BaseMatchResultsPlayerViewModel {
    CLASS(CoopMatchResultsPlayerViewModel, BaseMatchResultsPlayerViewModel)
    COMPUTED(IsReputationGroupEnable, bool) { return IsCurrent() && Model->Result.ReputationDiff != 0; }

private:
    // Only two poses are used: place 1 gives "1st", and any other is turned into 4 and gives
    // "4th", so all losers stand alike.
    std::string Animation() const override { return AnimationForPlace(IsFirstPlace() ? 1 : 4); }
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
