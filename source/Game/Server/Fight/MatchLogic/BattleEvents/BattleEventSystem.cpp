/*
 * Brings handlers together with the events they wait for and calls them while the condition holds.
 * CreateHandler only queues; the next Tick attaches the queued handlers to an observer with an
 * equal config, or makes a new one, and then polls every observer.
 */
#include "Game/Server/Fight/MatchLogic/BattleEvents/BattleEventSystem.h"

#include "Core/Base/Guard.h"
#include "Game/Server/Fight/MatchLogic/BattleEvents/BattleEventConditions.h"

namespace Game::Server::Fight::MatchLogic::BattleEvents {

void BattleEventHandler::Next() {
    // Dispose empties _action, so without the copy the function could be destroyed while it runs.
    const auto action = _action; // which may dispose of this
    Core::Guarded("BattleEventHandler", [&] { action(*this); });
}

Core::Ref<BattleEventHandler> BattleEventSystem::CreateHandler(const Config& config,
                                                               BattleEventHandler::Action action) {
    return _waiting.emplace_back(config, Core::Make<BattleEventHandler>(std::move(action))).second;
}

void BattleEventSystem::Attach(Config config, Handler handler) {
    if (handler->IsDisposed())
        return _log->Error("Queue contains disposed battle event: {0}", config->Record().ShortName());
    const auto known =
        std::ranges::find_if(_observers, [&](const auto& observer) { return observer->Config == config; });
    if (known != _observers.end()) return (*known)->Handlers.push_back(std::move(handler));
    auto condition = ConditionOf(*config, _domain);
    if (!condition) return; // the match has nothing of the kind
    _observers.push_back(
        std::make_unique<Observer>(Observer{std::move(config), std::move(condition), {std::move(handler)}}));
}

void BattleEventSystem::Tick(const IGameTimeProvider&) {
    // Actions run only after this loop, so a handler that one of them creates waits for the next
    // tick.
    for (auto& [config, handler] : std::exchange(_waiting, {})) {
        try {
            Attach(config, handler);
        } catch (const Core::Error& error) {
            _log->Error("Nothing can wait for a {0}: {1}", config->Record().ShortName(), error.what());
        }
    }
    std::erase_if(_observers, [this](const auto& observer) { return !Tick(*observer); });
}

bool BattleEventSystem::Tick(Observer& observer) {
    std::erase_if(observer.Handlers, [](const Handler& handler) { return handler->IsDisposed(); });
    // Asked even when no handler is left, so a condition that remembers its last value stays
    // current for handlers attached later.
    if (!observer.HasHappened()) return true;
    // The latest handler comes first. The second test for disposal is needed because an action may
    // dispose of handlers whose turn is still to come.
    for (size_t i = observer.Handlers.size(); i-- > 0;)
        if (!observer.Handlers[i]->IsDisposed()) observer.Handlers[i]->Next();
    if (!observer.Config->IsOneShot) return true;
    for (const auto& handler : observer.Handlers) handler->Dispose();
    return false;
}

void BattleEventSystem::Dispose() {
    _waiting.clear();
    for (const auto& observer : std::exchange(_observers, {}))
        for (const auto& handler : observer->Handlers) handler->Dispose();
}

} // namespace Game::Server::Fight::MatchLogic::BattleEvents
