/*
 * Runs a list of systems once per tick, in the order in which they were added, and hands each the
 * game clock. Init fills the list, PerformTick walks it, and finishing on either side disposes of
 * it.
 */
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
    std::ranges::move(tickables, std::back_inserter(_tickables));
}

void ServerAndClientTickProvider::PerformTick() {
    const auto clock = Node.RavuVeva->Domain.Get<TimersService>(); // a client's comes with the first snapshot
    if (!clock) return;
    // Goes by index and reads the size each time, because a system may change the list while it
    // runs, which would invalidate iterators.
    for (size_t i = 0; i < _tickables.size(); ++i) {
        const auto tickable = _tickables[i]; // may end the match, and with it this provider
        tickable->Tick(*clock);
    }
}

void ServerAndClientTickProvider::DisposeAll() {
    // The list is emptied first, so a second call finds nothing to dispose of.
    for (const auto& tickable : std::exchange(_tickables, {}))
        if (const auto disposable = Core::As<Core::IDisposable>(tickable)) disposable->Dispose();
}

} // namespace Game::Common::Fight
