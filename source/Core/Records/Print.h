#pragma once

#include "Core/Records/Record.h"

namespace Core {

/// Readable text of any value for logs: "P { X: 1, Y: [1, <null>] }". Texts stand in quotes, unescaped;
/// a record shows its own fields before those of its base.
std::string Print(const TypeInfo& type, const void* value);

std::string Print(const RecordInfo& info, const void* record);

template <class T> std::string Print(const T& value) {
    if constexpr (requires { T::FamilyOf_(); })
        return Print(value.Record(), &value);
    else
        return Print(TypeOf<T>, &value);
}

} // namespace Core
