#pragma once

#include "Core/Base/Enum.h"

#include <span>

namespace Core {

/// Makes views, files and events see another name for some members of an enumeration:
///
///     ENUM(ButtonStates, int, None, Ad, Vip);
///     VALUE_NAMES(ButtonStates, {ButtonStates::Ad, "Ad-State"}, {ButtonStates::Vip, "Vip-State"});
///
/// It stands in the namespace of the enumeration, also of one that lies in a class.
#define VALUE_NAMES(Enumeration, ...)                                                                        \
    inline std::span<const ::Core::ValueName<Enumeration>> ValueNamesOf_(Enumeration) {                      \
        static constexpr ::Core::ValueName<Enumeration> names[] = {__VA_ARGS__};                             \
        return names;                                                                                        \
    }                                                                                                        \
    static_assert(true)

template <class E> struct ValueName {
    E Value;
    std::string_view Name;
};

/// The name under which a value is known outside the program: its member's, unless VALUE_NAMES gives another.
template <NamedEnum E> std::string EnumValueName(E value) {
    if constexpr (requires { ValueNamesOf_(value); })
        for (const auto& entry : ValueNamesOf_(value))
            if (entry.Value == value) return std::string(entry.Name);
    return NameOf(value);
}

} // namespace Core
