#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Server/Fight/SharedNames.h"

#include <functional>

namespace Game::Server::Fight::MatchLogic::BattleEvents {

using Definitions::Models::BattleEvent::BattleEventConfigBase;

/// Hears of an event until it is disposed of; after an event that happens only once it is.
class BattleEventHandler final : public Core::IDisposable {
public:
    using Action = std::function<void(BattleEventHandler& self)>;

    explicit BattleEventHandler(Action action) : _action(std::move(action)) {}

    bool IsDisposed() const { return !_action; }
    void Next();
    void Dispose() override { _action = nullptr; }

private:
    Action _action;
};

/// Watches what the levels wait for. Equal events are watched once.
class BattleEventSystem final : public ITickable, public Core::IDisposable {
public:
    explicit BattleEventSystem(const Domain& domain) : _domain(domain) {}

    /// The event counts from the next tick on. It is copied.
    Core::Ref<BattleEventHandler> CreateHandler(const Core::Poly<BattleEventConfigBase>& config,
                                                BattleEventHandler::Action action);
    void Tick(const IGameTimeProvider& timer) override;
    void Dispose() override;

private:
    using Config = Core::Poly<BattleEventConfigBase>;
    using Handler = Core::Ref<BattleEventHandler>;
    struct Observer {
        BattleEventSystem::Config Config;
        std::function<bool()> HasHappened;
        std::vector<Handler> Handlers;
    };

    void Attach(Config config, Handler handler);
    /// False when it is over.
    bool Tick(Observer& observer);

    const Domain& _domain;
    std::vector<std::pair<Config, Handler>> _waiting;
    std::vector<std::unique_ptr<Observer>> _observers;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<BattleEventSystem>();
};

} // namespace Game::Server::Fight::MatchLogic::BattleEvents
