#pragma once

#include "Core/Records/Type.h"
#include "Game/Common/Fight/Protocol/EntityTypeCode.h"
#include "Game/Common/Fight/Protocol/NetEventTypeCode.h"

#include <optional>
#include <span>

namespace Game::Common::Fight::Protocol {

/// A member that both sides of a fight know, by name.
struct SyncedMember {
    /// Its changes, or a signal's calls, travel as this event, which gives its type too.
    SyncedMember(std::string_view name, NetEventTypeCode event, bool toServerOnly = false);
    /// A timer: a snapshot holds its whole record within its owner's; its changes are events of its own.
    SyncedMember(std::string_view name, EntityTypeCode timer);
    /// Travels in snapshots only.
    SyncedMember(std::string_view name, const Core::TypeInfo& type);

    std::string_view Name;
    /// What travels: the value, a node id or a list of them; a signal's argument, null when it has none.
    const Core::TypeInfo* Type = nullptr;
    std::optional<NetEventTypeCode> Event;
    std::optional<EntityTypeCode> Timer;
    /// The controlling client tells the server, and the server tells nobody.
    bool ToServerOnly = false;

    bool IsSignal() const;
};

/// What the entities of one type code have in common with their mirrors.
///
/// Everything else follows from the order of the members: a member's id is its place, counted from 1, and a
/// snapshot record is the node id and then every member that is no signal.
class Shape {
public:
    Shape() = default;
    Shape(std::initializer_list<SyncedMember> members) : _members(members) {}

    /// A synced collection without an id: snapshots leave it out, but its items travel.
    static Shape OfItemsOnly(std::string_view collection);

    /// The class's own members come before those of its base.
    friend Shape operator+(Shape own, const Shape& base);

    std::span<const SyncedMember> Members() const { return _members; }
    /// Null for an id that the shape lacks.
    const SyncedMember* Find(int id) const;
    /// 0 when it has no such member.
    int IdOf(std::string_view name) const;
    bool SendsItemsOf(std::string_view collection) const {
        return IdOf(collection) || collection == _itemsOnly;
    }

private:
    std::vector<SyncedMember> _members;
    std::string_view _itemsOnly;
};

/// Null for a number without an entity.
const Shape* FindShape(EntityTypeCode code);

} // namespace Game::Common::Fight::Protocol
