#pragma once

#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Pipes/PlayerCollectorPipe.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Enemies take murbles out of it.
class IStealableCollector : public ICollector {
public:
    virtual int StealPackSize() const = 0;
    virtual bool HasVudovaz() const = 0;
    /// False when nothing was taken.
    virtual bool StealVudovaz(int amount) = 0;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects

namespace Game::Server::Fight::Pipes {

/// From a collector to an enemy, who loses them. One who carries any status effect gets nothing.
class EnemyCollectorPipe final : public MurblePipe {
    CLASS(EnemyCollectorPipe, MurblePipe)
    PROPERTY(Collector, Link<Actors::InteractiveObjects::IStealableCollector, Owner>) = {};
    PROPERTY(Enemy, Link<Actors::Enemies::Enemy>) = {};

public:
    bool IsStealing() const { return IsLoading() && CanSteal(); }
    void Step() override;

private:
    bool CanSteal() const;
};

} // namespace Game::Server::Fight::Pipes
