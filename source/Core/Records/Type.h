#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/FunctionRef.h"
#include "Core/Base/Same.h"
#include "Core/Base/TypeName.h"
#include "Core/Chron/DateTime.h"
#include "Core/Records/Box.h"
#include "Core/Records/List.h"
#include "Core/Records/Text.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

namespace Core {

using Json = nlohmann::ordered_json;

namespace PlayerProto {
class Reader;
class Writer;
} // namespace PlayerProto

class RecordInfo;
class Family;
struct TypeInfo;

enum class TypeKind : uint8_t {
    Bool,
    Int8,
    UInt8,
    Int16,
    UInt16,
    Int32,
    UInt32,
    Int64,
    UInt64,
    Float,
    Double,
    String, // std::string, of objects
    Text,   // Core::Text, of records
    Bytes,
    DateTime,
    TimeSpan,
    Packed,
    Wire,
    Optional,
    List,
    Set,
    Map,
    Record,
    Box,
    Poly,
    Reference,
    Other,
};

/// The value of an integer or enumeration of any width; a UInt64 keeps its bits.
int64_t ReadInteger(const TypeInfo& type, const void* value);
/// False when the number doesn't fit.
bool WriteInteger(const TypeInfo& type, void* value, int64_t number);

/// A type that travels as one integer: it has `Encode()` and a static `Decode(integer)`.
struct PackedInfo {
    const TypeInfo* Integer;
    void (*Encode)(const void* value, void* integer);
    void (*Decode)(void* value, const void* integer);
};

/// A type that writes and reads itself: `void Write(PlayerProto::Writer&) const`, `void
/// Read(PlayerProto::Reader&)`.
struct WireInfo {
    void (*Write)(const void* value, PlayerProto::Writer& writer);
    void (*Read)(void* value, PlayerProto::Reader& reader);
};

/// std::optional and Box: one value or nil.
struct OptionalInfo {
    const TypeInfo* Item;
    const void* (*Get)(const void* optional);
    void* (*Make)(void* optional);
    void (*Clear)(void* optional);
};

struct ListInfo {
    const TypeInfo* Item;
    bool (*IsNil)(const void* list);
    size_t (*Count)(const void* list);
    const void* (*Items)(const void* list);
    /// Empties the list; nil or present.
    void (*Reset)(void* list, bool nil);
    void (*Reserve)(void* list, size_t count);
    /// Appends a default item.
    void* (*Append)(void* list);
};

struct SetInfo {
    const TypeInfo* Item;
    bool (*IsNil)(const void* set);
    size_t (*Count)(const void* set);
    void (*Each)(const void* set, FunctionRef<void(const void* item)> visit);
    void (*Reset)(void* set, bool nil);
    /// `fill` gets a default item; false when the set held that item already.
    bool (*Add)(void* set, FunctionRef<void(void* item)> fill);
};

struct MapInfo {
    const TypeInfo* Key;
    const TypeInfo* Item;
    bool (*IsNil)(const void* map);
    size_t (*Count)(const void* map);
    void (*Each)(const void* map, FunctionRef<void(const void* key, const void* item)> visit);
    void (*Reset)(void* map, bool nil);
    /// `fill` gets a default key and item; false when the map held that key already.
    bool (*Add)(void* map, FunctionRef<void(void* key, void* item)> fill);
};

/// A record of any type of a family, or nil.
struct PolyInfo {
    const Core::Family& (*Family)();
    const void* (*Get)(const void* poly);
    const RecordInfo& (*Record)(const void* object);
    /// Puts a new record of the type there; none clears it.
    void* (*Make)(void* poly, const RecordInfo* record);
};

/// Ref, Ptr and their like. The target's class need not be defined here; it is found by name.
struct ReferenceInfo {
    std::string_view Target; // the target's type as the compiler writes it
    void* (*Address)(const void* reference);
    std::shared_ptr<void> (*Owner)(const void* reference);
    /// Makes the reference point to a target of its own type, which `owner` keeps alive.
    void (*Point)(void* reference, const std::shared_ptr<void>& owner, void* target);
    /// Only references of one kind convert into each other.
    const void* Kind;
};

/// What the project knows of a type at run time. One constant for each type; compare addresses.
struct TypeInfo {
    TypeKind Kind = TypeKind::Other;
    uint32_t Size = 0;
    std::string_view Spelled; // the type as the compiler writes it
    const EnumInfo& (*Enum)() = nullptr;
    const RecordInfo& (*Record)() = nullptr;
    const PackedInfo* Packed = nullptr;
    const WireInfo* Wire = nullptr;
    const OptionalInfo* Optional = nullptr; // also of a Box
    const ListInfo* List = nullptr;
    const SetInfo* Set = nullptr;
    const MapInfo* Map = nullptr;
    const PolyInfo* Poly = nullptr;
    const ReferenceInfo* Reference = nullptr;

    std::string (*Text)(const void* value) = nullptr;
    /// Reads what Text wrote; false when the text is none of this type.
    bool (*Parse)(void* value, std::string_view text) = nullptr;
    /// Reads a short form of its own: [1, 2] for a vector. A record can still be written in full.
    void (*ReadJson)(void* value, const Json& json) = nullptr;
    bool (*Equal)(const void* a, const void* b) = nullptr;
    size_t (*Hash)(const void* value) = nullptr;
    // The first three construct in raw memory; null where the type can't do it.
    void (*Default)(void* raw) = nullptr;
    void (*Copy)(void* raw, const void* from) = nullptr;
    void (*Move)(void* raw, void* from) = nullptr;
    void (*Assign)(void* to, const void* from) = nullptr;
    void (*Destroy)(void* value) = nullptr;

    std::string Name() const { return Detail::DottedName(Spelled); }
};

template <class T>
concept RecordType = requires { T::RecordOf_(); };

bool RecordsEqual(const RecordInfo& info, const void* a, const void* b);
size_t HashRecord(const RecordInfo& info, const void* record);

/// A type whose values have a text form: formattable, and with a static Parse(text) that gives an optional.
template <class T> constexpr void DescribeText(TypeInfo& type) {
    if constexpr (fmt::is_formattable<T>::value)
        type.Text = [](const void* value) { return fmt::format("{}", *static_cast<const T*>(value)); };
    if constexpr (requires(std::string_view text) { *T::Parse(text); })
        type.Parse = [](void* value, std::string_view text) {
            const auto parsed = T::Parse(text);
            if (parsed) *static_cast<T*>(value) = *parsed;
            return parsed.has_value();
        };
}

/// A type with a static ReadJson(json), which gives the value or raises.
template <class T>
concept ReadsJson = requires(const Json& json) {
    { T::ReadJson(json) } -> std::same_as<T>;
};

template <class T> struct TypeTraits {
    static constexpr void Describe(TypeInfo& type) { DescribeText<T>(type); }
};

template <class T> constexpr TypeInfo DescribeType() {
    TypeInfo type;
    type.Size = sizeof(T);
    type.Spelled = Detail::SpelledTypeName<T>();
    type.Equal = [](const void* a, const void* b) {
        return Same(*static_cast<const T*>(a), *static_cast<const T*>(b));
    };
    type.Hash = [](const void* value) { return HashOf(*static_cast<const T*>(value)); };
    if constexpr (std::is_default_constructible_v<T>)
        type.Default = [](void* raw) { std::construct_at(static_cast<T*>(raw)); };
    if constexpr (std::is_move_constructible_v<T>)
        type.Move = [](void* raw, void* from) {
            std::construct_at(static_cast<T*>(raw), std::move(*static_cast<T*>(from)));
        };
    if constexpr (std::is_copy_constructible_v<T>) type.Copy = &ConstructCopy<T>;
    if constexpr (std::is_copy_assignable_v<T>)
        type.Assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    type.Destroy = &Destruct<T>;
    if constexpr (ReadsJson<T>)
        type.ReadJson = [](void* value, const Json& json) { *static_cast<T*>(value) = T::ReadJson(json); };
    TypeTraits<T>::Describe(type);
    return type;
}

template <class T> inline constexpr TypeInfo TypeOf = DescribeType<T>();

template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
struct TypeTraits<T> {
    static constexpr TypeKind KindOf() {
        if constexpr (std::is_same_v<T, bool>)
            return TypeKind::Bool;
        else if constexpr (std::is_same_v<T, float>)
            return TypeKind::Float;
        else if constexpr (std::is_same_v<T, double>)
            return TypeKind::Double;
        else if constexpr (std::is_enum_v<T>)
            return TypeTraits<std::underlying_type_t<T>>::KindOf();
        else {
            constexpr bool isSigned = std::is_signed_v<T>;
            switch (sizeof(T)) {
            case 1: return isSigned ? TypeKind::Int8 : TypeKind::UInt8;
            case 2: return isSigned ? TypeKind::Int16 : TypeKind::UInt16;
            case 4: return isSigned ? TypeKind::Int32 : TypeKind::UInt32;
            default: return isSigned ? TypeKind::Int64 : TypeKind::UInt64;
            }
        }
    }
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = KindOf();
        if constexpr (NamedEnum<T>) type.Enum = &EnumOf<T>;
    }
};

template <> struct TypeTraits<std::string> {
    static constexpr void Describe(TypeInfo& type) { type.Kind = TypeKind::String; }
};

template <> struct TypeTraits<Text> {
    static constexpr void Describe(TypeInfo& type) { type.Kind = TypeKind::Text; }
};

template <> struct TypeTraits<DateTime> {
    static constexpr void Describe(TypeInfo& type) {
        DescribeText<DateTime>(type);
        type.Kind = TypeKind::DateTime;
    }
};

template <> struct TypeTraits<TimeSpan> {
    static constexpr void Describe(TypeInfo& type) {
        DescribeText<TimeSpan>(type);
        type.Kind = TypeKind::TimeSpan;
    }
};

template <RecordType T> constexpr void DescribeRecord(TypeInfo& type) {
    DescribeText<T>(type);
    type.Kind = TypeKind::Record;
    type.Record = &T::RecordOf_;
    type.Hash = [](const void* value) { return HashRecord(T::RecordOf_(), value); };
}

template <class T>
concept PackedType = requires(const T& value) { T::Decode(value.Encode()); };

template <RecordType T>
    requires(!PackedType<T>)
struct TypeTraits<T> {
    static constexpr void Describe(TypeInfo& type) { DescribeRecord<T>(type); }
};

template <PackedType T> struct TypeTraits<T> {
    using Integer = decltype(std::declval<const T&>().Encode());
    static constexpr PackedInfo Info = {
        .Integer = &TypeOf<Integer>,
        .Encode =
            [](const void* value, void* integer) {
                *static_cast<Integer*>(integer) = static_cast<const T*>(value)->Encode();
            },
        .Decode =
            [](void* value, const void* integer) {
                *static_cast<T*>(value) = T::Decode(*static_cast<const Integer*>(integer));
            },
    };
    static constexpr void Describe(TypeInfo& type) {
        if constexpr (RecordType<T>)
            DescribeRecord<T>(type); // for logs and JSON
        else
            DescribeText<T>(type);
        type.Kind = TypeKind::Packed;
        type.Packed = &Info;
    }
};

template <class T>
concept WireType =
    requires(const T& written, T& read, PlayerProto::Writer& writer, PlayerProto::Reader& reader) {
        written.Write(writer);
        read.Read(reader);
    };

template <WireType T> struct TypeTraits<T> {
    static constexpr WireInfo Info = {
        .Write = [](const void* value,
                    PlayerProto::Writer& writer) { static_cast<const T*>(value)->Write(writer); },
        .Read = [](void* value, PlayerProto::Reader& reader) { static_cast<T*>(value)->Read(reader); },
    };
    static constexpr void Describe(TypeInfo& type) {
        DescribeText<T>(type);
        type.Kind = TypeKind::Wire;
        type.Wire = &Info;
    }
};

inline constexpr char PtrKind = 0;
inline constexpr char RefKind = 0;

template <class T> struct TypeTraits<Ptr<T>> {
    using Target = std::remove_const_t<T>;
    static constexpr ReferenceInfo Info = {
        .Target = Detail::SpelledTypeName<Target>(),
        .Address = [](const void* reference) -> void* {
            return const_cast<Target*>(static_cast<const Ptr<T>*>(reference)->Get());
        },
        .Owner = [](const void*) { return std::shared_ptr<void>(); },
        .Point = [](void* reference, const std::shared_ptr<void>&,
                    void* target) { *static_cast<Ptr<T>*>(reference) = static_cast<T*>(target); },
        .Kind = &PtrKind,
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Reference;
        type.Reference = &Info;
    }
};

template <class T> struct TypeTraits<Ref<T>> {
    using Target = std::remove_const_t<T>;
    static constexpr ReferenceInfo Info = {
        .Target = Detail::SpelledTypeName<Target>(),
        .Address = [](const void* reference) -> void* {
            return const_cast<Target*>(static_cast<const Ref<T>*>(reference)->Get());
        },
        .Owner = [](const void* reference) -> std::shared_ptr<void> {
            return std::const_pointer_cast<Target>(static_cast<const Ref<T>*>(reference)->Shared());
        },
        .Point =
            [](void* reference, const std::shared_ptr<void>& owner, void* target) {
                *static_cast<Ref<T>*>(reference) = Ref<T>(std::shared_ptr<T>(owner, static_cast<T*>(target)));
            },
        .Kind = &RefKind,
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Reference;
        type.Reference = &Info;
    }
};

template <class T> struct TypeTraits<std::optional<T>> {
    static constexpr OptionalInfo Info = {
        .Item = &TypeOf<T>,
        .Get = [](const void* optional) -> const void* {
            const auto& value = *static_cast<const std::optional<T>*>(optional);
            return value ? &*value : nullptr;
        },
        .Make = [](void* optional) -> void* { return &static_cast<std::optional<T>*>(optional)->emplace(); },
        .Clear = [](void* optional) { static_cast<std::optional<T>*>(optional)->reset(); },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Optional;
        type.Optional = &Info;
    }
};

template <class T> struct TypeTraits<Box<T>> {
    static constexpr OptionalInfo Info = {
        .Item = &TypeOf<T>,
        .Get = [](const void* box) -> const void* { return static_cast<const Box<T>*>(box)->Get().Get(); },
        .Make = [](void* box) -> void* { return &*(*static_cast<Box<T>*>(box) = Box<T>(New)); },
        .Clear = [](void* box) { *static_cast<Box<T>*>(box) = nullptr; },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Box;
        type.Optional = &Info;
    }
};

template <class T> struct TypeTraits<List<T>> {
    using Items = List<T>;
    static constexpr ListInfo Info = {
        .Item = &TypeOf<T>,
        .IsNil = [](const void* list) { return static_cast<const Items*>(list)->IsNil(); },
        .Count = [](const void* list) { return static_cast<const Items*>(list)->size(); },
        .Items = [](const void* list) -> const void* { return static_cast<const Items*>(list)->data(); },
        .Reset = [](void* list, bool nil) { *static_cast<Items*>(list) = nil ? Items() : Items(New); },
        .Reserve = [](void* list, size_t count) { static_cast<Items*>(list)->reserve(count); },
        .Append = [](void* list) -> void* { return &static_cast<Items*>(list)->emplace_back(); },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = std::is_same_v<T, std::byte> ? TypeKind::Bytes : TypeKind::List;
        type.List = &Info;
    }
};

} // namespace Core
