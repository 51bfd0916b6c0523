#pragma once

#include "Core/Records/Associative.h"
#include "Core/Rx/Observable.h"
#include "Game/Common/Protocol/GameModeMessages.h"

namespace Game::Client::Contexts {

using Common::Definitions::Enums::GameModeCode;
using Common::Protocol::ClaimGmSlotRewardS2C;
using Common::Protocol::RefreshGmSlotsS2C;
using Common::Protocol::StatusCode;

using AntiGameModesByCode = Core::SortedMap<GameModeCode, Common::Entities::Modes::AntiGameModeDto>;

/// The choice of the game mode.
class IAntiModeContext {
public:
    virtual ~IAntiModeContext() = default;

    /// What the server offers, by mode. Whoever asks hears of changes.
    virtual AntiGameModesByCode AntiGameModes() const = 0;

    virtual Core::Rx::Observable<StatusCode> SelectGameMode(GameModeCode mode) = 0;
    virtual Core::Rx::Observable<Core::Ref<const ClaimGmSlotRewardS2C>> ClaimSlotRewards(int slotIndex) = 0;
    virtual Core::Rx::Observable<Core::Ref<const RefreshGmSlotsS2C>> RefreshSlots() = 0;
};

} // namespace Game::Client::Contexts
