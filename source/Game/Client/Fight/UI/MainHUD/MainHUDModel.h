/*
 * Declares the state that the widgets of the match screen read. Sub models hold what belongs to
 * one control or display, and this model holds what concerns them together: which parts are shown,
 * whether input is on, the player rows and the death reports. Computed values come from the
 * services, whereas the sub models are made once, in OnInitialize.
 */
#pragma once

#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDNewAccountButtonsSubModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDPlayerModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDSubModels.h"
#include "Game/Client/Fight/UI/MainHUD/MainHudPcInputSubModel.h"
#include "Game/Client/Helpers/IPingHandler.h"

namespace Game::Client::Fight::UI::MainHUD {

/// The screen of a match, of every game mode. Opened for an own player who lives.
class MainHUDModel final : public ModelBase {
    CLASS(MainHUDModel, ModelBase)
    PROPERTY(IsVisible, bool) = false;
    /// For whoever wants to take it away; a stunned player has none anyway.
    PROPERTY(IsEnableInput, bool) = true;
    // Bits of MainHudPartsEnum, none until OnInitialize takes those of the mode.
    PROPERTY(MainHudPartsVisibility, int) = 0;
    PROPERTY(IsUiToggleForHeaderActive, bool) = false; // see HudMode::HasHeader
    // This and MainAttackStick are made only for touch; with a keyboard or controller they stay
    // null, so readers have to check.
    PROPERTY(MoveStick, Core::Ref<MainHUDMoveStickSubModel>);
    PROPERTY(MainAttackStick, Core::Ref<MainHudMainAttackStickSubModel>);
    PROPERTY(RageAttackStick, Core::Ref<MainHUDRageAttackStickSubModel>);
    PROPERTY(PerkStick, Core::Ref<MainHUDPerkStickSubModel>);
    // At most one of this and ControllerInput is set, and neither together with the touch sticks.
    PROPERTY(PcInput, Core::Ref<MainHudPcInputSubModel>);
    PROPERTY(ControllerInput, Core::Ref<MainHudControllerInputSubModel>);
    PROPERTY(Timer, Core::Ref<MainHUDTimerSubModel>);
    PROPERTY(PlayerTarget, Core::Ref<MainHUDPlayerTargetSubModel>);
    PROPERTY(Markers, Core::Ref<MainHUDMarkersSubModel>);
    PROPERTY(CoopTeamScore, Core::Ref<MainHUDCoopTeamScoreSubModel>);
    PROPERTY(NewAccountButtons, Core::Ref<MainHUDNewAccountButtonsSubModel>); // only for new players
    COMPUTED(IsInkVisible, bool) { return IsUnder(RxFacade::StatusEffectType::Ink); }
    COMPUTED(IsBlurVisible, bool) { return IsUnder(RxFacade::StatusEffectType::Blur); }
    COMPUTED(IsBadConnection, bool);
    // CreateControls reads it once to choose the controls.
    COMPUTED(InputScheme, App::InputScheme) { return _platform->InputScheme(); }

public:
    Core::Client::UI::ModelCollection<MainHUDPlayerModel> Players{*this};
    Core::Client::UI::ModelCollection<MainHUDDeathReasonModel> DeathReasons{*this};

    // Undoes whatever ChangeHUDPartsVisibility has changed, as the bits are set anew from the
    // mode.
    void SetDefaultHudPartsVisibility();
    // Bits outside of part stay as they are.
    void ChangeHUDPartsVisibility(MainHudPartsEnum part, bool isVisible);

protected:
    void OnInitialize() override;
    void OnDispose() override { _tracker->Dispose(); }

private:
    // The argument is the setter of the property that keeps the new model; T is deduced from it.
    template <class T> void Add(bool (MainHUDModel::*set)(Core::Ref<T>));
    void CreateControls();
    void ShowPlayers(const Core::List<uint8_t>& ids);
    void Report(const RxFacade::RxDeathReason& reason);
    Core::Coroutines::Coroutine RemoveLater(Core::Ref<MainHUDDeathReasonModel> report);
    void TrackIdleness();
    bool IsUnder(RxFacade::StatusEffectType effect) const;

    const Core::Dep<Helpers::IPingHandler> _ping = Core::Service;
    const Core::Dep<IRxRavuvevaFacade> _match = Core::Service;
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    // The sticks report their actions to this service, and TrackIdleness listens for when they
    // fail to come.
    const Core::Dep<IStickActionTracker> _tracker = Core::Service;
    const Core::Dep<App::IPlatformInfo> _platform = Core::Service;
};

} // namespace Game::Client::Fight::UI::MainHUD
