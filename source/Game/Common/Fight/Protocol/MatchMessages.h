#pragma once

#include "Game/Common/Fight/Protocol/EntityDto.h"
#include "Game/Common/Fight/Protocol/NetEventDto.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Fight::Protocol {

using Common::Protocol::PlayerMessage;

/// All that a participant has to know of a match when he joins.
struct StateMsg : PlayerMessage {
    VARIANT(StateMsg, PlayerMessage, Type::State);

    Core::List<EntityDto> EntityDtos;
};

/// What has happened since the last one.
struct EventsMsg : PlayerMessage {
    VARIANT(EventsMsg, PlayerMessage, Type::Events);

    int EventsCount = 0;
    Core::Bytes Events;         // see ReadEvents
    int LastSyncedFrameIdx = 0; // of the client's input, the last frame that the server has applied
};

/// What a client tells the server of a match.
struct ReadyMsg : PlayerMessage {
    VARIANT(ReadyMsg, PlayerMessage, Type::Ready);

    Core::List<NetEventDto> NetControllersEventDtos;
    bool IsReadyForState = false; // asks for a snapshot
};

} // namespace Game::Common::Fight::Protocol
