/*
 * Builds the map of game modes from the server state and sends the player's actions to the server;
 * selecting and claiming block the interface, refreshing doesn't.
 */
#include "Game/Client/Contexts/Matchmaking/AntiModeContext.h"

namespace Game::Client::Contexts {

MEMBERS(AntiModeContext);

AntiGameModesByCode AntiModeContext::AntiGameModes() const {
    AntiGameModesByCode modes = Core::New;
    // Empty entries are skipped, and of two with the same Mode the later one wins.
    for (const auto& mode : _serverState->AntiGameModes())
        if (mode) modes[mode->Mode] = *mode;
    return modes;
}

Core::Rx::Observable<StatusCode> AntiModeContext::SelectGameMode(GameModeCode mode) {
    Common::Protocol::ChangeGameModeC2S request;
    request.GameMode = mode;
    // Passes on just the status, while the two methods below hand over the whole reply.
    return Ask(request, [](const auto& reply) { return reply->Status; });
}

Core::Rx::Observable<Core::Ref<const ClaimGmSlotRewardS2C>> AntiModeContext::ClaimSlotRewards(int slotIndex) {
    Common::Protocol::ClaimGmSlotRewardC2S request;
    request.SlotIndex = slotIndex;
    return Ask(request, [](const auto& reply) { return reply; });
}

Core::Rx::Observable<Core::Ref<const RefreshGmSlotsS2C>> AntiModeContext::RefreshSlots() {
    return AskBeside(Common::Protocol::RefreshGmSlotsC2S(), [](const auto& reply) { return reply; });
}

} // namespace Game::Client::Contexts
