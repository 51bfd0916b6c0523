/*
 * Spreads each change of a collection's elements: to the rules that read them, to the local
 * subscribers and to the other side. A derived collection takes a slot from NewSlot and reports
 * through Added or Removed, which both end in Tell. ItemEventOf prepares the network event that is
 * passed along, while ReadItem and ReadKey turn a received one back into values.
 */
#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/ActiveNode/WireValue.h"
#include "Game/Common/Fight/Protocol/EventForm.h"

namespace Game::Common::Fight::inline ActiveNode {

using Core::ErrorKind;
using Core::Fail;
using Protocol::NetEventDto;

MEMBERS(PrimitiveCollection);

// Rules compare members by address, so this one static object has to stand for the content of all
// collections.
const Core::Member& PrimitiveCollection::ContentMember() {
    static constexpr Core::Member content{
        .Name = "Content", .Kind = Core::MemberKind::Computed, .Type = nullptr};
    return content;
}

const Core::Member& PrimitiveCollection::ItemsMember() {
    static constexpr Core::Member items{.Name = "Items", .Kind = Core::MemberKind::Event, .Type = nullptr};
    return items;
}

PrimitiveCollection::Slot PrimitiveCollection::NewSlot() {
    if (!Node.IsActivated()) Core::FailNullReference("Node");
    // Decrements first: from -1 the first slot gets -2, the next -3.
    return {--_dynamicJointUk, {}};
}

void PrimitiveCollection::Added(Slot& slot, Entity* element, const NetEventDto& told, const void* event) {
    const int jointId = slot.JointId;
    slot.InChain.Attach(*this, nullptr, element);
    Tell(ItemEventType::Added, jointId, element, told, event);
}

void PrimitiveCollection::Removed(Slot slot, Entity* element, const NetEventDto& told, const void* event) {
    slot.InChain.Detach();
    Tell(ItemEventType::Removed, slot.JointId, element, told, event);
}

void PrimitiveCollection::EndOwned(Entity* element) {
    // A sub-entity ends with its removal even where IsOwning is false; null, which a plain value
    // gives, is left alone.
    if (element && (Node.IsOwning || dynamic_cast<ISubEntity*>(element)))
        Node.RavuVeva->Container.Destroy(*element);
}

void PrimitiveCollection::Cleared(const void* event) {
    // The other side has emptied its copy by now: each element was told by itself.
    if (Node.CanSendEvents())
        Node.RavuVeva->Dispatcher.Tell(*this, ItemsMember(), SubscriptionKind::Collection, event);
}

void PrimitiveCollection::Tell(ItemEventType type, int jointId, Entity* element, NetEventDto told,
                               const void* event) {
    auto& dispatcher = Node.RavuVeva->Dispatcher;
    // Rules that read the content are checked before the subscribers hear of the change, and the
    // network event goes last.
    dispatcher.CheckRules(*this, ContentMember());
    if (Node.CanSendEvents()) dispatcher.Tell(*this, ItemsMember(), SubscriptionKind::Collection, event);
    // An empty event marks elements that can't travel, so their change stays on this side.
    if (!told || !Node.CanSendNetEvents()) return;
    told.SenderNodeId = Node.Id;
    told.EventType = static_cast<int>(type);
    told.JointId = jointId;
    dispatcher.NetDispatch({.Dto = std::move(told), .Item = element ? Link<Entity>(*element) : nullptr});
}

void PrimitiveCollection::MakeEqual(std::span<const Link<Entity>>) {
    Fail(ErrorKind::NotSupported, "{0} holds no entities that travel in a snapshot", ToString());
}

void PrimitiveCollection::FailItemEvent(int eventType) {
    Core::FailOutOfRange("EventType", Core::Format("There is no item event {0}", eventType));
}

Core::Value ReadItem(const NetEventDto& event, const Core::TypeInfo& type, const Entity& collection,
                     const NetPlayer& player) {
    return FromWire(Core::Value(event.Item), type, collection.Node.RavuVeva->Domain, player);
}

Core::Value ReadKey(const NetEventDto& event, const Core::TypeInfo& type, const Entity& collection,
                    const NetPlayer& player) {
    return FromWire(event.Value, type, collection.Node.RavuVeva->Domain, player);
}

NetEventDto ItemEventOf(const Core::TypeInfo& keyType, const void* key, int index) {
    NetEventDto event;
    // There is no break, so of several fitting forms the last one counts; with none the event
    // stays as it was constructed.
    for (const auto& form : Protocol::EventForms()) {
        if (form.Of != Protocol::EventForm::Family::CollectionItem || !Travels(keyType, *form.Value))
            continue;
        event.Code = form.Code;
        event.Index = index;
        // Without a key there is still a value of the form's type, with nothing written into it
        // here.
        event.Value = key ? ToWire(keyType, key, *form.Value) : Core::Value::Made(*form.Value, [](void*) {});
    }
    return event;
}

} // namespace Game::Common::Fight::inline ActiveNode
