#pragma once

#include "Game/Client/UI/HUDSubSystems/StickStates.h"
#include "Kit/Base/Vector2.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/Component.h"

namespace Code::Widgets {

using Game::Client::UI::HUDSubSystems::StickActionState;
using Game::Client::UI::HUDSubSystems::StickActivationState;

/// Keys and buttons that move a player and attack, told as the sticks on the screen tell it. While the game
/// stands still nothing changes. What is typed or clicked in a window isn't meant for the match.
class BattleInput : public Kit::Component {
    CLASS(BattleInput, Kit::Component)
    PROPERTY(MainActivationState, StickActivationState) = StickActivationState::Inactive;
    PROPERTY(MainActionState, StickActionState) = StickActionState::None;
    PROPERTY(PerkActionState, StickActionState) = StickActionState::None;
    PROPERTY(RageActionState, StickActionState) = StickActionState::None;
    PROPERTY(RageSecondaryActionState, StickActionState) = StickActionState::None;
    PROPERTY(MoveAxis, Kit::Vector2) = {}; // 0 or 1 long
    PROPERTY(PointerPosition, Kit::Vector2) = {};
    EVENT(MainActivationStateChanged);
    EVENT(MainActionStateChanged);
    EVENT(PerkActionStateChanged);
    EVENT(RageActionStateChanged);
    EVENT(RageSecondaryActionStateChanged);
    EVENT(MoveAxisChanged);
    EVENT(PointerPositionChanged);

    EVENT(AutoAttackModeClicked);
    EVENT(SingleMainAutoAttackActivated);
    EVENT(PerkAutoAimActivated);

protected:
    struct Keys {
        int Main, Perk, Rage, RageSecondary;
    };
    explicit BattleInput(const Keys& keys);

    /// The one-shot commands, then the aim.
    virtual void ReadCommands() = 0;
    virtual void ReadAim() = 0;
    virtual void OnAttackPressed() {}

    void SetPointerPositionIfMoved(Kit::Vector2 position);
    void OnUpdate() final;
    void OnChanged(const Core::Member& member) override;

private:
    struct Attack {
        int Key;
        bool (BattleInput::*Set)(StickActionState state);
        StickActionState (BattleInput::*Get)() const;
        std::optional<double> PressedAt = {};
    };
    void Process(Attack& attack);
    /// Neither taps nor fires.
    void LetGo();

    std::array<Attack, 4> _attacks;
    size_t _horizontal, _vertical;
};

/// Keyboard and mouse. The pointer's position is the place on the map under the mouse.
class PcBattleInput final : public BattleInput {
    CLASS(PcBattleInput, BattleInput)
public:
    PcBattleInput();

protected:
    void ReadCommands() override;
    void ReadAim() override;
};

/// A gamepad. The pointer's position is where its right stick points, and stays when that is let go.
class ControllerBattleInput final : public BattleInput {
    CLASS(ControllerBattleInput, BattleInput)
    EVENT(RageAutoAimActivated);

public:
    ControllerBattleInput();

protected:
    void ReadCommands() override;
    void ReadAim() override;
    void OnAttackPressed() override { SetPointerPositionIfMoved({}); }

private:
    size_t _aimHorizontal, _aimVertical;
};

} // namespace Code::Widgets
