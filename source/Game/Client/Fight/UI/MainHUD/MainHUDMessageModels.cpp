/*
 * Queues published banners by priority. Add sorts one in and starts Show anew, which waits for the
 * greeting and then works off the queue from its front.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDMessageModels.h"

namespace Game::Client::Fight::UI::MainHUD {

MEMBERS(MainHUDMessageModel);
MEMBERS(MainHUDMessageContainerModel);

void MainHUDMessageContainerModel::OnInitialize() {
    Core::Client::GameEventSystem::Subscribe<GameEventMainHUDMessage>([this](const auto& message) {
        Add(message);
    }).AddTo(CompositeDisposable());
}

void MainHUDMessageContainerModel::Add(const GameEventMainHUDMessage& message) {
    // The smallest value comes first, and equals keep their order: a new 2 among 1, 2, 3 goes
    // right before the 3.
    _pending.insert(
        std::ranges::upper_bound(_pending, message.Priority, {}, &GameEventMainHUDMessage::Priority),
        message);
    if (_showing) _showing->Kill();
    _showing = Run(Show());
}

Core::Coroutines::Coroutine MainHUDMessageContainerModel::Show() {
    constexpr float Duration = 3.5f; // seconds
    Messages.Clear();
    co_yield 0;
    while (Greeting && Greeting->IsMatchGoalShown()) co_yield 0;
    SetIsVisible(true);
    while (!_pending.empty()) {
        Messages.AddNew([this](MainHUDMessageModel& message) {
            // Set before Initialize, as OnInitialize reads the badges from it.
            message.Message = std::move(_pending.front());
            message.Initialize();
        });
        // Gone before the wait, so a Show killed meanwhile does not leave it to be shown again.
        _pending.erase(_pending.begin());
        co_yield Duration;
        Messages.Clear();
    }
}

} // namespace Game::Client::Fight::UI::MainHUD
