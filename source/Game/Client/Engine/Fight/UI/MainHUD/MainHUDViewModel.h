/*
 * Declares the root of the HUD, which binds each control to its part of MainHUDModel. Single
 * controls are sub view models tied to a member of the model, and the player lists are collections
 * fed by functions of this class. Flags such as the input scheme pass straight through from the
 * model, while ink and blur also depend on whether the HUD is shown.
 */
#pragma once

#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDPlayerViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDStickSubViewModels.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDSubViewModels.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelCollection;

class MainHUDViewModel final : public ViewModelBase<MainHUDModel> {
    CLASS(MainHUDViewModel, ViewModelBase<MainHUDModel>, Screen<"prefabs_screens_mainhud">)
    /// The names of those that are shown.
    COMPUTED(Parts, Core::List<std::string>);
    COMPUTED(IsUiToggleForHeaderActive, bool) { return Model->IsUiToggleForHeaderActive(); }
    COMPUTED(InputScheme, Client::App::InputScheme) { return Model->InputScheme(); }
    // They come anew when the HUD does.
    COMPUTED(IsInkVisible, bool) { return IsShown() && Model->IsInkVisible(); }
    // Turns false with the HUD, even while the model still asks for the blur.
    COMPUTED(IsBlurVisible, bool) { return IsShown() && Model->IsBlurVisible(); }
    COMPUTED(IsBadConnection, bool) { return Model->IsBadConnection(); }
    // The model may hold no stick here, and Parts() then leaves out the name "MovementStick".
    PROPERTY(MoveStick, SubViewModel<MainHUDMoveStickSubViewModel, &MainHUDModel::MoveStick>);
    // Parts() treats this one the same way, under the name "AttackStick".
    PROPERTY(MainAttackStick,
             SubViewModel<MainHUDMainAttackStickSubViewModel, &MainHUDModel::MainAttackStick>);
    PROPERTY(RageAttackStick,
             SubViewModel<MainHUDRageAttackStickSubViewModel, &MainHUDModel::RageAttackStick>);
    PROPERTY(PerkStick, SubViewModel<MainHUDPerkStickSubViewModel, &MainHUDModel::PerkStick>);
    PROPERTY(PcInput, SubViewModel<MainHudPcInputSubViewModel, &MainHUDModel::PcInput>);
    PROPERTY(ControllerInput,
             SubViewModel<MainHudControllerInputSubViewModel, &MainHUDModel::ControllerInput>);
    PROPERTY(Timer, SubViewModel<MainHUDTimerSubViewModel, &MainHUDModel::Timer>);
    PROPERTY(PlayerTarget, SubViewModel<MainHUDPlayerTargetSubViewModel, &MainHUDModel::PlayerTarget>);
    PROPERTY(Markers, SubViewModel<MainHUDMarkersSubViewModel, &MainHUDModel::Markers>);
    PROPERTY(CoopTeamScore, SubViewModel<MainHUDCoopTeamScoreSubViewModel, &MainHUDModel::CoopTeamScore>);
    PROPERTY(NewAccountButtons,
             SubViewModel<MainHUDNewAccountButtonsSubViewModel, &MainHUDModel::NewAccountButtons>);

public:
    using PlayerModels = Core::List<Core::Ref<MainHUDPlayerModel>>;
    /// The best first.
    PlayerModels SortedPlayers() const;
    // Together with OtherTeams() it splits the players by IsMate(), so each of them is in exactly
    // one of the two. Both keep the order of the model and don't sort by score.
    PlayerModels OwnTeam() const { return OfTeam(true); }
    PlayerModels OtherTeams() const { return OfTeam(false); }

    // The collections take the functions above as template arguments, so those have to be declared
    // before them.
    PROPERTY(Players, ViewModelCollection<MainHUDPlayerViewModel, &Self_::SortedPlayers>);
    PROPERTY(PlayersTeam, ViewModelCollection<MainHUDPlayerViewModel, &Self_::OwnTeam>);
    PROPERTY(EnemiesTeam, ViewModelCollection<MainHUDPlayerViewModel, &Self_::OtherTeams>);
    // Unlike the player lists, it comes straight from the model, with no sorting or filtering
    // here.
    PROPERTY(DeathReasons, ViewModelCollection<MainHUDDeathReasonViewModel, &MainHUDModel::DeathReasons>);

protected:
    void OnInitialize() override;

private:
    PlayerModels OfTeam(bool isOwn) const;
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
