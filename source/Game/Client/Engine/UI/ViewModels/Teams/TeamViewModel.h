/*
 * Presents the team and each of its members as values and click handlers for the hub.
 * TeamViewModel wraps the whole team and builds Members from TeamModel::Members, one
 * TeamMemberViewModel for each entry. What they show is derived from Model, so a null current team
 * or a null Source() is turned into empty text or false. Ready is read from the current member's
 * status, and losing focus is passed on to the model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/Models/Teams/TeamModel.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

/// The player's team, as it stands in the hub.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

// One place in the team, which may be a placeholder with no player in it. Source() can be null, so
// the getters that look inside it test it first.
class TeamMemberViewModel : public ViewModelBase<TeamMemberModel> {
    CLASS(TeamMemberViewModel, ViewModelBase<TeamMemberModel>)
    COMPUTED(MemberSlotStates, std::string) {
        return Model->IsPlaceholder() ? "Empty-State" : "Member-State";
    }
    COMPUTED(Player, Core::Ref<TeamMemberData>) { return Model->Source(); }
    COMPUTED(LevelValue, std::string) {
        // A place without a player has an empty label, not level 0.
        return Model->Source() ? std::to_string(Model->Source()->Level()) : "";
    }
    COMPUTED(IsReadyToBattle, bool) {
        return Model->Source() && Model->Source()->MemberStatus() == TeamMemberStatus::Ready;
    }
    COMPUTED(IsLeader, bool) { return Model->Source() && Model->Source()->IsLeader(); }
    COMPUTED(IsCurrent, bool) { return Model->Source() && Model->Source()->IsCurrent(); }
    COMPUTED(TeamMemberStatusStates, std::string);
    COMPUTED(ReadyToBattleStateLabel, std::string);
    COMPUTED(IsMenuActivated, bool) { return Model->IsMenuActivated(); }
    COMPUTED(MenuButtonsStates, Core::List<std::string>);
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    // Of the player's own character.
    COMPUTED(MaxEnergyCount, int) { return Tiredness().MaxEnergy(); }
    // Energy, its maximum and the rest time come from one Tiredness() value, so they describe the
    // same character.
    COMPUTED(Energy, int) { return Tiredness().EnergySteps(); }
    COMPUTED(IsCharacterTired, bool) { return Tiredness().IsTired(); }
    // Both must be above zero: liveliness 2 with tiredness 1 is resting, liveliness 0 with
    // tiredness 1 isn't.
    COMPUTED(IsResting, bool) { return Tiredness().Liveliness > 0 && Tiredness().Tiredness > 0; }
    COMPUTED(NewEnergyTime, Core::DateTime) { return Tiredness().RestTime; }
    METHOD(ActivateMenuClickHandler);
    METHOD(MenuShowProfileClickHandler);
    METHOD(MenuSetLeaderClickHandler);
    METHOD(MenuDeleteMemberFromTeamClickHandler);
    METHOD(InviteFriendClickHandler);

protected:
    void OnInitialize() override;
    // Lets go of the figure with the view model, so that this Ref doesn't keep it alive.
    void OnDispose() override { SetFigure(nullptr); }

private:
    Core::Coroutines::Coroutine HideMenu();
    Common::Helpers::CharacterTirednessData Tiredness() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // The process of hiding the menu, kept between calls.
    Core::Ref<Core::Coroutines::CoroutineProcess> _hiding;
};

class TeamViewModel : public ViewModelBase<TeamModel> {
    CLASS(TeamViewModel, ViewModelBase<TeamModel>)
    PROPERTY(Members, ViewModelCollection<TeamMemberViewModel, &TeamModel::Members>);
    COMPUTED(TeamCodeLabel, std::string) {
        // Without a team the code is empty text.
        return Model->CurrentTeam() ? Model->CurrentTeam()->TeamCode() : "";
    }
    COMPUTED(IsPublicTeam, bool) { return Model->IsPublicTeam(); }
    COMPUTED(IsLeader, bool) { return Model->CurrentTeam() && Model->CurrentTeam()->CurrentMemberIsLeader(); }
    COMPUTED(IsReady, bool) {
        // This is the status of the player himself, not of the whole team.
        return Model->CurrentTeam() && Model->CurrentTeam()->CurrentMemberStatus() == TeamMemberStatus::Ready;
    }
    COMPUTED(ReadyLabel, std::string);
    /// Ready, or not any more.
    METHOD(GoToBattleClickHandler);
    COMPUTED(IsMatchStarting, bool) { return Model->IsMatchStarting(); }
    /// Nothing opens by itself then: it would take his readiness back, or end unread with the hub.
    COMPUTED(IsAwaitingMatch, bool) { return IsReady() || IsMatchStarting(); }
    METHOD(LeaveClickHandler) { Model->LeaveGroup(); }
    METHOD(ShareClickHandler);
    METHOD(ChangeTypeClickHandler);

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        // Runs on the loss of focus alone; gaining it changes nothing here.
        if (!isFocused) Model->SetStatusOffTeamScreen();
    }

private:
    static constexpr double DoubleTapTime = 0.5; // seconds

    Core::Coroutines::Coroutine ShowInvitation(SocialTeamInvite invite);

    Core::Dep<UserProfile::MetaTutorialStateModel> _lessons = Core::Service;
    // Starts one whole interval before zero, so a first tap at second 0 is already 0.5 seconds
    // after it.
    double _lastReadyTap = -DoubleTapTime; // seconds of the program
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
