/*
 * Turns keys, mouse and gamepad into states and events for a match. Each frame `OnUpdate` reads
 * the move axis, the commands and the aim, then passes the attacks through `Process`, which takes
 * each from None to Tap, or through Hold to Release, and back to None. The derived classes supply
 * the keys, the commands and the aim. Property changes come back through `OnChanged`, which
 * invokes the event that belongs to each.
 */
#include "Code/Widgets/Input/BattleInput.h"

#include "Core/Client/Engine/UI/UILayer.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Camera.h"

namespace Code::Widgets {

using Game::Client::UI::HUDSubSystems::TapDelay;
using Kit::Input;
using Kit::Key;
using Kit::Time;
using Kit::Vector2;

MEMBERS(BattleInput);
MEMBERS(PcBattleInput);
MEMBERS(ControllerBattleInput);

namespace {

bool HasMoved(Vector2 from, Vector2 to) {
    // This compares squares, so a move counts from a length of 1e-5 on. Smaller jitter causes no
    // event.
    return Dot(to - from, to - from) >= 1e-10f;
}

} // namespace

// The order matters: the first attack is the main one, which also drives the activation state, and
// the second is the perk, which `OnUpdate` still handles while the time scale is 0.
BattleInput::BattleInput(const Keys& keys)
    : _attacks{{
          {keys.Main, &BattleInput::SetMainActionState, &BattleInput::MainActionState},
          {keys.Perk, &BattleInput::SetPerkActionState, &BattleInput::PerkActionState},
          {keys.Rage, &BattleInput::SetRageActionState, &BattleInput::RageActionState},
          {keys.RageSecondary, &BattleInput::SetRageSecondaryActionState,
           &BattleInput::RageSecondaryActionState},
      }}
    , _horizontal(Input::FindAxis("Horizontal"))
    , _vertical(Input::FindAxis("Vertical")) {}

void BattleInput::OnUpdate() {
    const auto layer = Object()->GetAbove<Core::Client::Engine::UI::UILayer>();
    // Runs each frame behind a window, so a key that was held when it opened doesn't keep its
    // attack or the movement going.
    if (layer && layer->IsBehindWindow()) return LetGo();
    if (Time::Scale() == 0) { // a lesson may hold the match until he has thrown his perk
        // The move axis and the other attacks keep what they had until time runs again.
        ReadAim();
        return Process(_attacks[1]);
    }
    // Any push counts as a full one: (0.5, 0) becomes (1, 0), and (1, 1) about (0.71, 0.71).
    const auto move = Normalized(Vector2{Input::Axis(_horizontal), Input::Axis(_vertical)});
    if (HasMoved(MoveAxis(), move)) SetMoveAxis(move);
    ReadCommands();
    // Comes before the attacks, so that whoever hears a tap or release finds the aim of this
    // frame.
    ReadAim();
    for (auto& attack : _attacks) Process(attack);
}

void BattleInput::LetGo() {
    SetMoveAxis({});
    for (auto& attack : _attacks) {
        // Attacks that aren't pressed are passed over. A key still held afterwards does nothing
        // until it is pressed anew, as `Process` needs the time of a press.
        if (!std::exchange(attack.PressedAt, std::nullopt)) continue;
        (this->*attack.Set)(StickActionState::None);
        if (&attack == &_attacks.front()) SetMainActivationState(StickActivationState::Inactive);
    }
}

void BattleInput::Process(Attack& attack) {
    const bool isMain = &attack == &_attacks.front();
    const auto state = [&] { return (this->*attack.Get)(); };
    const auto set = [&](StickActionState value) { (this->*attack.Set)(value); };

    if (Input::WentDown(attack.Key)) {
        // On a gamepad this sets the pointer to zero after the aim was read, so an old direction
        // doesn't carry over; the stick can set it again in the next frame.
        OnAttackPressed();
        if (isMain) SetMainActivationState(StickActivationState::Active);
        attack.PressedAt = Time::Unscaled();
    }
    if (!attack.PressedAt) return;
    // A key pressed and let go within one frame gets here too, and becomes a tap.
    if (!Input::IsHeld(attack.Key)) {
        // A key that was let go while the game stood still neither taps nor fires.
        if (Input::WentUp(attack.Key)) {
            if (state() == StickActionState::None) // also when the frame took long
                set(StickActionState::Tap);
            else if (state() == StickActionState::Hold)
                set(StickActionState::Release);
        }
        // Tap and Release last only until the None below, so they have to be caught through the
        // change events and not by looking once a frame.
        attack.PressedAt.reset();
        set(StickActionState::None);
        if (isMain) SetMainActivationState(StickActivationState::Inactive);
    } else if (state() == StickActionState::None && Time::Unscaled() - *attack.PressedAt > TapDelay) {
        set(StickActionState::Hold);
    }
}

void BattleInput::SetPointerPositionIfMoved(Vector2 position) {
    if (HasMoved(PointerPosition(), position)) SetPointerPosition(position);
}

void BattleInput::OnChanged(const Core::Member& member) {
    // Pairs each property with its event. A new property that is missing here would change without
    // telling anybody.
    const std::pair<const Core::Member*, Core::Event<>*> events[] = {
        {&MainActivationStateMember_(), &MainActivationStateChanged},
        {&MainActionStateMember_(), &MainActionStateChanged},
        {&PerkActionStateMember_(), &PerkActionStateChanged},
        {&RageActionStateMember_(), &RageActionStateChanged},
        {&RageSecondaryActionStateMember_(), &RageSecondaryActionStateChanged},
        {&MoveAxisMember_(), &MoveAxisChanged},
        {&PointerPositionMember_(), &PointerPositionChanged},
    };
    for (const auto& [property, event] : events)
        if (property == &member) event->Invoke();
}

PcBattleInput::PcBattleInput()
    : BattleInput({.Main = Key::Mouse,
                   .Perk = Key::Mouse + 1,
                   .Rage = Key::LeftShift,
                   .RageSecondary = Key::Mouse + 2}) {}

void PcBattleInput::ReadCommands() {
    if (Input::WentDown(Key::Space)) SingleMainAutoAttackActivated.Invoke();
    if (Input::WentDown('f')) AutoAttackModeClicked.Invoke();
    if (Input::WentDown(Key::Return)) PerkAutoAimActivated.Invoke();
}

void PcBattleInput::ReadAim() {
    // Somebody stands at his feet, and his picture above them: both a click on it and one below it mean him.
    constexpr Vector2 ToFeet = {0, -0.35f};
    // The mouse over (3, 2) gives (3, 1.65). Without a main camera the last position stays.
    if (const auto camera = Kit::Camera::Main())
        SetPointerPositionIfMoved(camera->ToWorld(Input::MousePosition()).Flat() + ToFeet);
}

ControllerBattleInput::ControllerBattleInput()
    : BattleInput({.Main = Key::Gamepad + 9,
                   .Perk = Key::Gamepad + 8,
                   .Rage = Key::Gamepad + 10,
                   .RageSecondary = Key::Gamepad + 11})
    , _aimHorizontal(Input::FindAxis("Horizontal2"))
    , _aimVertical(Input::FindAxis("Vertical2")) {}

void ControllerBattleInput::ReadCommands() {
    constexpr int SingleAttack = Key::Gamepad + 14, AutoAttack = Key::Gamepad + 13,
                  RageAutoAim = Key::Gamepad + 15, PerkAutoAim = Key::Gamepad + 12;
    if (Input::WentDown(SingleAttack)) SingleMainAutoAttackActivated.Invoke();
    // Told on pressing and again on letting go, while the keyboard tells it on pressing only.
    if (Input::WentDown(AutoAttack) || Input::WentUp(AutoAttack)) AutoAttackModeClicked.Invoke();
    if (Input::WentDown(RageAutoAim)) RageAutoAimActivated.Invoke();
    if (Input::WentDown(PerkAutoAim)) PerkAutoAimActivated.Invoke();
}

void ControllerBattleInput::ReadAim() {
    // The vertical axis is turned round, so a reading of 1 aims at -1.
    const Vector2 aim = {Input::Axis(_aimHorizontal), -Input::Axis(_aimVertical)};
    if (aim != Vector2()) SetPointerPositionIfMoved(aim);
}

} // namespace Code::Widgets
