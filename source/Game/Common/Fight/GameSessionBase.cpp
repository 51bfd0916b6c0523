/*
 * Hooks a session into the tick loop and applies the other side's events to the entities here.
 * TryApplyEvent picks the handler by the family of the event's code: container events create and
 * end entities, while field changes and signals first find their property through FindJoint, and
 * collection events go to the collection itself. An ordinary entity comes to life in two steps,
 * Activate and then Create, and a poolable one in a single step through the node factory.
 */
#include "Game/Common/Fight/GameSessionBase.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"
#include "Game/Common/Fight/ActiveNode/WireValue.h"
#include "Game/Common/Fight/Protocol/EventForm.h"

namespace Game::Common::Fight {

using ::Core::ErrorKind;
using ::Core::Fail;
using Protocol::EventForm;
using Protocol::NetEventDto;

GameSessionBase::GameSessionBase(RavuVeva& core)
    : Core(core)
    , _tick(core.LoopProvider.OnUpdate.Add([this](int frameId) { OnUpdate(frameId); })) {}

// Both Dispose and the destructor come here, so a second call must do nothing. The callback holds
// `this` and has to be removed before the session is gone.
void GameSessionBase::StopProcessing() {
    if (std::exchange(IsStopped, true)) return;
    Core.LoopProvider.OnUpdate.Remove(_tick);
    Core.Dispatcher.ClearAllEvents();
}

void GameSessionBase::TryApplyEvent(const NetEventDto& event, Link<Entity> sender, NetPlayer& netPlayer) {
    switch (Protocol::FindEventForm(event.Code)->Of) {
    case EventForm::Family::Container: return ApplyContainerEvent(event, netPlayer);
    case EventForm::Family::FieldChange: return ApplyFieldChange(event, *sender, netPlayer);
    case EventForm::Family::Signal: return ApplySignal(event, *sender, netPlayer);
    case EventForm::Family::CollectionItem:
        return dynamic_cast<PrimitiveCollection&>(*sender).ApplyItemEvent(event, netPlayer);
    }
}

// Activation needs the id to be free, and every other event needs its entity to be there. Ids are
// looked up per player.
void GameSessionBase::ApplyContainerEvent(const NetEventDto& event, NetPlayer& netPlayer) {
    const auto present = Core.Domain.TryGetById(event.SenderNodeId, netPlayer);
    // A function, so that the type id is looked up only by the events that need the type.
    const auto type = [&]() -> const Metatype& {
        return Metatype::Of(static_cast<Protocol::EntityTypeCode>(event.TypeId), Side::Client);
    };

    switch (static_cast<ContainerEventType>(event.EventType)) {
    // Only makes the entity. Its start methods wait for the Create event, so that field changes
    // applied between the two are in place when OnStart runs.
    case ContainerEventType::Activate:
        if (present) return LogDuplicate("Item trying add again. WTF...", event, *present, type(), netPlayer);
        Core.Container.Create(
            type().Class(), [](Entity&) {}, &netPlayer, event.SenderNodeId);
        return;
    case ContainerEventType::Create:
        if (!present)
            ::Core::FailOutOfRange("SenderNodeId", ::Core::Format("There is no {0}", event.SenderNodeId));
        Core.Dispatcher.Dispatch(LifetimeEventType::Created, *present);
        // OnStart depends on the node's lifetime being enabled; OnStartClient below doesn't. End
        // makes the same distinction for the finish methods.
        if (auto* managed = As<IManagedLifetime>(present); managed && present->Node.IsLifetimeEnabled())
            managed->OnStart();
        if (auto* managed = As<IClientManagedLifetime>(present)) managed->OnStartClient();
        return;
    case ContainerEventType::Destroy:
        if (!present) Fail(ErrorKind::Plain, "Entity {0} not found in domain", event.SenderNodeId);
        End(*present);
        return;
    case ContainerEventType::ActivatePoolable: {
        if (present)
            return LogDuplicate("Poolable item trying add again. WTF...", event, *present, type(), netPlayer);
        // The factory takes the id and the owner from the descriptor, where Container.Create gets
        // them as arguments.
        CommonRavuvevaGameNodeDescriptor descriptor;
        descriptor.EntityId = event.SenderNodeId;
        descriptor.NetPlayer = &netPlayer;
        Core.GameNodeFactory.Create(type().Class(), &descriptor);
        return;
    }
    // Goes back to the factory without passing through End, so the finish methods aren't called
    // from here.
    case ContainerEventType::DestroyPoolable:
        if (!present) Fail(ErrorKind::Plain, "Poolable entity {0} not found in domain", event.SenderNodeId);
        if (!As<IRavuvevaGameNode>(present))
            Fail(ErrorKind::Plain, "Poolable entity {0} is not GameNode", event.SenderNodeId);
        Core.GameNodeFactory.Release(*present);
        return;
    }
    ::Core::FailOutOfRange("EventType", ::Core::Format("There is no container event {0}", event.EventType));
}

// Each step is tried on its own, so that an error in a finish method doesn't keep the entity from
// being destroyed. The error is raised only after the last step.
void GameSessionBase::End(Entity& entity) {
    ::Core::FirstError error;
    if (auto* managed = dynamic_cast<IManagedLifetime*>(&entity); managed && entity.Node.IsLifetimeEnabled())
        error.Try([&] { managed->OnFinish(); });
    if (auto* managed = dynamic_cast<IClientManagedLifetime*>(&entity))
        error.Try([&] { managed->OnFinishClient(); });
    error.Try([&] { Core.Container.Destroy(entity); });
    error.Raise();
}

const Joint* GameSessionBase::FindJoint(const NetEventDto& event, const Entity& sender) const {
    const auto* code = sender.Node.Metatype->Code();
    // A property id has a meaning only within its type, so the type is compared before the id is
    // used.
    if (!code || static_cast<int>(code->Code) != event.TypeId)
        Fail(ErrorKind::InvalidCast, "{0} is no entity of type {1}", sender.ToString(), event.TypeId);
    const auto* joint = sender.Node.Metatype->FindSynced(event.PropertyId);
    // Unlike a wrong type, an unknown property is only logged: the null makes the callers drop the
    // event.
    if (!joint) Log->Debug("{0} has no synced property {1}", sender.ToString(), event.PropertyId);
    return joint;
}

void GameSessionBase::ApplyFieldChange(const NetEventDto& event, Entity& sender, const NetPlayer& netPlayer) {
    const auto* joint = FindJoint(event, sender);
    if (!joint) return;
    const auto& property = joint->Property;
    if (!joint->TellsChanges())
        Fail(ErrorKind::InvalidCast, "{0} of {1} isn't told by changes", property.Name(), sender.ToString());
    // The error is raised anew with the names of the property and the class, which a failed
    // conversion wouldn't know by itself.
    try {
        property.Set(::Core::Whole(sender),
                     FromWire(event.Value, *property.Member().Type, Core.Domain, netPlayer));
    } catch (const std::exception& error) {
        Fail(ErrorKind::Plain, "Failed set property \"{0}\" in {1}: {2}", property.Name(),
             sender.Class().Name(), error.what());
    }
}

void GameSessionBase::ApplySignal(const NetEventDto& event, Entity& sender, const NetPlayer& netPlayer) {
    const auto* joint = FindJoint(event, sender);
    if (!joint) return;
    if (!joint->IsSignal())
        Fail(ErrorKind::InvalidCast, "{0} of {1} is no signal", joint->Property.Name(), sender.ToString());
    const auto* type = joint->Traits->Arguments;
    // A signal without arguments has no type here, and the event's value isn't read. Otherwise the
    // converted value is kept in a local, since CallHere gets just a pointer into it.
    const auto argument = type ? FromWire(event.Value, *type, Core.Domain, netPlayer) : ::Core::Value();
    // This cast is unchecked and relies on the IsSignal test above.
    static_cast<SignalBase*>(joint->Property.Address(::Core::Whole(sender)))
        ->CallHere(type ? argument.Data() : nullptr);
}

// Logs the entity that holds the id and the one that the event asked for in the same layout, so
// that they can be compared. The present entity stays untouched and the event is dropped.
void GameSessionBase::LogDuplicate(std::string_view title, const NetEventDto& event, const Entity& present,
                                   const Metatype& type, const NetPlayer& netPlayer) const {
    constexpr auto params = "{0} Entity Params:\r\n\tId:{1}\r\n\tType:{2}\r\n\tOwnerId:{3}";
    Log->Error("{0}", title);
    Log->Error(params, "Old", present.Node.Id, present.Class().Name(), present.Node.NetPlayer->PlayerId);
    Log->Error(params, "New", event.SenderNodeId, type.Class().Name(), netPlayer.PlayerId);
}

} // namespace Game::Common::Fight
