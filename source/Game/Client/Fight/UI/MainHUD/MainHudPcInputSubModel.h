#pragma once

#include "Game/Client/Fight/UI/MainHUD/HudModes.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDStickSubModels.h"

namespace Game::Client::Fight::UI::MainHUD {

/// Mouse and keys. A button says less than a stick, so some mean another thing while a rage or perk is aimed.
class MainHudPcInputSubModel : public MainHUDControlSubModel {
    CLASS(MainHudPcInputSubModel, MainHUDControlSubModel)
    PROPERTY(MoveAxis, Vector2) = {};
    PROPERTY(DirectionAxis, Vector2) = {}; // the place on the map under the pointer
    PROPERTY(MainActionState, StickActionState) = StickActionState::None;
    PROPERTY(RageActionState, StickActionState) = StickActionState::None;
    PROPERTY(RageSecondaryActionState, StickActionState) = StickActionState::None;
    PROPERTY(PerkActionState, StickActionState) = StickActionState::None;
    PROPERTY(IsInAutoAttackMode, bool) = false; // the main weapon fires by itself
    /// Bits of MainHudPartsEnum, set by the HUD: keys do nothing for which a thumb would have no stick.
    PROPERTY(ShownParts, int) = static_cast<int>(MainHudPartsEnum::All);

public:
    void ToggleAutoAttackMode();
    void PerformSingleMainAutoAttack() { PerformAutoAim(Attack::Main); }
    void PerformPerkAutoAim() { PerformAutoAim(Attack::Perk); }

protected:
    /// From the player to where he aims. For what is thrown, 1 is as far as it goes.
    virtual Vector2 AxisOf(Attack attack) const;
    void PerformAutoAim(Attack attack);

    void OnInitialize() override;
    void OnPropertyChanged(const Core::Member& member) override;

private:
    struct Button;
    static std::span<const Button> Buttons();
    bool IsShown(MainHudPartsEnum stick) const { return (ShownParts() & static_cast<int>(stick)) != 0; }
    bool CanUse(Attack attack) const;
    void Press(const Button& button);
    /// Who has held the button through a freeze goes on.
    void ShootOn();
    void Stop(Attack attack) { _attacks.Send(attack, {}, InputAxisState::None); }

    const PlayerAttacks _attacks;
};

/// A gamepad. The direction is that of its right stick.
class MainHudControllerInputSubModel final : public MainHudPcInputSubModel {
    CLASS(MainHudControllerInputSubModel, MainHudPcInputSubModel)
public:
    using MainHudPcInputSubModel::MainHudPcInputSubModel;

    void PerformRageAutoAim() { PerformAutoAim(Attack::Rage); }

protected:
    Vector2 AxisOf(Attack attack) const override;
};

} // namespace Game::Client::Fight::UI::MainHUD
