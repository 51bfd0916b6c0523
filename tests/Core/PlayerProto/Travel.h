/*
 * Sends random values of a type through bytes and JSON and expects equal values back. RandomValues
 * walks the type descriptions: Fill for a TypeInfo switches on its kind and calls itself for
 * items, keys and fields, and Fill for a RecordInfo goes through a record's fields. The
 * ExpectTravels templates draw values from it and hand each to the overload that does the checks.
 */
#pragma once

#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/Records/Json.h"
#include "Core/Records/Print.h"

#include <cstring>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <random>

namespace Core::PlayerProto {

/// Fills values of any type that travels: lists short or nil, every number from its whole range.
class RandomValues {
public:
    void Fill(const TypeInfo& type, void* value) {
        switch (type.Kind) {
        case TypeKind::Bool: *static_cast<bool*>(value) = Chance(2); break;
        // Made from an integer, so never NaN, which would be unequal to itself after a perfect
        // round trip.
        case TypeKind::Float: *static_cast<float*>(value) = static_cast<float>(Number()); break;
        case TypeKind::Double: *static_cast<double*>(value) = static_cast<double>(Number()); break;
        // Nil one time in five, otherwise 0 to 39 letters and a two-byte one, so byte length and
        // letter count differ and the text is never empty.
        case TypeKind::Text:
            *static_cast<Text*>(value) = Chance(5) ? Text() : Text(std::string(Below(40), 'x') + "ж");
            break;
        // The remainder is taken before abs, which has no answer for the lowest int64_t, and keeps
        // the ticks below the maximum.
        case TypeKind::DateTime:
            *static_cast<DateTime*>(value) = DateTime(std::abs(Number() % DateTime::MaxValue.Ticks()));
            break;
        case TypeKind::TimeSpan: *static_cast<TimeSpan*>(value) = TimeSpan(Number()); break;
        case TypeKind::Packed: {
            int64_t integer = Number();
            type.Packed->Decode(value, &integer);
            break;
        }
        case TypeKind::Optional:
        case TypeKind::Box:
            if (Chance(5))
                type.Optional->Clear(value);
            else
                Fill(*type.Optional->Item, type.Optional->Make(value));
            break;
        case TypeKind::Bytes:
        case TypeKind::List:
            // One in five becomes nil; the rest get 0 to 3 items, so empty and nil lists both
            // occur.
            type.List->Reset(value, Chance(5));
            if (!type.List->IsNil(value))
                for (auto left = Below(4); left > 0; --left) Fill(*type.List->Item, type.List->Append(value));
            break;
        case TypeKind::Set:
            type.Set->Reset(value, Chance(5));
            if (!type.Set->IsNil(value))
                for (auto left = Below(4); left > 0; --left)
                    type.Set->Add(value, [&](void* item) { Fill(*type.Set->Item, item); });
            break;
        case TypeKind::Map:
            type.Map->Reset(value, Chance(5));
            if (!type.Map->IsNil(value))
                for (auto left = Below(4); left > 0; --left)
                    type.Map->Add(value, [&](void* key, void* item) {
                        // Draws again while a text key is nil, because readers refuse a map with
                        // an absent key.
                        do Fill(*type.Map->Key, key);
                        while (type.Map->Key->Kind == TypeKind::Text && static_cast<Text*>(key)->IsNil());
                        Fill(*type.Map->Item, item);
                    });
            break;
        case TypeKind::Record: Fill(type.Record(), value); break;
        case TypeKind::Poly: {
            const auto variants = type.Poly->Family().Variants();
            // One number more than there are variants: with two of them, 2 stands for the null
            // reference, for which there is no record to fill.
            const auto chosen = Below(variants.size() + 1);
            const auto* record = chosen < variants.size() ? variants[chosen] : nullptr;
            if (void* object = type.Poly->Make(value, record)) Fill(*record, object);
            break;
        }
        // Plain bytes of one number, so a type that lands here may have at most eight bytes.
        default: {
            const int64_t number = Number();
            std::memcpy(value, &number, type.Size);
        }
        }
    }

    // The offsets count from the start of the record, so the pointer must be to the record itself,
    // not to a Box or Poly around it.
    void Fill(const RecordInfo& info, void* record) {
        for (const auto& field : info.Fields())
            Fill(*field.Type, static_cast<std::byte*>(record) + field.Offset);
    }

private:
    size_t Below(size_t end) { return _engine() % end; }
    bool Chance(size_t oneIn) { return Below(oneIn) == 0; }
    /// Small numbers are as likely as large ones.
    int64_t Number() { return static_cast<int64_t>(_engine()) >> Below(64); }

    // Seeded by default, so every run draws the same values and a failure can be repeated.
    std::mt19937_64 _engine;
};

template <class T> void ExpectTravels(const T& value, std::string_view name) {
    const auto bytes = Format(value);
    Reader reader(bytes);
    EXPECT_EQ(reader.Read<T>(), value) << name;
    EXPECT_EQ(reader.Stream().Remaining(), 0u) << name;
    EXPECT_EQ(FromJson<T>(ToJson(value)), value) << name;
    EXPECT_FALSE(Print(TypeOf<T>, &value).empty()) << name;
}

/// Writes random values and reads them back, as bytes and as JSON.
template <class T> void ExpectTravels(int times = 20) {
    RandomValues random;
    for (int i = 0; i < times; ++i) {
        T value{};
        random.Fill(TypeOf<T>, &value);
        ExpectTravels(value, TypeOf<T>.Name());
    }
}

/// The same with every record of the family.
template <class Base> void ExpectFamilyTravels(int times = 20) {
    RandomValues random;
    for (const auto* record : Base::FamilyOf_().Variants()) {
        for (int i = 0; i < times; ++i) {
            Poly<Base> value;
            // Make is given the record instead of drawing one, so each variant is tested at the
            // top however the dice fall.
            random.Fill(*record, TypeTraits<Poly<Base>>::Info.Make(&value, record));
            ExpectTravels(value, record->Name());
        }
    }
}

} // namespace Core::PlayerProto
