/*
 * Moves integers and enumerations of any width to and from int64_t, with the width picked by the
 * type's kind. An enumeration carries the kind of its underlying type and needs no case of its
 * own. Kinds outside the integers, Bool included, raise InvalidCast in both directions.
 */
#include "Core/Records/Type.h"

namespace Core {

namespace {

template <class T> bool Store(void* value, int64_t number) {
    // Checked before the write, so a number that doesn't fit leaves the value as it was: 300 or -1
    // for a uint8_t.
    if (!std::in_range<T>(number)) return false;
    *static_cast<T*>(value) = static_cast<T>(number);
    return true;
}

template <class T> int64_t Load(const void* value) {
    return static_cast<int64_t>(*static_cast<const T*>(value));
}

[[noreturn]] void FailNoInteger(const TypeInfo& type) {
    Fail(ErrorKind::InvalidCast, "{0} is no integer", type.Name());
}

} // namespace

int64_t ReadInteger(const TypeInfo& type, const void* value) {
    switch (type.Kind) {
    case TypeKind::Int8: return Load<int8_t>(value);
    case TypeKind::UInt8: return Load<uint8_t>(value);
    case TypeKind::Int16: return Load<int16_t>(value);
    case TypeKind::UInt16: return Load<uint16_t>(value);
    case TypeKind::Int32: return Load<int32_t>(value);
    case TypeKind::UInt32: return Load<uint32_t>(value);
    case TypeKind::Int64: return Load<int64_t>(value);
    case TypeKind::UInt64: return Load<uint64_t>(value);
    default: FailNoInteger(type);
    }
}

bool WriteInteger(const TypeInfo& type, void* value, int64_t number) {
    switch (type.Kind) {
    case TypeKind::Int8: return Store<int8_t>(value, number);
    case TypeKind::UInt8: return Store<uint8_t>(value, number);
    case TypeKind::Int16: return Store<int16_t>(value, number);
    case TypeKind::UInt16: return Store<uint16_t>(value, number);
    case TypeKind::Int32: return Store<int32_t>(value, number);
    case TypeKind::UInt32: return Store<uint32_t>(value, number);
    case TypeKind::Int64: return Store<int64_t>(value, number);
    // Takes the bits as they are and never returns false: -1 is stored as 2^64 - 1, which
    // ReadInteger() gives back as -1.
    case TypeKind::UInt64: *static_cast<uint64_t*>(value) = static_cast<uint64_t>(number); return true;
    default: FailNoInteger(type);
    }
}

} // namespace Core
