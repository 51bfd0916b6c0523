#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"
#include "Game/Common/Fight/Protocol/Shape.h"

namespace Game::Common::Fight::inline ActiveNode {

enum class Side : uint8_t { Server = 1, Client = 2, Both = 3 };

constexpr bool Includes(Side sides, Side side) {
    return static_cast<uint8_t>(sides) & static_cast<uint8_t>(side);
}

struct EntityCode {
    Protocol::EntityTypeCode Code;
    Side Sides;
};

/// On the class line: which entity of the protocol this is, and on which side.
///
///     CLASS(Player, PlayerCommon, Code<EntityTypeCode::Player, Side::Server>)
///
/// A property whose name stands in the code's shape is synced; the order of the lines means nothing. A class
/// below has no code unless it names one.
template <Protocol::EntityTypeCode Value, Side Sides = Side::Both> struct Code {
    static constexpr EntityCode Mark{Value, Sides};
};

/// A property as the fight sees it.
struct Joint {
    Core::BoundMember Property;
    const PropertyTraits* Traits = nullptr; // null for a plain value
    const Protocol::SyncedMember* Synced = nullptr;
    int Id = 0;              // on the wire; 0 when it isn't synced
    bool SendsParts = false; // the entity made for it tells its own changes

    bool IsLink() const { return Traits && Traits->HoldOf; }
    bool IsSignal() const { return Traits && Traits->IsSignal; }
    bool TellsChanges() const { return Synced && Synced->Event && !IsSignal(); }
    LinkBase& LinkIn(Entity& entity) const;
    Hold& HoldIn(Entity& entity) const;
    /// Through the property's setter.
    void Point(Entity& entity, Entity* target) const;
};

/// What the fight knows of a class of entities, made once for each.
class Metatype {
public:
    explicit Metatype(const Core::ClassInfo& info);

    static const Metatype& Of(const Core::ClassInfo& info);
    /// The class that stands for the entity on that side.
    static const Metatype& Of(Protocol::EntityTypeCode code, Side side);
    /// Compares every entity class of the program with the protocol. A member that is missing or has another
    /// type is an error that names both. Otherwise that happens when a class is first used.
    static void CheckAll();

    const Core::ClassInfo& Class() const { return *_class; }
    /// Null for an entity that the other side doesn't know.
    const EntityCode* Code() const { return _code; }
    const Protocol::Shape& Shape() const;
    /// The client's half of a synced entity: it lives a life of its own, though the server owns it.
    bool IsClientSplitEntity() const { return _code && _code->Sides == Side::Client; }

    /// In the order in which they are filled: both sides count up the ids of the entities made for
    /// properties, so synced ones come first, by id; then the rest, other parts first, by name.
    std::span<const Joint> Joints() const { return _joints; }
    const Joint& Find(const Core::Member& property) const { return _joints[_places.at(&property)]; }
    /// Null for an id that isn't synced.
    const Joint* FindSynced(int id) const;
    /// The property that holds the owner; null when there is none.
    const Joint* OwnerJoint() const { return _ownerJoint; }

private:
    const Core::ClassInfo* _class;
    const EntityCode* _code;
    std::vector<Joint> _joints;
    Core::SlotMap<const Core::Member*, uint16_t> _places;
    const Joint* _ownerJoint = nullptr;
};

} // namespace Game::Common::Fight::inline ActiveNode
