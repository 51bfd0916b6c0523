#pragma once

#include "Core/Records/Record.h"

namespace Core {

enum class JsonKeys {
    Exact,   // an unknown key is an error
    AnyCase, // the same, but case doesn't matter: content is written in lower case
    Lenient, // unknown keys are passed over, and case doesn't matter
};

/// Enumerations are written as names, records of a family with their variant under "Type". A small record is
/// also read from a list of all its fields: [1, 2] for { "x": 1, "y": 2 }.
Json ToJson(const TypeInfo& type, const void* value);

/// Members without a key keep what they hold. An error names the place: "Weapons[3].Damge: no such field".
void FromJson(const TypeInfo& type, void* value, const Json& json, JsonKeys keys = JsonKeys::Exact);

/// Points a Ref, Ptr or Handle to what the JSON names, which only the caller knows; raises when it can't.
using ReferenceReader = FunctionRef<void(const TypeInfo& type, void* reference, const Json& json)>;

/// The same for values that hold references.
void FromJson(const TypeInfo& type, void* value, const Json& json, ReferenceReader references,
              JsonKeys keys = JsonKeys::Exact);

template <class T> auto ToJson(const T& value) {
    return ToJson(TypeOf<T>, &value);
}

template <class T> T FromJson(const Json& json, JsonKeys keys = JsonKeys::Exact) {
    T value{};
    FromJson(TypeOf<T>, &value, json, keys);
    return value;
}

} // namespace Core
