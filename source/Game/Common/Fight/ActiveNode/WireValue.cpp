/*
 * Converts values between their type in memory and the form in which they travel, walking both
 * type descriptions side by side. Travels decides whether the two fit, and ToWire and FromWire
 * then try the same cases in the same order: equal types, links as node ids, boxes, lists, and
 * records field by field. Neither recursion checks the fit itself, so a pair that Travels refuses
 * must not reach them.
 */
#include "Game/Common/Fight/ActiveNode/WireValue.h"

#include "Core/Records/Record.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Common/Fight/Protocol/NodeId.h"

namespace Game::Common::Fight::inline ActiveNode {

using Core::TypeInfo;
using Core::TypeKind;
using Protocol::NodeId;

namespace {

bool IsNodeId(const TypeInfo& form) {
    return &form == &Core::TypeOf<NodeId>;
}

std::span<const Core::FieldInfo> FieldsOf(const TypeInfo& type) {
    return type.Record().Fields();
}

const void* At(const void* record, const Core::FieldInfo& field) {
    return static_cast<const std::byte*>(record) + field.Offset;
}

void* At(void* record, const Core::FieldInfo& field) {
    return static_cast<std::byte*>(record) + field.Offset;
}

// The items lie one behind the other, so with an item size of 8 the item at index 2 starts 16
// bytes in.
const void* ItemAt(const Core::ListInfo& list, const void* value, size_t index) {
    return static_cast<const std::byte*>(list.Items(value)) + index * list.Item->Size;
}

} // namespace

bool IsLink(const TypeInfo& type) {
    return type.Reference && type.Reference->Kind == &Detail::LinkKind;
}

bool Travels(const TypeInfo& type, const TypeInfo& form) {
    if (&type == &form) return true;
    if (IsNodeId(form)) return IsLink(type);
    // Only the form may add a box; what matters is whether the type fits the box's content.
    if (form.Kind == TypeKind::Box) return Travels(type, *form.Optional->Item);
    if (form.List && type.List) return Travels(*type.List->Item, *form.List->Item);
    // Fields are paired by position and not by name, and a different number of fields is a
    // mismatch. Reordering the fields of one record without the other therefore breaks the pair or
    // mixes up values.
    return form.Kind == TypeKind::Record && type.Kind == TypeKind::Record &&
           std::ranges::equal(FieldsOf(type), FieldsOf(form), [](const auto& field, const auto& wanted) {
               return Travels(*field.Type, *wanted.Type);
           });
}

void ToWire(const TypeInfo& type, const void* value, const TypeInfo& form, void* travelling) {
    if (&type == &form) {
        form.Assign(travelling, value);
    } else if (IsNodeId(form)) {
        // The cast holds because Travels lets nothing but links through to a node id, apart from a
        // node id itself, which was assigned above.
        const auto* entity = static_cast<const LinkBase*>(value)->ToEntity();
        static_cast<NodeId*>(travelling)->Id = entity ? entity->Node.Id : 0;
    } else if (form.Kind == TypeKind::Box) {
        ToWire(type, value, *form.Optional->Item, form.Optional->Make(travelling));
    } else if (form.List) {
        // The nil flag goes along, so that a list that is nil can be told from one that is merely
        // empty.
        form.List->Reset(travelling, type.List->IsNil(value));
        for (size_t i = 0; i < type.List->Count(value); ++i)
            ToWire(*type.List->Item, ItemAt(*type.List, value, i), *form.List->Item,
                   form.List->Append(travelling));
    } else {
        const auto to = FieldsOf(form);
        for (size_t i = 0; i < to.size(); ++i) {
            // The same index serves both records, which relies on Travels having found equally
            // many fields.
            const auto& from = FieldsOf(type)[i];
            ToWire(*from.Type, At(value, from), *to[i].Type, At(travelling, to[i]));
        }
    }
}

Core::Value ToWire(const TypeInfo& type, const void* value, const TypeInfo& form) {
    if (&type == &form) return Core::Value(type, value);
    return Core::Value::Made(form, [&](void* travelling) { ToWire(type, value, form, travelling); });
}

void FromWire(const TypeInfo& form, const void* travelling, const TypeInfo& type, void* value,
              const Domain& domain, const NetPlayer& player) {
    if (&type == &form) {
        type.Assign(value, travelling);
    } else if (IsNodeId(form)) {
        // 0 is never looked up: it stands for no entity and gives an empty link.
        const int id = static_cast<const NodeId*>(travelling)->Id;
        static_cast<LinkBase*>(value)->Point(type, id ? &domain.GetById(id, player) : nullptr);
    } else if (form.Kind == TypeKind::Box) {
        // An empty box writes nothing, so the value keeps what it held before the call.
        if (const void* content = form.Optional->Get(travelling))
            FromWire(*form.Optional->Item, content, type, value, domain, player);
    } else if (form.List) {
        type.List->Reset(value, form.List->IsNil(travelling));
        for (size_t i = 0; i < form.List->Count(travelling); ++i)
            FromWire(*form.List->Item, ItemAt(*form.List, travelling, i), *type.List->Item,
                     type.List->Append(value), domain, player);
    } else {
        const auto to = FieldsOf(type);
        for (size_t i = 0; i < to.size(); ++i) {
            const auto& from = FieldsOf(form)[i];
            FromWire(*from.Type, At(travelling, from), *to[i].Type, At(value, to[i]), domain, player);
        }
    }
}

Core::Value FromWire(const Core::Value& travelling, const TypeInfo& type, const Domain& domain,
                     const NetPlayer& player) {
    if (travelling.Type() == &type) return travelling;
    // Emptiness is tested first because Travels needs a type to look at, and an empty value may
    // have none to give.
    if (travelling.Empty() || !Travels(type, *travelling.Type()))
        Core::Fail(Core::ErrorKind::InvalidCast, "{0} doesn't travel as {1}", type.Name(),
                   travelling.Empty() ? "nothing" : travelling.Type()->Name());
    return Core::Value::Made(type, [&](void* value) {
        FromWire(*travelling.Type(), travelling.Data(), type, value, domain, player);
    });
}

} // namespace Game::Common::Fight::inline ActiveNode
