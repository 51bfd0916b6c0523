#pragma once

#include "Core/Reflection/Value.h"

#include <algorithm>
#include <span>

namespace Core {

class ClassInfo;
struct Request;

/// What a class line says besides bases: a type with a constant `Value`, for example the code of an entity.
struct ClassMark {
    const TypeInfo* Type;
    const void* Value;
};

enum class MemberKind : uint8_t { Property, Field, Computed, Method, Event };

/// One line of a class: PROPERTY, FIELD, COMPUTED, METHOD or EVENT. One constant for each; compare addresses.
struct Member {
    std::string_view Name;
    MemberKind Kind;
    /// Of the value; of the argument for a method or event, null when it has none.
    const TypeInfo* Type;
    /// Where a property, field or event lies in an object of the declaring class.
    void* (*Address)(void* owner) = nullptr;
    /// What a property does to a new value before anything else; null for most. See PropertyOf.
    void (*Adjust)(void* value) = nullptr;
    /// The rule of the declaring class for changes of a property; see Properties.h.
    void (*Changing)(void* owner, const Member& member) = nullptr;
    void (*Changed)(void* owner, const Member& member) = nullptr;
    /// A computed member: constructs its value in raw memory, and takes a new one if it can.
    void (*Compute)(void* owner, void* raw) = nullptr;
    void (*Accept)(void* owner, const void* value) = nullptr;
    void (*Call)(void* owner, const void* argument) = nullptr;
    /// What the declared type tells the class's rule beyond its value; see PropertyOf.
    const void* Traits = nullptr;
};

/// A member as an object of some class has it: its own or inherited. `object` is the whole object
/// (`Core::Whole(thing)`).
class BoundMember {
public:
    BoundMember(const Core::Member& member, ptrdiff_t offset) : _member(&member), _offset(offset) {}

    const Core::Member& Member() const { return *_member; }
    std::string_view Name() const { return _member->Name; }

    Value Get(void* object) const;
    /// By the class's rule for changes. A value of another type is an error and changes nothing.
    void Set(void* object, const Value& value) const;
    void Call(void* object, const Value& argument = {}) const;
    /// Where the member lies; null for computed members and methods.
    void* Address(void* object) const;
    /// The same member in a class that has this one as a base at an offset.
    BoundMember In(ptrdiff_t offset) const { return BoundMember(*_member, _offset + offset); }

private:
    void* Owner(void* object) const { return static_cast<std::byte*>(object) + _offset; }

    const Core::Member* _member;
    ptrdiff_t _offset;
};

/// What the program knows of a class at run time.
class ClassInfo {
public:
    struct BaseClass {
        const ClassInfo* Class;
        ptrdiff_t Offset;
    };
    struct Shape {
        std::string_view Spelled;
        std::vector<BaseClass> Bases; // the base class, then interfaces
        std::vector<const Member*> Members;
        std::shared_ptr<void> (*Create)(); // null when it takes arguments
        std::vector<ClassMark> Marks;
        /// Calls the class's own method Inject with services; null when it has none.
        void (*Inject)(void* object, const Request& request) = nullptr;
    };

    explicit ClassInfo(Shape shape);

    const std::string& Name() const { return _name; }
    /// As the compiler writes it.
    std::string_view Spelled() const { return _shape.Spelled; }
    /// Without the namespace; what stands in angle brackets keeps its own.
    std::string_view ShortName() const {
        return std::string_view(_name).substr(_name.rfind('.', _name.find('<')) + 1);
    }
    std::span<const BaseClass> Bases() const { return _shape.Bases; }
    /// All bases and interfaces, level by level, itself first.
    std::span<const BaseClass> Lineage() const { return _lineage; }
    bool IsA(const ClassInfo& other) const;

    /// In order of declaration, those of bases first.
    std::span<const BoundMember> Members() const { return _members; }
    /// Its own member of that name, or the nearest inherited one; null when there is none.
    const BoundMember* Find(std::string_view name) const;
    const BoundMember& Get(std::string_view name) const;

    /// The mark of that type on the class's own line; null when it has none.
    template <class T> const T* Mark() const {
        const auto found = std::ranges::find(_shape.Marks, &TypeOf<T>, &ClassMark::Type);
        return found != _shape.Marks.end() ? static_cast<const T*>(found->Value) : nullptr;
    }

    bool CanCreate() const { return _shape.Create != nullptr; }
    /// A new object; the address is that of the whole object.
    std::shared_ptr<void> Create() const;
    /// Calls the methods Inject of the class and its bases, those of bases first.
    void Inject(void* object, const Request& request) const;
    /// The part of a whole object that is of a base class or interface.
    void* Cast(void* object, const ClassInfo& to) const;

    /// By full or short name. Null when there is none; a short name that several classes have is an error.
    static const ClassInfo* TryNamed(std::string_view name);
    static const ClassInfo& Named(std::string_view name);
    static const ClassInfo* FindSpelled(std::string_view spelled);
    static std::vector<const ClassInfo*> All();

private:
    Shape _shape;
    std::string _name;
    std::vector<BaseClass> _lineage;
    std::vector<BoundMember> _members;
};

/// The address by which members reach an object, whatever part of it is at hand.
template <class T> void* Whole(T& object) {
    if constexpr (std::is_polymorphic_v<T>)
        return dynamic_cast<void*>(&object);
    else
        return &object;
}

namespace Detail {

struct RegisteredClass {
    explicit RegisteredClass(const ClassInfo& (*info)());
};

} // namespace Detail

} // namespace Core
