/*
 * Declares the room's feature for game modes, whose actions each return a stream with one result
 * or an error.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Matchmaking/IAntiModeContext.h"
#include "Game/Client/GameServer/GameServerState.h"

namespace Game::Client::Contexts {

class AntiModeContext final : public ContextBase, public IAntiModeContext {
    CLASS(AntiModeContext, ContextBase, IAntiModeContext)
    COMPUTED(AntiGameModes, AntiGameModesByCode);

public:
    Core::Rx::Observable<StatusCode> SelectGameMode(GameModeCode mode) override;
    Core::Rx::Observable<Core::Ref<const ClaimGmSlotRewardS2C>> ClaimSlotRewards(int slotIndex) override;
    Core::Rx::Observable<Core::Ref<const RefreshGmSlotsS2C>> RefreshSlots() override;

private:
    // AntiGameModes reads from here on each call; the context has no copy that could grow stale.
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
};

} // namespace Game::Client::Contexts
