#pragma once

#include "Core/Base/Reference.h"
#include "Game/Common/Fight/TimersService.h"

namespace Game::Common::Fight {

/// A system of the fight that works once in each tick.
class ITickable {
public:
    virtual ~ITickable() = default;
    virtual void Tick(const IGameTimeProvider& timer) = 0;
};

/// Runs the systems of one step of the tick. The installers of each side fill it.
class ServerAndClientTickProvider : public Entity,
                                    public ISingleton,
                                    public IManagedLifetime,
                                    public IClientManagedLifetime {
    CLASS(ServerAndClientTickProvider, Entity, ISingleton, IManagedLifetime, IClientManagedLifetime)
public:
    /// Adds to what is there.
    void Init(std::vector<Core::Ref<ITickable>> tickables);
    void PerformTick();

    void OnStart() override {}
    void OnStartClient() override {}
    void OnFinish() override { DisposeAll(); }
    void OnFinishClient() override { DisposeAll(); }

private:
    void DisposeAll();

    std::vector<Core::Ref<ITickable>> _tickables;
};

// The steps, in their order.

class ServerAndClientWeaponTickProvider final : public ServerAndClientTickProvider {
    CLASS(ServerAndClientWeaponTickProvider, ServerAndClientTickProvider)
};
class ServerAndClientPerkTickProvider final : public ServerAndClientTickProvider {
    CLASS(ServerAndClientPerkTickProvider, ServerAndClientTickProvider)
};
class BoostSystemTickProvider final : public ServerAndClientTickProvider {
    CLASS(BoostSystemTickProvider, ServerAndClientTickProvider)
};
class BattleEventSystemTickProvider final : public ServerAndClientTickProvider {
    CLASS(BattleEventSystemTickProvider, ServerAndClientTickProvider)
};
class KillAssistanceSystemTickProvider final : public ServerAndClientTickProvider {
    CLASS(KillAssistanceSystemTickProvider, ServerAndClientTickProvider)
};

} // namespace Game::Common::Fight
