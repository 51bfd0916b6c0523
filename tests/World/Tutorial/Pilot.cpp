/*
 * Plays the tutorial without a screen. The bridge listens to the scenario's signals and keeps what
 * they say as plain flags and lists, and it answers the few that a view has to act on. The pilot
 * reads those flags and moves the sticks accordingly, which closes the circle back to the fight.
 * Show has to come first, as it makes the bridge and starts the match; after that Play is called
 * for each new move.
 */
#include "tests/World/Tutorial/Pilot.h"

#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "tests/World/GameView/GameView.h"

namespace Game::Client::Fight::Tutorial {

using Input::InputAxisState;
using Input::InputManagerTutorialEntity;
using Manager = TutorialMatchScenarioManager;

MEMBERS(Bridge);

Link<InputManagerTutorialEntity> Bridge::Sticks() const {
    return Node.RavuVeva->Domain.Get<InputManagerTutorialEntity>();
}

void Bridge::Rules(ListenerContext& context) {
    context.For<Manager>()
        .On([](const Manager& m) { return m.ShowMoveStick(); })
        .Called([this](bool isShown) { IsMoveStickShown = isShown; });
    // This signal carries no value, so it can only show the stick; HideAllMainHudControls takes it
    // away again.
    context.For<Manager>().On([](const Manager& m) { return m.SetWeaponAvailable(); }).Called([this] {
        IsAttackStickShown = true;
    });
    context.For<Manager>()
        .On([](const Manager& m) { return m.RageVisibilityChanged(); })
        .Called([this](bool isShown) { IsRageShown = isShown; });
    context.For<Manager>()
        .On([](const Manager& m) { return m.PerksVisibilitySignal(); })
        .Called(
            [this](const SignalParameters::TutorialBoolBoolParameters& perks) { IsPerkShown = perks.Item1; });
    context.For<Manager>().On([](const Manager& m) { return m.HideAllMainHudControls(); }).Called([this] {
        IsMoveStickShown = IsAttackStickShown = IsRageShown = IsPerkShown = false;
    });
    context.For<Manager>()
        .On([](const Manager& m) { return m.AttackStyleMainWeaponSignal(); })
        .Called([this](const SignalParameters::TutorialBoolBoolParameters& styles) {
            // The main weapon's state is reset before its modes change. The signal says what is
            // allowed and the flags what is disabled: (true, false) leaves auto shooting on and
            // turns manual shooting off.
            Sticks()->ResetMainWeaponState();
            Sticks()->IsAutoShootDisabled = !styles.Item1;
            Sticks()->IsManualShootDisabled = !styles.Item2;
        });
    context.For<Manager>()
        .On([](const Manager& m) { return m.PerksCooldownChangedSignal(); })
        .Called([this](const SignalParameters::PerksCooldownChangedParameters& cooldown) {
            // The cooldown goes straight back to the manager that announced it.
            Node.RavuVeva->Domain.Get<Manager>()->SetPerksCooldown(cooldown.PerkCooldownMs,
                                                                   cooldown.ResetCooldown);
        });
    context.For<ScenarioSteps::HintScenarioStep>()
        .On([](const ScenarioSteps::HintScenarioStep& step) { return step.UpdateHintModel(); })
        .Called([this](const ScenarioSteps::HintShowContainer& hints) {
            Hints = hints;
            // A text is kept only when it differs from the last one kept: A, A, B, A leaves A, B,
            // A. When upper hint A and middle hint B come together twice, that leaves A, B, A, B.
            for (const auto& text : {hints.UpperHint, hints.MiddleHint})
                if (!text.IsNil() && (Shown.empty() || Shown.back() != text.String()))
                    Shown.push_back(text.String());
        });
    context.For<ScenarioSteps::AnalyticScenarioStep>()
        .On([](const ScenarioSteps::AnalyticScenarioStep& step) { return step.AnalyticsSignal(); })
        .Called([this](ScenarioSteps::GameViewEventTutorialSteps event) {
            Reported.push_back(static_cast<int>(event));
        });
}

Link<Bridge> Show(TutorialRoom& room) {
    auto& container = room.Core()->Container;
    // The view is given the tutorial's class of sticks, the one that Bridge and Pilot look up in
    // the domain. View and bridge are made before the start, so that they are there for what it
    // raises.
    container.Create<World::GameView>(
        [](World::GameView& view) { view.Sticks = &::Core::ClassOf<Input::InputManagerTutorialEntity>(); });
    const Link<Bridge> screen = container.Create<Bridge>();
    room.StartSession();
    room.StartMatch();
    return screen;
}

void Pilot::Play() const {
    const auto sticks = Fight.Get<InputManagerTutorialEntity>();
    const auto player = Fight.Get<Client::Fight::Actors::Player>();
    if (!sticks || !player) return;
    // With the stick hidden the axis is set to zero rather than left alone, or the last direction
    // would stay in it. This happens even when IsShooting is false.
    sticks->SetWalkRawAxis(Screen.IsMoveStickShown ? Way : Common::Base::Vector2());
    if (!IsShooting) return;
    if (Screen.IsRageShown && !player->GetRageModel()->IsRageWeaponBlocked())
        sticks->SetRageWeaponAxisState(InputAxisState::AutoShoot);
    if (Screen.IsAttackStickShown && !sticks->IsAutoShootDisabled)
        sticks->SetMainWeaponAxisState(InputAxisState::AutoShoot);
    // IsAnyPerk is asked before Item(0), so the item is looked at only when he has a perk.
    if (Screen.IsPerkShown && player->IsAnyPerk() && !player->Item(0)->IsReloading())
        sticks->SetPerkAxisState(InputAxisState::AutoShoot);
}

} // namespace Game::Client::Fight::Tutorial
