/*
 * Copies object trees in two passes. CopyTree builds the new objects, assigns their stored members
 * by value and notes each original beside its copy; until then the copied references still lead to
 * the originals. Connect sorts these notes and turns references, wires and bindings over to the
 * copies. So each CopyTree has to come before Connect, and the sources must stay where they are in
 * between, since the notes are plain pointers.
 */
#include "Kit/Scene/Copier.h"

#include "Core/Records/Record.h"

namespace Kit {

namespace {

// Both passes ask this, so Connect visits the very members that CopyParts assigned.
bool IsStored(const Core::BoundMember& member) {
    const auto kind = member.Member().Kind;
    return (kind == Core::MemberKind::Property || kind == Core::MemberKind::Field) &&
           member.Member().Type->Assign;
}

} // namespace

std::unique_ptr<SceneObject> Copier::CopyTree(const SceneObject& source) {
    auto copy = std::make_unique<SceneObject>(source._name, source._transform->Class());
    copy->_tag = source._tag;
    copy->_layer = source._layer;
    copy->_isSwitchedOn = source._isSwitchedOn;
    copy->_sources = source._sources;
    CopyParts(source, *copy);
    for (const auto& child : source._children) {
        auto below = CopyTree(*child);
        // A plain pointer is enough: the object stays in its place while its unique_ptr moves.
        below->_parent = copy.get();
        copy->_children.push_back(std::move(below));
    }
    return copy;
}

void Copier::CopyParts(const SceneObject& source, SceneObject& copy) {
    _objects.emplace_back(&source, &copy);
    Note(const_cast<SceneObject&>(source), copy);
    for (const auto& original : source._components) {
        // The constructor in CopyTree has already made a transform of the right class, so that one
        // is filled; appending would give the copy a second.
        const bool isTransform = original.get() == source._transform;
        auto& part = isTransform ? *copy._transform : copy.Append(original->Class());
        part._isEnabled = original->_isEnabled;
        Note(*original, part);
        void *from = Core::Whole(*original), *to = Core::Whole(part);
        for (const auto& member : original->Class().Members())
            if (IsStored(member)) member.Member().Type->Assign(member.Address(to), member.Address(from));
    }
}

void Copier::Connect() {
    // Find searches by halves and needs the slots in order.
    std::ranges::sort(_copies, {}, &Copied::Slot);
    for (const auto& [source, copy] : _objects) {
        for (const auto& part : copy->_components)
            for (const auto& member : part->Class().Members())
                if (IsStored(member)) Redirect(*member.Member().Type, member.Address(Core::Whole(*part)));
        for (auto wire : source->_wires) {
            // An end outside the copied trees stays as it is.
            wire.From = CopyOf(wire.From);
            wire.To = CopyOf(wire.To);
            copy->_wires.push_back(wire);
            wire.Connect();
        }
        for (auto binding : source->_bindings) {
            binding.Part = CopyOf(binding.Part);
            copy->_bindings.push_back(std::move(binding));
        }
    }
}

// Null for a dead target and for one that was not copied. The search gives the first slot that is
// not smaller, so it must be compared: among 3, 7 and 9, looking for 8 ends at 9, which is no
// match.
const Copier::Copied* Copier::Find(Life original) const {
    if (!original.IsAlive()) return nullptr;
    const auto found = std::ranges::lower_bound(_copies, original.Slot(), {}, &Copied::Slot);
    return found != _copies.end() && found->Slot == original.Slot() ? &*found : nullptr;
}

template <class T> Handle<T> Copier::CopyOf(const Handle<T>& original) const {
    const auto* copied = Find(original.Life());
    return copied ? Handle<T>(*static_cast<T*>(copied->Copy)) : original;
}

// Goes down through containers and records until it meets references. Of a map only the items are
// visited, not the keys.
void Copier::Redirect(const Core::TypeInfo& type, void* value) const {
    switch (type.Kind) {
    case Core::TypeKind::Reference: return RedirectReference(type, value);
    case Core::TypeKind::Optional:
    case Core::TypeKind::Box:
        if (const void* item = type.Optional->Get(value))
            Redirect(*type.Optional->Item, const_cast<void*>(item));
        break;
    case Core::TypeKind::List: {
        auto* item = static_cast<std::byte*>(const_cast<void*>(type.List->Items(value)));
        for (size_t i = 0; i < type.List->Count(value); ++i, item += type.List->Item->Size)
            Redirect(*type.List->Item, item);
        break;
    }
    case Core::TypeKind::Map:
        type.Map->Each(value, [&](const void*, const void* item) {
            Redirect(*type.Map->Item, const_cast<void*>(item));
        });
        break;
    case Core::TypeKind::Record:
        for (const auto& field : type.Record().Fields())
            Redirect(*field.Type, static_cast<std::byte*>(value) + field.Offset);
        break;
    default: break;
    }
}

// Only handles are turned over; other references, such as those to assets, are shared with the
// original. The target may be a base within the component, so its distance from the start is kept:
// with an original at 1000, a target at 1016 and a copy at 5000, the result is 5016.
void Copier::RedirectReference(const Core::TypeInfo& type, void* reference) const {
    if (type.Reference->Kind != &HandleKind) return;
    const auto* target = static_cast<std::byte*>(type.Reference->Address(reference));
    const auto* copied = Find(*std::static_pointer_cast<Life>(type.Reference->Owner(reference)));
    if (copied)
        type.Reference->Point(reference, std::make_shared<Life>(copied->Copy->Life()),
                              copied->Whole + (target - copied->WholeOriginal));
}

} // namespace Kit
