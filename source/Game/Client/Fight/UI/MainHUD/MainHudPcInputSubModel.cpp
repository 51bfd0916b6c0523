/*
 * Turns mouse, key and gamepad properties into walking and attacks. A changed property reaches
 * OnPropertyChanged, which sets the walk axis, aims the attacks anew or hands the matching button
 * to Press. Press decides what the button means at that moment and sends it through _attacks.
 * Beside that, one subscription stops attacks that can no longer be used and another starts the
 * automatic fire. The gamepad model differs in how it gets its direction.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHudPcInputSubModel.h"

namespace Game::Client::Fight::UI::MainHUD {

using Common::Fight::Input::ActiveAttackAxis;
using enum StickZoneState;

MEMBERS(MainHudPcInputSubModel);
MEMBERS(MainHudControllerInputSubModel);

namespace {

constexpr Attack Attacks[] = {Attack::Main, Attack::Rage, Attack::Perk};

// Shortens only what is longer than 1, since a shorter axis tells how far to throw: (3, 4) becomes
// (0.6, 0.8), while (0.3, 0.4) stays.
Vector2 AtMostOne(Vector2 axis) {
    return axis.SqrMagnitude() > 1 ? axis.Normalized() : axis;
}

} // namespace

// Ties a button's property to its attack. Zones is indexed by the value of StickActionState, so
// its order must follow that enum.
struct MainHudPcInputSubModel::Button {
    const Core::Member& (*Property)();
    StickActionState (MainHudPcInputSubModel::*State)() const;
    Attack For;
    StickTypes Stick;
    StickZoneState Zones[4]; // in which a stick would be, by its action
};

std::span<const MainHudPcInputSubModel::Button> MainHudPcInputSubModel::Buttons() {
    using Self = MainHudPcInputSubModel;
    static constexpr Button buttons[] = {
        {&MainActionStateMember_,
         &Self::MainActionState,
         Attack::Main,
         StickTypes::Weapon,
         {None, Free, Free, Free}},
        {&RageActionStateMember_,
         &Self::RageActionState,
         Attack::Rage,
         StickTypes::Rage,
         {None, Free, Free, Dead}},
        {&RageSecondaryActionStateMember_,
         &Self::RageSecondaryActionState,
         Attack::Rage,
         StickTypes::Rage,
         {None, Tap, Free, Free}},
        {&PerkActionStateMember_,
         &Self::PerkActionState,
         Attack::Perk,
         StickTypes::Perk,
         {None, Tap, Free, Free}},
    };
    return buttons;
}

void MainHudPcInputSubModel::OnInitialize() {
    // What he may no longer use stops.
    Core::Rx::Follow(
        [this] {
            std::array<bool, 3> usable{};
            for (const auto attack : Attacks)
                usable[static_cast<size_t>(attack)] = IsInputOn() && CanUse(attack);
            return usable;
        },
        [this, couldShoot = true](const std::array<bool, 3>& usable) mutable {
            for (const auto attack : Attacks)
                if (!usable[static_cast<size_t>(attack)]) Stop(attack);
            const bool canShoot = usable[static_cast<size_t>(Attack::Main)];
            // The exchange stands first so that it runs each time; behind the && it would be
            // skipped while canShoot is false, and the loss would go unnoticed. Starting from true
            // keeps the first run from firing.
            if (!std::exchange(couldShoot, canShoot) && canShoot) ShootOn();
        })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow(
        [this] {
            const auto input = Match->GetCurrentInput();
            // A pressed rage button or an attack under way makes this false. When that ends, the
            // change back to true starts the automatic fire again.
            return IsInAutoAttackMode() && IsInputOn() && RageActionState() == StickActionState::None &&
                   RageSecondaryActionState() == StickActionState::None &&
                   input->ActiveAttackAxis() == ActiveAttackAxis::None &&
                   input->AttackAxisState() == InputAxisState::None && CanUse(Attack::Main);
        },
        [this](bool isFree) {
            if (isFree) _attacks.Send(Attack::Main, {}, InputAxisState::AutoShootHold);
        })
        .AddTo(CompositeDisposable());
}

void MainHudPcInputSubModel::OnPropertyChanged(const Core::Member& member) {
    MainHUDControlSubModel::OnPropertyChanged(member);
    // Input and shown parts count here too, since losing either must zero the walk axis without a
    // new MoveAxis.
    if (&member == &MoveAxisMember_() || &member == &IsInputOnMember_() || &member == &ShownPartsMember_()) {
        const bool canWalk = IsInputOn() && IsShown(MainHudPartsEnum::MovementStick);
        Match->GetCurrentInput()->SetWalkAxis(canWalk ? MoveAxis() : Vector2());
        Tracker->TrackStickAction(StickTypes::Moving, MoveAxis() != Vector2());
    } else if (&member == &DirectionAxisMember_()) {
        if (!IsInputOn()) return;
        for (const auto attack : Attacks) _attacks.Aim(attack, AxisOf(attack));
    } else {
        for (const auto& button : Buttons())
            if (&member == &button.Property()) return Press(button);
    }
}

bool MainHudPcInputSubModel::CanUse(Attack attack) const {
    using enum MainHudPartsEnum;
    // In the order of Attack, whose value is the index.
    constexpr MainHudPartsEnum Sticks[] = {AttackStick, RageMode, Perk1};
    return IsShown(Sticks[static_cast<int>(attack)]) && _attacks.CanUse(attack);
}

void MainHudPcInputSubModel::Press(const Button& button) {
    const auto action = (this->*button.State)();
    const bool isDown = action != StickActionState::None;
    // Tracked before the check for input, so presses count even while input is off.
    Tracker->TrackStickAction(button.Stick, isDown);
    if (!IsInputOn()) return;
    const auto attack = button.For;
    if (attack == Attack::Main) {
        // While a rage is aimed the main button serves it alone: a Hold sends nothing, and the
        // return keeps the main weapon from firing along.
        if (_attacks.IsAimed(Attack::Rage)) { // a click fires it
            if (isDown && action != StickActionState::Hold)
                _attacks.Send(Attack::Rage, AxisOf(Attack::Rage), InputAxisState::ManualShoot);
            return;
        }
        // isDown is also true for Release, which is left out here so that letting go of the button
        // doesn't cancel an aimed perk.
        const bool isClick = isDown && action != StickActionState::Release;
        if (isClick && _attacks.IsAimed(Attack::Perk)) return Stop(Attack::Perk); // which cancels it
        // In this mode the subscription in OnInitialize fires the main weapon, so the button has
        // nothing to add.
        if (IsInAutoAttackMode()) return;
    }
    // This has to come before CanUse below, which refuses a rage while the main weapon attacks.
    if (attack == Attack::Rage && isDown && IsInAutoAttackMode() && _attacks.IsReady(Attack::Rage))
        Stop(Attack::Main);                                                       // which keeps the rage out
    if (action == StickActionState::Release && !_attacks.IsAimed(attack)) return; // it was cancelled
    // An action of None passes unchecked, so letting go still ends an attack that can't be used
    // any more.
    if (isDown && !CanUse(attack)) return;
    _attacks.Send(attack, AxisOf(attack), action, button.Zones[static_cast<int>(action)]);
}

void MainHudPcInputSubModel::ShootOn() {
    if (MainActionState() == StickActionState::Hold && !IsInAutoAttackMode())
        _attacks.Send(Attack::Main, AxisOf(Attack::Main), StickActionState::Hold, Free);
}

void MainHudPcInputSubModel::ToggleAutoAttackMode() {
    SetIsInAutoAttackMode(!IsInAutoAttackMode());
    // The automatic fire was sent as a held state, so it has to be ended explicitly.
    if (!IsInAutoAttackMode()) Stop(Attack::Main);
}

void MainHudPcInputSubModel::PerformAutoAim(Attack attack) {
    if (!IsInputOn()) return;
    // Worked out once for both toggles: after the first one the mode reads as off, and the second
    // would not restore it.
    const bool isInTurn = attack == Attack::Rage && IsInAutoAttackMode() && _attacks.IsReady(attack);
    if (isInTurn) ToggleAutoAttackMode(); // which keeps the rage out
    if (CanUse(attack)) _attacks.Send(attack, {}, InputAxisState::AutoShoot);
    if (isInTurn) ToggleAutoAttackMode();
}

// Without a reach the plain way is enough, since Aim normalizes it. With a reach of 8, a pointer 4
// away gives a length of 0.5 and one 12 away is cut to 1. A reach of 0 or less gives no direction
// instead of a division.
Vector2 MainHudPcInputSubModel::AxisOf(Attack attack) const {
    const auto way = DirectionAxis() - Match->GetCurrentPlayer()->Position();
    const auto reach = _attacks.Reach(attack);
    if (!reach) return way;
    return *reach > 0 ? AtMostOne(way / *reach) : Vector2();
}

// The stick already points away from the player, so neither his position nor the reach comes in.
Vector2 MainHudControllerInputSubModel::AxisOf(Attack) const {
    return AtMostOne(DirectionAxis());
}

} // namespace Game::Client::Fight::UI::MainHUD
