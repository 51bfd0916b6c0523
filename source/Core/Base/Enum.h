#pragma once

#include "Core/Base/TypeName.h"

#include <cstdint>
#include <fmt/format.h>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Core {

/// The members of one enumeration, in order of declaration. Where several share a value, the first gives the
/// name.
class EnumInfo {
public:
    struct Member {
        std::string_view Name;
        int64_t Value;
    };

    /// Takes the text between the braces: names, each with an optional value made of numbers, members, << and
    /// |.
    EnumInfo(std::string name, std::string_view members);

    const std::string& Name() const { return _name; }
    const std::vector<Member>& Members() const { return _members; }
    const Member* Find(int64_t value) const;
    const Member* Find(std::string_view name) const;
    /// "TopLeague, VipPass"; a number when a bit has no name.
    std::string FlagNames(int64_t value) const;

private:
    int64_t Evaluate(std::string_view expression) const;

    std::string _name;
    std::vector<Member> _members;
    std::vector<uint16_t> _byValue;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { EnumInfoOf_(value); };

template <NamedEnum E> const EnumInfo& EnumOf() {
    return EnumInfoOf_(E{});
}

std::string NameOf(const EnumInfo& info, int64_t value);

/// The member's name, or its number when no member has the value.
template <NamedEnum E> std::string NameOf(E value) {
    return NameOf(EnumOf<E>(), static_cast<int64_t>(value));
}

/// The names of all bits that are set.
template <NamedEnum E> std::string FlagNames(E value) {
    return EnumOf<E>().FlagNames(static_cast<int64_t>(value));
}

template <NamedEnum E> std::optional<E> ParseEnum(std::string_view name) {
    const auto* member = EnumOf<E>().Find(name);
    return member ? std::optional(static_cast<E>(member->Value)) : std::nullopt;
}

/// Tells whether all of the bits are set.
template <class E>
    requires std::is_enum_v<E>
constexpr bool HasFlags(E value, E flags) {
    return (static_cast<uint64_t>(value) & static_cast<uint64_t>(flags)) == static_cast<uint64_t>(flags);
}

/// Tells whether any of the bits is set.
template <class E>
    requires std::is_enum_v<E>
constexpr bool HasAny(E value, E bits) {
    return (static_cast<uint64_t>(value) & static_cast<uint64_t>(bits)) != 0;
}

} // namespace Core

/// An enumeration that knows the names of its members: ENUM(Color, uint8_t, Red = 1, Green)
#define ENUM(Name, Type, ...) ENUM_WITH_(inline, Name, Type, __VA_ARGS__)

/// The same inside a class.
#define MEMBER_ENUM(Name, Type, ...) ENUM_WITH_(friend inline, Name, Type, __VA_ARGS__)

#define ENUM_WITH_(Linkage, Name, Type, ...)                                                                 \
    enum class Name : Type { __VA_ARGS__ };                                                                  \
    Linkage const ::Core::EnumInfo& EnumInfoOf_(Name) {                                                      \
        static const ::Core::EnumInfo info(::Core::TypeName<Name>(), #__VA_ARGS__);                          \
        return info;                                                                                         \
    }                                                                                                        \
    static_assert(true)

template <Core::NamedEnum E> struct fmt::formatter<E> : fmt::formatter<std::string_view> {
    auto format(E value, format_context& context) const {
        return formatter<std::string_view>::format(Core::NameOf(value), context);
    }
};
