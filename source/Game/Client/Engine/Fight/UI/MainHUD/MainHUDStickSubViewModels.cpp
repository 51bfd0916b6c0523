/*
 * Passes the models' signals on to the widgets and reports when a perk's cooldown has ended.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDStickSubViewModels.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDMoveStickSubViewModel);
MEMBERS(MainHUDMainAttackStickSubViewModel);
MEMBERS(MainHUDRageAttackStickSubViewModel);
MEMBERS(MainHUDPerkStickSubViewModel);
MEMBERS(MainHudPcInputSubViewModel);
MEMBERS(MainHudControllerInputSubViewModel);

void MainHUDMainAttackStickSubViewModel::OnInitialize() {
    Model->NoAimingTooLong.Add(Guard([this] { PlayAnimation.Invoke(); }));
}

void MainHUDPerkStickSubViewModel::OnInitialize() {
    Model->Blink.Add(Guard([this] { Blink.Invoke(); }));
    // Remembers the previous value to catch the change from true to false. It starts as false, so
    // a perk that is ready from the outset reports nothing, and neither does one without an icon
    // name. The lambda is mutable because it keeps that value itself.
    const auto react = [this, wasInProgress = false](bool isInProgress) mutable {
        if (std::exchange(wasInProgress, isInProgress) && !isInProgress && !Model->IconName().empty())
            Publish<GameViewEvents::GameViewEventPerkCooldownDone>();
    };
    Core::Rx::Follow([this] { return IsCooldownInProgress(); }, react).AddTo(CompositeDisposable());
}

Kit::Color MainHUDPerkStickSubViewModel::FillColor() const {
    return Kit::Color::Parse(Model->FillColor()).value_or(Kit::Color{1, 0, 1});
}

std::string MainHUDPerkStickSubViewModel::Icon() const {
    const auto name = Model->IconName();
    // "x" becomes "x_enabled"; an empty name stays empty instead of turning into a bare suffix.
    return name.empty() ? "" : name + "_enabled";
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
