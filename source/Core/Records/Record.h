#pragma once

#include "Core/Base/ForEach.h"
#include "Core/Records/Type.h"

#include <cstddef>
#include <initializer_list>
#include <span>

namespace Core {

struct FieldInfo {
    std::string_view Name;
    uint32_t Offset;
    TypeKind Kind; // the type's
    const TypeInfo* Type;
};

/// The constant table of one record type: its fields in wire order, those of the base first.
class RecordInfo {
public:
    /// What a table needs of the C++ type itself.
    struct Shape {
        std::string_view Spelled;
        const RecordInfo* Base;
        const Core::Family* Family;
        int64_t Code;
        void* (*Create)();
        void* (*Clone)(const void* record);
        bool HoldsSecrets;
        std::string_view FullName; // empty where it follows from the namespace
    };

    RecordInfo(const Shape& shape, std::initializer_list<FieldInfo> ownFields);

    /// Namespace and name joined by dots, as error texts show it; or what the record says of itself:
    /// `static constexpr std::string_view FullName = "Game.Old.Name";`
    const std::string& Name() const { return _name; }
    std::string_view ShortName() const;
    std::span<const FieldInfo> Fields() const { return _fields; }
    std::span<const FieldInfo> OwnFields() const;
    const FieldInfo* Find(std::string_view name) const;

    const RecordInfo* Base() const { return _shape.Base; }
    /// The family whose variant this is, or null; the code tells the variants apart.
    const Core::Family* Family() const { return _shape.Family; }
    int64_t Code() const { return _shape.Code; }
    /// Logs show nothing of such a record but its name: `static constexpr bool HoldsSecrets = true;`
    bool HoldsSecrets() const { return _shape.HoldsSecrets; }

    /// A new record on the heap, owned by the caller (Poly and Ref take it); null for an abstract one.
    void* Create() const { return _shape.Create ? _shape.Create() : nullptr; }
    void* Clone(const void* record) const { return _shape.Clone(record); }

private:
    Shape _shape;
    std::string _name;
    std::vector<FieldInfo> _fields;
};

/// Every record type of the program, in no particular order.
std::span<const RecordInfo& (*const)()> AllRecords();

namespace Detail {

template <class Base, class...> struct FirstType {
    using Type = Base;
};

struct RegisteredRecord {
    explicit RegisteredRecord(const RecordInfo& (*record)());
};

template <class T> RecordInfo::Shape ShapeOf() {
    RecordInfo::Shape shape{SpelledTypeName<T>(), nullptr, nullptr, 0, nullptr, nullptr, false, {}};
    if constexpr (requires { T::HoldsSecrets; }) shape.HoldsSecrets = T::HoldsSecrets;
    if constexpr (requires { T::FullName; }) shape.FullName = T::FullName;
    if constexpr (!std::is_void_v<typename T::Base_>) shape.Base = &T::Base_::RecordOf_();
    if constexpr (requires { T::Code_; }) {
        shape.Code = static_cast<int64_t>(T::Code_);
        shape.Family = &T::FamilyOf_();
    }
    if constexpr (!std::is_abstract_v<T>) {
        shape.Create = []() -> void* { return new T; };
        shape.Clone = [](const void* record) -> void* { return CloneOf(*static_cast<const T*>(record)); };
    }
    return shape;
}

} // namespace Detail

} // namespace Core

/// Inside a struct: makes it a record, `RECORD(Self)` or `RECORD(Self, Base)`.
#define RECORD(Self, ...)                                                                                    \
    RECORD_TABLE(Self, __VA_ARGS__);                                                                         \
    friend bool operator==(const Self& a, const Self& b) {                                                   \
        return ::Core::RecordsEqual(RecordOf_(), &a, &b);                                                    \
    }                                                                                                        \
    static_assert(true)

/// The same for a struct with an `==` of its own.
#define RECORD_TABLE(Self, ...)                                                                              \
    using Base_ = ::Core::Detail::FirstType<__VA_ARGS__ __VA_OPT__(, ) void>::Type;                          \
    static const ::Core::RecordInfo& RecordOf_()

/// In the source file, one line for each record: its own fields in wire order.
#define FIELDS(Self, ...)                                                                                    \
    const ::Core::RecordInfo& Self::RecordOf_() {                                                            \
        using Self_ = Self;                                                                                  \
        static const ::Core::RecordInfo info(::Core::Detail::ShapeOf<Self_>(),                               \
                                             {FOR_EACH(FIELD_ROW_, __VA_ARGS__)});                           \
        return info;                                                                                         \
    }                                                                                                        \
    static const ::Core::Detail::RegisteredRecord RECORD_LINE_(__COUNTER__)(&Self::RecordOf_)

#define FIELD_ROW_(Name)                                                                                     \
    {#Name, offsetof(Self_, Name), ::Core::TypeOf<decltype(Self_::Name)>.Kind,                               \
     &::Core::TypeOf<decltype(Self_::Name)>},
#define RECORD_LINE_(Number) RECORD_LINE_2_(Number)
#define RECORD_LINE_2_(Number) registered_##Number
