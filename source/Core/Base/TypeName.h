#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace Core {

namespace Detail {

template <class T> consteval std::string_view SpelledTypeName() {
    std::string_view text = __PRETTY_FUNCTION__; // "… SpelledTypeName() [T = Core::Thing]"
    text.remove_prefix(text.find("[T = ") + 5);
    text.remove_suffix(1);
    return text;
}

std::string DottedName(std::string_view spelled);

} // namespace Detail

/// Namespace and name joined by dots: "Core.Coroutines.CoroutineManagerBase".
template <class T> const std::string& TypeName() {
    static const std::string name = Detail::DottedName(Detail::SpelledTypeName<T>());
    return name;
}

/// Of an object's own class: `TypeName(typeid(object))`.
std::string TypeName(const std::type_info& type);

/// The name without its namespace.
template <class T> consteval std::string_view ShortTypeName() {
    std::string_view name = Detail::SpelledTypeName<T>();
    const std::string_view plain = name.substr(0, name.find('<'));
    const auto colon = plain.rfind(':');
    return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

} // namespace Core
