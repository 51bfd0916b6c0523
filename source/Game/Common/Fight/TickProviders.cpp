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
    for (size_t i = 0; i < _tickables.size(); ++i) {
        const auto tickable = _tickables[i]; // may end the match, and with it this provider
        tickable->Tick(*_timer);
    }
}

void ServerAndClientTickProvider::DisposeAll() {
    for (const auto& tickable : std::exchange(_tickables, {}))
        if (const auto disposable = Core::As<Core::IDisposable>(tickable)) disposable->Dispose();
}

} // namespace Game::Common::Fight
