/*
 * Makes the game modes of the server state available as a computed property and declares what the
 * player can do with them: select a mode, claim the reward of a slot and refresh the slots. The
 * three actions return observables, so a caller has to subscribe to learn the outcome and can't
 * read it from the call itself.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/IAntiModeContext.h"
#include "Game/Client/GameServer/GameServerState.h"

namespace Game::Client::Contexts {

class AntiModeContext final : public ContextBase, public IAntiModeContext {
    CLASS(AntiModeContext, ContextBase, IAntiModeContext)
    COMPUTED(AntiGameModes, AntiGameModesByCode);

public:
    AntiModeContext(Core::Dep<GameServer::GameServerState> serverState,
                    Core::Dep<Messaging::IGameServerApi> gameServerApi,
                    Core::Dep<Rooms::IRoomController> roomController, Core::Dep<Core::ILogger> log)
        : ContextBase(std::move(gameServerApi), std::move(roomController), std::move(log))
        , _serverState(std::move(serverState)) {}

    Core::Rx::Observable<StatusCode> SelectGameMode(GameModeCode mode) override;
    Core::Rx::Observable<Core::Ref<const ClaimGmSlotRewardS2C>> ClaimSlotRewards(int slotIndex) override;
    Core::Rx::Observable<Core::Ref<const RefreshGmSlotsS2C>> RefreshSlots() override;

private:
    Core::Dep<GameServer::GameServerState> _serverState;
};

} // namespace Game::Client::Contexts
