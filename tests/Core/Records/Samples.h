/*
 * Sample types for the record tests, covering inheritance, nil and empty containers, a family of
 * shapes and types with JSON or packing of their own. The macros declare what the FIELDS lines in
 * Samples.cpp define, so a new member takes part only once it is named there too.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Family.h"
#include "Core/Records/Record.h"

namespace Core::Samples {

ENUM(Color, uint8_t, Red = 1, Green, Blue);

struct Place {
    RECORD(Place);
    float X = 0;
    float Y = 0;
};

struct Thing {
    RECORD(Thing);
    int Id = 0;
    Text Title = "thing";
};

struct Chest : Thing {
    RECORD(Chest, Thing);
    Color Paint = Color::Red;
    Place At;
    Box<Thing> Lock;
    // Empty from the start, whereas Prices and the containers after it start nil.
    List<Box<Thing>> Items = New;
    std::optional<int> Limit;
    SortedMap<Color, List<int>> Prices;
    SortedSet<int> Keys;
    Map<Text, TimeSpan> Waits;
    Set<DateTime> Visits;
};

struct Shape {
    // Ghost has no VARIANT, so looking up code 9 finds no record.
    MEMBER_ENUM(Kind, int, Circle = 2, Group = 5, Ghost = 9);
    FAMILY(Shape, Kind, 40);
    int Order = 0;
};

struct Circle : Shape {
    VARIANT(Circle, Shape, Kind::Circle);
    float Radius = 1;
};

struct Group : Shape {
    VARIANT(Group, Shape, Kind::Group);
    List<Poly<Shape>> Parts;
};

/// Travels as one integer.
struct Amount {
    int Id = 0;
    int Count = 0;
    // The cast to unsigned keeps a negative Id from spilling into Count's half.
    uint64_t Encode() const { return static_cast<uint64_t>(Count) << 32 | static_cast<uint32_t>(Id); }
    static Amount Decode(uint64_t bits) { return {static_cast<int>(bits), static_cast<int>(bits >> 32)}; }
    RECORD(Amount);
};

/// Content writes it as [from, to].
struct Span {
    RECORD(Span);
    int From = 0;
    int To = 0;
    static Span ReadJson(const Json& json);
};

struct Line {
    RECORD(Line);
    Color Paint = Color::Red;
    List<Span> Parts;
};

struct Login {
    RECORD(Login);
    // Makes Print show the type's name alone.
    static constexpr bool HoldsSecrets = true;
    Text Token;
};

} // namespace Core::Samples
