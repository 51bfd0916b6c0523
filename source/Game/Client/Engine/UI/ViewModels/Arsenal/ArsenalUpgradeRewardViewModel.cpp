/*
 * Holds back the player's tap for half a second when the reward on show becomes equipment.
 * OnInitialize follows that state and runs Read, whose flag NextReward checks.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalUpgradeRewardViewModel);

void ArsenalUpgradeRewardViewModel::OnInitialize() {
    Core::Rx::Follow([this] { return IsEquipment(); },
                     [this](bool isEquipment) {
                         if (isEquipment) Run(Read());
                     })
        .AddTo(CompositeDisposable());
}

Core::Coroutines::Coroutine ArsenalUpgradeRewardViewModel::Read() {
    constexpr float Pause = 0.5f;
    Publish<GameViewEvents::GameViewEventEquipmentReceived>();
    _isReading = true;
    // The flag stays up across this pause, while the screen goes on running.
    co_yield Pause;
    _isReading = false;
}

void ArsenalUpgradeRewardViewModel::NextReward() {
    // A tap during the pause is dropped, not kept for later.
    if (!_isReading) Model->NextReward();
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
