#pragma once

#include "Core/Records/Type.h"
#include "Game/Common/Fight/Protocol/NetEventTypeCode.h"

#include <span>

namespace Game::Common::Fight::Protocol {

/// What the events of one code carry.
struct EventForm {
    enum class Family : uint8_t { Container, Signal, FieldChange, CollectionItem };

    NetEventTypeCode Code;
    Family Of;
    /// The new value, the signal's argument or the item's key; null for none. References are node ids.
    const Core::TypeInfo* Value = nullptr;
};

/// Null for a code without events.
const EventForm* FindEventForm(NetEventTypeCode code);
std::span<const EventForm> EventForms();

} // namespace Game::Common::Fight::Protocol
