/*
 * Checks how sticks, mouse, keys and pad turn into the input that the fight reads. Each test takes
 * a control, writes states and axes into it as a widget would, and compares the current input of
 * Match as text. A shot stays in that input until Tick, so it must be read before the tick and is
 * gone after it, while held input goes on. The same player, weapons and capabilities stand behind
 * each control.
 */
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

namespace Game::Client::Engine::Fight::UI {

using namespace Client::Fight::UI::MainHUD;
using Common::Base::Vector2;
using Common::Definitions::Enums::AimingType;
using Common::Fight::Actors::Capabilities;
using Common::Fight::Input::InputAxisState;

/// What thumbs, mouse and keys do to the fight. Ticks are those of the test, so a shot waits for them.
class HandsTest : public HudStage {
protected:
    // The mode has to begin and the player to exist before SetAiming, which looks up the current
    // player's weapons. Both weapons start with the same kind of aiming, so that a test changes
    // just what it is about.
    HandsTest() {
        Begin<DevModeGameMode>(GameModeCode::DevMode);
        Own = &AddPlayer(1, 1, 6101, {0, 0});
        PassGameTime(0.1);
        SetAiming(AimingType::InSectorRelease);
        SetAiming(AimingType::InSectorRelease, true);
    }
    // A control is made with its input switched on here; WhatIsSwitchedOffStops shows that one
    // switched off moves nobody.
    template <class T> Core::Ref<T> Take() {
        const auto control = Open<T>();
        control->SetIsInputOn(true);
        return control;
    }
    void SetAiming(AimingType type, bool ofRage = false) {
        const auto weapon =
            ofRage ? Match->GetCurrentPlayerRageWeapon() : Match->GetCurrentPlayerMainWeapon();
        // The definition is handed out as const, so the cast changes it in place. The new kind of
        // aiming holds from then on for whatever reads this definition, until it is set again.
        const_cast<Common::Definitions::Models::Inventory::WeaponDef&>(*weapon->WeaponDef()).AimingType =
            type;
    }
    /// What the fight has taken of the attack.
    std::string Attack() {
        const auto input = Match->GetCurrentInput();
        return fmt::format("{} {:.3g},{:.3g}", input->AttackAxisState(), input->AttackAxis().x,
                           input->AttackAxis().y);
    }
    std::string Perk() { return fmt::format("{}", Match->GetCurrentInput()->PerkAxisState()); }
    // The maximum is set first and then reached, 10 of 10, which makes the rage ready to use.
    void FillRage() {
        const auto rage = Own->Profile()->RageModel();
        rage->SetMaxEnergyCount(10);
        rage->SetCurrentEnergyCount(10);
    }

    Player* Own;
};

/// Writes as the widget does.
struct Thumb {
    MainHUDStickSubModel& Stick;

    void To(StickZoneState zone, Vector2 axis) const {
        Stick.SetZoneState(zone);
        Stick.SetActionState(StickActionState::Hold);
        Stick.SetAxis(axis);
    }
    // The order matters: the release comes while the axis still holds the aim, and the zone and
    // axis are cleared afterwards. Those later writes must not touch a shot already made.
    void Lift() const {
        Stick.SetActionState(StickActionState::Release);
        Stick.SetAxis({});
        Stick.SetZoneState(StickZoneState::None);
        Stick.SetActionState(StickActionState::None);
    }
};

TEST_F(HandsTest, AStickAimsAndFiresByTheKindOfWeapon) {
    const auto stick = Take<MainHudMainAttackStickSubModel>();
    const Thumb thumb{*stick};
    // Aiming in a sector keeps just the direction, so 0.5 to the right becomes a full 1,0.
    thumb.To(StickZoneState::Free, {0.5f, 0});
    EXPECT_EQ(Attack(), "GoodAiming 1,0");
    thumb.Lift();
    EXPECT_EQ(Attack(), "ManualShoot 1,0") << "the widget's reset doesn't undo the shot";
    Tick();
    EXPECT_EQ(Attack(), "None 0,0");

    thumb.To(StickZoneState::Free, {0.5f, 0});
    // Back in the dead zone the aim is bad, and lifting the thumb there calls the shot off.
    thumb.To(StickZoneState::Dead, {0.1f, 0});
    EXPECT_EQ(Attack(), "BadAiming 1,0");
    thumb.Lift();
    EXPECT_EQ(Attack(), "None 0,0");

    // Aiming at a point keeps the length as well, so half way out on the stick stays 0.5.
    SetAiming(AimingType::InPointRelease);
    thumb.To(StickZoneState::Free, {0.5f, 0});
    thumb.Lift();
    EXPECT_EQ(Attack(), "ManualShoot 0.5,0");
    Tick();

    // This kind shoots while held, with no release needed: by hand in the free zone, automatically
    // in the dead one. Lifting the thumb ends it.
    SetAiming(AimingType::InSectorHold);
    thumb.To(StickZoneState::Free, {0.5f, 0});
    EXPECT_EQ(Attack(), "ManualShootHold 1,0");
    thumb.To(StickZoneState::Dead, {0.1f, 0});
    EXPECT_EQ(Attack(), "AutoShootHold 1,0");
    thumb.Lift();
    EXPECT_EQ(Attack(), "None 0,0");
}

TEST_F(HandsTest, AStickIsOffWhileItsAbilityIs) {
    const auto stick = Take<MainHudMainAttackStickSubModel>();
    EXPECT_TRUE(stick->IsInteractable());
    // Movement alone leaves out the attack, and the stick made earlier has to notice the change.
    Own->SetCurrentCapabilities(Capabilities::Movement);
    EXPECT_FALSE(stick->IsInteractable());
    EXPECT_FALSE(Take<MainHUDRageAttackStickSubModel>()->IsInteractable()) << "not charged";
}

TEST_F(HandsTest, WhoHasNoPerkShootsAllTheSame) {
    // With the perks gone the stick must cope with having nothing to show, and holding the perk
    // key must not block the main attack.
    Own->Profile()->Perks()->Clear();
    const auto stick = Take<MainHUDPerkStickSubModel>();
    EXPECT_FALSE(stick->IsInteractable());
    EXPECT_EQ(stick->IconName(), "");
    const auto mouse = Take<MainHudPcInputSubModel>();
    mouse->SetDirectionAxis({0, 3});
    mouse->SetPerkActionState(StickActionState::Hold);
    EXPECT_EQ(Perk(), "None");
    mouse->SetMainActionState(StickActionState::Tap);
    EXPECT_EQ(Attack(), "ManualShoot 0,1");
}

TEST_F(HandsTest, EachClickShootsToThePointer) {
    const auto mouse = Take<MainHudPcInputSubModel>();
    // Reads the attack before the tick that uses it up, so each click starts from a clean input.
    // Clicking twice at the same place shows that an unchanged direction shoots again.
    const auto click = [&] {
        mouse->SetMainActionState(StickActionState::Tap);
        mouse->SetMainActionState(StickActionState::None);
        const auto attack = Attack();
        Tick();
        return attack;
    };
    mouse->SetDirectionAxis({0, 3});
    EXPECT_EQ(click(), "ManualShoot 0,1");
    EXPECT_EQ(click(), "ManualShoot 0,1");

    SetAiming(AimingType::InPointRelease);
    // The pointer's distance is measured in weapon ranges: half a range gives 0.5, and three
    // ranges are cut to 1. At zero or a hundredth of a range the shot becomes automatic.
    const float range = Match->GetCurrentPlayerMainWeapon()->Range();
    mouse->SetDirectionAxis({range / 2, 0});
    EXPECT_EQ(click(), "ManualShoot 0.5,0");
    mouse->SetDirectionAxis({range * 3, 0});
    EXPECT_EQ(click(), "ManualShoot 1,0");
    mouse->SetDirectionAxis({0, 0});
    EXPECT_EQ(click(), "AutoShoot 0,0") << "no direction";
    mouse->SetDirectionAxis({range / 100, 0});
    EXPECT_EQ(click(), "AutoShoot 0.01,0") << "at his own feet";
}

TEST_F(HandsTest, KeysDoNothingForWhichThereIsNoStick) {
    const auto keys = Take<MainHudPcInputSubModel>();
    const auto show = [&](MainHudPartsEnum part) { keys->SetShownParts(static_cast<int>(part)); };
    // With just the timer on show there is neither a move stick nor an attack or perk stick, so
    // the tap, the perk and the walk are all ignored.
    show(MainHudPartsEnum::Timer); // as while a new player is greeted
    keys->SetDirectionAxis({0, 3});
    keys->SetMainActionState(StickActionState::Tap);
    keys->SetPerkActionState(StickActionState::Tap);
    keys->SetMoveAxis({1, 0});
    // Four letters of the attack and the whole perk state, hence "None" twice.
    EXPECT_EQ(Attack().substr(0, 4) + Perk(), "NoneNone");
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2());
    // Showing the stick is enough: the move axis written earlier was kept and now takes effect
    // without a new key press.
    show(MainHudPartsEnum::MovementStick);
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2(1, 0)) << "the key is still down";
}

TEST_F(HandsTest, AClickCancelsAPerkAndFiresARage) {
    const auto mouse = Take<MainHudPcInputSubModel>();
    mouse->SetDirectionAxis({2, 0});
    mouse->SetPerkActionState(StickActionState::Hold);
    EXPECT_EQ(Perk(), "GoodAiming");
    // A press during the perk's aiming cancels the perk and is used up by that, so neither the
    // perk's release nor the click itself shoots.
    mouse->SetMainActionState(StickActionState::Tap);
    mouse->SetMainActionState(StickActionState::None);
    mouse->SetPerkActionState(StickActionState::Release);
    mouse->SetPerkActionState(StickActionState::None);
    EXPECT_EQ(Perk(), "None");
    EXPECT_EQ(Attack().substr(0, 4), "None");

    // Here the main button goes down before the perk key. Its release shoots and leaves the perk
    // aiming.
    mouse->SetMainActionState(StickActionState::Hold);
    mouse->SetPerkActionState(StickActionState::Hold);
    mouse->SetMainActionState(StickActionState::Release);
    EXPECT_EQ(Attack(), "ManualShoot 1,0") << "only a press cancels, and this one came before";
    EXPECT_EQ(Perk(), "GoodAiming");
    // Takes the shot away, so that the rage part below begins with an empty attack.
    Tick();
    mouse->SetMainActionState(StickActionState::None);
    mouse->SetPerkActionState(StickActionState::None);

    FillRage();
    // Charged rage aims through the same attack axis as the main weapon, so Attack shows it too.
    mouse->SetRageActionState(StickActionState::Hold);
    EXPECT_EQ(Attack(), "GoodAiming 1,0");
    mouse->SetMainActionState(StickActionState::Hold);
    mouse->SetMainActionState(StickActionState::Release); // a slow click
    EXPECT_EQ(Attack(), "ManualShoot 1,0");
}

TEST_F(HandsTest, AutomaticAttackGoesOnAfterARage) {
    const auto mouse = Take<MainHudPcInputSubModel>();
    FillRage();
    mouse->SetDirectionAxis({0, 2});
    // Automatic attack has no direction of its own: the axis is 0,0 although the pointer is at {0,
    // 2}.
    mouse->ToggleAutoAttackMode();
    EXPECT_EQ(Attack(), "AutoShootHold 0,0");
    Tick();
    // The tap puts the rage shot in place of the automatic attack for one tick. Afterwards the
    // attack resumes by itself, since the mode is still on.
    mouse->SetRageActionState(StickActionState::Tap);
    mouse->SetRageActionState(StickActionState::None);
    EXPECT_EQ(Attack(), "ManualShoot 0,1");
    EXPECT_EQ(Match->GetCurrentInput()->ActiveAttackAxis(), Common::Fight::Input::ActiveAttackAxis::Rage);
    Tick();
    EXPECT_EQ(Attack(), "AutoShootHold 0,0");
    mouse->ToggleAutoAttackMode();
    EXPECT_EQ(Attack(), "None 0,0");
}

TEST_F(HandsTest, APadsRageFiresAmidAutomaticAttack) {
    const auto pad = Take<MainHudControllerInputSubModel>();
    FillRage();
    pad->ToggleAutoAttackMode();
    Tick();
    // The pad gives no direction, so the rage goes out as AutoShoot with 0,0. The active axis is
    // what tells it from the main weapon's attack.
    pad->PerformRageAutoAim();
    EXPECT_EQ(Match->GetCurrentInput()->ActiveAttackAxis(), Common::Fight::Input::ActiveAttackAxis::Rage);
    EXPECT_EQ(Attack(), "AutoShoot 0,0");
    Tick();
    EXPECT_EQ(Attack(), "AutoShootHold 0,0");
}

TEST_F(HandsTest, WhatIsSwitchedOffStops) {
    const auto mouse = Take<MainHudPcInputSubModel>();
    mouse->SetMoveAxis({0, 1});
    mouse->SetMainActionState(StickActionState::Hold);
    // Losing the ability stops a held attack without any new input, while walking goes on because
    // Movement remains.
    Own->SetCurrentCapabilities(Capabilities::Movement);
    EXPECT_EQ(Attack().substr(0, 4), "None");
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2(0, 1));
    // Switching the control off clears the walk in the fight but not the key that the control
    // remembers.
    mouse->SetIsInputOn(false);
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2());
    mouse->SetIsInputOn(true);
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2(0, 1)) << "the key is still down";
}

TEST_F(HandsTest, WhoIsFrozenShootsOnAfterwards) {
    // The same steps for mouse and pad, with the pad seen through the mouse's type. Both are made
    // before the first round, so the pad is already on while the mouse is tried.
    for (const auto& hand : {Take<MainHudPcInputSubModel>(),
                             Core::Ref<MainHudPcInputSubModel>(Take<MainHudControllerInputSubModel>())}) {
        SetAiming(AimingType::InSectorHold);
        // Kept so that exactly the same abilities return after the freeze.
        const auto abilities = Own->CurrentCapabilities();
        hand->SetDirectionAxis({0, 3});
        hand->SetMainActionState(StickActionState::Hold);
        EXPECT_EQ(Attack(), "ManualShootHold 0,1");
        Own->SetCurrentCapabilities(Capabilities::None);
        EXPECT_EQ(Attack().substr(0, 4), "None");
        // The pointer moves while the player is frozen. Afterwards the button, still down, must
        // shoot to the new place and not to the old one.
        hand->SetDirectionAxis({3, 0});
        Own->SetCurrentCapabilities(abilities);
        EXPECT_EQ(Attack(), "ManualShootHold 1,0");
        hand->SetMainActionState(StickActionState::Release);
        hand->SetMainActionState(StickActionState::None);
        EXPECT_EQ(Attack().substr(0, 4), "None");
        // Done with this one, so that it has no part in the next round.
        hand->Dispose();
    }
}

} // namespace Game::Client::Engine::Fight::UI
