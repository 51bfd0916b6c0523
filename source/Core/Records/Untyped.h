#pragma once

#include "Core/Records/Record.h"

namespace Core::Untyped {

/// What `value` points to, whose type a table tells.
template <class T> const T& As(const void* value) {
    return *static_cast<const T*>(value);
}

inline void* At(void* record, const FieldInfo& field) {
    return static_cast<std::byte*>(record) + field.Offset;
}
inline const void* At(const void* record, const FieldInfo& field) {
    return static_cast<const std::byte*>(record) + field.Offset;
}

} // namespace Core::Untyped
