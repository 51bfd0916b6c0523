/*
 * Translates gestures into the input state and axis of the main weapon, rage and perk. A gesture
 * is looked up in Gestures, and the state found goes to the second Send, which may swap it for an
 * automatic shot, then sets the axis through Aim and the state last. Send doesn't ask whether the
 * attack may be used; callers do so with CanUse, IsReady and IsAimed. The table in WayOf is
 * indexed by the value of Attack and must keep its order.
 */
#include "Game/Client/Fight/UI/MainHUD/PlayerAttacks.h"

#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

namespace Game::Client::Fight::UI::MainHUD {

using Common::Definitions::Enums::AimingType;
using Common::Fight::Actors::Capabilities;
using Common::Fight::Input::ActiveAttackAxis;
using Common::Fight::Input::InputDTO;
using RxFacade::RxUserInput;

namespace {

struct Gesture {
    StickActionState Of;
    StickZoneState Zone;
    InputAxisState Main;
    InputAxisState MainWhileHeld; // of a weapon that fires while it is held
    InputAxisState Other;         // rage and perk
};

using Action = StickActionState;
using Zone = StickZoneState;
using enum InputAxisState;
// A pair of action and zone stands in one row at most. Pairs that are absent, such as Release in
// Zone::Dead, come out as None.
constexpr Gesture Gestures[] = {
    {Action::Tap, Zone::Tap, AutoShoot, AutoShoot, AutoShoot},
    {Action::Tap, Zone::Free, ManualShoot, ManualShoot, ManualShoot}, // of buttons
    {Action::Hold, Zone::Tap, AutoShootHold, AutoShootHold, None},
    {Action::Hold, Zone::Dead, BadAiming, AutoShootHold, BadAiming},
    {Action::Hold, Zone::Free, GoodAiming, ManualShootHold, GoodAiming},
    {Action::Release, Zone::Free, ManualShoot, None, ManualShoot},
};

// Rage and perk read the column Other, whatever firesWhileHeld says. Hold in Zone::Free shows the
// difference for the main weapon: GoodAiming if it fires on release, ManualShootHold if it fires
// while held.
InputAxisState StateOf(Attack attack, bool firesWhileHeld, StickActionState action, StickZoneState zone) {
    for (const auto& row : Gestures)
        if (row.Of == action && row.Zone == zone)
            return attack != Attack::Main ? row.Other : firesWhileHeld ? row.MainWhileHeld : row.Main;
    return None;
}

struct Way {
    Capabilities Ability;
    ActiveAttackAxis Rival; // the weapon that keeps this one out while it attacks
    void (RxUserInput::*SetAxis)(Vector2 axis);
    void (RxUserInput::*SetState)(InputAxisState state);
};

const Way& WayOf(Attack attack) {
    static constexpr Way ways[] = {
        {Capabilities::UseMainWeapon, ActiveAttackAxis::Rage, &RxUserInput::SetMainAttackAxis,
         &RxUserInput::SetMainWeaponAxisState},
        {Capabilities::UseRage, ActiveAttackAxis::Main, &RxUserInput::SetRageAttackAxis,
         &RxUserInput::SetRageWeaponAxisState},
        {Capabilities::UsePerk, ActiveAttackAxis::None, &RxUserInput::SetPerkAxis,
         &RxUserInput::SetPerkAxisState},
    };
    return ways[static_cast<int>(attack)];
}

} // namespace

bool PlayerAttacks::CanUse(Attack attack) const {
    const auto& way = WayOf(attack);
    const auto active = _match->GetCurrentInput()->ActiveAttackAxis();
    // The perk's rival is None, so without the first test a perk would be kept out whenever no
    // attack is active.
    const bool isKeptOut = active != ActiveAttackAxis::None && active == way.Rival;
    return !isKeptOut && IsReady(attack) &&
           (_match->GetCurrentPlayer()->CurrentCapabilities() & way.Ability) == way.Ability;
}

bool PlayerAttacks::IsReady(Attack attack) const {
    switch (attack) {
    case Attack::Main: return static_cast<bool>(_match->GetCurrentPlayerMainWeapon());
    case Attack::Rage:
        return _match->GetCurrentPlayerRageWeapon() && _match->GetCurrentPlayer()->IsRageReady();
    case Attack::Perk: {
        const auto& perks = _match->GetCurrentPerks();
        // The first perk is the one that counts. The check for an empty list has to precede
        // front().
        return !perks.empty() && !perks.front()->IsCooldownInProgress();
    }
    }
    return false;
}

bool PlayerAttacks::IsAimed(Attack attack) const {
    const auto input = _match->GetCurrentInput();
    // The perk has an axis state of its own. Main and rage share one, so ActiveAttackAxis must
    // tell whose it is. BadAiming doesn't count as aimed.
    if (attack == Attack::Perk) return input->PerkAxisState() == GoodAiming;
    const auto axis = attack == Attack::Main ? ActiveAttackAxis::Main : ActiveAttackAxis::Rage;
    return input->ActiveAttackAxis() == axis && input->AttackAxisState() == GoodAiming;
}

AimingType PlayerAttacks::AimingType(Attack attack) const {
    if (attack == Attack::Perk) {
        const auto& perks = _match->GetCurrentPerks();
        return perks.empty() ? AimingType::None : perks.front()->PerkDef()->AimingType;
    }
    const auto weapon =
        attack == Attack::Main ? _match->GetCurrentPlayerMainWeapon() : _match->GetCurrentPlayerRageWeapon();
    return weapon ? weapon->WeaponDef()->AimingType : AimingType::None;
}

std::optional<float> PlayerAttacks::Reach(Attack attack) const {
    // A missing weapon or perk has the type None and leaves here, so the calls below find
    // something to ask.
    if (AimingType(attack) != AimingType::InPointRelease) return std::nullopt;
    if (attack == Attack::Perk) return _match->GetCurrentPerks().front()->Distance();
    return (attack == Attack::Main ? _match->GetCurrentPlayerMainWeapon()
                                   : _match->GetCurrentPlayerRageWeapon())
        ->Range();
}

void PlayerAttacks::Send(Attack attack, Vector2 axis, StickActionState gesture, StickZoneState zone) const {
    // The aiming type InSectorHold marks a weapon that fires while it is held.
    Send(attack, axis, StateOf(attack, AimingType(attack) == AimingType::InSectorHold, gesture, zone));
}

void PlayerAttacks::Send(Attack attack, Vector2 axis, InputAxisState state) const {
    // A shot at one's own feet would be dropped. A perk may be thrown there.
    const float nowhere = attack == Attack::Perk ? 0 : InputDTO::MinPossibleVectorSqrMagnitude;
    // With <= the perk's limit of 0 still turns a zero axis into an automatic shot, while the
    // shortest real throw stays manual. States other than ManualShoot pass unchanged.
    if (state == ManualShoot && axis.SqrMagnitude() <= nowhere) state = AutoShoot;
    // The axis goes first, so that the direction is in place when the state starts the shot.
    Aim(attack, axis);
    ((*_match->GetCurrentInput()).*WayOf(attack).SetState)(state);
}

void PlayerAttacks::Aim(Attack attack, Vector2 axis) const {
    // For a throw the length is the share of the reach, so 0.5 lands half way and must be kept.
    // Otherwise only the direction matters: (3, 4) becomes (0.6, 0.8).
    if (AimingType(attack) != AimingType::InPointRelease) axis.Normalize();
    ((*_match->GetCurrentInput()).*WayOf(attack).SetAxis)(axis);
}

} // namespace Game::Client::Fight::UI::MainHUD
