#pragma once

#include "Core/Records/Print.h"
#include "Core/Reflection/Class.h"

#include <ranges>
#include <string>
#include <tuple>

namespace Core {

/// The properties of an object, then its fields, each with its value; the class's own before inherited ones.
std::string PrettyPrint(const ClassInfo& info, void* object);

/// Readable text of any value for logs. What Print does for records, this does for objects, tuples and the
/// standard collections too. A reference shows its target, but one in a member only the target's class: most
/// of them lead to half the program.
template <class T> std::string PrettyPrint(const T& value) {
    const auto join = [](const auto&... items) {
        std::string text;
        ((text += (text.empty() ? "" : ", ") + PrettyPrint(items)), ...);
        return text;
    };
    if constexpr (requires { value.Class(); }) {
        return PrettyPrint(value.Class(), Whole(const_cast<T&>(value)));
    } else if constexpr (
        requires { value->Class(); } || requires { value->RecordOf_(); }) {
        return value ? PrettyPrint(*value) : "<null>";
    } else if constexpr (TypeOf<T>.Kind != TypeKind::Other || TypeOf<T>.Text) {
        return Print(value);
    } else if constexpr (requires { std::tuple_size<T>::value; }) {
        return "(" + std::apply(join, value) + ")";
    } else {
        constexpr bool isMap = requires { typename T::mapped_type; };
        std::string text;
        for (const auto& item : value) {
            if (!text.empty()) text += ", ";
            if constexpr (isMap)
                text += PrettyPrint(item.first) + ": " + PrettyPrint(item.second);
            else
                text += PrettyPrint(item);
        }
        return isMap ? "{ " + text + " }" : "[" + text + "]";
    }
}

} // namespace Core
