/*
 * Holds a value of a type known at run time, in its own buffer or on the heap, and copies, moves
 * and destroys it through the functions of its TypeInfo. Reserve sets the type and gives raw room,
 * which has to be filled with a constructed value before Clear destroys it. Conversion points a
 * reference, or each one in a list, at a base of its target.
 */
#include "Core/Reflection/Value.h"

#include "Core/Reflection/Class.h"

namespace Core {

Value::Value(const TypeInfo& type, const void* value) {
    if (!type.Copy) Fail(ErrorKind::NotSupported, "A {0} can't be copied", type.Name());
    type.Copy(Reserve(type), value);
}

Value Value::Made(const TypeInfo& type, FunctionRef<void(void* value)> fill) {
    Value made;
    type.Default(made.Reserve(type));
    fill(const_cast<void*>(made.Data()));
    return made;
}

Value::Value(const Value& other) {
    if (other._type) other._type->Copy(Reserve(*other._type), other.Data());
}

Value::Value(Value&& other) noexcept : _type(other._type), _heap(std::move(other._heap)) {
    if (!_type) return;
    // A heap value changes hands with its pointer; one in the buffer is moved, and what is left is
    // destroyed in the source.
    if (_heap) {
        other._type = nullptr;
        return;
    }
    _type->Move(_buffer, other._buffer);
    other.Clear();
}

Value& Value::operator=(Value other) noexcept {
    Clear();
    // Clear has left no value and no heap block, so building anew over this object loses nothing.
    std::construct_at(this, std::move(other));
    return *this;
}

void* Value::Reserve(const TypeInfo& type) {
    _type = &type;
    // 48 bytes still fit; 49 go to the heap.
    if (type.Size <= BufferSize) return _buffer;
    _heap = std::make_unique_for_overwrite<std::byte[]>(type.Size);
    return _heap.get();
}

void Value::Clear() {
    if (_type) _type->Destroy(const_cast<void*>(Data()));
    _type = nullptr;
    _heap.reset();
}

namespace {

/// The base or interface of the target's class that the other reference wants; null when there is none.
const ClassInfo::BaseClass* WantedBase(const TypeInfo& from, const TypeInfo& to) {
    if (!from.Reference || !to.Reference || from.Reference->Kind != to.Reference->Kind) return nullptr;
    const auto* target = ClassInfo::FindSpelled(from.Reference->Target);
    if (!target) return nullptr;
    const auto lineage = target->Lineage();
    const auto found = std::ranges::find_if(
        lineage, [&](const auto& base) { return base.Class->Spelled() == to.Reference->Target; });
    return found != lineage.end() ? &*found : nullptr;
}

} // namespace

bool Value::CanConvert(const TypeInfo& type) const {
    return _type && WantedBase(*_type, type);
}

Value Value::ConvertedTo(const TypeInfo& type) const {
    if (_type == &type) return *this;
    // Lists convert item by item, so one item that can't convert fails the whole list.
    if (_type && _type->List && type.List && type.List->Item->Reference) {
        Value converted;
        void* list = converted.Reserve(type);
        type.Default(list);
        type.List->Reset(list, _type->List->IsNil(Data()));
        const auto* item = static_cast<const std::byte*>(_type->List->Items(Data()));
        for (size_t i = 0; i < _type->List->Count(Data()); ++i, item += _type->List->Item->Size)
            type.List->Item->Assign(type.List->Append(list),
                                    Value(*_type->List->Item, item).ConvertedTo(*type.List->Item).Data());
        return converted;
    }
    const auto* base = _type ? WantedBase(*_type, type) : nullptr;
    if (!base)
        Fail(ErrorKind::InvalidCast, "A {0} is wanted, not {1}", type.Name(),
             _type ? "a " + _type->Name() : "nothing");

    Value converted;
    type.Default(converted.Reserve(type));
    // A null reference stays as made by default. Otherwise the owner is kept and the address
    // shifted: a target at 1000 with its base at offset 16 gives 1016.
    if (auto* target = static_cast<std::byte*>(_type->Reference->Address(Data())))
        type.Reference->Point(const_cast<void*>(converted.Data()), _type->Reference->Owner(Data()),
                              target + base->Offset);
    return converted;
}

} // namespace Core
