#pragma once

#include "Core/Reflection/Class.h"
#include "Core/Reflection/Event.h"

#include <type_traits>

/// What the lines of Properties.h are made of.

namespace Core::Detail {

template <class... T> struct Types {};

template <int N> using Index = std::integral_constant<int, N>;

struct NoMember {};

template <class T>
concept HasRule = requires { typename T::ChangeRule_; };

/// The last of the bases that has a rule for changes, or void.
template <class Found, class... Bases> struct RuleOf {
    using Type = Found;
};
template <class Found, class First, class... Rest>
struct RuleOf<Found, First, Rest...> : RuleOf<Found, Rest...> {};
template <class Found, HasRule First, class... Rest>
struct RuleOf<Found, First, Rest...> : RuleOf<typename First::ChangeRule_, Rest...> {};

/// What a property declared as T holds, and what its getter and setter speak of. Specialise it for types that
/// need more room than their value, or that tell the class's rule something. With a function `Adjust(Value&)`
/// a property changes what it is given, for example rounds it.
template <class T> struct PropertyOf {
    using Value = T;
    using Stored = T;
    static constexpr const void* Traits = nullptr;
};

template <class Of> constexpr auto AdjustWith() -> void (*)(void*) {
    if constexpr (requires(typename Of::Value& value) { Of::Adjust(value); })
        return [](void* value) { Of::Adjust(*static_cast<typename Of::Value*>(value)); };
    else
        return nullptr;
}

/// Small values are read by copy.
template <class T>
using Read = std::conditional_t<std::is_trivially_copyable_v<T> && sizeof(T) <= 16, T, const T&>;

template <class Self> void NoteRead(const Self& self, const Member& member) {
    using Rule = typename Self::ChangeRule_;
    if constexpr (requires(const Rule& rule) { rule.NoteRead_(member); })
        static_cast<const Rule&>(self).NoteRead_(member);
}

template <class Self> void Changing(void* owner, const Member& member) {
    using Rule = typename Self::ChangeRule_;
    if constexpr (requires(Rule& rule) { rule.Changing_(member); })
        static_cast<Rule&>(*static_cast<Self*>(owner)).Changing_(member);
}

template <class Self> void Changed(void* owner, const Member& member) {
    using Rule = typename Self::ChangeRule_;
    if constexpr (!std::is_void_v<Rule>) static_cast<Rule&>(*static_cast<Self*>(owner)).Changed_(member);
}

/// Lists always count as changed: comparing them costs more than telling.
constexpr bool AlwaysChanges(const TypeInfo& type) {
    return type.List || type.Set || type.Map;
}

template <class Self, class T> bool IsSame(const T& a, const T& b) {
    using Rule = typename Self::ChangeRule_;
    if constexpr (requires { Rule::IsSame_(a, b); })
        return Rule::IsSame_(a, b);
    else
        return !AlwaysChanges(TypeOf<T>) && Same(a, b);
}

template <class Of, class Self>
bool Change(Self& self, typename Of::Stored& field, typename Of::Value value, const Member& member) {
    using T = typename Of::Value;
    if constexpr (requires { Of::Adjust(value); }) Of::Adjust(value);
    if (IsSame<Self, T>(field, value)) return false;
    Changing<Self>(&self, member);
    field = std::move(value);
    Changed<Self>(&self, member);
    return true;
}

/// Small adapters from a C++ member to the untyped calls of its record.
template <class Self, class T, class Getter> constexpr auto ComputeWith(Getter) {
    return [](void* owner, void* raw) {
        std::construct_at(static_cast<T*>(raw), Getter{}(*static_cast<const Self*>(owner)));
    };
}

/// Null when the class has no setter of that name.
template <class Self, class T, class Setter>
constexpr auto AcceptWith(Setter) -> void (*)(void*, const void*) {
    if constexpr (std::is_invocable_v<Setter, Self&, const T&>)
        return [](void* owner, const void* value) {
            Setter{}(*static_cast<Self*>(owner), *static_cast<const T*>(value));
        };
    else
        return nullptr;
}

template <class... T> constexpr const TypeInfo* ArgumentType() {
    if constexpr (sizeof...(T) == 0)
        return nullptr;
    else
        return &TypeOf<std::remove_cvref_t<T>...>;
}

template <auto Method, class Self, class... T> struct MethodOf {
    static_assert(sizeof...(T) <= 1, "a method that is called by name takes no or one argument");
    static constexpr const TypeInfo* Argument = ArgumentType<T...>();
    static void Call(void* owner, const void* argument) {
        (static_cast<Self*>(owner)->*Method)(*static_cast<const std::remove_cvref_t<T>*>(argument)...);
    }
};

template <auto Method> struct MethodTraits;
template <class Self, class Result, class... T, Result (Self::*Method)(T...)>
struct MethodTraits<Method> : MethodOf<Method, Self, T...> {};
template <class Self, class Result, class... T, Result (Self::*Method)(T...) const>
struct MethodTraits<Method> : MethodOf<Method, const Self, T...> {};

template <class T> const ClassInfo& ClassFor();

template <class Self, class... Bases> std::vector<ClassInfo::BaseClass> BasesOf(Types<Bases...>) {
    std::vector<ClassInfo::BaseClass> bases;
    const auto add = [&]<class Base>(Types<Base>) {
        if constexpr (std::is_base_of_v<Base, Self>) {
            auto* self = reinterpret_cast<Self*>(alignof(Self) * 64); // never used, only converted
            const auto* base = static_cast<Base*>(self);
            bases.push_back(
                {&ClassFor<Base>(), reinterpret_cast<intptr_t>(base) - reinterpret_cast<intptr_t>(self)});
        }
    };
    (add(Types<Bases>()), ...);
    return bases;
}

/// Besides the marks on its line a class has the one that its base states for all classes below it, as
/// `template <class Self> static constexpr Thing MarkOf_`.
template <class Self, class... Listed> std::vector<ClassMark> MarksOf(Types<Listed...>) {
    std::vector<ClassMark> marks;
    const auto add = [&]<class T>(Types<T>) {
        if constexpr (requires { T::Mark; })
            marks.push_back({&TypeOf<std::remove_cvref_t<decltype(T::Mark)>>, &T::Mark});
    };
    (add(Types<Listed>()), ...);
    if constexpr (requires { Self::template MarkOf_<Self>; })
        marks.push_back({&TypeOf<std::remove_cvref_t<decltype(Self::template MarkOf_<Self>)>>,
                         &Self::template MarkOf_<Self>});
    return marks;
}

template <class Self, int N = 0> consteval int CountMembers() {
    if constexpr (requires { Self::Member_(Index<N>()); })
        return CountMembers<Self, N + 1>();
    else
        return N;
}

template <class Self, int... N> std::vector<const Member*> MembersOf(std::integer_sequence<int, N...>) {
    return {&Self::Member_(Index<N>())...};
}

/// Defined in Core/Ioc/Dep.h, which every class with a method Inject includes.
template <class T> void InjectInto(void* object, const Request& request);

template <class Self, class Owner, class... Args> constexpr bool IsOwnMethod(void (Owner::*)(Args...)) {
    return std::is_same_v<Self, Owner>;
}

template <class Self> ClassInfo DescribeClass() {
    ClassInfo::Shape shape{SpelledTypeName<Self>(), BasesOf<Self>(typename Self::Bases_()),
                           MembersOf<Self>(std::make_integer_sequence<int, CountMembers<Self>()>()), nullptr,
                           MarksOf<Self>(typename Self::Bases_())};
    if constexpr (requires { requires IsOwnMethod<Self>(&Self::Inject); }) shape.Inject = &InjectInto<Self>;
    if constexpr (std::is_default_constructible_v<Self>)
        shape.Create = []() -> std::shared_ptr<void> { return std::make_shared<Self>(); };
    return ClassInfo(std::move(shape));
}

/// The class record of T: its own, or a bare one for interfaces without a CLASS line.
template <class T> const ClassInfo& ClassFor() {
    if constexpr (requires { requires std::is_same_v<typename T::Self_, T>; }) {
        return T::ClassOf_();
    } else {
        static const ClassInfo info({SpelledTypeName<T>(), {}, {}, nullptr, {}});
        return info;
    }
}

} // namespace Core::Detail

namespace Core {

template <class T> const ClassInfo& ClassOf() {
    return Detail::ClassFor<T>();
}

} // namespace Core
