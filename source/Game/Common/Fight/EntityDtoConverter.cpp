/*
 * Writes an entity's synced properties into a record and reads them back in two passes. The values
 * carry no names: they are matched to the properties by their order alone, so both sides must
 * describe a type with the same synced properties in the same order. The first pass finds or
 * creates the entity and sets its plain values and timers; the second sets the references, when
 * the entities that they name can be looked up.
 */
#include "Game/Common/Fight/EntityDtoConverter.h"

#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/ActiveNode/WireValue.h"

namespace Game::Common::Fight::EntityDtoConverter {

using Core::ErrorKind;
using Core::Fail;
using Protocol::EntityDto;
using Protocol::NodeId;

namespace {

bool IsReference(const Protocol::SyncedMember& synced) {
    return synced.Type == &Core::TypeOf<NodeId> || synced.Type == &Core::TypeOf<Core::List<NodeId>>;
}

Core::Value ToWireValue(Entity& entity, const Joint& joint) {
    const auto& synced = *joint.Synced;
    // A timer travels as a whole record inside that of its holder, not as a reference. An empty
    // value stands for a missing timer.
    if (synced.Timer) {
        auto* timer = joint.LinkIn(entity).ToEntity();
        return timer ? Core::Value(ToDto(*timer)) : Core::Value();
    }
    if (joint.IsLink() && synced.Type->List) {
        // A linked collection travels as the ids of its elements, in their order.
        Core::List<NodeId> ids = Core::New;
        for (const auto item :
             dynamic_cast<PrimitiveCollection&>(*joint.LinkIn(entity).ToEntity()).Entities())
            ids.push_back({item->Node.Id});
        return Core::Value(ids);
    }
    const auto value = joint.Property.Get(Core::Whole(entity));
    return ToWire(*value.Type(), value.Data(), *synced.Type);
}

/// Visits the record's values with the properties that they are for.
template <class F> void ForEachValue(const EntityDto& dto, const Entity& entity, F visit) {
    // Must skip the same joints as ToDto does. For the joints A (synced), S (synced signal), B
    // (synced) and C (not synced) a record has two values: A gets the first, S takes none, B gets
    // the second, and the walk ends at C.
    auto value = dto.Values.begin();
    for (const auto& joint : entity.Node.Metatype->Joints()) {
        if (!joint.Synced) return; // synced ones come first
        if (!joint.IsSignal()) visit(joint, *value++);
    }
}

void Set(Entity& entity, const Joint& joint, const Core::Value& travelling, const RavuVeva& core,
         const NetPlayer& netPlayer) {
    joint.Property.Set(Core::Whole(entity),
                       FromWire(travelling, *joint.Property.Member().Type, core.Domain, netPlayer));
}

void Fill(const EntityDto& dto, Entity& entity, RavuVeva& core, NetPlayer& netPlayer) {
    ForEachValue(dto, entity, [&](const Joint& joint, const Core::Value& value) {
        if (!joint.Synced->Timer) {
            // A reference is left for ResolveReferences, since its target may be in a record that
            // hasn't been read yet.
            if (!IsReference(*joint.Synced)) Set(entity, joint, value, core, netPlayer);
            return;
        }
        if (value.Empty()) return;
        const auto& nested = value.Get<EntityDto>();
        auto* timer = joint.LinkIn(entity).ToEntity();
        // The first record with a timer creates it under the id that the sender gave it; later
        // ones fill the same timer again.
        if (!timer) {
            timer = &core.Container.Create(
                joint.Traits->Part(), [](Entity&) {}, &netPlayer, nested.NodeId);
            joint.Point(entity, timer);
        }
        Fill(nested, *timer, core, netPlayer);
    });
}

} // namespace

EntityDto ToDto(Entity& entity) {
    const auto& metatype = *entity.Node.Metatype;
    // The reader finds the class by this code, so an entity without one can't be written.
    if (!metatype.Code())
        Fail(ErrorKind::Argument, "Unsupported entity type: {0}. Mark it with ServerSyncedEntityAttribute",
             metatype.Class().Name());
    EntityDto dto{metatype.Code()->Code, entity.Node.Id, {}};
    dto.Values.reserve(metatype.Shape().Members().size());
    for (const auto& joint : metatype.Joints())
        if (joint.Synced && !joint.IsSignal()) dto.Values.push_back(ToWireValue(entity, joint));
    return dto;
}

Entity& FromDto(const EntityDto& dto, RavuVeva& core, NetPlayer& netPlayer, bool& isCreated) {
    const auto existing = core.Domain.TryGetById(dto.NodeId, netPlayer);
    isCreated = !existing;
    const auto& type = Metatype::Of(dto.Code, Side::Client).Class();
    const auto* code = existing ? existing->Node.Metatype->Code() : nullptr;
    // An id that is already taken by an entity of another type is an error, since the record's
    // values would land in the wrong properties.
    if (existing && (!code || code->Code != dto.Code))
        Fail(ErrorKind::InvalidCast, "{0} is no {1}", existing->ToString(), type.Name());
    auto& entity = existing ? *existing
                            : core.Container.Create(
                                  type, [](Entity&) {}, &netPlayer, dto.NodeId);
    Fill(dto, entity, core, netPlayer);
    return entity;
}

void ResolveReferences(const EntityDto& dto, Entity& entity, RavuVeva& core, NetPlayer& netPlayer) {
    ForEachValue(dto, entity, [&](const Joint& joint, const Core::Value& value) {
        if (joint.Synced->Timer || !IsReference(*joint.Synced)) return;
        // A single reference is set like a plain value, and so is a list that the property holds
        // itself. Only a linked collection is changed element by element.
        if (!joint.IsLink() || !joint.Synced->Type->List) return Set(entity, joint, value, core, netPlayer);

        // The elements that stay must keep their slots, by which later events name them.
        const auto ids = value.Get<Core::List<NodeId>>();
        // Without a list the collection stays as it is; an empty list empties it.
        if (ids.IsNil()) return;
        std::vector<Link<Entity>> items;
        for (const auto id : ids) items.emplace_back(core.Domain.GetById(id.Id, netPlayer));
        dynamic_cast<PrimitiveCollection&>(*joint.LinkIn(entity).ToEntity()).MakeEqual(items);
    });
}

} // namespace Game::Common::Fight::EntityDtoConverter
