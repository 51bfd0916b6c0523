#pragma once

#include "Core/Records/List.h"
#include "Core/Reflection/Value.h"
#include "Game/Common/Fight/Protocol/NetEventTypeCode.h"
#include "Game/Common/Fight/Protocol/NodeId.h"

#include <span>

namespace Game::Common::Fight::Protocol {

/// An event as it travels. Which fields count follows from the family of its code.
struct NetEventDto {
    static constexpr uint8_t Extension = 70;

    NetEventTypeCode Code{}; // no event when it is 0
    int SenderNodeId = 0;
    int EventType = 0;  // a ContainerEventType or ItemEventType
    int TypeId = 0;     // the entity's type code; of a member, that of the class it was found in
    int PropertyId = 0; // of a changed member or signal
    int Index = 0;      // of a collection's item
    int JointId = 0;
    NodeId Item;
    Core::Value Value; // the new value, the argument, or the item's key

    explicit operator bool() const { return Code != NetEventTypeCode{}; }
    /// As a value of a message: in a block of its own.
    void Write(Core::PlayerProto::Writer& writer) const;
    void Read(Core::PlayerProto::Reader& reader);
    friend bool operator==(const NetEventDto&, const NetEventDto&) = default;
};

/// Events one behind the other, with nothing around them.
Core::Bytes FormatEvents(std::span<const NetEventDto> events, Core::PlayerProto::Writer& writer);
/// Reads `count` events into the list, whose memory is used again. One of an unknown code leaves an empty
/// entry.
void ReadEvents(std::span<const std::byte> bytes, int count, std::vector<NetEventDto>& events);

} // namespace Game::Common::Fight::Protocol
