/*
 * Keeps the mode slots current in two ways: it follows the player's choice of mode, and it sets
 * one timer for the next moment at which a slot changes. Both lead to AskForSlots, whose reply
 * replaces the slots and sets the timer anew. SetInitialGameModeSlots should come before
 * Initialize, which reads the slots' times and starts the watching.
 */
#include "Game/Client/GameModes/GameModeController.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Contexts/Matchmaking/IAntiModeContext.h"

namespace Game::Client::GameModes {

MEMBERS(GameModeController);

std::vector<GameModeCode> GameModeController::AvailableGameModes() const {
    std::vector<GameModeCode> modes;
    for (const auto& slot : GameModeSlots())
        if (slot->IsAvailable) modes.push_back(slot->CurrentGameMode);
    return modes;
}

void GameModeController::SetInitialGameModeSlots(GameModeSlotList slots,
                                                 Core::Box<StuffRewardDescription> clickReward,
                                                 GameModeCode currentGameMode) {
    _modeOfNewSlots = currentGameMode;
    SetClickReward(std::move(clickReward));
    SetGameModeSlots(std::move(slots));
}

void GameModeController::Initialize() {
    // Drops the earlier subscription and timer, so that a repeated call doesn't ask twice for each
    // change.
    Dispose();
    _subscriptions.Add(
        Core::Rx::Follow([this] { return CurrentGameMode(); }, [this](GameModeCode) { Refresh(); }));
    AwaitNextChange();
}

void GameModeController::Refresh() {
    // The exchange uses up the remembered mode. Slots brought for mode A spare the first call at A
    // a request; a later return to A does ask, since nullopt equals no mode.
    if (std::exchange(_modeOfNewSlots, std::nullopt) != _profile->CurrentGameMode()) AskForSlots();
}

void GameModeController::AskForSlots() {
    const auto context = _roomController->Room()->RequestContext<Contexts::IAntiModeContext>();
    if (!context) return;
    _subscriptions.Add(context->RefreshSlots().Subscribe(
        [this](const auto& reply) {
            SetClickReward(reply->ClickReward);
            SetGameModeSlots(reply->GameModeSlots);
            AwaitNextChange();
        },
        [this](const std::exception_ptr& error) {
            // The old slots stay in place after a failure.
            _log->Error("The game modes can't be refreshed", error);
            AwaitNextChange();
        }));
}

void GameModeController::AwaitNextChange() {
    // The earliest time of all slots wins: with a switch at 12:00 and an unlocking at 11:30, the
    // timer is set for 11:30. A default DateTime means no such change.
    auto next = Core::DateTime::MaxValue;
    for (const auto& slot : GameModeSlots_)
        for (const auto time : {slot->SwitchTime, slot->LockOrUnlockTime})
            if (time != Core::DateTime()) next = std::min(next, time);
    _nextChange->Set(next, [this] { AskForSlots(); });
}

void GameModeController::UpdateSlotRewardExpireTime(int slotIndex, Core::DateTime newExpireTime) {
    const auto slot =
        std::ranges::find(GameModeSlots_, slotIndex, [](const auto& entry) { return entry->Index; });
    if (slot == GameModeSlots_.end())
        return _log->Warn("GameModeController.UpdateSlotRewardExpireTime: slot not found");
    (*slot)->RewardExpireTime = newExpireTime; // untold: whoever shows the slots would begin anew
}

} // namespace Game::Client::GameModes
