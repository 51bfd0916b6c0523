/*
 * Macros that write, along with each member's declaration, a constant record of it for use at run
 * time: its name, kind, type and the functions that work on an owner's address. CLASS or
 * ROOT_CLASS has to come before the member macros, since it names Self_ and starts the count by
 * which they number their records. Each member macro adds one numbered Member_ overload and the
 * C++ member itself. MEMBERS then defines ClassOf_, which builds the class's ClassInfo through
 * DescribeClass, and registers that function. A property's setter passes the new value and the
 * member's record to Detail::Change.
 */
#pragma once

#include "Core/Reflection/Describe.h"

/// How a class tells its members to everybody who needs them: streams, bindings, templates, events, the
/// fight.
///
///     class PriceTag : public ReactiveObject, public IPriced {
///         CLASS(PriceTag, ReactiveObject, IPriced)
///         FIELD(Caption, std::string) = "?";   // a plain setting
///         PROPERTY(Price, int) = 0;            // Price(), SetPrice(v) with notice, PutPrice(v) without
///         COMPUTED(Total, int) { return … }    // Total(); with SetTotal(v), if there is one, it can be set
///         METHOD(Buy, int count);              // called by its name
///         EVENT(Bought, int)
///     };
///     MEMBERS(PriceTag);                       // in the source file
///
/// The rule for changes comes from the last base that has one: a class with `Changed_(member)`, called when a
/// new value is stored, and, if it likes, `Changing_(member)` before that, `NoteRead_(member)` and
/// `IsSame_(a, b)`.

#define CLASS(Self, ...)                                                                                     \
public:                                                                                                      \
    using Self_ = Self;                                                                                      \
    using Bases_ = ::Core::Detail::Types<__VA_ARGS__>;                                                       \
    using ChangeRule_ = ::Core::Detail::RuleOf<void __VA_OPT__(, ) __VA_ARGS__>::Type;                       \
    CLASS_RECORD_

/// For a class that is itself the rule for changes of all classes below it.
#define ROOT_CLASS(Self, ...)                                                                                \
public:                                                                                                      \
    using Self_ = Self;                                                                                      \
    using Bases_ = ::Core::Detail::Types<__VA_ARGS__>;                                                       \
    using ChangeRule_ = Self;                                                                                \
    CLASS_RECORD_

// What both class macros share. Class() is virtual, so a call through a base gives the record of
// the object's real class; it has no `override` because a topmost class has nothing to override,
// hence the silenced warning. Member_(NoMember) has no body and can only serve overload checks
// that never run it. It also hides the bases' Member_ overloads, which a class without members of
// its own would otherwise show as its own. Ends in `private:`, so what is written by hand after it
// is private.
#define CLASS_RECORD_                                                                                        \
    static const ::Core::ClassInfo& ClassOf_();                                                              \
    _Pragma("clang diagnostic push") _Pragma(                                                                \
        "clang diagnostic ignored \"-Winconsistent-missing-override\"") virtual const ::Core::ClassInfo&     \
    Class() const {                                                                                          \
        return ClassOf_();                                                                                   \
    }                                                                                                        \
    _Pragma("clang diagnostic pop") static void Member_(::Core::Detail::NoMember);                           \
    enum { CounterStart_ = __COUNTER__ };                                                                    \
                                                                                                             \
private:

// Makes one record and two ways to it: by name, as PROPERTY's getter and setter use it, and by
// index. If CounterStart_ is 7, the first member draws 8 and gets Index<0>, the next draws 9 and
// gets Index<1>; another use of __COUNTER__ between them would leave a gap. The record is a local
// static, so both ways give the same address. It stands in a function body, where the class counts
// as complete, so its lambdas may name members declared further down. The designated initializers
// must keep the order of the fields in Core::Member.
#define MEMBER_(Name_, ...)                                                                                  \
    static const ::Core::Member& Name_##Member_() {                                                          \
        static constexpr ::Core::Member member{.Name = #Name_, __VA_ARGS__};                                 \
        return member;                                                                                       \
    }                                                                                                        \
    static const ::Core::Member& Member_(::Core::Detail::Index<__COUNTER__ - CounterStart_ - 1>) {           \
        return Name_##Member_();                                                                             \
    }

// PROPERTY(Price, int) makes PriceOf_, PriceType_, the three functions and the protected Price_.
// The stored member comes last and without a semicolon, so that an initial value can follow the
// macro. Its type may differ from the value's, but a pointer to it must convert to one to the
// value, as `.Address` casts it so. The owner given to `.Address` has to be the address of the
// Self_ object itself: from a void pointer the cast can't correct for a base at another offset.
// The getter notes the read before it returns the value.
#define PROPERTY(Name, ...)                                                                                  \
public:                                                                                                      \
    using Name##Of_ = ::Core::Detail::PropertyOf<__VA_ARGS__>;                                               \
    using Name##Type_ = typename Name##Of_::Value;                                                           \
    MEMBER_(                                                                                                 \
        Name, .Kind = ::Core::MemberKind::Property, .Type = &::Core::TypeOf<Name##Type_>,                    \
        .Address = [](void* owner) -> void* {                                                                \
            return static_cast<Name##Type_*>(&static_cast<Self_*>(owner)->Name##_);                          \
        },                                                                                                   \
        .Adjust = ::Core::Detail::AdjustWith<Name##Of_>(), .Changing = &::Core::Detail::Changing<Self_>,     \
        .Changed = &::Core::Detail::Changed<Self_>, .Traits = Name##Of_::Traits)                             \
    ::Core::Detail::Read<Name##Type_> Name() const {                                                         \
        ::Core::Detail::NoteRead(*this, Name##Member_());                                                    \
        return Name##_;                                                                                      \
    }                                                                                                        \
    bool Set##Name(Name##Type_ value) {                                                                      \
        return ::Core::Detail::Change<Name##Of_>(*this, Name##_, std::move(value), Name##Member_());         \
    }                                                                                                        \
    void Put##Name(Name##Type_ value) {                                                                      \
        Name##_ = std::move(value);                                                                          \
    }                                                                                                        \
                                                                                                             \
protected:                                                                                                   \
    typename Name##Of_::Stored Name##_

// A public data member, read and written directly. Its record has no Changing or Changed, so a
// write gives no notice. The type is taken as __VA_ARGS__ because the preprocessor splits at
// commas: std::map<int, int> arrives as two arguments and is put together again here.
#define FIELD(Name, ...)                                                                                     \
public:                                                                                                      \
    using Name##Type_ = __VA_ARGS__;                                                                         \
    MEMBER_(                                                                                                 \
        Name, .Kind = ::Core::MemberKind::Field, .Type = &::Core::TypeOf<Name##Type_>,                       \
        .Address = [](void* owner) -> void* { return &static_cast<Self_*>(owner)->Name; })                   \
    Name##Type_ Name

/// Declares the getter, whose body follows or stands in the source file.
#define COMPUTED(Name, ...)                                                                                  \
public:                                                                                                      \
    using Name##Type_ = std::remove_cvref_t<__VA_ARGS__>;                                                    \
    MEMBER_(Name, .Kind = ::Core::MemberKind::Computed, .Type = &::Core::TypeOf<Name##Type_>,                \
            .Compute = ::Core::Detail::ComputeWith<Self_, Name##Type_>(                                      \
                [](const auto& self) -> decltype(auto) { return self.Name(); }),                             \
            .Accept = ::Core::Detail::AcceptWith<Self_, Name##Type_>(                                        \
                [](auto& self, const auto& value) -> decltype(self.Set##Name(value)) {                       \
                    return self.Set##Name(value);                                                            \
                }))                                                                                          \
    __VA_ARGS__ Name() const

/// Declares the method, with at most one argument.
#define METHOD(Name, ...)                                                                                    \
public:                                                                                                      \
    MEMBER_(Name, .Kind = ::Core::MemberKind::Method,                                                        \
            .Type = ::Core::Detail::MethodTraits<&Self_::Name>::Argument,                                    \
            .Call = &::Core::Detail::MethodTraits<&Self_::Name>::Call)                                       \
    void Name(__VA_ARGS__)

// The address is converted to EventBase before it becomes a void pointer, so whoever has only the
// record can cast it back to EventBase without knowing the argument type, which `.Type` tells
// separately. EVENT(Closed) without a type gives Event<>, which is Event<void>. The macro brings
// its own semicolon and ends in `private:`, so members written by hand after it need their own
// access label.
#define EVENT(Name, ...)                                                                                     \
public:                                                                                                      \
    MEMBER_(                                                                                                 \
        Name, .Kind = ::Core::MemberKind::Event, .Type = ::Core::Detail::ArgumentType<__VA_ARGS__>(),        \
        .Address = [](void* owner) -> void* {                                                                \
            return static_cast<::Core::EventBase*>(&static_cast<Self_*>(owner)->Name);                       \
        })                                                                                                   \
    ::Core::Event<__VA_ARGS__> Name;                                                                         \
                                                                                                             \
private:

/// One line in the source file of each class; for a class template, in its header:
/// `template <class T> TEMPLATE_MEMBERS(Slot<T>)`.
#define MEMBERS(Self)                                                                                        \
    TEMPLATE_MEMBERS(Self)                                                                                   \
    static const ::Core::Detail::RegisteredClass CLASS_LINE_(__COUNTER__)(&Self::ClassOf_)

// The ClassInfo is built on the first call and stays at one address from then on. Being a local
// static, it is ready for whoever asks, whatever order the source files' globals are set up in. It
// takes __VA_ARGS__ so that a class template with several parameters, such as Slot<K, V>, can be
// named. Nothing is registered here; MEMBERS adds that.
#define TEMPLATE_MEMBERS(...)                                                                                \
    const ::Core::ClassInfo& __VA_ARGS__::ClassOf_() {                                                       \
        static const ::Core::ClassInfo info = ::Core::Detail::DescribeClass<__VA_ARGS__>();                  \
        return info;                                                                                         \
    }

// Two steps, because ## pastes its operand unexpanded: in one step the name would be
// class___COUNTER__ each time. Here the number is expanded first, so 12 gives class_12, and
// several MEMBERS lines in one source file get different names.
#define CLASS_LINE_(Number) CLASS_LINE_2_(Number)
#define CLASS_LINE_2_(Number) class_##Number
