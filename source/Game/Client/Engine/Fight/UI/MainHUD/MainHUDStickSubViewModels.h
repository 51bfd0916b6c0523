/*
 * Binds input widgets to their models in both directions. A widget writes states and axes through
 * the setters, which go straight to the model, and reads the resulting values back through the
 * computed properties. Axes are converted on the way, from the engine's vector when written and to
 * it when read. One template serves the on-screen sticks, another the keyboard and the controller.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Fight/UI/MainHUD/MainHudPcInputSubModel.h"
#include "Kit/Base/Color.h"

/// What the widgets of sticks, keys and pad write to.
namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::ViewModelBase;

// What all sticks have in common. It keeps no state of its own, so the model stays the single
// source for every value. Model is reached through this-> because the base depends on TModel, and
// a plain name would not be looked up there.
template <class TModel> class MainHUDStickSubViewModel : public ViewModelBase<TModel> {
    CLASS(MainHUDStickSubViewModel, ViewModelBase<TModel>)
    COMPUTED(IsInteractable, bool) { return this->Model->IsInteractable(); }
    COMPUTED(ActivationState, StickActivationState) { return this->Model->ActivationState(); }
    COMPUTED(ActionState, StickActionState) { return this->Model->ActionState(); }
    COMPUTED(ZoneState, StickZoneState) { return this->Model->ZoneState(); }
    // The counterpart of SetAxis: ToEngine here and FromEngine there must stay a pair, or a
    // written axis would read back changed.
    COMPUTED(Axis, Kit::Vector2) { return ToEngine(this->Model->Axis()); }

public:
    // Each setter hands back the model's own answer, so a caller learns from it what the model
    // made of the value.
    bool SetActivationState(StickActivationState state) { return this->Model->SetActivationState(state); }
    bool SetActionState(StickActionState state) { return this->Model->SetActionState(state); }
    bool SetZoneState(StickZoneState state) { return this->Model->SetZoneState(state); }
    bool SetAxis(Kit::Vector2 axis) { return this->Model->SetAxis(FromEngine(axis)); }
};
// The members of a template are defined in the header, where each user can instantiate them; the
// concrete sticks have theirs in the source file.
template <class TModel>
TEMPLATE_MEMBERS(MainHUDStickSubViewModel<TModel>)

class MainHUDMoveStickSubViewModel final : public MainHUDStickSubViewModel<MainHUDMoveStickSubModel> {
    CLASS(MainHUDMoveStickSubViewModel, MainHUDStickSubViewModel<MainHUDMoveStickSubModel>)
    COMPUTED(IsFollowToFinger, bool) { return Model->IsFollowToFinger(); }
};

// Adds a hint to the common stick: the model's NoAimingTooLong signal is passed on as
// PlayAnimation, so the timing is the model's affair and the widget only plays.
class MainHUDMainAttackStickSubViewModel final
    : public MainHUDStickSubViewModel<MainHudMainAttackStickSubModel> {
    CLASS(MainHUDMainAttackStickSubViewModel, MainHUDStickSubViewModel<MainHudMainAttackStickSubModel>)
    EVENT(PlayAnimation); // shows how to aim

protected:
    void OnInitialize() override;
};

// Availability and energy are two separate values of the model; nothing here derives one from the
// other.
class MainHUDRageAttackStickSubViewModel final
    : public MainHUDStickSubViewModel<MainHUDRageAttackStickSubModel> {
    CLASS(MainHUDRageAttackStickSubViewModel, MainHUDStickSubViewModel<MainHUDRageAttackStickSubModel>)
    COMPUTED(IsRageAvailable, bool) { return Model->IsRageAvailable(); }
    COMPUTED(EnergyProgress, float) { return Model->EnergyProgress(); }
};

// Adds cooldown, colour and icon to the common stick. IsCooldownInProgress is also followed by
// OnInitialize, which publishes an event when it ends, so it drives more than the widget.
class MainHUDPerkStickSubViewModel final : public MainHUDStickSubViewModel<MainHUDPerkStickSubModel> {
    CLASS(MainHUDPerkStickSubViewModel, MainHUDStickSubViewModel<MainHUDPerkStickSubModel>)
    COMPUTED(IsCooldownInProgress, bool) { return Model->IsCooldownInProgress(); }
    COMPUTED(CooldownProgress, float) { return Model->CooldownProgress(); }
    COMPUTED(FillColor, Kit::Color); // magenta when that of the skin can't be read
    COMPUTED(Icon, std::string);     // a sprite of the atlas "commonpvp"
    EVENT(Blink);

protected:
    void OnInitialize() override;
};

// Common to keyboard and controller: one object carries two axes and the action states of all
// attacks, where the on-screen sticks have a view model each. The setters write continuous input,
// while the click handlers ask the model for a single act.
template <class TModel> class MainHudInputSubViewModel : public ViewModelBase<TModel> {
    CLASS(MainHudInputSubViewModel, ViewModelBase<TModel>)
    COMPUTED(MoveAxis, Kit::Vector2) { return ToEngine(this->Model->MoveAxis()); }
    COMPUTED(DirectionAxis, Kit::Vector2) { return ToEngine(this->Model->DirectionAxis()); }
    COMPUTED(MainActionState, StickActionState) { return this->Model->MainActionState(); }
    COMPUTED(RageActionState, StickActionState) { return this->Model->RageActionState(); }
    COMPUTED(RageSecondaryActionState, StickActionState) { return this->Model->RageSecondaryActionState(); }
    COMPUTED(PerkActionState, StickActionState) { return this->Model->PerkActionState(); }
    // Toggles a mode that lasts, unlike the two handlers below, which each perform one action.
    METHOD(AutoAttackModeClickHandler) { this->Model->ToggleAutoAttackMode(); }
    METHOD(SingleMainAutoAttackClickHandler) { this->Model->PerformSingleMainAutoAttack(); }
    METHOD(PerkAutoAimClickHandler) { this->Model->PerformPerkAutoAim(); }

public:
    bool SetMoveAxis(Kit::Vector2 axis) { return this->Model->SetMoveAxis(FromEngine(axis)); }
    // Kept apart from the move axis, so that a player can aim one way and walk another.
    bool SetDirectionAxis(Kit::Vector2 axis) { return this->Model->SetDirectionAxis(FromEngine(axis)); }
    bool SetMainActionState(StickActionState state) { return this->Model->SetMainActionState(state); }
    bool SetRageActionState(StickActionState state) { return this->Model->SetRageActionState(state); }
    bool SetRageSecondaryActionState(StickActionState state) {
        // The rage attack has a second action state beside its main one; writing either leaves the
        // other setter uncalled.
        return this->Model->SetRageSecondaryActionState(state);
    }
    bool SetPerkActionState(StickActionState state) { return this->Model->SetPerkActionState(state); }
};
template <class TModel>
TEMPLATE_MEMBERS(MainHudInputSubViewModel<TModel>)

class MainHudPcInputSubViewModel final : public MainHudInputSubViewModel<MainHudPcInputSubModel> {
    // Adds nothing to the template but its concrete model.
    CLASS(MainHudPcInputSubViewModel, MainHudInputSubViewModel<MainHudPcInputSubModel>)
};

class MainHudControllerInputSubViewModel final
    : public MainHudInputSubViewModel<MainHudControllerInputSubModel> {
    // Only the controller has an auto-aimed rage attack; main attack and perk have theirs in the
    // template.
    CLASS(MainHudControllerInputSubViewModel, MainHudInputSubViewModel<MainHudControllerInputSubModel>)
    METHOD(RageAutoAimClickHandler) { Model->PerformRageAutoAim(); }
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
