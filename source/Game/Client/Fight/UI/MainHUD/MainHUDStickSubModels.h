/*
 * Gives each control of the fighter a model with one flow: a widget writes stick properties, the
 * base class notices the change and the derived class sends it. The move stick sends its axis to
 * the player's input, the attack sticks send through PlayerAttacks. StickType, CanUse and Send are
 * what a new kind of stick has to supply; tracking and the choice of when to send are shared. In
 * the other direction, computed properties tell the widget what can be used and how far it is
 * charged.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Fight/UI/MainHUD/PlayerAttacks.h"
#include "Game/Client/UI/HUDSubSystems/IStickActionTracker.h"

/// What the player steers his fighter with.
namespace Game::Client::Fight::UI::MainHUD {

using Client::UI::HUDSubSystems::IStickActionTracker;
using Client::UI::HUDSubSystems::StickActivationState;
using Client::UI::HUDSubSystems::StickTypes;
using Core::Client::UI::ModelBase;

// Add in MainHUDModel recognizes controls by this base and keeps IsInputOn up to date; until then
// input is off.
class MainHUDControlSubModel : public ModelBase {
    CLASS(MainHUDControlSubModel, ModelBase)
    PROPERTY(IsInputOn, bool) = false; // set by the HUD

protected:
    const Core::Dep<IRxRavuvevaFacade> Match = Core::Service;
    const Core::Dep<IStickActionTracker> Tracker = Core::Service;
};

/// A stick on the screen. Its widget writes one value after the other, and each one counts at once.
class MainHUDStickSubModel : public MainHUDControlSubModel {
    CLASS(MainHUDStickSubModel, MainHUDControlSubModel)
    PROPERTY(ActivationState, StickActivationState) = StickActivationState::Inactive;
    PROPERTY(ActionState, StickActionState) = StickActionState::None;
    PROPERTY(ZoneState, StickZoneState) = StickZoneState::None;
    PROPERTY(Axis, Vector2) = {};
    // An answer for the widget only: OnPropertyChanged calls Send whatever this says.
    COMPUTED(IsInteractable, bool) { return IsInputOn() && CanUse(); }

protected:
    using MainHUDControlSubModel::MainHUDControlSubModel;

    // Tells the tracker whose action it is.
    virtual StickTypes StickType() const = 0;
    // Whether the fighter can do it now, apart from the HUD's switch.
    virtual bool CanUse() const = 0;
    // Has to take the values from the properties, as it gets none, and runs once for each one that
    // changes.
    virtual void Send() = 0;
    // An override has to call this one, or the stick neither tracks nor sends.
    void OnPropertyChanged(const Core::Member& member) override;
};

class MainHUDMoveStickSubModel final : public MainHUDStickSubModel {
    CLASS(MainHUDMoveStickSubModel, MainHUDStickSubModel)
    PROPERTY(IsFollowToFinger, bool) = true; // what the settings said when the match began

protected:
    StickTypes StickType() const override { return StickTypes::Moving; }
    bool CanUse() const override;
    // Only the axis matters for walking; a changed ActionState or ZoneState just sends it again.
    void Send() override { Match->GetCurrentInput()->SetWalkAxis(Axis()); }
    void OnInitialize() override {
        SetIsFollowToFinger(_prefs->GetBool("MoveJoyFollowToFinger", true));
        Send(); // he stands until a thumb moves him
    }

private:
    const Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

// What the main, rage and perk sticks share. They differ in the Attack given to the constructor,
// which picks what PlayerAttacks checks and sends.
class MainHUDAttackStickSubModel : public MainHUDStickSubModel {
    CLASS(MainHUDAttackStickSubModel, MainHUDStickSubModel)
protected:
    MainHUDAttackStickSubModel(Attack attack) : _attack(attack) {}

    bool CanUse() const override { return _attacks.CanUse(_attack); }
    void Send() override { _attacks.Send(_attack, Axis(), ActionState(), ZoneState()); }

private:
    const Attack _attack;
    const PlayerAttacks _attacks;
};

class MainHudMainAttackStickSubModel final : public MainHUDAttackStickSubModel {
    CLASS(MainHudMainAttackStickSubModel, MainHUDAttackStickSubModel)
    EVENT(NoAimingTooLong); // a new player may not know how

public:
    // Takes no arguments, as CreateSubModel passes none; the same goes for the other two attack
    // sticks.
    MainHudMainAttackStickSubModel() : MainHUDAttackStickSubModel(Attack::Main) {}

protected:
    StickTypes StickType() const override { return StickTypes::Weapon; }
};

class MainHUDRageAttackStickSubModel final : public MainHUDAttackStickSubModel {
    CLASS(MainHUDRageAttackStickSubModel, MainHUDAttackStickSubModel)
    COMPUTED(IsRageAvailable, bool);
    // The charged share of the maximum, and 0 where there is no rage to charge.
    COMPUTED(EnergyProgress, float);

public:
    MainHUDRageAttackStickSubModel() : MainHUDAttackStickSubModel(Attack::Rage) {}

protected:
    StickTypes StickType() const override { return StickTypes::Rage; }
};

class MainHUDPerkStickSubModel final : public MainHUDAttackStickSubModel {
    CLASS(MainHUDPerkStickSubModel, MainHUDAttackStickSubModel)
    COMPUTED(CooldownProgress, float);
    COMPUTED(IsCooldownInProgress, bool);
    COMPUTED(IconName, std::string); // empty without a perk
    COMPUTED(FillColor, std::string);
    EVENT(Blink); // for whoever wants to show it to the player

public:
    MainHUDPerkStickSubModel() : MainHUDAttackStickSubModel(Attack::Perk) {}

protected:
    StickTypes StickType() const override { return StickTypes::Perk; }

private:
    // The first of the current perks, or null. Each property looks it up anew, so each has to
    // expect null.
    Core::Ref<RxFacade::RxPerk> Perk() const;
};

} // namespace Game::Client::Fight::UI::MainHUD
