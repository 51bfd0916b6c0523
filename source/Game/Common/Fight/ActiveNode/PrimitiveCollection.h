#pragma once

#include "Core/Collections/ExtensionsCollection.h"
#include "Game/Common/Fight/ActiveNode/NetEventBuffer.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"

namespace Game::Common::Fight::inline ActiveNode {

class Domain;

enum class CollectionChange : uint8_t { Added, Removed, Cleared };

/// What those who watch a collection hear.
template <class T, class K> struct CollectionEvent {
    CollectionChange Change;
    int Index = 0; // in a list
    Core::Ptr<const T> Item;
    Core::Ptr<const K> Key; // in a dictionary
};

/// The base of the lists, dictionaries and sets that an entity holds. Each is an entity itself, made for the
/// property that holds it, and can be changed from then on. Whoever watches that property hears of every
/// change; so does the other side if it knows the property. Entities that end leave the collections that hold
/// them.
class PrimitiveCollection : public Entity, public ISubEntity {
    CLASS(PrimitiveCollection, Entity, ISubEntity)
public:
    virtual int Count() const = 0;
    /// Removes the elements one by one.
    virtual void Clear() = 0;
    virtual void EntityDestroyed(Entity& entity) = 0;

    /// A change that the other side tells.
    virtual void ApplyItemEvent(const Protocol::NetEventDto& event, const NetPlayer& player) = 0;
    /// The entities in it, in a snapshot.
    virtual std::vector<Link<Entity>> Entities() const { return {}; }
    /// Adds what is missing and removes what is too much; the rest keeps its slots.
    virtual void MakeEqual(std::span<const Link<Entity>> entities);

    /// What a rule reads that looks at the elements, and what one reads that wants to hear of them.
    static const Core::Member& ContentMember();
    static const Core::Member& ItemsMember();

protected:
    /// Slots are numbered -2, -3 and so on, never twice; the other side knows an element by that.
    struct Slot {
        int JointId = 0;
        Hold InChain;
    };

    /// An error before the collection is activated.
    Slot NewSlot();
    /// To call when an element has got its slot, or lost it; `event` is a CollectionEvent.
    void Added(Slot& slot, Entity* element, const Protocol::NetEventDto& told, const void* event);
    void Removed(Slot slot, Entity* element, const Protocol::NetEventDto& told, const void* event);
    void Cleared(const void* event);
    /// Ends an element that was removed, if it belongs to the collection.
    void EndOwned(Entity* element);

    void NoteContent() const { NoteRead_(ContentMember()); }
    [[noreturn]] static void FailItemEvent(int eventType);

private:
    void Tell(ItemEventType type, int jointId, Entity* element, Protocol::NetEventDto told,
              const void* event);

    int _dynamicJointUk = -1;
};

namespace Detail {

template <class T> constexpr bool IsLinkType = false;
template <class T> constexpr bool IsLinkType<Link<T>> = true;

/// An element as an entity; null for a plain value.
template <class T> Entity* ElementEntity(const T& element) {
    if constexpr (IsLinkType<T>)
        return element.ToEntity();
    else
        return nullptr;
}

} // namespace Detail

/// The element that the event tells of, found among the player's entities.
Core::Value ReadItem(const Protocol::NetEventDto& event, const Core::TypeInfo& type, const Entity& collection,
                     const NetPlayer& player);
Core::Value ReadKey(const Protocol::NetEventDto& event, const Core::TypeInfo& type, const Entity& collection,
                    const NetPlayer& player);
/// The event that tells of elements under keys of a type; nothing where those can't travel.
Protocol::NetEventDto ItemEventOf(const Core::TypeInfo& keyType, const void* key, int index);

} // namespace Game::Common::Fight::inline ActiveNode
