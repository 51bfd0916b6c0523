#pragma once

#include "Core/Reflection/Value.h"
#include "Game/Common/Fight/Protocol/EntityTypeCode.h"

namespace Game::Common::Fight::Protocol {

/// An entity in a snapshot: the node id, then the members of its shape that are no signals, in their order.
/// A timer is a nested record, an empty value where it is absent.
struct EntityDto {
    static constexpr uint8_t Extension = 60;

    EntityTypeCode Code{}; // no entity when it is 0: nil on the wire, or a code that we don't know
    int NodeId = 0;
    std::vector<Core::Value> Values;

    explicit operator bool() const { return Code != EntityTypeCode{}; }
    void Write(Core::PlayerProto::Writer& writer) const;
    void Read(Core::PlayerProto::Reader& reader);
    friend bool operator==(const EntityDto&, const EntityDto&) = default;
};

} // namespace Game::Common::Fight::Protocol
