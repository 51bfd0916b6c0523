#pragma once

#include "Core/Records/Record.h"

namespace Core {

/// The records that may stand where a base is asked for, told apart by a code.
class Family {
public:
    /// `type` is the discriminator's enumeration; `extension` the code of the block in which a variant
    /// travels.
    Family(std::string_view spelled, const TypeInfo& type, int extension, bool nestsVariants);

    const std::string& Name() const { return _name; }
    const TypeInfo& CodeType() const { return _codeType; }
    int Extension() const { return _extension; }
    /// Whether a variant's full name stands below the base's, as in "Room.Meta" for the variant Meta of Room.
    bool NestsVariants() const { return _nestsVariants; }

    /// Null for a code without a record.
    const RecordInfo* Find(int64_t code) const;
    const RecordInfo* Find(std::string_view shortName) const;
    std::span<const RecordInfo* const> Variants() const;

private:
    std::string _name;
    const TypeInfo& _codeType;
    int _extension;
    bool _nestsVariants;
};

/// One record of a family, or nil. Copies deeply.
template <class Base> class Poly {
public:
    Poly() = default;
    Poly(std::nullptr_t) {}
    template <class T>
        requires std::is_base_of_v<Base, T>
    Poly(T record) : _record(std::make_unique<T>(std::move(record))) {}
    explicit Poly(std::unique_ptr<Base> record) : _record(std::move(record)) {}
    Poly(const Poly& other) : _record(other ? Copy(*other) : nullptr) {}
    Poly(Poly&&) = default;
    Poly& operator=(const Poly& other) { return *this = Poly(other); }
    Poly& operator=(Poly&&) = default;

    explicit operator bool() const { return _record != nullptr; }
    bool IsNil() const { return !_record; }
    Base* operator->() { return &**this; }
    const Base* operator->() const { return &**this; }
    Base& operator*() { return Target(); }
    const Base& operator*() const { return Target(); }

    /// The record as a T; empty when it is nil or none.
    template <class T> Ptr<const T> As() const { return dynamic_cast<const T*>(_record.get()); }
    template <class T> Ptr<T> As() { return dynamic_cast<T*>(_record.get()); }

    /// Hands the record over to shared ownership.
    Ref<const Base> Share() && { return Ref<const Base>(std::shared_ptr<const Base>(std::move(_record))); }

    friend bool operator==(const Poly& a, const Poly& b) {
        if (!a || !b) return !a && !b;
        return &a->Record() == &b->Record() && RecordsEqual(a->Record(), a._record.get(), b._record.get());
    }

private:
    static std::unique_ptr<Base> Copy(const Base& record) {
        return std::unique_ptr<Base>(static_cast<Base*>(record.Record().Clone(&record)));
    }
    Base& Target() const {
        if (!_record) FailNullReference(ShortTypeName<Base>());
        return *_record;
    }

    std::unique_ptr<Base> _record;
};

template <class Base> struct TypeTraits<Poly<Base>> {
    static constexpr PolyInfo Info = {
        .Family = &Base::FamilyOf_,
        .Get = [](const void* poly) -> const void* {
            const auto& value = *static_cast<const Poly<Base>*>(poly);
            return value ? &*value : nullptr;
        },
        .Record = [](const void* object) -> const RecordInfo& {
            return static_cast<const Base*>(object)->Record();
        },
        .Make = [](void* poly, const RecordInfo* record) -> void* {
            auto& value = *static_cast<Poly<Base>*>(poly);
            value = record ? Poly<Base>(std::unique_ptr<Base>(static_cast<Base*>(record->Create())))
                           : Poly<Base>();
            return value ? &*value : nullptr;
        },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Poly;
        type.Poly = &Info;
    }
};

} // namespace Core

/// Inside the abstract base of a family, after its discriminator: FAMILY(Shape, Shape::Kind, 40)
/// NESTED_FAMILY gives the variants full names below the base's.
#define FAMILY(Self, Discriminator, Extension) FAMILY_(Self, Discriminator, Extension, false)
#define NESTED_FAMILY(Self, Discriminator, Extension) FAMILY_(Self, Discriminator, Extension, true)

#define FAMILY_(Self, Discriminator, Extension, Nests)                                                       \
    RECORD(Self);                                                                                            \
    Self() = default;                                                                                        \
    Self(const Self&) = default;                                                                             \
    Self& operator=(const Self&) = default;                                                                  \
    virtual ~Self() = default;                                                                               \
    virtual const ::Core::RecordInfo& Record() const = 0;                                                    \
    Discriminator ClassType() const {                                                                        \
        return static_cast<Discriminator>(Record().Code());                                                  \
    }                                                                                                        \
    static const ::Core::Family& FamilyOf_() {                                                               \
        static const ::Core::Family family(::Core::Detail::SpelledTypeName<Self>(),                          \
                                           ::Core::TypeOf<Discriminator>, Extension, Nests);                 \
        return family;                                                                                       \
    }                                                                                                        \
    static_assert(true)

/// Inside a record of the family: VARIANT(Circle, Shape, Kind::Circle)
#define VARIANT(Self, Base, Code)                                                                            \
    RECORD(Self, Base);                                                                                      \
    static constexpr auto Code_ = Code;                                                                      \
    const ::Core::RecordInfo& Record() const override {                                                      \
        return RecordOf_();                                                                                  \
    }                                                                                                        \
    static_assert(true)
