#include "Game/Common/Fight/TickProviders.h"

#include "Core/Base/IDisposable.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight {

MEMBERS(ServerAndClientTickProvider);
MEMBERS(ServerAndClientWeaponTickProvider);
MEMBERS(ServerAndClientPerkTickProvider);
MEMBERS(BoostSystemTickProvider);
MEMBERS(BattleEventSystemTickProvider);
MEMBERS(KillAssistanceSystemTickProvider);

void ServerAndClientTickProvider::Init(std::vector<Core::Ref<ITickable>> tickables) {
    _timer = Node.RavuVeva->Domain.Get<TimersService>();
    std::ranges::move(tickables, std::back_inserter(_tickables));
}

void ServerAndClientTickProvider::PerformTick() {
    for (size_t i = 0; i < _tickables.size(); ++i) _tickables[i]->Tick(*_timer);
}

void ServerAndClientTickProvider::DisposeAll() {
    for (const auto& tickable : std::exchange(_tickables, {}))
        if (const auto disposable = Core::As<Core::IDisposable>(tickable)) disposable->Dispose();
}

} // namespace Game::Common::Fight
