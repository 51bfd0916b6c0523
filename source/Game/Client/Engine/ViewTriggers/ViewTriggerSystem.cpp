/*
 * Runs the triggers in two passes, in the order in which the container gives them. PrepareAsync
 * asks each whether it is due, queues it and waits for its preparation; UpdateAsync then shows the
 * queued ones one at a time. Initialize has to come first, or there is nobody to ask.
 */
#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"

#include "Core/Coroutines/Catching.h"

namespace Game::Client::Engine::ViewTriggers {

using Core::Coroutines::Coroutine;
using Core::Coroutines::YieldData;

void ViewTriggerSystem::Initialize() {
    _triggers = _services.ResolveAll<IViewTrigger>();
}

bool ViewTriggerSystem::IsDue(const IViewTrigger& trigger) const {
    try {
        return trigger.IsReadyToShow();
    } catch (...) {
        _log->Error("Nobody knows whether a screen is due", std::current_exception());
        return false;
    }
}

Coroutine ViewTriggerSystem::PrepareAsync() {
    // A second run starts with an empty queue, or it would show the earlier screens again.
    _triggersToShow.clear();
    for (const auto& trigger : _triggers) {
        if (!IsDue(*trigger)) continue;
        // Queued before its preparation, so a trigger whose preparation fails still gets its turn.
        _triggersToShow.push_back(trigger);
        co_yield YieldData::Join(Safely(trigger->PrepareAsync()));
    }
}

Coroutine ViewTriggerSystem::UpdateAsync() {
    for (const auto& trigger : _triggersToShow) co_yield YieldData::Join(Safely(trigger->ShowViewAsync()));
}

Coroutine ViewTriggerSystem::Safely(Coroutine flow) const {
    return Core::Coroutines::Catching(std::move(flow), [this](const std::exception_ptr& error) {
        _log->Error("A screen that is due can't be shown", error);
    });
}

void ViewTriggerSystem::Dispose() {
    _triggersToShow.clear();
    _triggers.clear();
}

} // namespace Game::Client::Engine::ViewTriggers
